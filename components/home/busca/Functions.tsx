import { Panel } from '@/components/ui';
import type { MenuEntry } from '@/lib/home/menuGroups';

import { MenuRows } from '../mais/MenuRows';

/** What the app can do, as the menu names it. */
export function Functions({ entries }: { entries: MenuEntry[] }) {
  if (entries.length === 0) return null;
  return (
    <Panel title="Funções">
      <MenuRows entries={entries} />
    </Panel>
  );
}
