/*
 * Shows attachments as rows with a thumbnail, a name and a line of details. Pressing a row stores
 * its index, which opens the viewer on the same list at that place, and closing the viewer sets it
 * back to null.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Ico, Nothing, Press, T } from '@/components/ui';
import { dayOf, fmtSize } from '@/lib/data/media/attachments';
import { KIND_LABEL, type MediaItem } from '@/lib/data/media/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { PhotoViewer } from './PhotoViewer';
import { Thumb } from './Thumb';

type Props = { list: MediaItem[]; empty?: string };

export function DocList({ list, empty = 'Nenhum documento ainda.' }: Props) {
  const { c, fs, sp } = useTheme();
  // A place in the list and not an id, so the rows and the viewer must get the same array in the
  // same order.
  const [open, setOpen] = useState<number | null>(null);
  // Stands after the hooks, which must run in the same order on each render.
  if (list.length === 0) {
    return (
      <Nothing size={14} style={{ marginBottom: 10 }}>
        {empty}
      </Nothing>
    );
  }
  return (
    <>
      {list.map((item, index) => {
        const kind = KIND_LABEL[item.kind];
        // Empty parts are dropped before joining, so a missing middle one gives "A · C" and not "A
        // ·  · C".
        const about = [kind, dayOf(item), fmtSize(item.size)].filter(Boolean).join(' · ');
        return (
          <Press
            key={item.id}
            label={`Abrir ${kind} ${item.name ?? ''}`.trim()}
            onPress={() => setOpen(index)}
            style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: sp(8) }}
          >
            <Thumb item={item} size={44} />
            <View style={{ flex: 1 }}>
              <T size={15} weight="700" numberOfLines={1}>
                {item.name || kind}
              </T>
              <T size={13} tone="muted">
                {about}
              </T>
            </View>
            <Ico name="chevron-forward" size={fs(18)} color={c.muted} />
          </Press>
        );
      })}
      <PhotoViewer list={list} index={open} onClose={() => setOpen(null)} />
    </>
  );
}
