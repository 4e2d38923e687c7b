/*
 * Lists the first few clients who are due back, each row a button that starts a return message
 * through messageReturn. The list comes ready from the parent and keeps its order here. With
 * nobody due, the panel stays and explains itself, in words that depend on whether there are any
 * clients yet.
 */
import { useRouter } from 'expo-router';

import { useActions } from '@/components/agenda/ActionsProvider';
import { ListItem, Panel, T } from '@/components/ui';
import { followUpLabel, type ExpectedClient } from '@/lib/clientes/returnInfo';
import { useTheme } from '@/lib/theme/ThemeProvider';

const SHOWN = 3;

type Props = { due: ExpectedClient[]; hasClients: boolean };

/** The clients who are expected back by now. */
export function DueBack({ due, hasClients }: Props) {
  const { push } = useRouter();
  const { c } = useTheme();
  const { messageReturn } = useActions();
  // Only the rows are cut. The title counts the whole list, so five due clients read as (5) above
  // three rows.
  const shown = due.slice(0, SHOWN);
  // Below zero daysLeft means the day has passed, and the icon turns to the danger colour; zero or
  // more keeps the warning colour.
  return (
    <Panel
      title={`Quem volta hoje?${due.length > 0 ? ` (${due.length})` : ''}`}
      action="Ver todos"
      onAction={() => push('/velmoras')}
    >
      {shown.map((info) => (
        <ListItem
          key={info.client.id}
          icon="velmoras"
          iconColor={info.daysLeft < 0 ? c.danger : c.warn}
          title={info.client.name}
          subtitle={`${followUpLabel(info)} · ${info.lastService || 'atendimento'}`}
          wrap
          right="Chamar"
          rightTone="accent"
          chevron={false}
          accessibilityLabel={`Chamar ${info.client.name} no WhatsApp para voltar`}
          onPress={() => messageReturn(info.client)}
        />
      ))}
      {due.length === 0 && (
        <T size={14} tone="muted">
          {hasClients
            ? 'Ninguém no dia de voltar hoje.'
            : 'Quando um cliente estiver perto de voltar, ele aparece aqui.'}
        </T>
      )}
    </Panel>
  );
}
