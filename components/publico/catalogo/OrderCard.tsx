/*
 * Asks for the client's name, the way the goods are handed over, an address and a note. All values
 * come from `order.form`, and each edit goes back through `change` with just the field it
 * concerns, so this card holds no state. The lengths allowed are taken from `LONGEST` in the order
 * module, not set here.
 */
import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import { T } from '@/components/ui/T';
import { LONGEST } from '@/lib/publico/catalogo/order';
import type { OrderInMaking } from '@/lib/publico/catalogo/useOrder';

import { Card } from '../frame/Card';
import { Choice } from '../frame/Choice';

/** Who orders, and how the goods get there. */
export function OrderCard({ order: { form, change } }: { order: OrderInMaking }) {
  // The address field is drawn only while `mode` is 'entregar'. Choosing 'retirar' passes on the
  // mode alone and doesn't clear the address, so code that reads the form has to look at `mode`
  // before it uses `address`.
  const { name, mode, address, note } = form;
  return (
    <Card>
      <T size={18} weight="800" heading={2}>
        Seu pedido
      </T>
      <View>
        <Field
          label="Seu nome (opcional)"
          value={name}
          onChangeText={(text) => change({ name: text })}
          autoCapitalize="words"
          autoComplete="name"
          maxLength={LONGEST.name}
        />
        <View
          role="radiogroup"
          aria-label="Entrega"
          style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginBottom: 14 }}
        >
          <Choice
            radio
            label="Vou retirar"
            selected={mode === 'retirar'}
            onPress={() => change({ mode: 'retirar' })}
          />
          <Choice
            radio
            label="Entrega"
            selected={mode === 'entregar'}
            onPress={() => change({ mode: 'entregar' })}
          />
        </View>
        {mode === 'entregar' && (
          <Field
            label="Endereço (opcional)"
            value={address}
            onChangeText={(text) => change({ address: text })}
            autoComplete="street-address"
            maxLength={LONGEST.address}
          />
        )}
        <Field
          label="Observação (opcional)"
          value={note}
          onChangeText={(text) => change({ note: text })}
          maxLength={LONGEST.note}
        />
      </View>
    </Card>
  );
}
