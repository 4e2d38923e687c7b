/*
 * Shows the trips of one month with their distance and cost, and opens a sheet to add or edit one.
 * All trips are read from the store and tripsMonth reduces them to the chosen month, which feeds
 * the figures, the list and the note on business and personal cost. The fuel state and the last
 * cost per km are held here and passed into the sheet, and a save comes back through onSaved.
 */
import { useMemo, useState } from 'react';

import { useFuel } from '@/components/negocio/deslocamentos/FuelCalculator';
import { TripSheet } from '@/components/negocio/deslocamentos/TripSheet';
import { TripsPanel } from '@/components/negocio/deslocamentos/TripsPanel';
import { Button, EmptyState, MonthNav, Row, Screen, SkeletonList, Stat, T } from '@/components/ui';
import { useKept } from '@/lib/data/useKept';
import { monthOf } from '@/lib/format/months';
import { moneyStr, numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { useMonth } from '@/lib/format/useMonth';
import { useTrips } from '@/lib/negocio/deslocamentos/stores';
import { tripsMonth } from '@/lib/negocio/deslocamentos/trips';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What was driven in a month, and what that cost the business. */
export default function Deslocamentos() {
  const { items, ready } = useTrips();
  const { sp } = useTheme();
  const money = useMoney();
  const [month, setMonth] = useMonth();
  /** The trip in the form; "novo" for one that is made, null while the form is closed. */
  const [open, setOpen] = useState<string | null>(null);
  const [fuel, setFuel] = useFuel();
  // Remembered as text under trip_cost_per_km, with '' if none was kept. The first function reads
  // the value, the second says what to write for a new one.
  const [lastCost, keepCost] = useKept(
    (get) => get('trip_cost_per_km') ?? '',
    (cost) => ({ trip_cost_per_km: cost }),
  );
  const trips = useMemo(() => tripsMonth(items, month), [items, month]);
  // Searched in all trips, not just those of the month, so an edited trip is still found after the
  // month changes. For "novo" there is no match, and the sheet opens without a trip. An id whose
  // trip has gone has no match either, and then the sheet is not visible.
  const edited = items.find(({ id }) => id === open);

  return (
    <Screen title="Quilometragem" subtitle="Deslocamentos e custo por km" back bottomPad={32}>
      <MonthNav month={month} onChange={setMonth} />
      <Row gap={10} style={{ marginBottom: sp(14) }}>
        <Stat label="Km no mês" value={`${numStr(trips.km)} km`} />
        <Stat label="Custo (negócio)" value={money(trips.bizCost)} tone="warn" />
      </Row>
      <Button
        icon="add"
        label="Registrar deslocamento"
        onPress={() => setOpen('novo')}
        style={{ marginBottom: sp(14) }}
      />
      {!ready ? (
        <SkeletonList />
      ) : trips.count > 0 ? (
        <TripsPanel month={month} trips={trips} onOpen={setOpen} />
      ) : (
        <EmptyState
          art="agenda"
          title="Nenhum deslocamento neste mês"
          text="Atende a domicílio? Registre os km de cada ida e veja quanto o transporte custa por mês. Use o odômetro ou digite os km."
        />
      )}
      {trips.bizKm !== 0 && (
        <T size={13} tone="muted">
          {`Negócio: ${numStr(trips.bizKm)} km · ${money(trips.bizCost)}. Pessoal: ${money(trips.personalCost)}. O custo do negócio aparece no Fluxo de caixa e DRE.`}
        </T>
      )}
      <TripSheet
        visible={open === 'novo' || !!edited}
        trip={edited}
        lastCost={lastCost}
        fuel={fuel}
        onFuel={setFuel}
        onClose={() => setOpen(null)}
        onSaved={({ date, costPerKm }) => {
          // A trip saved at 0 per km leaves the remembered cost as it was, so one free ride
          // doesn't wipe the value for the next form.
          if (costPerKm !== 0) keepCost(moneyStr(costPerKm));
          // Follows the saved trip: one dated in March and saved while April is shown switches the
          // screen to March, where it is listed.
          setMonth(monthOf(date));
        }}
      />
    </Screen>
  );
}
