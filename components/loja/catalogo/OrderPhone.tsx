/*
 * Keeps the typed phone number and draws its field. The hook stands apart from the component so
 * that a parent can call it, use `unsaved` itself and pass the rest down.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Button, Field, T } from '@/components/ui';
import { formatPhone } from '@/lib/format/phone';
import { digits } from '@/lib/format/search';
import { useCatalog } from '@/lib/loja/catalogo/useCatalog';

/** The number that receives the orders, as typed. */
export function useOrderPhone() {
  const { phone } = useCatalog();
  const [typed, setTyped] = useState<string>();
  // The saved number shows until something is typed, and even an emptied field then counts as
  // typed.
  const shown = typed ?? phone;
  // Only digits are compared: '(71) 99999-1234' and '71999991234' are the same number, and the
  // form alone does not bring up the button.
  const isSaved = digits(shown) === digits(phone);
  const isWhole = digits(shown).length >= 10;
  return {
    shown,
    setTyped,
    isSaved,
    /** To be saved with the catalog. */ unsaved: !isSaved && isWhole ? shown : undefined,
  };
}

export function OrderPhone({ shown, setTyped, isSaved, unsaved }: ReturnType<typeof useOrderPhone>) {
  const { savePhone } = useCatalog();
  // A changed number that is too short shows the button but leaves it disabled. The warning
  // appears only when the field is empty and no number is saved.
  return (
    <View>
      <Field
        label="Seu WhatsApp para receber os pedidos"
        placeholder="(71) 99999-1234"
        keyboardType="phone-pad"
        value={shown}
        onChangeText={(text) => setTyped(formatPhone(text))}
      />
      {!isSaved && (
        <Button
          small
          icon="checkmark"
          label="Salvar WhatsApp"
          disabled={!unsaved}
          onPress={() => unsaved && savePhone(unsaved)}
        />
      )}
      {isSaved && !shown && (
        <T size={13} tone="warn">
          Sem WhatsApp, o cliente vê o catálogo mas não consegue mandar o pedido.
        </T>
      )}
    </View>
  );
}
