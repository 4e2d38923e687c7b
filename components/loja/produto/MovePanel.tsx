/*
 * Lets someone record a stock move by hand, in two steps: a row of buttons chooses the kind, then
 * a form for that kind takes its place. The form's values pass through `readMoveForm` before they
 * reach the shop's provider, either as a count or as an amount to book. Saving or cancelling
 * closes the form and brings the buttons back.
 */
import { useState } from 'react';

import { Button, Field, Panel, Row, SaveButtons, T } from '@/components/ui';
import { useForm } from '@/lib/form/useForm';
import { numStr } from '@/lib/format/numbers';
import { useLoja } from '@/lib/loja/LojaProvider';
import { moveFormOf, readMoveForm, type ManualKind } from '@/lib/loja/moveForm';
import type { Product } from '@/lib/loja/records';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * Typed as a `Record`, so a new `ManualKind` does not compile until it has its texts here.
 */
const TEXTS: Record<ManualKind, { button: string; title: string; saved: string }> = {
  entrada: { button: 'Entrada', title: 'Entrada (compra/reposição)', saved: 'Entrada registrada.' },
  ajuste: { button: 'Ajustar contagem', title: 'Quantidade contada', saved: 'Estoque ajustado.' },
  perda: { button: 'Perda', title: 'Perda / avaria / vencido', saved: 'Perda registrada.' },
};
/**
 * `Object.keys` gives plain strings, hence the cast. The buttons follow the order in which `TEXTS`
 * is written.
 */
const KINDS = Object.keys(TEXTS) as ManualKind[];

/** What comes in, is counted or lost. */
export function MovePanel({ product }: { product: Product }) {
  // Null means that no form is open. Going back to null unmounts `MoveFields`, so what was typed
  // is dropped and the next form starts afresh.
  const [kind, setKind] = useState<ManualKind | null>(null);
  return (
    <Panel title="Movimentar estoque">
      {kind ? (
        <MoveFields kind={kind} product={product} onClose={() => setKind(null)} />
      ) : (
        <Row style={{ marginTop: 6 }}>
          {KINDS.map((one) => (
            <Button
              key={one}
              small
              variant="secondary"
              label={TEXTS[one].button}
              onPress={() => setKind(one)}
              style={{ flexGrow: 1 }}
            />
          ))}
        </Row>
      )}
    </Panel>
  );
}

type Props = { kind: ManualKind; product: Product; onClose: () => void };

function MoveFields({ kind, product, onClose }: Props) {
  const { stock, addStock, countStock } = useLoja();
  const { show } = useToast();
  const { sp } = useTheme();
  // A product that is not in the map counts as having zero in stock.
  const there = stock.get(product.id) ?? 0;
  // The starting values and the reader must get the same kind, as the fields drawn below depend on
  // it too.
  const { field, submit } = useForm(moveFormOf(kind, product, there), readMoveForm(kind, product));

  const save = () =>
    submit(({ qty, unitCost, note }) => {
      // For an `ajuste` the number is the total found on the shelf, not a difference: with 10 in
      // stock and 7 typed, `countStock` gets 7, not -3. Without a note, the count itself becomes
      // the note. The other kinds hand over the amount that moved, together with the kind.
      if (kind === 'ajuste')
        countStock([{ productId: product.id, counted: qty }], note ?? `Contagem: ${numStr(qty)}`);
      else addStock(product.id, qty, kind, unitCost, note);
      show(TEXTS[kind].saved);
      onClose();
    });

  return (
    <>
      <T heading={3} weight="700" style={{ marginBottom: sp(10) }}>
        {TEXTS[kind].title}
      </T>
      <Field
        {...field('qty')}
        label={kind === 'ajuste' ? 'Estoque real' : 'Quantidade'}
        keyboardType="decimal-pad"
        autoFocus
      />
      {kind === 'entrada' && (
        <Field {...field('unitCost')} label="Custo unitário (R$)" keyboardType="decimal-pad" />
      )}
      <Field {...field('note')} label="Observação" maxLength={200} />
      {kind === 'entrada' && (
        <T size={13} tone="muted" style={{ marginBottom: sp(14) }}>
          O custo do produto é atualizado pelo custo médio ponderado.
        </T>
      )}
      <SaveButtons label="Registrar" onSave={save} onCancel={onClose} />
    </>
  );
}
