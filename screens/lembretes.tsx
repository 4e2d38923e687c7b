import { BillNotices } from '@/components/agenda/lembretes/BillNotices';
import { NewReminder } from '@/components/agenda/lembretes/NewReminder';
import { DoneReminders, OpenReminders } from '@/components/agenda/lembretes/ReminderPanels';
import { Screen } from '@/components/ui';

export default function Lembretes() {
  return (
    <Screen title="Lembretes" subtitle="Tocam no celular, mesmo sem internet" back>
      <NewReminder />
      <OpenReminders />
      <BillNotices />
      <DoneReminders />
    </Screen>
  );
}
