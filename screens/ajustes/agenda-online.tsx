/*
 * Edits the rules of online booking in several panels that share one settings object from
 * useBookingSettings, with one save bar for the whole screen. The public link gets its opening
 * hours from that same form.
 */
import { BrandColor } from '@/components/agenda/online/BrandColor';
import { BusyLook } from '@/components/agenda/online/BusyLook';
import { CancelRules } from '@/components/agenda/online/CancelRules';
import { DepositRules } from '@/components/agenda/online/DepositRules';
import { ExternalCalendar } from '@/components/agenda/online/ExternalCalendar';
import { PublicLink } from '@/components/agenda/online/PublicLink';
import { SlotRules } from '@/components/agenda/online/SlotRules';
import { WeekHours } from '@/components/agenda/online/WeekHours';
import { SaveBar, Screen } from '@/components/ui';
import { useBookingSettings } from '@/lib/agenda/useBookingSettings';

export default function AgendaOnline() {
  // Splits save off for the bar and spreads the rest into five panels, so whatever else the hook
  // returns reaches them as props. BrandColor and ExternalCalendar get none of it and so stand
  // apart from this form.
  const { save, ...settings } = useBookingSettings();
  return (
    <Screen
      title="Agenda online"
      subtitle="Seu cliente escolhe o horário pelo link"
      back
      fab={<SaveBar onSave={save} />}
    >
      <PublicLink hours={settings.form.hours} />
      <BrandColor />
      <WeekHours {...settings} />
      <SlotRules {...settings} />
      <CancelRules {...settings} />
      <DepositRules {...settings} />
      <ExternalCalendar />
      <BusyLook {...settings} />
    </Screen>
  );
}
