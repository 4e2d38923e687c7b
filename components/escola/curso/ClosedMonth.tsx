/*
 * Draws a panel with a single row that leads to the summary of last month; it reads no data
 * itself.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';

/** Offers to look back at the last month. */
export function ClosedMonth() {
  const { push } = useRouter();
  return (
    <Panel title="Mês que fechou">
      <ListItem
        icon="calendar-outline"
        area="financeiro"
        title="Ver o resumo do mês passado"
        subtitle="Com a sobra real do seu Velmora"
        wrap
        onPress={() => push('/aprender/resumo-mes')}
      />
    </Panel>
  );
}
