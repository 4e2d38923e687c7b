import { useSyncExternalStore } from 'react';
import { Platform } from 'react-native';

import { T } from '@/components/ui/T';
import { parsePix } from '@/lib/cobrancas/parsePix';
import { codeFromHash } from '@/lib/cobrancas/payLink';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Card } from '../frame/Card';
import { PixPart } from '../frame/PixPart';
import { PublicPage } from '../frame/PublicPage';

/** /pagar#<code>: pays a Pix code that came in a link. All of it stands in the address, and nothing is asked for. */
export default function PayPage() {
  const code = codeFromHash(useSyncExternalStore(listen, readHash));
  const pix = parsePix(code);
  return (
    <PublicPage title={CLIENT_PAGES.pagar.title()} wordless>
      {pix?.valid ? (
        <Card>
          <T size={20} weight="800" heading={1}>
            Pagar com Pix
          </T>
          {pix.description && <T tone="muted">{pix.description}</T>}
          <PixPart code={code} amount={pix.amount} recipient={pix.name} />
          <T size={14} tone="muted">
            No celular: toque em &quot;Copiar código Pix&quot; e cole no app do seu banco (Pix copia e cola).
            Confira o nome do recebedor antes de pagar.
          </T>
        </Card>
      ) : (
        <Card>
          <T size={20} weight="800" heading={1}>
            Link de pagamento inválido
          </T>
          <T tone="muted">Peça um novo link a quem está cobrando.</T>
        </Card>
      )}
    </PublicPage>
  );
}

const isWeb = Platform.OS === 'web';

/** Inside the app on a phone there is no address. */
const readHash = (): string => (isWeb ? location.hash : '');

/** A second link opened in the same tab changes the fragment, and loads nothing anew. */
function listen(changed: () => void): () => void {
  if (!isWeb) return () => undefined;
  window.addEventListener('hashchange', changed);
  return () => window.removeEventListener('hashchange', changed);
}
