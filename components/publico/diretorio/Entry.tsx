/*
 * Draws one business of the directory as a single link to its booking page. The whole card is one
 * target with one spoken label, and navigation goes through the open function of PageHost.
 */
import { useContext } from 'react';
import { View } from 'react-native';

import { Fill } from '@/components/ui/Fill';
import { T } from '@/components/ui/T';
import type { DirectoryEntry } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { PageHost } from '../frame/PageHost';
import { Portrait } from '../frame/Portrait';
import { Tap } from '../frame/Tap';

/**
 * The label already contains name, profession and city, so the portrait and the lines under the
 * name are hidden from screen readers to avoid hearing them twice. That hides the bio too, which
 * is not in the label.
 */
export function Entry({ entry }: { entry: DirectoryEntry }) {
  const { open } = useContext(PageHost);
  const { c, sp } = useTheme();
  const { slug, name, profession, city, photo, bio } = entry;
  // Drops what is missing, so no separator is left hanging: an empty profession and the city
  // Salvador give just "Salvador".
  const what = [profession, city].filter(Boolean);
  // Serves both as the href and as the target of the press, which keeps the two from drifting
  // apart.
  const to = `/agendar/${slug}`;
  return (
    <Tap
      role="link"
      href={to}
      label={[name, ...what].join(' · ')}
      onPress={() => open(to)}
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        gap: 14,
        padding: sp(14),
        borderRadius: 20,
        borderWidth: 1,
        borderColor: c.border,
        backgroundColor: c.surface,
      }}
    >
      {/* The label says who it is. */}
      <View aria-hidden>
        <Portrait name={name} photo={photo} size={52} />
      </View>
      <Fill style={{ gap: 2 }}>
        <T weight="800">{name}</T>
        <View aria-hidden style={{ gap: 2 }}>
          {what.length > 0 && (
            <T size={14} tone="muted">
              {what.join(' · ')}
            </T>
          )}
          {!!bio && (
            <T size={14} numberOfLines={2}>
              {bio}
            </T>
          )}
        </View>
      </Fill>
    </Tap>
  );
}
