/*
 * Shows the snippet that puts a booking button on the owner's own website, and copies it. It is
 * built from the app address, the slug and the colour, and the box and the button use the same
 * string.
 */
import { Button, Panel, Row, T } from '@/components/ui';
import { embedSnippet } from '@/lib/perfil/promotion';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useCopyText } from '@/lib/toast/useCopyText';

import { CopyBox } from './CopyBox';

export function SitePanel({ slug, color }: { slug: string; color?: string | null }) {
  const copy = useCopyText();
  const code = embedSnippet(APP_URL, slug, color);
  // The hint is a string in braces because the closing body tag in it would otherwise be parsed as
  // JSX.
  return (
    <Panel title="Botão Agendar no seu site">
      <T size={14} tone="muted">
        {
          'Cole este código antes de </body> (Wix, WordPress, Google Sites, Linktree com HTML). Aparece um botão flutuante que abre a sua agenda.'
        }
      </T>
      <CopyBox code text={code} />
      <Row>
        <Button
          small
          icon="copy-outline"
          label="Copiar código do site"
          onPress={() => copy(code, 'Código copiado.')}
        />
      </Row>
    </Panel>
  );
}
