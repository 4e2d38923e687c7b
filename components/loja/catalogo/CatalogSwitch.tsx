/*
 * Turns the public catalog on or off and asks for the phone that receives its orders. The state of
 * the phone field is held here rather than in the field, because the button needs it too: a whole
 * number that is not saved yet goes along with `open`, so nobody has to save it first.
 */
import { router } from 'expo-router';
import { View } from 'react-native';

import { Button, Panel, T } from '@/components/ui';
import { useCatalog } from '@/lib/loja/catalogo/useCatalog';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { OrderPhone, useOrderPhone } from './OrderPhone';

/** The public catalog: on or off, and where its orders go. */
export function CatalogSwitch() {
  const { sp } = useTheme();
  const { isOn, opening, open, close } = useCatalog();
  const order = useOrderPhone();
  // The phone field and the example are there whether the catalog is on or off.
  return (
    <Panel title="Catálogo">
      <T tone="muted">
        Seus clientes veem os produtos ativos com preço, escolhem e mandam o pedido pronto para o seu
        WhatsApp. Nada é enviado automaticamente e não há taxa.
      </T>
      <View style={{ gap: sp(14), marginTop: sp(14) }}>
        {isOn ? (
          <Button variant="secondary" icon="pause" label="Desligar catálogo" onPress={close} />
        ) : (
          <Button
            icon="storefront-outline"
            label="Ligar catálogo"
            loading={opening}
            onPress={() => void open(order.unsaved)}
          />
        )}
        <OrderPhone {...order} />
        <Button
          small
          variant="ghost"
          icon="eye-outline"
          label="Ver um exemplo"
          onPress={() => router.push('/catalogo/exemplo123?demo=1')}
        />
      </View>
    </Panel>
  );
}
