/*
 * Draws the day from a snapshot: a head with date and balance, up to four visits or a note in
 * their place, then bills, a reminder and the count of visits left out. An empty stretching box
 * pushes the last line to the bottom. The whole picture is one link with one spoken label. Without
 * a snapshot, only the title and a note remain.
 */
import type { WidgetSnapshot } from '@/lib/home/widgets/snapshot';
import { FlexWidget } from '@/native/widgets';

import { widgetColors } from './colors';
import { WidgetFrame, WidgetLine } from './WidgetFrame';

const SHOWN = 4;

/** The day's visits, and beside them the money and the next reminder. */
export function HojeWidget({ s, dark }: { s: WidgetSnapshot | null; dark: boolean }) {
  const c = widgetColors(dark);
  const title = s ? `Hoje · ${s.dateLabel}` : 'Velmora';
  const visits = s?.appts?.slice(0, SHOWN) ?? [];
  // With 7 visits, 4 are shown and "+3 mais" follows; with 4 or fewer, or with appts null, it is 0
  // and the line is left out.
  const more = (s?.appts?.length ?? 0) - visits.length;
  // Null when there are visits, and then filtered out of the label. The label joins all values of
  // a visit in their stored order, so a field added to visits would be read out too.
  const note = noteInPlaceOfVisits(s);
  return (
    <WidgetFrame
      ground={c.ground}
      link="velmora:///agenda"
      label={[title, note, ...visits.map((visit) => Object.values(visit).join(' '))]
        .filter(Boolean)
        .join('. ')}
    >
      <FlexWidget style={{ width: 'match_parent', flexDirection: 'row', justifyContent: 'space-between' }}>
        <WidgetLine text={title} color={c.accent} size={14} bold />
        {s?.balance && <WidgetLine text={`Saldo ${s.balance}`} color={c.text} bold />}
      </FlexWidget>
      {note && <WidgetLine text={note} color={c.muted} />}
      {visits.map(({ time, name, service }) => (
        <FlexWidget key={time + name} style={{ width: 'match_parent', flexDirection: 'row' }}>
          <WidgetLine text={time} color={c.text} bold width={48} />
          <WidgetLine text={`${name} · ${service}`} color={c.text} width="match_parent" />
        </FlexWidget>
      ))}
      {s?.bills && <WidgetLine text={`💳 ${s.bills}`} color={c.warn} size={12} bold />}
      {s?.reminder && <WidgetLine text={`⏰ ${s.reminder}`} color={c.text} size={12} />}
      {more > 0 && <WidgetLine text={`+${more} mais`} color={c.muted} size={12} />}
      <FlexWidget style={{ flex: 1 }} />
      {s && <WidgetLine text={lastLine(s)} color={c.muted} size={11} />}
    </WidgetFrame>
  );
}

/**
 * The order of the checks matters: no snapshot, then visits withheld (appts is null), then a day
 * that is known to be empty.
 */
function noteInPlaceOfVisits(s: WidgetSnapshot | null): string | null {
  if (!s) return 'Abra o app para carregar sua agenda';
  if (!s.appts) return 'Agenda protegida';
  return s.appts.length === 0 ? 'Nenhum atendimento hoje' : null;
}

/**
 * Without a received amount, just the time of the update is given.
 */
const lastLine = ({ received, updatedLabel }: WidgetSnapshot): string =>
  received ? `Recebido hoje ${received} · atualizado ${updatedLabel}` : `Atualizado ${updatedLabel}`;
