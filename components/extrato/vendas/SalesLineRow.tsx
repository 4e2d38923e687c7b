/*
 * Draws one sale as a checkable row: method, day and gross amount on top, fee, net and payout day
 * below, and a badge if the sale resembles one already recorded. The row keeps no state of its
 * own. Whether it is checked comes in with the line, and a press hands the whole line back, so the
 * parent decides what changes.
 */
import { memo } from 'react';
import { View } from 'react-native';

import { Badge, T } from '@/components/ui';
import type { SalesLine } from '@/lib/extrato/vendas/salesPreview';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ImportLine } from '../ImportLine';

/**
 * memo compares both props by reference, so a row skips redrawing only while the parent passes the
 * same line object and the same onCheck.
 */
type Props = { line: SalesLine; onCheck: (line: SalesLine) => void };

/** A sale of the report: whether it comes in, what the machine kept of it, and when the money arrives. */
export const SalesLineRow = memo(function SalesLineRow({ line, onCheck }: Props) {
  const { c } = useTheme();
  const money = useMoney();
  // installments shows from 2 upwards: 3 adds "3x" after the method, 1 adds nothing. An empty time
  // is left out as well. Any dup other than 'repetida' gets the softer badge about a similar sale.
  const { date, time, gross, fee, net, payoutDate, methodLabel, installments, dup, include } = line;
  const day = fmtShort(date);
  return (
    <ImportLine
      include={include}
      label={`Importar venda de ${money(gross)} em ${day}`}
      onCheck={() => onCheck(line)}
    >
      <View style={{ flex: 1, gap: 4 }}>
        <View style={{ flexDirection: 'row', gap: 10 }}>
          <T size={15} weight="600" style={{ flex: 1 }}>
            {`${methodLabel}${installments > 1 ? ` ${installments}x` : ''} · ${day}${time ? ` ${time}` : ''}`}
          </T>
          <T size={15} weight="700">
            {money(gross)}
          </T>
        </View>
        <T size={13} tone="muted">
          {`Taxa ${money(fee)} · líquido ${money(net)} · repasse ${fmtShort(payoutDate)}`}
        </T>
        {dup && (
          <Badge label={dup === 'repetida' ? 'Já importada' : 'Parecida com venda do app'} color={c.warn} />
        )}
      </View>
    </ImportLine>
  );
});
