/*
 * Thanks the client in the professional's name and may offer a button that opens the Google review
 * link. The offer needs at least 4 stars and a link; with 3 stars, or with no link, the thanks
 * stand alone. `stars` comes as a prop of its own, from the form just sent, so the card doesn't
 * depend on the score inside `rating`.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { Rating } from '@/lib/publico/answers';
import { openOutside } from '@/native/links';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { useIntoView } from '../frame/useIntoView';

/** Takes the place of the form. Who was happy is asked to say so in public, too. */
export function Thanks({ rating, stars }: { rating: Rating; stars: number }) {
  const { professional, google_review_url: link } = rating;
  return (
    <View ref={useIntoView('start')}>
      <Card>
        <T size={24} weight="800" heading={1}>
          Obrigado pela avaliação!
        </T>
        <T>{`${professional} agradece o carinho.`}</T>
        {stars >= 4 && link && (
          <>
            <T>Que tal contar isso no Google? Ajuda muito quem trabalha por conta própria.</T>
            <Button icon="star" label="Avaliar no Google" onPress={() => void openOutside(link)} />
          </>
        )}
      </Card>
    </View>
  );
}
