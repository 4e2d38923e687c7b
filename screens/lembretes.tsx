/*
 * Stacks the form for a new reminder, the open ones, the bill notices and the done ones.
 */
import { BillNotices } from '@/components/agenda/lembretes/BillNotices';
import { NewReminder } from '@/components/agenda/lembretes/NewReminder';
import { DoneReminders, OpenReminders } from '@/components/agenda/lembretes/ReminderPanels';
import { Screen } from '@/components/ui';
import { useNoticesOff } from '@/lib/agenda/avisos/permission';
import { notificationsSupported } from '@/lib/agenda/notifications';

export default function Lembretes() {
  // The hook stands first on purpose: behind notificationsSupported, && would skip it where that
  // is false. The subtitle promises ringing only when both conditions hold.
  const rings = !useNoticesOff() && notificationsSupported;
  const subtitle = rings ? 'Tocam no celular, mesmo sem internet' : undefined;
  return (
    <Screen title="Lembretes" subtitle={subtitle} back>
      <NewReminder />
      <OpenReminders />
      <BillNotices />
      <DoneReminders />
    </Screen>
  );
}
