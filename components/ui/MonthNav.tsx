/*
 * Shows a month in PeriodNav and turns an arrow's -1 or 1 into the shifted month for onChange; the
 * owner keeps the month.
 */
import { monthCaption, shiftMonth, type Month } from '@/lib/format/months';

import { PeriodNav } from './PeriodNav';

type Props = { month: Month; onChange: (month: Month) => void };

export const MonthNav = ({ month, onChange }: Props) => (
  <PeriodNav
    caption={monthCaption(month)}
    back="Mês anterior"
    forward="Próximo mês"
    onMove={(by) => onChange(shiftMonth(month, by))}
  />
);
