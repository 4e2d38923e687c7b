/*
 * Edits the opening times of one weekday without state of its own: each change builds a new list
 * of periods and hands it up. An error is an index over the times of the whole day, 0 and 1 for
 * the first period, 2 and 3 for the second, and each pair of fields gets it counted from its own
 * start. The caller's ref goes to the wrong input only, while the red marks and the message wait
 * for the check.
 */
import type { Ref } from 'react';
import { View, type TextInput } from 'react-native';

import { Button, Ends, FieldRow, Row, T, Toggle } from '@/components/ui';
import { longestWord } from '@/components/ui/textWidth';
import {
  WHOLE_DAY,
  withBreak,
  withoutBreak,
  wrongTime,
  type Period,
} from '@/lib/agenda/horarios/workingHours';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { DateTimeInput } from '../DateTimeInput';

type Props = {
  /** The time to mend, when one is wrong. */
  ref?: Ref<TextInput>;
  name: string;
  /** None on a closed day. */
  periods: Period[];
  /** Says what is wrong. */
  checked: boolean;
  /**
   * Gets the whole day's new list, not just the period that changed; an empty list closes the day.
   */
  onChange: (periods: Period[]) => void;
};

/** One weekday: closed, or open for one or two periods. */
export function DayHours({ ref, name, periods, checked, onChange }: Props) {
  const { c, sp } = useTheme();
  // At most two periods are handled. The handlers below rebuild the list from these two, so a
  // third would be lost at the first edit.
  const [first, second] = periods;
  // Worked out even before the check, so the ref already sits on the wrong input when the caller
  // wants to focus it.
  const wrong = wrongTime(periods);
  const state = first ? 'Aberto' : 'Fechado';
  const line = { borderTopWidth: 1, borderTopColor: c.border, paddingVertical: sp(8) };
  // With the error at 3, the first pair gets 3, which matches neither of its inputs, and the
  // second gets 3 - 2 = 1, its end. With the error at 0, the second gets -2 and marks nothing.
  // Switching a day off drops its times, so switching it on again starts from WHOLE_DAY.
  return (
    <View role="group" aria-label={name} style={line}>
      <Ends
        least={16 * longestWord(name)}
        end={
          <Row gap={12}>
            <T size={14} tone={first ? 'green' : 'muted'}>
              {state}
            </T>
            <Toggle
              accessibilityLabel={`${name}: ${state.toLowerCase()}`}
              value={Boolean(first)}
              onValueChange={(open) => onChange(open ? WHOLE_DAY : [])}
            />
          </Row>
        }
        style={{ alignItems: 'center' }}
      >
        <T weight="600">{name}</T>
      </Ends>
      {first && (
        <PeriodFields
          ref={ref}
          labels={['Início', 'Fim']}
          wrongAt={wrong?.at}
          checked={checked}
          period={first}
          onChange={(period) => onChange(second ? [period, second] : [period])}
        />
      )}
      {first && second && (
        <PeriodFields
          ref={ref}
          labels={['2º período: início', 'Fim']}
          wrongAt={wrong && wrong.at - 2}
          checked={checked}
          period={second}
          onChange={(period) => onChange([first, period])}
        />
      )}
      {checked && wrong && (
        <T size={13} tone="danger" accessibilityLiveRegion="polite">
          {wrong.error}
        </T>
      )}
      {first && (
        <Button
          small
          variant="ghost"
          label={second ? 'Remover 2º período' : 'Adicionar intervalo (ex.: almoço)'}
          onPress={() => onChange(second ? withoutBreak([first, second]) : withBreak(first))}
          style={{ alignSelf: 'flex-start' }}
        />
      )}
    </View>
  );
}

type PeriodProps = Pick<Props, 'ref' | 'checked'> & {
  /**
   * Also the React keys of the two inputs, so the labels of a pair must differ.
   */
  labels: [string, string];
  /** Which of the two times is wrong, if one is. */
  wrongAt?: number;
  period: Period;
  onChange: (period: Period) => void;
};

/**
 * Both pairs of a day are given the same ref, so it is attached only where the index matches;
 * otherwise the last input drawn would take it.
 */
function PeriodFields({ ref, labels, wrongAt, checked, period, onChange }: PeriodProps) {
  const [start, end] = period;
  return (
    <FieldRow>
      {labels.map((label, at) => (
        <DateTimeInput
          key={label}
          ref={at === wrongAt ? ref : undefined}
          kind="time"
          label={label}
          value={period[at]!}
          wrong={checked && at === wrongAt}
          onChange={(time) => onChange(at === 0 ? [time, end] : [start, time])}
        />
      ))}
    </FieldRow>
  );
}
