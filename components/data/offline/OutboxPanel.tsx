/*
 * Lists the messages that wait to be sent and lets the person open each in WhatsApp or discard it.
 * Both ways end in the same removal from the outbox, after which the message leaves the list. The
 * whole panel sits behind the PIN question for the client area.
 */
import { View } from 'react-native';

import { AskPin } from '@/components/conta/bloqueio/AskPin';
import { Button, Panel, Row, T } from '@/components/ui';
import { useOutbox } from '@/lib/clientes/campanhas/outbox';
import { outboxLine, type OutboxMessage } from '@/lib/clientes/campanhas/outboxList';
import { itemTexts } from '@/lib/clientes/campanhas/outboxTexts';
import { useOnline } from '@/lib/data/sync/online';
import { openWhatsApp } from '@/lib/perfil/whatsapp';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The messages that wait for the network. */
export function OutboxPanel() {
  const [list, outbox] = useOutbox();
  const online = useOnline();
  // Checked before the PIN question is rendered, so nobody is asked for a PIN only to find an
  // empty list.
  if (!outbox || list.length === 0) return null;
  return (
    <AskPin title="Prontas para enviar" areas={['servicos']}>
      <Panel title="Prontas para enviar">
        <T size={14} tone="muted">
          {`${outboxLine(list)}. `}
          {online
            ? 'Toque em Abrir: o WhatsApp abre com a mensagem pronta e você envia.'
            : 'Quando a internet voltar, toque em Abrir para enviar.'}
        </T>
        {list.map((item) => (
          <Waiting key={item.id} item={item} online={online} onRemove={() => outbox.removeOut(item.id)} />
        ))}
      </Panel>
    </AskPin>
  );
}

/**
 * onRemove is already bound to the item, so a row needs to know nothing of the outbox.
 */
type Props = { item: OutboxMessage; online: boolean; onRemove: () => void };

/**
 * Only items of the kind "whatsapp" can be opened; others can just be discarded. Opening needs the
 * network, discarding does not. A recipient of one or two characters is not passed on: "55"
 * becomes an empty string, while a longer one goes through unchanged.
 */
function Waiting({ item, online, onRemove }: Props) {
  const { c, sp } = useTheme();
  const { title, text, open } = itemTexts(item);
  return (
    <View
      style={{ gap: 8, marginTop: sp(12), paddingTop: sp(12), borderTopWidth: 1, borderTopColor: c.border }}
    >
      <View>
        <T size={15} weight="600">
          {title}
        </T>
        <T size={13} tone="muted" numberOfLines={2}>
          {text}
        </T>
      </View>
      <Row>
        {item.kind === 'whatsapp' && (
          <Button
            small
            icon="logo-whatsapp"
            label="Abrir"
            accessibilityLabel={open}
            disabled={!online}
            onPress={() => {
              // Older versions kept a country code alone for clients without a number.
              void openWhatsApp(item.to.length > 2 ? item.to : '', item.text).catch(() => undefined);
              // Runs right after the opening is started and does not wait for it, so an item
              // leaves the list on the press and not on word that it was sent.
              onRemove();
            }}
          />
        )}
        <Button
          small
          variant="secondary"
          label="Descartar"
          accessibilityLabel={`Descartar ${title}`}
          onPress={onRemove}
        />
      </Row>
    </View>
  );
}
