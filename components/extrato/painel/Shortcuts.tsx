/*
 * Lays out four shortcuts in a row: importing a statement, card machine sales, pending entries and
 * the history. Each pushes its own route, and the only thing that varies is the badge with the
 * number of pending entries, which the parent counts. The fixed `rowGap` keeps lines apart where
 * the actions wrap.
 */
import { useRouter } from 'expo-router';

import { QuickAction, Row } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** `pending` is how many imported entries wait to be explained. */
export function Shortcuts({ pending }: { pending: number }) {
  const { push } = useRouter();
  const { sp } = useTheme();
  return (
    <Row
      gap={4}
      style={{ justifyContent: 'space-around', alignItems: 'flex-start', rowGap: 12, marginBottom: sp(18) }}
    >
      <QuickAction
        icon="document-attach-outline"
        label="Importar extrato"
        wrap
        onPress={() => push('/extrato/importar')}
      />
      <QuickAction
        icon="card-outline"
        label="Vendas maquininha"
        wrap
        onPress={() => push('/extrato/vendas')}
      />
      <QuickAction
        icon="checkmark-done-outline"
        label="Pendências"
        badge={pending}
        onPress={() => push('/extrato/pendentes')}
      />
      <QuickAction icon="time-outline" label="Histórico" onPress={() => push('/extrato/historico')} />
    </Row>
  );
}
