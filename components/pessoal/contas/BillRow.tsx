/*
 * Shows an unpaid bill with its buttons beneath. billStatus places the bill relative to today, and
 * the STATUS table turns the result into the label and tone on the right, while aboutBill composes
 * the line under the name. Paying and editing go to the caller's callbacks; copying the code is
 * done here.
 */
import { View } from 'react-native';

import { Button, ListItem, Row, type Tone } from '@/components/ui';
import { fmtShort, type Day } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { billStatus } from '@/lib/pessoal/bills';
import { lineOf } from '@/lib/pessoal/contas/boleto';
import { RECURRENCE, type FinBill } from '@/lib/pessoal/records';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useCopyText } from '@/lib/toast/useCopyText';

type Props = { bill: FinBill; today: Day; last: boolean; onPay: () => void; onEdit: () => void };

/** A bill that is still to be paid, and what can be done with it. */
export function BillRow({ bill, today, last, onPay, onEdit }: Props) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const copy = useCopyText();
  const { name, amount, barcode } = bill;
  // STATUS is a const declared further down, which works because this runs at render time, after
  // the module has loaded.
  const { label, tone } = STATUS[billStatus(bill, today)];
  const action = { small: true, variant: 'secondary' } as const;
  // The dividing line belongs to this View, below the buttons, and is left out on the last row;
  // the ListItem inside gets `last` whatever the row's place.
  return (
    <View style={{ paddingBottom: sp(12), borderBottomWidth: last ? 0 : 1, borderBottomColor: c.border }}>
      <ListItem
        title={name}
        subtitle={aboutBill(bill, today)}
        right={money(amount)}
        rightSub={label}
        rightTone={tone}
        wrap
        last
      />
      <Row>
        <Button small label="Pagar" accessibilityLabel={`Pagar ${name}`} onPress={onPay} />
        {barcode && (
          <Button
            {...action}
            label="Copiar código"
            onPress={() => copy(lineOf(barcode), 'Código copiado. Cole no app do banco.')}
          />
        )}
        <Button {...action} label="Editar" accessibilityLabel={`Editar ${name}`} onPress={onEdit} />
      </Row>
    </View>
  );
}

/**
 * Keyed by what billStatus returns, so a new status won't compile without an entry here. A bill
 * that is far off has no label.
 */
const STATUS: Record<ReturnType<typeof billStatus>, { label?: string; tone: Tone }> = {
  atrasada: { label: 'Atrasada', tone: 'danger' },
  hoje: { label: 'Hoje', tone: 'warn' },
  breve: { label: 'Em breve', tone: 'warn' },
  futura: { tone: 'default' },
};

/**
 * Parts that don't apply turn into false or empty text and are filtered out before joining, so no
 * stray dots appear. A business bill shared with Lia and Rui ends in "negócio · dividida com Lia,
 * Rui".
 */
function aboutBill({ nextDue, recurrence, scope, split = [] }: FinBill, today: Day): string {
  const others = split.map(({ name }) => name).join(', ');
  return [
    fmtShort(nextDue, today),
    RECURRENCE[recurrence],
    scope === 'negocio' && 'negócio',
    others && `dividida com ${others}`,
  ]
    .filter(Boolean)
    .join(' · ');
}
