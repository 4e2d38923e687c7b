/*
 * Steps one month back or forward; the month itself belongs to the parent, which gets the shifted
 * one through `onChange`.
 */
import { IconButton, Row } from '@/components/ui';
import { shiftMonth, type Month } from '@/lib/format/months';

type Props = { month: Month; onChange: (month: Month) => void };

/** Beside a title that names the month. */
export const MonthArrows = ({ month, onChange }: Props) => (
  <Row>
    <IconButton icon="chevron-back" label="Mês anterior" onPress={() => onChange(shiftMonth(month, -1))} />
    <IconButton icon="chevron-forward" label="Próximo mês" onPress={() => onChange(shiftMonth(month, 1))} />
  </Row>
);
