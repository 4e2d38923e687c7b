import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { AREA_LABEL, HOME_HREF, type WorkArea } from '@/lib/theme/areas';

/** The areas whose records stay hidden, and the way to unlock each; nothing without any. */
export function LockedAreas({ areas }: { areas: readonly WorkArea[] }) {
  const router = useRouter();
  if (areas.length === 0) return null;
  return (
    <Panel>
      {areas.map((area) => (
        <ListItem
          key={area}
          icon="lock-closed-outline"
          title={`${AREA_LABEL[area]} bloqueado`}
          subtitle="Desbloqueie para ver os alertas"
          wrap
          onPress={() => router.push(HOME_HREF[area])}
        />
      ))}
    </Panel>
  );
}
