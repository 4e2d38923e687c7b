import { useMemo } from 'react';
import { ScrollView, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';

import { useFabScroll } from '@/components/ui/fabRoom';
import type { DayItem } from '@/lib/agenda/dayItems';
import { toMin } from '@/lib/agenda/horarios/minutes';
import { lanes } from '@/lib/agenda/lanes';
import { attendantOf } from '@/lib/agenda/team';
import { openingMin, timelineRange, type WorkSpan } from '@/lib/agenda/timeline';
import { timeOf, type Day } from '@/lib/format/dates';

import { Block, type BlockLook } from './timeline/Block';
import { ColumnHeader, Columns, useColumnFit } from './timeline/Columns';
import { topOf, useGrid, useTextScale } from './timeline/grid';
import { HourLabels } from './timeline/HourLabels';
import { NowLine } from './timeline/NowLine';
import { Slots, type OnSlot, type TimelineColumn } from './timeline/Slots';
import { useOpeningScroll } from './timeline/useOpeningScroll';

export type { TimelineColumn } from './timeline/Slots';

type Props = BlockLook & {
  items: readonly DayItem[];
  /** At least the professional's own. */
  columns: readonly TimelineColumn[];
  day: Day;
  now: number;
  isToday: boolean;
  /** The working hours of the day; without any, no time is shaded. */
  spans: readonly WorkSpan[];
  step?: number;
  /** Pixels per minute, in letters of the usual size. */
  ppm?: number;
  /** The visit that is next. */
  nextId?: string;
  onSlot?: OnSlot;
  onBlock: (item: DayItem) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Room below the last hour. */
  bottomSpace?: number;
};

/** One day from top to bottom: a column for each person who attends, visits as blocks, free times to press. */
export function DayTimeline(props: Props) {
  const { items, day, isToday, spans, step = 30, onSlot, nextId, onBlock, testID = 'linha-do-tempo' } = props;
  const f = useTextScale();
  const now = isToday ? toMin(timeOf(new Date(props.now))) : null;
  const grid = useGrid({ f, ppm: f(props.ppm ?? 1.6), step, ...timelineRange(items, spans, now) });

  const columns = useMemo(() => withItems(props.columns, items), [props.columns, items]);
  const { fit, measure } = useColumnFit(grid, columns.length);
  // Above it stand the days, below it the tabs.
  const inSight = (0.4 * useWindowDimensions().height) / grid.ppm;
  const scroller = useOpeningScroll(
    `${day} ${grid.start}`,
    // The hour at the top is read whole.
    topOf(openingMin(items, now, grid, inSight), grid) - f(10),
  );
  const named = columns.length > 1;
  const scrolling = useFabScroll();

  return (
    <ScrollView
      ref={scroller}
      {...scrolling}
      testID={testID}
      showsVerticalScrollIndicator={false}
      stickyHeaderIndices={named ? [0] : undefined}
      onLayout={({ nativeEvent }) => measure(nativeEvent.layout.width)}
      style={props.style}
      contentContainerStyle={{ paddingBottom: props.bottomSpace ?? 24 }}
    >
      {named && <ColumnHeader grid={grid} fit={fit} columns={columns} isToday={isToday} />}
      <View style={{ flexDirection: 'row', height: topOf(grid.end, grid) + f(16) }}>
        <HourLabels grid={grid} now={now} />
        <Columns fit={fit}>
          {columns.map(({ column, items }) => {
            const places = lanes(items);
            return (
              <View key={column.id} style={fit.style}>
                {items.map((item) => (
                  <Block
                    key={item.a.id}
                    grid={grid}
                    item={item}
                    {...places.get(item.a.id)!}
                    width={fit.width}
                    isNext={item.a.id === nextId}
                    late={isToday && item.late}
                    onPress={onBlock}
                    shortNames={props.shortNames}
                    hideService={props.hideService}
                  />
                ))}
                {/* After the visits: whoever goes by keyboard or voice would pass all free times first. */}
                <Slots grid={grid} spans={spans} column={column} named={named} onSlot={onSlot} />
              </View>
            );
          })}
        </Columns>
        {now !== null && <NowLine grid={grid} now={now} />}
      </View>
    </ScrollView>
  );
}

function withItems(columns: readonly TimelineColumn[], items: readonly DayItem[]) {
  const ids = new Set(columns.flatMap(({ id }) => id ?? []));
  return columns.map((column) => ({
    column,
    items: items.filter(({ a }) => attendantOf(a.memberId, ids) === column.id),
  }));
}
