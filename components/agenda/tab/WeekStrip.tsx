/*
 * Shows the week around the date on view as chips between two arrows, and changes that date. In
 * week mode the arrows jump by a week, no chip is selected and a press on a chip opens that day;
 * in the other modes the arrows go day by day and a press selects. The chips get their width from
 * useChipWidth, and an effect scrolls the chosen day into sight when they do not all fit.
 */
import { useEffect, useRef } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';

import { Button, Ico, Press, SIDE } from '@/components/ui';
import { useColumn } from '@/components/ui/Screen';
import { addDays, weekDays } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { DayChip } from './DayChip';
import type { AgendaView } from './useAgendaView';

/** The week on show from Monday to Sunday, between the ways back and on. */
export function WeekStrip({ view }: { view: AgendaView }) {
  const { sp } = useTheme();
  const { date, setDate, today, mode } = view;
  const isWeek = mode === 'semana';
  const step = isWeek ? 7 : 1;
  const days = weekDays(date);

  // In large letters the week is wider than the phone.
  const strip = useRef<ScrollView>(null);
  const place = days.indexOf(date);
  const width = useChipWidth();
  // Leaves two days in sight before the chosen one: place 5 at a width of 60 scrolls to 180. The
  // width is a dependency because the offset is measured in chips.
  useEffect(() => strip.current?.scrollTo({ x: (place - 2) * width }), [place, width]);

  return (
    <View style={{ marginBottom: sp(8) }}>
      <View style={{ flexDirection: 'row', marginHorizontal: -sp(SIDE - 2) }}>
        <Arrow
          icon="chevron-back"
          label={isWeek ? 'Semana anterior' : 'Dia anterior'}
          onPress={() => setDate(addDays(date, -step))}
        />
        <ScrollView ref={strip} horizontal showsHorizontalScrollIndicator={false} style={{ flex: 1 }}>
          {days.map((day) => (
            <DayChip
              key={day}
              day={day}
              isToday={day === today}
              selected={day === date && !isWeek}
              count={view.visitsOn(day).length}
              width={width}
              onPress={() => (isWeek ? view.openDay(day) : setDate(day))}
            />
          ))}
        </ScrollView>
        <Arrow
          icon="chevron-forward"
          label={isWeek ? 'Próxima semana' : 'Próximo dia'}
          onPress={() => setDate(addDays(date, step))}
        />
      </View>
      {date !== today && (
        <Button small variant="ghost" label="Voltar para hoje" onPress={() => setDate(today)} />
      )}
    </View>
  );
}

/** Of an arrow. */
const ARROW = 34;
/** Of a day, in letters of the usual size. */
const NARROWEST = 34;

/** As many whole days as fit stand between the arrows. */
function useChipWidth(): number {
  const { fs, sp } = useTheme();
  const { paddingHorizontal, maxWidth = Infinity } = useColumn();
  // A column without maxWidth is as wide as the window: 360 with a padding of 16 leaves 328.
  const column = Math.min(useWindowDimensions().width, maxWidth) - 2 * paddingHorizontal;
  // The row reaches sp(SIDE - 2) beyond the column on both sides through its negative margin, so
  // that much is added before the arrows are taken off. A change to that margin has to be made
  // here too.
  const room = column + 2 * sp(SIDE - 2) - 2 * ARROW;
  // With a room of 292 and days of at least 34, 8 would fit, but the cap of 7 gives chips of about
  // 41.7. Where letters raise the least to 51, 5 fit at 58.4 each and the rest are reached by
  // scrolling. The lower bound of 1 avoids a division by 0 when not even one day fits.
  return room / Math.min(7, Math.max(1, Math.floor(room / fs(NARROWEST))));
}

type ArrowProps = { icon: 'chevron-back' | 'chevron-forward'; label: string; onPress: () => void };

/**
 * The width stays at ARROW whatever the size of letters, because useChipWidth takes off exactly
 * two of them; the height and the icon do grow.
 */
function Arrow({ icon, label, onPress }: ArrowProps) {
  const { c, fs } = useTheme();
  return (
    <Press
      label={label}
      onPress={onPress}
      hitSlop={8}
      pressedStyle={{ backgroundColor: c.surface2 }}
      style={{
        width: ARROW,
        height: fs(52),
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 12,
        outlineOffset: -3,
      }}
    >
      <Ico name={icon} size={fs(22)} color={c.text} />
    </Press>
  );
}
