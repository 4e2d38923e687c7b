/*
 * Lists the counted rows of the inventory, then a line on the profile and the total size. All
 * numbers come from useInventory, which gives null until the first count is there.
 */
import { ListItem, Panel, T } from '@/components/ui';
import { sizeLabel } from '@/lib/data/backup/inventory';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useInventory } from './useInventory';

/** What the app holds of this person, counted. */
export function StoredPanel() {
  const { sp } = useTheme();
  const { profile } = useProfile();
  const inventory = useInventory();
  // Undefined both before the count and for a count without rows; the text below tells the two
  // apart by inventory itself. A first row proves that inventory is not null, which the size line
  // relies on.
  const [first] = inventory?.rows ?? [];
  return (
    <Panel title="O que está guardado">
      {!first && <T tone="muted">{inventory ? 'Nenhum registro ainda.' : 'Contando…'}</T>}
      {inventory?.rows.map(({ key, label, n }, place, { length }) => (
        <ListItem
          key={key}
          icon="document-outline"
          title={label}
          right={String(n)}
          last={place === length - 1}
        />
      ))}
      {first && (
        <T size={12} tone="muted" style={{ marginTop: sp(8) }}>
          {`Também: seu perfil (${profile.name ? 'nome, profissão, ajustes' : 'ajustes'}). Tamanho total ≈ `}
          {`${sizeLabel(inventory!.size)}.`}
        </T>
      )}
    </Panel>
  );
}
