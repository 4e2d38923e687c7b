/*
 * Shows what another app shared and, below it, what can be done with it. `useSuggestion` turns the
 * payload into a suggested entry, and until there is one the waiting text stands in its place. The
 * branches are tried in order: a text that is a shop order gets the order card even if a
 * suggestion exists, then a declined payment gets only a notice, and then comes the suggestion
 * card.
 */
import { Image } from 'react-native';

import { SharedOrderCard } from '@/components/loja/catalogo/SharedOrderCard';
import { Card, T } from '@/components/ui';
import type { SharedPayload } from '@/lib/home/pending';
import { isOrder } from '@/lib/loja/catalogo/sharedOrder';
import { useSuggestion } from '@/lib/pessoal/captura/useSuggestion';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { SuggestionCard } from './SuggestionCard';

/** A text or a picture from another app, and the entry that it suggests. */
export function SharedContent({ shared }: { shared: SharedPayload }) {
  // Both may be present, and each is drawn only if it is there.
  const { text, file } = shared;
  const suggestion = useSuggestion(shared);
  const { sp } = useTheme();
  return (
    <>
      {file && (
        <Image
          source={{ uri: file }}
          aria-label="Imagem compartilhada"
          resizeMode="contain"
          style={{ width: '100%', height: 220, marginBottom: sp(14) }}
        />
      )}
      {text && (
        <Card>
          <T size={14} numberOfLines={6}>
            {text}
          </T>
        </Card>
      )}
      {text && isOrder(text) ? (
        <SharedOrderCard text={text} />
      ) : suggestion?.isDeclined ? (
        <T tone="muted">Não foi aprovado: nada saiu da conta, e não há o que lançar.</T>
      ) : suggestion ? (
        <SuggestionCard suggestion={suggestion} />
      ) : (
        <T tone="muted" accessibilityLiveRegion="polite">
          Lendo o recibo…
        </T>
      )}
    </>
  );
}
