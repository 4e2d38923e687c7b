/*
 * Fills a column with pressable slots, one for each step of the grid, and reports the time and the
 * column of the one pressed. The memo compares props by identity: `grid`, `spans`, `column` and
 * `onSlot` have to stay the same objects between renders, or all slots are drawn again.
 */
import { memo } from 'react';

import { Press } from '@/components/ui';
import { fmtMin } from '@/lib/agenda/horarios/minutes';
import { inWork, slotTimes, type WorkSpan } from '@/lib/agenda/timeline';
import type { Time } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { topOf, type Grid } from './grid';

export type TimelineColumn = {
  /** A team member's; null for the professional. */
  id: string | null;
  name: string;
};

export type OnSlot = (time: Time, columnId: string | null) => void;

type Props = {
  grid: Grid;
  spans: readonly WorkSpan[];
  column: TimelineColumn;
  /** One of several columns: each slot tells whose it is. */
  named: boolean;
  /**
   * Without it the slots are still drawn, but disabled.
   */
  onSlot?: OnSlot;
};

/** The empty times of a column; a press books one. */
export const Slots = memo(function Slots({ grid, spans, column, named, onSlot }: Props) {
  const { c, isDark } = useTheme();
  const closed = isDark ? 'rgba(0,0,0,0.28)' : 'rgba(12,42,29,0.05)';

  // The last slot may be cut short: one at 18:00 on a grid that ends at 18:20 is 20 minutes tall,
  // even with a step of 30.
  return slotTimes(grid.start, grid.end, grid.step).map((minute) => {
    const time = fmtMin(minute);
    const onTheHour = minute % 60 === 0;
    // No spans at all means that no hours shade the column. A closed slot is only darker; it can
    // be pressed like the others.
    const isOpen = spans.length === 0 || inWork(minute, spans);
    return (
      <Press
        key={minute}
        testID={`slot-${time}${named ? `-${column.id ?? 'eu'}` : ''}`}
        label={`Agendar às ${time}${named ? ` com ${column.name}` : ''}`}
        disabled={!onSlot}
        onPress={() => onSlot?.(time, column.id)}
        pressedStyle={{ backgroundColor: c.accentSoft }}
        style={{
          position: 'absolute',
          left: 0,
          right: 0,
          top: topOf(minute, grid),
          height: Math.min(grid.step, grid.end - minute) * grid.ppm,
          borderTopWidth: 1,
          borderStyle: onTheHour ? 'solid' : 'dashed',
          borderColor: onTheHour ? c.border : `${c.border}66`,
          backgroundColor: isOpen ? 'transparent' : closed,
          outlineOffset: -3,
        }}
      />
    );
  });
});
