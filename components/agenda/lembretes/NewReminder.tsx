/*
 * Takes a reminder as free text with a day and an hour, has `readReminderForm` make a record of
 * them, and adds it to the shared reminders. A toast then repeats what was stored, and the form is
 * made ready for the next one. Below the form stand the hints on where and whether notices will
 * appear.
 */
import { Button, Field, FieldRow, Panel, T } from '@/components/ui';
import { asksOften } from '@/lib/agenda/lembretes/parseReminder';
import { readReminderForm } from '@/lib/agenda/lembretes/reminderForm';
import { useReminders } from '@/lib/agenda/lembretes/RemindersProvider';
import { notificationsSupported } from '@/lib/agenda/notifications';
import { useForm } from '@/lib/form/useForm';
import { fmtShort, today } from '@/lib/format/dates';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

import { DateTimeInput } from '../DateTimeInput';

import { NoticesOff } from './NoticesOff';

/** A reminder in everyday words: "pagar a luz amanhã às 9". */
export function NewReminder() {
  const { addReminder } = useReminders();
  const { show } = useToast();
  const { profile } = useProfile();
  // The reader also gets the present moment and the booking hours of all days in one flat list,
  // since words such as "amanhã às 9" need more than the fields to be understood.
  const { form, field, reset, submit } = useForm({ text: '', date: today(), time: '09:00' }, (typed) =>
    readReminderForm(typed, new Date(), Object.values(bookingOf(profile).hours).flat()),
  );
  const create = async () => {
    // The callback runs only for a form that could be read. `submit` tells whether it went
    // through, so a refused text stays in the field to be corrected.
    const isMade = await submit((reminder) => {
      // The toast uses the record that comes back and not the fields, because the day and hour may
      // have come from the words.
      const { text, date, time } = addReminder(reminder);
      // Tells somebody whose words ask for a repetition that this reminder comes only once.
      const once = asksOften(reminder) ? ', só uma vez' : '';
      show(`Lembrete criado: ${text} · ${fmtShort(date)} às ${time}${once}`);
    });
    // The next one is often for the same time.
    if (isMade) reset({ date: form.date, time: form.time });
  };
  return (
    <Panel title="Novo lembrete">
      <Field
        {...field('text')}
        label="O que lembrar"
        placeholder={'Ex.: "pagar a luz amanhã às 9"'}
        maxLength={120}
        onSubmitEditing={() => void create()}
      />
      <FieldRow style={{ alignItems: 'flex-start' }}>
        <DateTimeInput kind="date" label="Dia" {...field('date')} />
        <DateTimeInput kind="time" label="Hora" {...field('time')} />
      </FieldRow>
      <Button label="Criar lembrete" disabled={!form.text.trim()} onPress={() => void create()} />
      {!notificationsSupported && (
        <T size={13} tone="warn" style={{ marginTop: 10 }}>
          Neste navegador, o aviso só aparece com o Velmora aberto.
        </T>
      )}
      <NoticesOff />
      <T size={13} tone="muted" style={{ marginTop: 10 }}>
        Dica: no Assistente, escreva “me lembra de ligar para a Ana sexta às 14h”.
      </T>
    </Panel>
  );
}
