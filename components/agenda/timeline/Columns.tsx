/*
 * Lays out the columns of a timeline and the names above them. useColumnFit works out one
 * ColumnFit, which the header and the body both have to be given: it holds the width of a column
 * and the scroll position they share. Columns writes that position while it is scrolled, and
 * ColumnHeader moves its names by it, so the names stay over their columns without a render for
 * each step.
 */
import { useMemo, useState, type ReactNode } from 'react';
import { Animated, Text, useWindowDimensions, View, type ViewStyle } from 'react-native';

import { columnWidth } from '@/lib/agenda/columnWidth';
import { ND } from '@/lib/theme/motion';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { gutterOf, type Grid } from './grid';
import type { TimelineColumn } from './Slots';

interface ColumnFit {
  /** The columns would get too narrow side by side: they scroll, and the names above go with them. */
  scrolls: boolean;
  /** Gives each column its width. */
  style: ViewStyle;
  width: number;
  /** How far they are scrolled. */
  x: Animated.Value;
}

/** Below this width the names of clients can't be read. */
const NARROWEST = 150;

/** Shares the width of the timeline, which is known only once it was drawn, between its columns. */
export function useColumnFit(grid: Grid, count: number) {
  const window = useWindowDimensions();
  // Null until the caller hands the drawn width to `measure`.
  const [measured, measure] = useState<number | null>(null);
  const [x] = useState(() => new Animated.Value(0));
  // A first guess stands in before the measurement: a window of 390 gives 350, and a gutter of 56
  // leaves 294 for the columns.
  const room = (measured ?? window.width - 40) - gutterOf(grid);
  const { width, scrolls } = columnWidth(room, count, grid.f(NARROWEST));
  // Keeps its identity until the fit really changes, so what depends on it isn't drawn again for
  // nothing.
  const fit = useMemo<ColumnFit>(
    () => ({ scrolls, x, width, style: scrolls ? { width } : { flex: 1 } }),
    [scrolls, x, width],
  );
  return { fit, measure };
}

type HeaderProps = {
  grid: Grid;
  fit: ColumnFit;
  columns: readonly { column: TimelineColumn; items: readonly unknown[] }[];
  isToday: boolean;
};

export function ColumnHeader({ grid, fit, columns, isToday }: HeaderProps) {
  const { c } = useTheme();
  // The names don't scroll by themselves. They are pushed left by as much as the body was
  // scrolled, and the box around them cuts off what would slide over the gutter.
  const { f } = grid;
  return (
    <View
      style={{
        paddingTop: f(6),
        paddingLeft: gutterOf(grid),
        borderBottomWidth: 1,
        borderColor: c.border,
        backgroundColor: c.bg,
      }}
    >
      <View style={{ overflow: 'hidden' }}>
        <Animated.View
          style={{
            flexDirection: 'row',
            transform: [{ translateX: fit.scrolls ? Animated.multiply(fit.x, -1) : 0 }],
          }}
        >
          {columns.map(({ column, items }) => (
            <View key={column.id} style={[fit.style, { paddingBottom: f(6), paddingHorizontal: f(8) }]}>
              <Text
                allowFontScaling={false}
                numberOfLines={1}
                style={{ color: c.text, fontSize: f(14), lineHeight: f(18), fontWeight: '800' }}
              >
                {column.name}
              </Text>
              <Text allowFontScaling={false} style={{ color: c.muted, fontSize: f(12), lineHeight: f(16) }}>
                {`${items.length} ${isToday ? 'hoje' : 'no dia'}`}
              </Text>
            </View>
          ))}
        </Animated.View>
      </View>
    </View>
  );
}

export function Columns({ fit, children }: { fit: ColumnFit; children: ReactNode }) {
  // Without scrolling the columns share the row through their `flex: 1`, and `x` is left alone;
  // the header then uses 0 in its place.
  if (!fit.scrolls) return <View style={{ flex: 1, flexDirection: 'row' }}>{children}</View>;
  return (
    <Animated.ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={1}
      onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: fit.x } } }], { useNativeDriver: ND })}
      style={{ flex: 1 }}
    >
      {children}
    </Animated.ScrollView>
  );
}
