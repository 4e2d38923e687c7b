/*
 * Offers shortcuts that open a new entry of a given type, and one to the import screen.
 */
import { useRouter } from 'expo-router';

import { QuickAction, Row } from '@/components/ui';
import type { FinTransaction } from '@/lib/pessoal/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What is written down most, one tap away. */
export function QuickEntries() {
  const { push } = useRouter();
  const { sp } = useTheme();
  // Returns a handler instead of navigating, so write('despesa') can go straight to onPress.
  // "novo" takes the place in the route where EntryRow puts an entry's id, and tipo carries the
  // type along.
  const write = (tipo: FinTransaction['type']) => () =>
    push({ pathname: '/pessoal/lancamento/[id]', params: { id: 'novo', tipo } });
  return (
    <Row gap={4} style={{ justifyContent: 'space-around', rowGap: 12, marginBottom: sp(18) }}>
      <QuickAction icon="remove-circle-outline" label="Despesa" onPress={write('despesa')} />
      <QuickAction icon="add-circle-outline" label="Receita" onPress={write('receita')} />
      <QuickAction icon="swap-horizontal-outline" label="Transferir" onPress={write('transferencia')} />
      <QuickAction
        icon="document-attach-outline"
        label="Importar"
        onPress={() => push('/extrato/importar')}
      />
    </Row>
  );
}
