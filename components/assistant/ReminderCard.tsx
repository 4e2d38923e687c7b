/*
 * Shows an understood reminder with its day and time and creates it once confirmed. The details
 * promise a ring on the phone just where notices are supported and not turned off; without them
 * the reminder can still be created.
 */
import { useNoticesOff } from '@/lib/agenda/avisos/permission';
import { asksOften } from '@/lib/agenda/lembretes/parseReminder';
import type { NewReminder } from '@/lib/agenda/lembretes/records';
import { useReminders } from '@/lib/agenda/lembretes/RemindersProvider';
import { notificationsSupported } from '@/lib/agenda/notifications';
import { fmtShort } from '@/lib/format/dates';
import { useToast } from '@/lib/toast/useToast';

import { ConfirmCard } from './ConfirmCard';

type Props = { reminder: NewReminder; onCreated: () => void; onCancel: () => void };

export function ReminderCard({ reminder, onCreated, onCancel }: Props) {
  const { addReminder } = useReminders();
  const { show } = useToast();
  const isOff = useNoticesOff();
  const { text, date, time } = reminder;
  // The reminder is added before the caller hears of it. Both callers answer onCreated by clearing
  // the sentence, which takes this card off the screen.
  const create = () => {
    addReminder(reminder);
    show(`Lembrete criado: ${text}`);
    onCreated();
  };
  return (
    <ConfirmCard
      title="Entendi um lembrete"
      what={text}
      details={`${fmtShort(date)} às ${time}${asksOften(reminder) ? ' · só uma vez' : ''}${isOff || !notificationsSupported ? '' : ' · toca no celular, mesmo sem internet'}`}
      action={{ label: 'Criar lembrete', icon: 'alarm-outline', onPress: create }}
      onCancel={onCancel}
    />
  );
}
