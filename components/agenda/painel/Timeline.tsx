/*
 * Fits the general day timeline to the panel: the settings in PanelStyle choose columns, short
 * names and hidden services, and the card look frames it. Appointments come from the day passed in
 * and working hours from useWorkSpans. A tap on an appointment goes up through onBlock, one on a
 * free time goes to newAppointment unless the panel is locked.
 */
import { useCallback, useContext } from 'react';
import type { ViewStyle } from 'react-native';

import type { DayItem } from '@/lib/agenda/dayItems';
import { useWorkSpans } from '@/lib/agenda/horarios/useWorkSpans';
import type { PanelDay } from '@/lib/agenda/painel/usePanelDay';
import type { Time } from '@/lib/format/dates';
import { OWNER } from '@/lib/publico/agenda';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useActions } from '../ActionsProvider';
import { DayTimeline } from '../DayTimeline';
import { useTeamColumns } from '../tab/useTeamColumns';

import { PanelStyle, usePanelLook } from './look';

/**
 * The single column when the team isn't split up. It stands outside the component so that each
 * render passes the same array.
 */
const ALONE = [{ id: null, name: '' }];

type Props = {
  day: PanelDay;
  /** Free times can't be booked: that leads to another screen. */
  locked: boolean;
  onBlock: (item: DayItem) => void;
  style: ViewStyle;
};

/** The whole day, with a column for each who attends. */
export function Timeline({ day: { day, now, items, next }, locked, onBlock, style }: Props) {
  const { columns, privacy, services } = useContext(PanelStyle).painel;
  const { c, sp } = useTheme();
  const { surface } = usePanelLook();
  const { newAppointment } = useActions();
  // Read even when there is only one column, since hooks have to run in the same order on each
  // render.
  const team = useTeamColumns();
  const { spans, step } = useWorkSpans(day);
  // The one column for all is nobody's own.
  const own = columns ? OWNER : undefined;
  // A null member becomes OWNER when there are columns and undefined when there is just one. A
  // member with an id keeps it in both cases.
  const book = useCallback(
    (time: Time, memberId: string | null) => newAppointment({ date: day, time, memberId: memberId ?? own }),
    [newAppointment, day, own],
  );
  return (
    <DayTimeline
      items={items}
      columns={columns ? team : ALONE}
      day={day}
      now={now}
      isToday
      spans={spans}
      step={step}
      ppm={1.7}
      nextId={next?.a.id}
      shortNames={privacy}
      hideService={!services}
      onBlock={onBlock}
      onSlot={locked ? undefined : book}
      style={[
        style,
        { borderRadius: sp(20), borderWidth: 1, borderColor: c.border, backgroundColor: surface },
      ]}
    />
  );
}
