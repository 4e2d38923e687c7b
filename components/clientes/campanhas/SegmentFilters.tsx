/*
 * Shows the conditions of a segment as groups of chips and reports a changed filter on each press.
 * The filter belongs to the caller, so a chip lights up only once the new one comes back. Groups
 * without chips are dropped, which spares a bare title.
 */
import { useMemo } from 'react';
import { View } from 'react-native';

import { Chip, Panel, Row, T } from '@/components/ui';
import { conditionGroups, holds, toggle } from '@/lib/clientes/campanhas/conditions';
import type { SegmentFilter } from '@/lib/clientes/campanhas/segments';
import { useData } from '@/lib/data/records/DataProvider';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

const MOST_SERVICES = 8;

type Props = { filter: SegmentFilter; onChange: (filter: SegmentFilter) => void };

export function SegmentFilters({ filter, onChange }: Props) {
  const { appointments } = useData();
  const money = useMoney();
  const { sp } = useTheme();
  // Remembered until the appointments change, so pressing chips does not go through all of them
  // again.
  const services = useMemo(() => {
    const done = appointments.filter(({ status, service }) => status === 'Realizado' && service);
    // Repeats go before the cut, so the limit counts different services: Corte, Luzes, Corte gives
    // Corte and Luzes, in the order they first appear.
    return [...new Set(done.map(({ service }) => service))].slice(0, MOST_SERVICES);
  }, [appointments]);
  return (
    <Panel title="Filtros">
      {conditionGroups(services, money)
        .filter(({ chips }) => chips.length > 0)
        .map(({ title, chips }) => (
          <View key={title} role="group" aria-label={title} style={{ gap: 8, marginBottom: sp(14) }}>
            <T size={14} weight="600">
              {title}
            </T>
            <Row>
              {chips.map(([label, condition]) => (
                <Chip
                  key={condition.join()}
                  label={label}
                  selected={holds(filter, condition)}
                  onPress={() => onChange(toggle(filter, condition))}
                />
              ))}
            </Row>
          </View>
        ))}
    </Panel>
  );
}
