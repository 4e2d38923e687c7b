/*
 * Shows one day: notices and a summary on top, then the status legend and the timeline. Records
 * and the clock are turned into items, which the timeline draws. A press on an item stores it in
 * picked and so opens the status sheet, whose choice goes through move to either complete or
 * setStatus. A press on a slot goes to book and starts a new appointment.
 */
import { useCallback, useMemo, useState, type ReactNode } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';

import { SIDE, T } from '@/components/ui';
import { WIDE } from '@/components/ui/Screen';
import { laterVisit } from '@/lib/agenda/atendimento/laterVisit';
import type { PanelStatus } from '@/lib/agenda/atendimento/status';
import { useStatusSetter } from '@/lib/agenda/atendimento/useStatusSetter';
import { dayItems, nextUp, type DayItem } from '@/lib/agenda/dayItems';
import { useWorkSpans } from '@/lib/agenda/horarios/useWorkSpans';
import { useAgenda } from '@/lib/data/records/DataProvider';
import type { Time } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { useNow } from '@/lib/format/useNow';
import { OWNER } from '@/lib/publico/agenda';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useActions } from '../ActionsProvider';
import { BlockedBanner } from '../BlockedBanner';
import { DayTimeline } from '../DayTimeline';
import { StatusSheet } from '../StatusSheet';
import { StatusLegend } from '../timeline/StatusLegend';

import { DayLine } from './DayLine';
import { RequestsLine } from './RequestsLine';
import { TomorrowBanner } from './TomorrowBanner';
import type { AgendaView } from './useAgendaView';
import { useTeamColumns } from './useTeamColumns';

type Props = {
  view: AgendaView;
  /** What all modes show above the day. */
  children: ReactNode;
};

export function DayView({ view, children }: Props) {
  const { date, today } = view;
  // Only today has the banner for tomorrow's reminders and a visit marked as next; for other days
  // nextId is undefined.
  const isToday = date === today;
  const { c, sp } = useTheme();
  const { width, height } = useWindowDimensions();
  const { newAppointment, complete } = useActions();
  const { appointments, clients } = useAgenda();
  const columns = useTeamColumns();
  const now = useNow();
  // Takes the changes that move does not give to complete. That one gets a visit newly set to
  // 'concluido' for which no later visit is found; choosing 'concluido' a second time, or with a
  // later visit in place, ends here.
  const setStatus = useStatusSetter();
  // The item as it was when pressed, of which the sheet uses just the id to find the current one
  // in items. If the visit is no longer among them, find gives undefined and the sheet gets no
  // item.
  const [picked, setPicked] = useState<DayItem | null>(null);

  // Depends on now as well, so the items are rebuilt as the clock moves on, even when no record
  // has changed.
  const items = useMemo(() => dayItems(appointments, clients, date, now), [appointments, clients, date, now]);
  const { spans, step } = useWorkSpans(date);
  // A slot without a member comes with null and is booked for OWNER. The callback stays the same
  // until the date or newAppointment changes, so a tick of the clock does not give the timeline a
  // new one.
  const book = useCallback(
    (time: Time, memberId: string | null) => newAppointment({ date, time, memberId: memberId ?? OWNER }),
    [newAppointment, date],
  );

  /** Who has been served, and is not expected again, is offered the next visit. */
  const move = (item: DayItem, status: PanelStatus) =>
    status === 'concluido' && item.st !== status && !laterVisit(item.a, appointments, today)
      ? complete(item.a)
      : setStatus(item, status);

  // The top area may shrink and then scrolls, whereas the timeline never shrinks below its basis
  // of a third of the window or 220, whichever is more. A height of 800 gives 264; a height of 600
  // would give 198 and is raised to 220.
  return (
    <>
      {/* In large letters it may not fit above the timeline, which keeps its share of the screen. */}
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={{ flexGrow: 0, flexShrink: 1, marginHorizontal: -sp(SIDE) }}
        contentContainerStyle={{ paddingHorizontal: sp(SIDE) }}
      >
        {children}
        {isToday && <TomorrowBanner today={today} />}
        <BlockedBanner date={date} />
        <RequestsLine />
        <DayLine date={date} isToday={isToday} count={items.length} />
        <Cancelled view={view} />
      </ScrollView>
      <View
        style={{
          marginHorizontal: -sp(SIDE),
          paddingHorizontal: sp(SIDE),
          paddingVertical: sp(8),
          borderBottomWidth: 1,
          borderColor: c.border,
        }}
      >
        <StatusLegend scroll />
      </View>
      <DayTimeline
        items={items}
        columns={columns}
        day={date}
        now={now}
        isToday={isToday}
        spans={spans}
        step={step}
        nextId={isToday ? nextUp(items)?.a.id : undefined}
        bottomSpace={110}
        onBlock={setPicked}
        onSlot={book}
        style={{
          flexGrow: 1,
          flexShrink: 0,
          flexBasis: Math.max(220, 0.33 * height),
          // The hours need less room at the edge than texts.
          marginLeft: -sp(12),
          // Columns that go on beside the screen run to its edge.
          marginRight: columns.length > 1 && width < WIDE ? -sp(SIDE) : 0,
        }}
      />
      <StatusSheet
        // As it is by now: the client may have answered while the sheet is open.
        item={picked && items.find(({ a }) => a.id === picked.a.id)}
        fullName
        onPick={(item, status) => void move(item, status)}
        onClose={() => setPicked(null)}
      />
    </>
  );
}

/** The timeline has no place for them. */
function Cancelled({ view }: { view: AgendaView }) {
  const { nameOf } = useAgenda();
  const cancelled = view.visitsOn(view.date).filter(({ status }) => status === 'Cancelado');
  if (cancelled.length === 0) return null;
  // Each entry reads like "09:00 Name". The line is cut after two rows of text, so a long list
  // does not push the timeline down.
  const names = cancelled.map(({ time, clientId }) => `${time} ${firstName(nameOf(clientId))}`);
  return (
    <T size={13} tone="muted" numberOfLines={2} style={{ marginTop: 2 }}>
      {`Cancelados: ${names.join(' · ')}`}
    </T>
  );
}
