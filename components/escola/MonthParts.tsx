/*
 * Writes out a month that was already reckoned as three lines: household, business and total. No
 * sums are done here, so the lines agree just as far as the MonthMoney handed in does.
 */
import { View } from 'react-native';

import { T } from '@/components/ui';
import type { MonthMoney } from '@/lib/escola/monthMoney';
import { useMoney } from '@/lib/format/useMoney';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What a month left over: of the household, of the business, and of both. */
export function MonthParts({ month }: { month: MonthMoney }) {
  const { sp } = useTheme();
  const money = useMoney();
  const { meiEnabled } = usePessoal().settings;
  const { personalIncome, personalExpense, personalNet, bizLeft, prolaboreIn, total } = month;
  // The note explains why bizLeft is lower than the person may expect. At 0 it is an empty string,
  // and the business line ends with the amount.
  const pay = prolaboreIn > 0 ? ` (já sem o pró-labore de ${money(prolaboreIn)})` : '';
  return (
    <View style={{ gap: sp(4) }}>
      <T size={14}>
        {`Pessoal: entrou ${money(personalIncome)} · saiu ${money(personalExpense)} · sobrou ${money(personalNet)}`}
      </T>
      <T size={14}>{`Negócio${meiEnabled ? ' (MEI)' : ''}: sobrou ${money(bizLeft)}${pay}`}</T>
      <T weight="800">{`Total que sobrou no mês: ${money(total)}`}</T>
    </View>
  );
}
