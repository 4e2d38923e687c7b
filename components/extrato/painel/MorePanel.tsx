/*
 * Offers two ways on from the panel screen: the category rules and the guide to downloading a bank
 * statement. It holds no data; each row only pushes its route.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';

export function MorePanel() {
  const { push } = useRouter();
  return (
    <Panel title="Mais">
      <ListItem
        icon="pricetag-outline"
        area="financeiro"
        title="Regras de categoria"
        subtitle="O que o Velmora aprendeu com você"
        wrap
        onPress={() => push('/extrato/regras')}
      />
      <ListItem
        icon="help-circle-outline"
        area="financeiro"
        title="Como baixar o extrato do seu banco"
        onPress={() => push('/extrato/guia')}
      />
    </Panel>
  );
}
