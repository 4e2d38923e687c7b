/*
 * Draws menu entries as list rows and decides by the first character of the route where a tap
 * leads: a "/" stays within the router, anything else goes to openOutside.
 */
import { useRouter, type Href } from 'expo-router';

import { ListItem } from '@/components/ui';
import type { MenuEntry } from '@/lib/home/menuGroups';
import { openOutside } from '@/native/links';

/** Rows that each open a screen of the app, or a page outside it. */
export function MenuRows({ entries }: { entries: MenuEntry[] }) {
  const router = useRouter();
  const open = (route: string) => {
    if (route.startsWith('/')) router.push(route as Href);
    else openOutside(route).catch(() => undefined);
  };
  // Rows are keyed by title, so titles must differ within one list.
  return entries.map(({ icon, title, subtitle, route }, place) => (
    <ListItem
      key={title}
      icon={icon}
      title={title}
      subtitle={subtitle}
      wrap
      last={place === entries.length - 1}
      onPress={() => open(route)}
    />
  ));
}
