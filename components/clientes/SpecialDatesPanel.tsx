/*
 * Lists a client's special dates, removes them with an undo, and opens a short form for adding
 * one. A removal edits the stored list through updateClient, while the form builds the new list
 * first and passes it to saveClient. The add action is withdrawn while the form is open, and a
 * successful save closes the form.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Button, Field, IconButton, Panel, T } from '@/components/ui';
import { formatDayMonth, maskDayMonth } from '@/lib/clientes/birthday';
import { addSpecialDate, LONGEST_LABEL, NEW_DATE } from '@/lib/clientes/datas/specialDates';
import { putBack } from '@/lib/clientes/placed';
import { uid } from '@/lib/data/ids';
import type { Client, SpecialDate } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useForm } from '@/lib/form/useForm';
import { useToast } from '@/lib/toast/useToast';

/** The days on which this client likes to hear from the professional, beside the birthday. */
export function SpecialDatesPanel({ client }: { client: Client }) {
  const { updateClient } = useOperations();
  const { show } = useToast();
  const [isAdding, setAdding] = useState(false);
  // A client without this field counts as having no dates, so the list can be measured and mapped
  // without a check.
  const { id, specialDates: dates = [] } = client;

  const remove = async (removed: SpecialDate, place: number) => {
    // The next list is worked out from the dates handed in when the change is applied, not from
    // those on screen, so an undo pressed later builds on what is there by then.
    const change = (next: (now: SpecialDate[]) => SpecialDate[]) =>
      updateClient(id, ({ specialDates = [] }) => ({ specialDates: next(specialDates) }));
    // Waiting here means that a removal which fails never offers an undo.
    await change((now) => now.filter((date) => date.id !== removed.id));
    // The place is the row's index when it was pressed, which lets the date return to where it
    // stood.
    show('Data removida.', { undo: () => change((now) => putBack(now, place, removed)) });
  };
  return (
    <Panel title="Datas especiais" action="Adicionar" onAction={isAdding ? undefined : () => setAdding(true)}>
      {dates.length === 0 && !isAdding && (
        <T size={14} tone="muted">
          Casamento, formatura, aniversário do filho… Você recebe na lista de Campanhas › Datas.
        </T>
      )}
      {dates.map((date, place) => (
        <View key={date.id} style={{ flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56 }}>
          <T style={{ flex: 1 }}>{`${date.label} · ${formatDayMonth(date.date)}`}</T>
          <IconButton
            icon="trash-outline"
            label={`Remover data ${date.label}`}
            onPress={() => void remove(date, place)}
          />
        </View>
      ))}
      {isAdding && <NewDate client={client} onSaved={() => setAdding(false)} />}
    </Panel>
  );
}

function NewDate({ client: { id, specialDates }, onSaved }: { client: Client; onSaved: () => void }) {
  const { saveClient } = useOperations();
  const { show } = useToast();
  // What comes out is the whole list with the new date in it, not the date alone, so save can
  // write it straight to specialDates.
  const { field, submit } = useForm(NEW_DATE, (typed) => addSpecialDate(specialDates, typed, uid()));

  const save = async () => {
    // When submit does not succeed, the form stays open and no message claims a save.
    if (!(await submit((dates) => saveClient({ id, specialDates: dates })))) return;
    show('Data especial salva.');
    onSaved();
  };
  return (
    <>
      <Field
        {...field('label')}
        label="Nome da data"
        placeholder="Ex.: Casamento"
        maxLength={LONGEST_LABEL}
        autoFocus
      />
      <Field
        {...field('date', maskDayMonth)}
        label="Data"
        placeholder="DD/MM ou DD/MM/AAAA"
        keyboardType="number-pad"
        maxLength={10}
      />
      <Button label="Salvar data" onPress={() => void save()} />
    </>
  );
}
