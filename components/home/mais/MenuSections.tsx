/*
 * Gives each menu group a titled section with its rows in a panel; titles serve as keys and must
 * differ.
 */
import { Panel, Section } from '@/components/ui';
import type { MenuGroup } from '@/lib/home/menuGroups';

import { MenuRows } from './MenuRows';

export function MenuSections({ groups }: { groups: MenuGroup[] }) {
  return groups.map(({ title, entries }) => (
    <Section key={title} title={title}>
      <Panel>
        <MenuRows entries={entries} />
      </Panel>
    </Section>
  ));
}
