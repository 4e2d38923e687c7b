/*
 * Sets what a month brought in and its count of visits beside the same figures of a year earlier.
 * YearBefore gets both sets already counted, writes the title and decides whether there is
 * anything to compare. Compared then draws one row per figure: yoy gives the percentage, and the
 * `write` passed in turns the number into money or plain text.
 */
import { View } from 'react-native';

import { ListItem, Panel, T } from '@/components/ui';
import { monthName, type Month } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import type { MonthFigures } from '@/lib/negocio/relatorios/monthReport';
import { lastYearMonth, yoy } from '@/lib/negocio/relatorios/yoy';

type Props = {
  month: Month;
  figures: MonthFigures;
  before: MonthFigures;
  /** The last day that counts, while the month is not over. */
  untilDay: number | null;
};

/** A month beside the same one a year earlier. */
export function YearBefore({ month, figures, before, untilDay }: Props) {
  const money = useMoney();
  // The text of a month begins with its four-digit year, so '2026-03' gives '2026'.
  const [name, year] = [monthName(month), lastYearMonth(month).slice(0, 4)];
  // The day only goes into the title; `before` has to arrive already counted up to that same day.
  const until = untilDay === null ? '' : `, até o dia ${untilDay}`;
  return (
    <Panel title={`${name} de ${year} (mesmo mês, ano passado${until})`}>
      {before.total > 0 || before.received > 0 ? (
        <>
          <Compared
            title="Recebido"
            now={figures.received}
            before={before.received}
            year={year}
            write={money}
          />
          <Compared
            title="Atendimentos"
            now={figures.total}
            before={before.total}
            year={year}
            write={String}
            last
          />
        </>
      ) : (
        <T size={14} tone="muted">
          {`Sem atendimentos em ${name.toLowerCase()} de ${year} para comparar.`}
        </T>
      )}
    </Panel>
  );
}

type ComparedProps = {
  title: string;
  now: number;
  before: number;
  year: string;
  write: (value: number) => string;
  last?: boolean;
};

function Compared({ title, now, before, year, write, last }: ComparedProps) {
  // Null means there is no percentage, and the row shows the current value instead. Otherwise 25
  // is written '+25%', 0 '+0%' and -10 '-10%', the minus coming from the number itself.
  const change = yoy(now, before);
  return (
    <View
      accessible
      role="group"
      aria-label={`${title}: ${write(now)} agora, ${write(before)} no mesmo mês do ano passado`}
    >
      <ListItem
        title={title}
        subtitle={`${write(before)} em ${year}`}
        right={change === null ? write(now) : `${change >= 0 ? '+' : ''}${change}%`}
        rightTone={now >= before ? 'green' : 'danger'}
        last={last}
      />
    </View>
  );
}
