/*
 * Lists the trips of one month and shares the same list as a CSV file. The parent supplies the
 * list and its count, and learns which trip was tapped by its id. Each row derives its texts from
 * the trip alone.
 */
import { ListItem, Panel } from '@/components/ui';
import { fmtShort } from '@/lib/format/dates';
import { monthCaption, type Month } from '@/lib/format/months';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import type { Trip } from '@/lib/negocio/deslocamentos/records';
import { routeOf, scopeName, tripCost, type TripMonth } from '@/lib/negocio/deslocamentos/trips';
import { tripsCSV } from '@/lib/negocio/deslocamentos/tripsCSV';
import { shareFile } from '@/native/shareFile';

type Props = { month: Month; trips: TripMonth; onOpen: (id: string) => void };

/** The trips of a month, and their spreadsheet. */
export function TripsPanel({ month, trips: { list, count }, onOpen }: Props) {
  // The month goes into the file name. A failed share is swallowed: the panel shows no message for
  // it.
  const share = () =>
    void shareFile(`quilometragem-${month}.csv`, tripsCSV(list), 'text/csv').catch(() => undefined);
  return (
    <Panel title={`${monthCaption(month)} · ${count} deslocamento(s)`} action="Planilha" onAction={share}>
      {list.map((trip, place) => (
        <TripRow key={trip.id} trip={trip} last={place === count - 1} onPress={() => onOpen(trip.id)} />
      ))}
    </Panel>
  );
}

/**
 * `last` comes from comparing the position with `count - 1`, so `count` has to equal the length of
 * the list.
 */
function TripRow({ trip, last, onPress }: { trip: Trip; last: boolean; onPress: () => void }) {
  const money = useMoney();
  const { date, km, purpose, costPerKm } = trip;
  const [route, day] = [routeOf(trip), fmtShort(date)];
  // The first text that isn't empty wins: route, then purpose, then a general word. The purpose
  // moves to the subtitle only when a route took the title, so it isn't shown twice.
  const title = route || purpose || 'Deslocamento';
  return (
    <ListItem
      title={title}
      subtitle={[day, scopeName(trip), route && purpose].filter(Boolean).join(' · ')}
      icon="car-outline"
      area={trip.scope === 'negocio' ? 'financeiro' : 'sistema'}
      right={`${numStr(km)} km`}
      rightSub={costPerKm === 0 ? undefined : money(tripCost(trip))}
      accessibilityLabel={`${title}. Deslocamento de ${numStr(km)} km em ${day}`}
      wrap
      last={last}
      onPress={onPress}
    />
  );
}
