/*
 * Lists the blocked periods that are not over yet, the earliest start first, and lets each be
 * removed with a tap. A period of a single day shows one date, because the set drops an end equal
 * to its start.
 */
import { ListItem, Panel, T } from '@/components/ui';
import { useDaysOff } from '@/lib/agenda/horarios/useDaysOff';
import { compare } from '@/lib/format/compare';
import { isoToBr } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';

export function BlockedPeriods() {
  const today = useToday();
  const { timeOff, unblock } = useDaysOff();
  // Compares the end, so a period from the 26th to the 28th still shows on the 27th. `filter`
  // gives a new array, which `sort` may reorder without touching the shared `timeOff`.
  const ahead = timeOff.filter(({ end }) => end >= today).sort((a, b) => compare(a.start, b.start));
  return (
    <Panel title={`Próximos bloqueios (${ahead.length})`}>
      {ahead.length === 0 && (
        <T size={14} tone="muted" style={{ paddingBottom: 4 }}>
          Nenhum dia bloqueado.
        </T>
      )}
      {ahead.map((period) => (
        <ListItem
          key={period.id}
          title={period.label}
          subtitle={[...new Set([period.start, period.end])].map(isoToBr).join(' a ')}
          right="Remover"
          rightTone="danger"
          chevron={false}
          accessibilityLabel={`Remover bloqueio ${period.label}`}
          onPress={() => unblock(period)}
        />
      ))}
    </Panel>
  );
}
