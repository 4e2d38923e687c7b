/*
 * Shows how often screens were opened, as a chart by work area and as a list that can be narrowed
 * to one area. The chosen area belongs to the parent, which gets each new choice through onArea
 * and passes it back.
 */
import { View } from 'react-native';

import { BarChart, Choices, ListItem, Panel, T } from '@/components/ui';
import { AREA_LABEL, AREAS, type AdminOverview } from '@/lib/admin/records';
import { byArea } from '@/lib/admin/series';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Null stands for all areas and is a choice like the others in the filter.
 */
export type UsageArea = (typeof AREAS)[number] | null;

const FILTERS: (readonly [UsageArea, string])[] = [
  [null, 'Todas'],
  ...AREAS.map((area) => [area, AREA_LABEL[area]!] as const),
];

type Props = { features: AdminOverview['features']; area: UsageArea; onArea: (area: UsageArea) => void };

/** Which screens people open, by work area. */
export function UsageTab({ features, area, onArea }: Props) {
  const { sp } = useTheme();
  // Only the list is narrowed. The chart above it gets all features, so it stays the same whatever
  // is chosen.
  const shown = features.filter((screen) => area === null || screen.area === area);
  return (
    <>
      <Panel title="Telas abertas por área (30 dias)">
        <BarChart data={byArea(features)} compare={false} />
      </Panel>
      <View style={{ marginBottom: sp(14) }}>
        <Choices options={FILTERS} value={area} onChange={onArea} />
      </View>
      <Panel title="Funções mais usadas">
        {shown.map((screen) => (
          <ListItem
            key={`${screen.area} ${screen.name}`}
            title={screen.name}
            subtitle={`${AREA_LABEL[screen.area] ?? screen.area} · ${screen.users} usuário(s)`}
            right={`${screen.n}×`}
          />
        ))}
        {shown.length === 0 && <T tone="muted">Sem dados ainda.</T>}
      </Panel>
    </>
  );
}
