/*
 * Closes the drawer in two steps: a button, then a form that compares the counted cash with the
 * expected sum while it is typed. The outer panel knows only whether counting has begun; the typed
 * text lives in `CountForm`, so going back unmounts the form and drops it. Confirming hands the
 * count, the expected sum and the notes to `closeCash`.
 */
import { useState } from 'react';

import { Button, Field, FieldRow, Panel, T } from '@/components/ui';
import { useForm } from '@/lib/form/useForm';
import { roundCents } from '@/lib/format/money';
import { useMoney } from '@/lib/format/useMoney';
import { openedSince } from '@/lib/loja/cash';
import { readClosingForm } from '@/lib/loja/cashForms';
import { useLoja } from '@/lib/loja/LojaProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** The cash that should be there, and paid credit of which nobody knows whether it came in cash. */
type Figures = { expected: number; credit: number };

/** Ends the day: the money is counted and held against what should be there. */
export function ClosingPanel(figures: Figures) {
  const [counting, setCounting] = useState(false);
  return (
    <Panel title="Fechar caixa">
      {counting ? (
        <CountForm {...figures} onBack={() => setCounting(false)} />
      ) : (
        <Button label="Fechar caixa" onPress={() => setCounting(true)} />
      )}
    </Panel>
  );
}

type Props = Figures & { onBack: () => void };

function CountForm({ expected, credit, onBack }: Props) {
  const money = useMoney();
  const { sp } = useTheme();
  const { closeCash } = useLoja();
  const { show } = useToast();
  // `value` is the form as read, and is empty as long as the entries cannot be read. Both the
  // difference and the confirming button wait for it.
  const { value, field, submit } = useForm({ counted: '', notes: '' }, readClosingForm);
  const close = () =>
    submit(({ counted, notes }) => {
      // The expected sum goes along just as the difference on the screen used it. What comes back
      // is another session that is still open, if there is one, and the message then tells since
      // when.
      const other = closeCash(counted, expected, notes);
      show(`Caixa fechado.${other ? ` Há outro aberto desde ${openedSince(other)}.` : ''}`);
    });
  // The paid credit is only mentioned: it does not enter the difference, which is the count less
  // `expected`.
  return (
    <>
      <Field
        {...field('counted')}
        label="Dinheiro contado na gaveta (R$)"
        keyboardType="decimal-pad"
        autoFocus
      />
      {value && <Difference amount={roundCents(value.counted - expected)} />}
      {credit > 0 && (
        <T size={14} tone="muted" style={{ marginBottom: sp(14) }}>
          {`Fiado recebido desde o dia da abertura: ${money(credit)}. O que veio em dinheiro aparece como sobra, se não foi anotado em Suprimento.`}
        </T>
      )}
      <Field {...field('notes')} label="Observações" maxLength={300} multiline />
      <FieldRow>
        <Button variant="secondary" label="Voltar" onPress={onBack} />
        <Button label="Confirmar fechamento" disabled={!value} onPress={() => void close()} />
      </FieldRow>
    </>
  );
}

/**
 * Takes an amount already rounded to cents, since it is compared with exactly 0. A count of 0.3
 * against 0.1 + 0.2 would otherwise leave a tiny negative rest and read as a shortage.
 */
function Difference({ amount }: { amount: number }) {
  const money = useMoney();
  const { sp } = useTheme();
  // The word carries the sign: 95 counted where 100 is expected comes in as -5 and reads as a
  // "Falta" of 5.
  const [text, tone] =
    amount === 0
      ? (['Caixa confere', 'green'] as const)
      : amount > 0
        ? ([`Sobra de ${money(amount)}`, 'accent'] as const)
        : ([`Falta de ${money(-amount)}`, 'danger'] as const);
  // The live region lets a screen reader tell the new result while the focus stays in the field.
  return (
    <T weight="700" tone={tone} accessibilityLiveRegion="polite" style={{ marginBottom: sp(14) }}>
      {text}
    </T>
  );
}
