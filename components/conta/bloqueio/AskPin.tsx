import type { PropsWithChildren } from 'react';

import { Button, Panel, T } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { AREA_LABEL, type WorkArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = PropsWithChildren<{
  areas: WorkArea[];
  /** Heads the panel that asks; without one there is another for the same on the screen. */
  title?: string;
}>;

/** Settings stay open while areas are locked. What shows or gives away their records there stands in here. */
export function AskPin({ title, areas, children }: Props) {
  const { sp } = useTheme();
  const { isLocked, ask } = useAreaLock();
  const locked = areas.filter(isLocked);
  if (locked.length === 0) return children;
  if (!title) return null;
  return (
    <Panel title={title}>
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        {`Bloqueado: ${locked.map((area) => AREA_LABEL[area]).join(', ')}.`}
      </T>
      <Button
        small
        variant="secondary"
        icon="lock-open-outline"
        label="Desbloquear"
        accessibilityLabel={`Desbloquear ${title}`}
        onPress={() => ask(locked)}
      />
    </Panel>
  );
}
