/*
 * Draws three facts about a business: its rating, its recommendation score and whether it is open
 * now. The first two are each a single image to a screen reader, with a label that says in full
 * what the short text leaves out.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { numStr } from '@/lib/format/numbers';
import { counted } from '@/lib/format/words';
import { ratingLabel } from '@/lib/publico/agenda';
import type { PublicHours, PublicStorefront } from '@/lib/publico/answers';
import { openNow } from '@/lib/publico/openingHours';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Icon } from '../frame/Icon';

/**
 * The label adds what the eye takes from the star: that the average is out of 5 and the count is
 * of reviews.
 */
export function Stars({ rating }: { rating: NonNullable<PublicStorefront['rating']> }) {
  const { c } = useTheme();
  return (
    <View
      role="img"
      aria-label={`Nota ${numStr(rating.avg)} de 5, ${counted(rating.count, 'avaliação', 'avaliações')}`}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}
    >
      <Icon filled name="star" color={c.warn} size={18} />
      <T weight="700">{ratingLabel(rating)}</T>
    </View>
  );
}

export function Recommended({ nps: { score, count } }: { nps: NonNullable<PublicStorefront['nps']> }) {
  // Says the range aloud, because a score of 40 means little to who does not know that the scale
  // starts at minus 100.
  const spoken = `Índice de recomendação ${score}, de menos 100 a 100, com ${counted(count, 'resposta')} de clientes`;
  return (
    <View role="img" aria-label={spoken}>
      <T size={14} weight="700" tone="green" style={{ textAlign: 'center' }}>
        {`Recomendação (NPS) ${score} · ${counted(count, 'resposta')}`}
      </T>
    </View>
  );
}

/** By the clock of the visitor, at the moment in which the page is drawn. */
export function OpenLine({ business }: { business: PublicHours }) {
  const now = openNow(business, new Date());
  // Open gives the closing time; closed gives the next opening, if there is one. With a null or
  // undefined `next`, `said` is just that, and the `??` below leaves the bare "Fechado agora".
  const said = now.open
    ? `● Aberto agora · até ${now.until}`
    : now.next && `Fechado agora · abre às ${now.next}`;
  return (
    <T size={14} weight="700" tone={now.open ? 'green' : 'muted'} style={{ textAlign: 'center' }}>
      {said ?? 'Fechado agora'}
    </T>
  );
}
