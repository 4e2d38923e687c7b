/*
 * Shows the onboarding step for message templates, limited to two of them through keys. The note
 * about the trade's own wording is left out for the kind 'outro', the same test that makes KitLine
 * show nothing.
 */
import { TemplatesEditor } from '@/components/perfil/TemplatesEditor';
import { useKit } from '@/lib/perfil/kits/useKit';

import { Highlight } from './Highlight';
import { Lead } from './texts';

export function MessagesStep() {
  const { kind, label } = useKit().kit;
  return (
    <>
      <Lead>
        Textos prontos que abrem no WhatsApp com um toque: você revisa e envia. Mude depois em Mais ›
        Mensagens.
      </Lead>
      <TemplatesEditor keys={['lembrete', 'velmora']} />
      {kind !== 'outro' && (
        <Highlight icon="logo-whatsapp">
          {`O convite de velmora já vem no jeito de ${label.toLowerCase()}. Ele aparece em Quem volta hoje?, com um toque para abrir o WhatsApp.`}
        </Highlight>
      )}
    </>
  );
}
