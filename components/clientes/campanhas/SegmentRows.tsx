/*
 * Lists the clients of a segment in a panel, page by page, and hands the tapped one to onSend. A
 * client for whom isSent answers true can still be tapped: the row then shows a check mark and
 * "Reenviar" instead of the WhatsApp icon and "Enviar".
 */
import { EmptyState, ListItem, Panel, ShowMore, usePaged } from '@/components/ui';
import { segmentLine } from '@/lib/clientes/campanhas/rowTexts';
import type { SegmentRow } from '@/lib/clientes/campanhas/segments';
import type { CampaignChat } from '@/lib/clientes/campanhas/useCampaignChat';
import type { Client } from '@/lib/data/records';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';

/** Nobody writes to more people one by one. */
const MOST = 200;

type Props = { rows: SegmentRow[]; isSent: CampaignChat['isSent']; onSend: (client: Client) => void };

export function SegmentRows({ rows, isSent, onSend }: Props) {
  const money = useMoney();
  const today = useToday();
  // The cut comes before paging, while the panel title counts the full rows: with 250 of them it
  // says 250, and paging ends at 200. The hook stands above the early return because hooks must
  // run in the same order on each render.
  const { shown, rest } = usePaged(rows.length > MOST ? rows.slice(0, MOST) : rows);
  if (rows.length === 0) {
    return (
      <EmptyState
        art="clientes"
        title="Ninguém neste segmento"
        text="Tire algum filtro para incluir mais clientes."
      />
    );
  }
  return (
    <Panel title={`${rows.length} no segmento`}>
      {shown.map((row, place) => {
        const { id, name } = row.client;
        const sent = isSent(id);
        return (
          <ListItem
            key={id}
            icon={sent ? 'checkmark' : 'logo-whatsapp'}
            area="mensagens"
            title={name}
            subtitle={segmentLine(row, money, sent, today)}
            wrap
            right={sent ? 'Reenviar' : 'Enviar'}
            rightTone="accent"
            chevron={false}
            last={place === shown.length - 1}
            accessibilityLabel={`Enviar campanha para ${name}`}
            onPress={() => onSend(row.client)}
          />
        );
      })}
      <ShowMore {...rest} noun="clientes" />
    </Panel>
  );
}
