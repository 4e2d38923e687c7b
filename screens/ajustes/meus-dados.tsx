/*
 * Tells the user where the data is kept, then shows what is stored and which rights can be used.
 * The first panel is fixed text, so its statements about device and cloud have to be changed by
 * hand if storage changes. The last button goes through backOr, with '/mais' as the route it is
 * given.
 */
import { RightsPanel } from '@/components/data/rights/RightsPanel';
import { StoredPanel } from '@/components/data/rights/StoredPanel';
import { backOr } from '@/components/home/backOr';
import { Button, ListItem, Panel, Screen } from '@/components/ui';

export default function MeusDados() {
  return (
    <Screen title="Meus dados" subtitle="LGPD: o que guardamos e os seus direitos" back bottomPad={40}>
      <Panel title="Onde ficam">
        <ListItem
          icon="phone-portrait-outline"
          title="Neste aparelho"
          subtitle="Tudo fica salvo aqui e funciona sem internet"
          wrap
        />
        <ListItem
          icon="cloud-done-outline"
          title="Na nuvem da sua conta"
          subtitle="Cópia para sincronizar seus aparelhos; só a sua conta acessa"
          wrap
        />
      </Panel>
      <StoredPanel />
      <RightsPanel />
      <Button
        variant="ghost"
        icon="arrow-back-outline"
        label="Voltar para Mais"
        onPress={() => backOr('/mais')}
      />
    </Screen>
  );
}
