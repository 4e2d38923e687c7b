/*
 * Offers the form that opens the cash drawer and, below it, the latest closings. The two share no
 * state: the form sends its amount through `readOpening` to `openCash`, while the list works out
 * each closing from the stored sessions and sales when it is drawn. What a row says at its right
 * end is decided by `verdict`.
 */
import { Button, EmptyState, Field, ListItem, Panel } from '@/components/ui';
import { useLists } from '@/lib/data/stores';
import { useForm } from '@/lib/form/useForm';
import { fmtBR, timeOf } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { closings, sessionSummary } from '@/lib/loja/cash';
import { readOpening } from '@/lib/loja/cashForms';
import { useLoja } from '@/lib/loja/LojaProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * The most closings that are listed; the cut takes the first ones in the order `closings` gives
 * them.
 */
const SHOWN = 10;

export function ClosedDrawer() {
  return (
    <>
      <OpeningForm />
      <Closings />
    </>
  );
}

function OpeningForm() {
  const { openCash } = useLoja();
  const { show } = useToast();
  const { field, submit } = useForm({ amount: '' }, readOpening);
  const open = async () => {
    // The message waits for `submit` and depends on its result, so an amount that is refused does
    // not announce an open drawer.
    if (await submit(openCash)) show('Caixa aberto.');
  };
  return (
    <Panel title="Abrir caixa">
      <Field
        {...field('amount')}
        label="Troco inicial na gaveta (R$)"
        placeholder="0,00"
        keyboardType="decimal-pad"
        onSubmitEditing={() => void open()}
      />
      <Button label="Abrir caixa" onPress={() => void open()} />
    </Panel>
  );
}

/** A sale that is canceled later changes them: what counts is how the day looks now. */
function Closings() {
  const money = useMoney();
  const { cash, sales } = useLists('cash', 'sales');
  const shown = closings(cash).slice(0, SHOWN);
  return (
    <Panel title="Fechamentos anteriores">
      {shown.length === 0 && (
        <EmptyState
          inPanel
          icon="cash-outline"
          title="Nenhum caixa fechado ainda"
          text="Abra o caixa no início do dia e feche ao final para conferir o dinheiro."
        />
      )}
      {shown.map((session) => {
        const { count, total, diff } = sessionSummary(session, sales);
        // The `!` rests on `closings` giving only sessions that have ended; one without `closedAt`
        // would have no meaningful time here.
        const [opened, closed] = [session.openedAt, session.closedAt!].map((at) => timeOf(new Date(at)));
        return (
          <ListItem
            key={session.id}
            title={`${fmtBR(session.date)} · ${opened}–${closed}`}
            subtitle={`${counted(count, 'venda')} · ${money(total)}`}
            {...verdict(diff, money)}
          />
        );
      })}
    </Panel>
  );
}

/** What the count had found. */
function verdict(diff: number | null, money: (amount: number) => string) {
  // Null and 0 are not the same: null has no difference to tell and leaves the right side empty, 0
  // is a count that matched.
  if (diff === null) return {};
  if (diff === 0) return { right: 'Conferido', rightTone: 'green' } as const;
  // A surplus gets its plus by hand, whereas a shortage below is passed to `money` as the negative
  // number it is.
  if (diff > 0) return { right: `+${money(diff)}`, rightTone: 'accent' } as const;
  return { right: money(diff), rightTone: 'danger' } as const;
}
