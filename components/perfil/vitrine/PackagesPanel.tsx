/*
 * Edits the packages of the storefront form, with one group of inputs for each entry it receives;
 * none are added or removed here. Sessions and price stay as text, cleaned on each keystroke:
 * digits cut to three characters, so 1234 becomes 123, and maskAmount for the price. A packages
 * error appears only under the names of incomplete offers.
 */
import { View } from 'react-native';

import { Button, Field, FieldRow, Panel, T } from '@/components/ui';
import { maskAmount } from '@/lib/format/money';
import { digits } from '@/lib/format/search';
import { isIncomplete, type PackageForm } from '@/lib/perfil/storefrontForm';
import type { StorefrontProps } from '@/lib/perfil/useStorefrontForm';

export function PackagesPanel({ form: { packages }, errors, type, save }: StorefrontProps) {
  // An offer is known by its position in the list. The given part is merged into a copy of it, so
  // one input can change without losing the others, and the remaining offers pass through
  // untouched. Clearing a name hides the note field but leaves its text in the offer.
  const change = (place: number, part: Partial<PackageForm>) =>
    type({ packages: packages.map((offer, index) => (index === place ? { ...offer, ...part } : offer)) });
  return (
    <Panel title="Pacotes à venda">
      <T size={14} tone="muted" style={{ marginBottom: 12 }}>
        Até 4 pacotes aparecem na vitrine com o preço por sessão e a economia frente ao serviço avulso. O
        cliente pede pelo WhatsApp (ou agenda) e você lança o pacote na ficha dele.
      </T>
      {packages.map((offer, place) => (
        <View key={place}>
          <Field
            label={`Pacote ${place + 1} — nome`}
            error={isIncomplete(offer) ? errors.packages : undefined}
            placeholder={place === 0 ? 'Ex.: 10 sessões de drenagem' : undefined}
            maxLength={60}
            value={offer.name}
            onChangeText={(typed) => change(place, { name: typed })}
          />
          <FieldRow>
            <Field
              label="Sessões"
              keyboardType="number-pad"
              value={offer.sessions}
              onChangeText={(typed) => change(place, { sessions: digits(typed).slice(0, 3) })}
            />
            <Field
              label="Preço total (R$)"
              keyboardType="decimal-pad"
              value={offer.price}
              onChangeText={(typed) => change(place, { price: maskAmount(typed) })}
            />
          </FieldRow>
          {offer.name !== '' && (
            <Field
              label="Observação (opcional)"
              placeholder="Ex.: válido por 6 meses"
              maxLength={120}
              value={offer.note}
              onChangeText={(typed) => change(place, { note: typed })}
            />
          )}
        </View>
      ))}
      <Button label="Salvar pacotes" onPress={save} />
    </Panel>
  );
}
