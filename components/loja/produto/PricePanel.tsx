/*
 * Edits the cost and price of a product and works out the profit while they are typed. The numbers
 * are read again from the form's text at each drawing, so the panel keeps no state of its own. A
 * wanted margin can also be turned into a price, which goes back into the form like a typed one.
 */
import { Button, Field, FieldRow, Panel, T } from '@/components/ui';
import { parseMoney } from '@/lib/format/money';
import { numStr, moneyStr } from '@/lib/format/numbers';
import { readQty } from '@/lib/format/quantity';
import { useMoney } from '@/lib/format/useMoney';
import { margin, priceForMargin } from '@/lib/loja/prices';
import { typedCost } from '@/lib/loja/productForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { ProductFormState } from './useProductForm';

export function PricePanel({ state: { form, type, field } }: { state: ProductFormState }) {
  const money = useMoney();
  const { sp } = useTheme();
  const price = parseMoney(form.price);
  const cost = typedCost(form);
  const target = readQty(form.targetMargin);
  // Null stands for a price that cannot be read, and hides the profit line. A price of zero is
  // still a price and gets its line.
  const left = price === null ? null : margin(price, cost);
  // The button's test is written as a negated "both above zero" because comparisons with `NaN` are
  // false: an unreadable number keeps it disabled, which `target <= 0` would not do. The price
  // goes in as text, since that is what `parseMoney` reads on the next drawing.
  return (
    <Panel title="Preço e margem">
      <FieldRow>
        <Field {...field('cost')} label="Custo (R$)" placeholder="0,00" keyboardType="decimal-pad" />
        <Field
          {...field('price')}
          label="Preço de venda (R$)"
          placeholder="0,00"
          keyboardType="decimal-pad"
        />
      </FieldRow>
      {left && (
        <T size={14} weight="600" tone={left.value < 0 ? 'danger' : 'green'} style={{ marginBottom: sp(14) }}>
          {`Lucro ${money(left.value)} por ${form.unit} · margem ${numStr(left.pct)}% · markup ${numStr(left.markup)}%`}
        </T>
      )}
      <FieldRow>
        <Field
          {...field('targetMargin')}
          label="Margem desejada (%)"
          placeholder="Ex.: 40"
          keyboardType="decimal-pad"
        />
        <Button
          variant="secondary"
          label="Calcular preço"
          disabled={!(target > 0 && cost > 0)}
          onPress={() => type({ price: moneyStr(priceForMargin(cost, target)) })}
          style={{ marginBottom: sp(14) }}
        />
      </FieldRow>
    </Panel>
  );
}
