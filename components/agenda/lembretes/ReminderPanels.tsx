/*
 * Shows the reminders in two panels that split one shared list by its `done` mark. "Feito" in the
 * first only sets that mark, which moves the reminder to the second; there, "Apagar" removes it
 * for good. Both panels write the moment of a reminder in the same way.
 */
import { ListItem, Panel, T } from '@/components/ui';
import type { Reminder } from '@/lib/agenda/lembretes/records';
import { useReminders } from '@/lib/agenda/lembretes/RemindersProvider';
import { compare } from '@/lib/format/compare';
import { fmtShort } from '@/lib/format/dates';

export function OpenReminders() {
  const { reminders, patchReminder } = useReminders();
  // Date and time are joined into one text, so 2027-03-05 at 09:00 comes before the same day at
  // 14:00 and before any later day. `filter` makes the copy that `sort` reorders.
  const open = reminders
    .filter(({ done }) => !done)
    .sort((a, b) => compare(a.date + a.time, b.date + b.time));
  return (
    <Panel title={`Próximos (${open.length})`}>
      {open.length === 0 && (
        <T size={14} tone="muted">
          Nenhum lembrete. Crie um acima.
        </T>
      )}
      {open.map((reminder) => (
        <ListItem
          key={reminder.id}
          icon="notificacoes"
          title={reminder.text}
          subtitle={`${whenOf(reminder)}${reminder.firedAt ? ' · já avisado' : ''}`}
          right="Feito"
          rightTone="accent"
          chevron={false}
          wrap
          onPress={() => patchReminder(reminder.id, { done: true })}
        />
      ))}
    </Panel>
  );
}

/** The latest that were done; the others are gone from sight. */
const SHOWN = 5;

export function DoneReminders() {
  const { reminders, removeReminder } = useReminders();
  // Takes the end of the list and turns it round: of seven done, numbered in list order, it shows
  // 7, 6, 5, 4 and 3.
  const done = reminders
    .filter((reminder) => reminder.done)
    .slice(-SHOWN)
    .reverse();
  if (done.length === 0) return null;
  return (
    <Panel title="Feitos">
      {done.map((reminder) => (
        <ListItem
          key={reminder.id}
          title={reminder.text}
          subtitle={whenOf(reminder)}
          right="Apagar"
          rightTone="danger"
          chevron={false}
          wrap
          onPress={() => removeReminder(reminder.id)}
        />
      ))}
    </Panel>
  );
}

/**
 * Standing below the panels is fine, as they call it only when drawn, after the whole module has
 * loaded.
 */
const whenOf = ({ date, time }: Reminder): string => `${fmtShort(date)} às ${time}`;
