/*
 * Lists the clients it is given as at risk, a page at a time, each row leading to that client. It
 * does no choosing of its own: the caller decides who is late. An empty list brings a green
 * message with a picture in place of rows.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Illustration, ListItem, Panel, ShowMore, T, usePaged } from '@/components/ui';
import { followUpLabel, type ReturnInfo } from '@/lib/clientes/returnInfo';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * The page size handed to usePaged.
 */
const PAGE = 20;

/** Who is late and not booked: as of today, whatever month is on show. */
export function ClientsAtRisk({ returns }: { returns: ReturnInfo[] }) {
  const { push } = useRouter();
  const { fs } = useTheme();
  const money = useMoney();
  // Only the rows follow the paging. The title and the empty message read returns itself, so with
  // 45 clients the title says 45 however many rows are open. The last flag goes by the rows shown
  // and moves down as more appear.
  const { shown, rest } = usePaged(returns, PAGE);
  return (
    <Panel
      title={`Clientes em risco (${returns.length})`}
      action="Velmoras"
      onAction={() => push('/velmoras')}
    >
      <T size={13} tone="muted">
        Passaram da data de velmora e não têm horário marcado.
      </T>
      {shown.map((info, place) => (
        <ListItem
          key={info.client.id}
          title={info.client.name}
          subtitle={followUpLabel(info)}
          // Of a client out of a list nobody has said what they pay.
          {...(info.client.avgValue > 0 && {
            right: money(info.client.avgValue),
            rightSub: 'ticket médio',
          })}
          onPress={() => push(`/cliente/${info.client.id}`)}
          last={place === shown.length - 1}
        />
      ))}
      <ShowMore {...rest} noun="clientes" />
      {returns.length === 0 && (
        <View style={{ alignItems: 'center' }}>
          <Illustration name="relatorio" width={fs(160)} />
          <T size={14} weight="700" tone="green">
            Nenhum cliente em risco.
          </T>
        </View>
      )}
    </Panel>
  );
}
