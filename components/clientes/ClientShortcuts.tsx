/*
 * Offers four actions on one client. Booking, the return message and editing go through the shared
 * actions, the conversation through `useClientChat`, which is started with an empty text.
 */
import { useActions } from '@/components/agenda/ActionsProvider';
import { QuickAction, Row } from '@/components/ui';
import { useClientChat } from '@/lib/clientes/useClientChat';
import { useClientReturn } from '@/lib/clientes/useClientReturn';
import type { Client } from '@/lib/data/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ClientShortcuts({ client }: { client: Client }) {
  const actions = useActions();
  const chat = useClientChat();
  const { sp } = useTheme();
  // Without a `daysLeft` it counts as 0, and no date is proposed. With 3 days left the new
  // appointment gets `due` as its date; with 0 or -2 it gets the client alone, as spreading
  // `false` adds nothing.
  const { due, daysLeft = 0 } = useClientReturn(client);

  // A day that has passed is no day to book.
  const book = () =>
    actions.newAppointment({ clientId: client.id, ...(daysLeft > 0 && due && { date: due }) });
  return (
    <Row gap={4} style={{ justifyContent: 'space-around', rowGap: 12, marginBottom: sp(18) }}>
      <QuickAction icon="agendar" label="Agendar" onPress={book} />
      <QuickAction icon="mensagens" label="Mensagem" onPress={() => actions.messageReturn(client)} />
      <QuickAction icon="whatsapp" label="Conversa" onPress={() => chat(client, '')} />
      <QuickAction icon="create-outline" label="Editar" onPress={() => actions.editClient(client)} />
    </Row>
  );
}
