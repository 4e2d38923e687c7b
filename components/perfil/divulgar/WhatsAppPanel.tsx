/*
 * Prepares a booking message for WhatsApp that the owner can copy or share. One text feeds the box
 * and both buttons, so the preview matches what goes out.
 */
import { Button, Panel, Row, T } from '@/components/ui';
import { canalLink, whatsBookText } from '@/lib/perfil/promotion';
import { useCopyText } from '@/lib/toast/useCopyText';
import { useShareText } from '@/lib/toast/useShareText';

import { CopyBox } from './CopyBox';

export function WhatsAppPanel({ name, link }: { name: string; link: string }) {
  const copy = useCopyText();
  const share = useShareText();
  // The link gets its origin before it goes into the message. The key is the one ChannelLinks uses
  // for WhatsApp, so both places count as the same channel.
  const text = whatsBookText(name, canalLink(link, 'whatsapp'));
  return (
    <Panel title="WhatsApp — agendar com 1 toque">
      <T size={14} tone="muted">
        Use como resposta rápida no WhatsApp Business, mensagem de ausência ou no status.
      </T>
      <CopyBox text={text} />
      <Row>
        <Button
          small
          icon="copy-outline"
          label="Copiar mensagem"
          onPress={() => copy(text, 'Mensagem copiado.')}
        />
        <Button
          small
          variant="secondary"
          icon="share-outline"
          label="Compartilhar"
          onPress={() => share(text, 'Mensagem copiado.')}
        />
      </Row>
    </Panel>
  );
}
