/*
 * Lists clients who have stayed away and offers each a message. The caller works out the list and
 * holds the chosen minimum; the chips here only report a new one. The rows sit in a component of
 * their own, which is mounted anew for each minimum so that its paging begins again from the
 * start.
 */
import { useRouter } from 'expo-router';

import { Chip, EmptyState, ListItem, Panel, Row, ShowMore, T, usePaged } from '@/components/ui';
import { missingLine } from '@/lib/clientes/campanhas/rowTexts';
import type { CampaignChat } from '@/lib/clientes/campanhas/useCampaignChat';
import type { MissingClient } from '@/lib/clientes/missingClients';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * The choices for the minimum absence, in days.
 */
const ABSENCES = [45, 60, 90, 180];

type Props = {
  missing: MissingClient[];
  /**
   * Has to equal one of the offered choices for a chip to appear selected.
   */
  minDays: number;
  onMinDays: (days: number) => void;
  chat: CampaignChat;
};

/** Who has stopped coming. */
export function MissingTab({ missing, minDays, onMinDays, chat }: Props) {
  const { sp } = useTheme();
  return (
    <>
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        Sem atendimento há mais que o dobro da frequência (mínimo abaixo) e sem horário marcado.
      </T>
      <Row style={{ marginBottom: sp(14) }}>
        {ABSENCES.map((days) => (
          <Chip
            key={days}
            label={`+${days} dias`}
            selected={days === minDays}
            onPress={() => onMinDays(days)}
          />
        ))}
      </Row>
      {missing.length === 0 ? (
        <EmptyState art="velmoras" title="Ninguém sumido" text="Seus clientes estão voltando em dia." />
      ) : (
        <Missing key={minDays} missing={missing} chat={chat} />
      )}
    </>
  );
}

/**
 * Kept apart because its paging state must be reset when the minimum changes, which its key brings
 * about. It is mounted only when there is someone to list.
 */
function Missing({ missing, chat }: Pick<Props, 'missing' | 'chat'>) {
  const { profile } = useProfile();
  const router = useRouter();
  // Rows are drawn page by page, and the last one is judged among those shown so that the divider
  // is right on every page.
  const { shown, rest } = usePaged(missing);
  return (
    <Panel title="Sumidos" action="Editar mensagem" onAction={() => router.push('/ajustes/mensagens')}>
      {shown.map((item, place) => {
        const { client, since } = item;
        // Marked by the client's id, the same id that is given to chat.send on press, so the two
        // must change together. A sent row offers to send again.
        const sent = chat.isSent(client.id);
        // A function, so the template is filled only for the row that is pressed and not for every
        // row on each render.
        const text = () => fillTemplate(profile.templates.sumido, client, null, profile);
        return (
          <ListItem
            key={client.id}
            icon={sent ? 'checkmark' : 'logo-whatsapp'}
            area="mensagens"
            title={client.name}
            subtitle={missingLine(item, sent)}
            wrap
            right={sent ? 'Reenviar' : 'Enviar'}
            rightTone="accent"
            chevron={false}
            last={place === shown.length - 1}
            accessibilityLabel={`Enviar mensagem para ${client.name}, sumido há ${since} dias`}
            onPress={() => chat.send(client.id, client, text())}
          />
        );
      })}
      <ShowMore {...rest} noun="clientes" />
    </Panel>
  );
}
