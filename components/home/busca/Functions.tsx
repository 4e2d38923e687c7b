import { useRouter, type Href } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import type { MenuEntry } from '@/lib/home/menuGroups';

/** What the app can do, as the menu names it. */
export function Functions({ entries }: { entries: MenuEntry[] }) {
  const { push } = useRouter();
  if (entries.length === 0) return null;
  return (
    <Panel title="Funções">
      {entries.map(({ icon, title, subtitle, route }) => (
        <ListItem
          key={route}
          icon={icon}
          title={title}
          subtitle={subtitle}
          onPress={() => push(route as Href)}
        />
      ))}
    </Panel>
  );
}
