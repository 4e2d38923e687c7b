/*
 * Shows the MEI settings as one line of text and puts a form in its place while they are edited.
 * Both components take the settings from `usePessoal`, so the text is drawn from the stored values
 * and never from what is being typed. The form is mounted only while it is open. It turns the
 * settings into text with `formOf`, reads them back with `settingsReader` and leaves through
 * `onClose`, whether saved or cancelled.
 */
import { useState } from 'react';

import { Field, InSight, Panel, SaveButtons, T } from '@/components/ui';
import { changesOf } from '@/lib/data/changesOf';
import { useForm } from '@/lib/form/useForm';
import { digits } from '@/lib/format/search';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { effectiveMeiLimit } from '@/lib/pessoal/mei/limit';
import { formOf, settingsReader } from '@/lib/pessoal/mei/settingsForm';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { useToast } from '@/lib/toast/useToast';

/** The taxes of a MEI and the shares of the profit: to read, and on "Editar" to change. */
export function SettingsPanel() {
  const { dasValue, dasDay, meiLimit, prolaborePct, reservePct } = usePessoal().settings;
  const money = useMoney();
  // The limit depends on the year as well as on the stored value. The year is the first four
  // characters of today's date: "2031-05-20" gives 2031.
  const limit = effectiveMeiLimit(meiLimit, Number(useToday().slice(0, 4)));
  const [isOpen, setOpen] = useState(false);
  // This return stands below all the hooks, so that they run in the same order whether the form is
  // open or not.
  if (isOpen) {
    return (
      <InSight>
        <SettingsForm onClose={() => setOpen(false)} />
      </InSight>
    );
  }
  return (
    <Panel title="Ajustes" action="Editar" onAction={() => setOpen(true)}>
      <T size={14} tone="muted" style={{ marginBottom: 8 }}>
        {`DAS ${money(dasValue)} todo dia ${dasDay} · limite ${money(limit)} · retirada ${prolaborePct}% · reserva ${reservePct}%. Confira o valor do DAS no PGMEI (muda com o salário mínimo e a atividade).`}
      </T>
    </Panel>
  );
}

function SettingsForm({ onClose }: { onClose: () => void }) {
  const { settings, saveSettings } = usePessoal();
  const { show } = useToast();
  // The same year goes to `formOf` and to the reader, so that filling in and reading back go by
  // one year.
  const year = Number(useToday().slice(0, 4));
  const { field, submit } = useForm(formOf(settings, year), settingsReader(settings, year));
  const save = () =>
    submit((typed) => {
      // Passes on what `changesOf` makes of the typed and the stored values, not the whole form.
      saveSettings(changesOf(typed, settings));
      show('Ajustes salvos.');
      onClose();
    });
  return (
    <Panel title="Ajustes">
      <Field {...field('das')} label="Valor do DAS (R$)" keyboardType="decimal-pad" />
      <Field {...field('day', digits)} label="Dia do vencimento" keyboardType="number-pad" maxLength={2} />
      <Field {...field('limit')} label="Limite anual do MEI (R$)" keyboardType="decimal-pad" />
      <Field {...field('prolabore')} label="% do lucro para retirar" keyboardType="decimal-pad" />
      <Field {...field('reserve')} label="% para reserva" keyboardType="decimal-pad" />
      <SaveButtons label="Salvar ajustes" onSave={save} onCancel={onClose} />
    </Panel>
  );
}
