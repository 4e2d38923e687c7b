/*
 * Shows what clients wrote, each with its stars and, where known, the month, and closes with a
 * note on consent.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { monthShort } from '@/lib/format/months';
import { counted } from '@/lib/format/words';
import type { PublicStorefront } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Section } from './Section';

/**
 * `stars` is a count for `repeat`: 3 gives ★★★, and a negative number would throw. The heading and
 * the closing note are drawn even for an empty list, so the caller leaves the whole block out
 * then.
 */
export function Reviews({ reviews }: { reviews: PublicStorefront['reviews'] }) {
  const { c, sp } = useTheme();
  return (
    <Section title="O que dizem os clientes">
      {reviews.map(({ stars, comment, month }, place) => (
        <View key={place} style={{ gap: 2, paddingVertical: sp(8) }}>
          <View role="img" aria-label={`${counted(stars, 'estrela')}`}>
            <T style={{ color: c.warn }}>{'★'.repeat(stars)}</T>
          </View>
          <T>{`“${comment}”`}</T>
          {month !== '' && (
            <T size={13} tone="muted">
              {monthShort(month)}
            </T>
          )}
        </View>
      ))}
      <T size={13} tone="muted">
        Comentários publicados com autorização, sem identificar o cliente.
      </T>
    </Section>
  );
}
