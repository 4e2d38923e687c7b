/*
 * Shows the coupon settings above the upcoming dates, each with a button to congratulate the
 * client. The dates come ready from the caller and are drawn a page at a time. A press passes the
 * whole date to the greeting, which works through the same chat object that tells which rows are
 * already marked as sent.
 */
import { useRouter } from 'expo-router';

import { EmptyState, ListItem, Panel, ShowMore, usePaged, type IconName } from '@/components/ui';
import { dateLine } from '@/lib/clientes/campanhas/rowTexts';
import type { CampaignChat } from '@/lib/clientes/campanhas/useCampaignChat';
import type { UpcomingDate } from '@/lib/clientes/datas/upcoming';
import { useGreeting } from '@/lib/clientes/datas/useGreeting';

import { BirthdayCouponPanel } from './BirthdayCouponPanel';

/**
 * Typed over every kind of date, so adding a kind fails the type check until it has an icon here.
 */
const ICON: Record<UpcomingDate['kind'], IconName> = {
  aniversario: 'gift-outline',
  especial: 'heart-outline',
  cliente: 'ribbon-outline',
};

type Props = { dates: UpcomingDate[]; chat: CampaignChat };

/** Whom to congratulate next, and with what. */
export function DatesTab({ dates, chat }: Props) {
  const router = useRouter();
  const greet = useGreeting(chat);
  // Only the rows of the opened pages are in shown, and the row without a divider is therefore
  // picked from shown, not from all dates.
  const { shown, rest } = usePaged(dates);
  return (
    <>
      <BirthdayCouponPanel />
      {dates.length === 0 ? (
        <EmptyState
          icon="gift-outline"
          title="Nenhuma data próxima"
          text="Cadastre aniversário e datas especiais no perfil do cliente."
        />
      ) : (
        <Panel
          title="Próximos 31 dias"
          action="Editar mensagem"
          onAction={() => router.push('/ajustes/mensagens')}
        >
          {shown.map((item, place) => {
            // Asked by the id of the date, not of the client, so two dates of one client are
            // marked separately. A sent row changes its icon and label but can still be pressed.
            const sent = chat.isSent(item.id);
            return (
              <ListItem
                key={item.id}
                icon={sent ? 'checkmark' : ICON[item.kind]}
                area="mensagens"
                title={item.client.name}
                subtitle={dateLine(item)}
                wrap
                right={sent ? 'Enviado' : 'Parabenizar'}
                rightTone="accent"
                chevron={false}
                last={place === shown.length - 1}
                accessibilityLabel={`Parabenizar ${item.client.name}: ${item.label}`}
                onPress={() => greet(item)}
              />
            );
          })}
          <ShowMore {...rest} noun="datas" />
        </Panel>
      )}
    </>
  );
}
