/*
 * Draws one day as a box with weekday and number, and the count of visits below it. Being today
 * and being selected are separate and can meet, so border, fill and text each settle which of the
 * two counts.
 */
import { View } from 'react-native';

import { Press, T } from '@/components/ui';
import { weekday, type Day } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  day: Day;
  isToday: boolean;
  selected: boolean;
  count: number;
  /**
   * The box takes 3 less than this, up to fs(44): with fs(44) at 44, a width of 40 gives 37 and a
   * width of 50 gives 44.
   */
  width: number;
  onPress: () => void;
};

/** A day of the week, with the number of its visits below. */
export function DayChip({ day, isToday, selected, count, width, onPress }: Props) {
  const { c, fs } = useTheme();
  // The fill appends two alpha digits to this colour, so both theme colours have to be in the form
  // #RRGGBB.
  const tint = isToday ? c.green : c.accentInk;
  // Selected comes before today: a selected today has plain text inside a green border.
  const ink = selected ? c.text : isToday ? c.green : c.muted;
  // A day is text such as 2027-03-15, from which slice(8) takes "15"; a leading zero stays.
  const name = `${weekday(day)} ${day.slice(8)}`;
  return (
    <Press
      label={count > 0 ? `${name}, ${count} na agenda` : name}
      selected={selected}
      onPress={onPress}
      style={{ width, alignItems: 'center', borderRadius: 14, outlineOffset: -3 }}
    >
      <View
        style={{
          width: Math.min(width - 3, fs(44)),
          height: fs(52),
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 14,
          borderWidth: selected ? 2 : 1.5,
          borderColor: selected ? tint : 'transparent',
          backgroundColor: selected ? `${tint}2E` : 'transparent',
        }}
      >
        <T size={12} weight="600" style={{ color: ink, lineHeight: fs(15) }}>
          {weekday(day)}
        </T>
        <T size={17} weight="800" style={{ color: ink, lineHeight: fs(21), fontVariant: ['tabular-nums'] }}>
          {day.slice(8)}
        </T>
      </View>
      <T size={12} weight="700" tone={count > 0 ? 'accent' : 'muted'}>
        {count || '·'}
      </T>
    </Press>
  );
}
