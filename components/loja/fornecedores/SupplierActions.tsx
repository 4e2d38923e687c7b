/*
 * Offers what can be done with an open supplier: write by WhatsApp or e-mail, edit, or delete. The
 * contact buttons depend on the supplier having a phone or an e-mail. Editing is left to the
 * parent through onEdit, while deletion goes to the suppliers store through useRemove.
 */
import { View } from 'react-native';

import { Button, DeleteButton, Row, T } from '@/components/ui';
import { useRemove } from '@/lib/data/documents/useRemove';
import type { Product, Supplier } from '@/lib/loja/records';
import { orderText } from '@/lib/loja/restock';
import { suppliers } from '@/lib/loja/stores';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { openOutside } from '@/native/links';

type Props = {
  supplier: Supplier;
  /** What an order is about. */
  wanted: Product[];
  /** Something has to be bought again. */
  isShort: boolean;
  onEdit: () => void;
};

/**
 * `isShort` only changes the label of the WhatsApp button. The message is built from `wanted`
 * either way, so the caller must pass the products that fit the label.
 */
export function SupplierActions({ supplier, wanted, isShort, onEdit }: Props) {
  const remove = useRemove(suppliers);
  const { show } = useToast();
  const { sp } = useTheme();
  const chat = useWhatsApp();
  const { id, phone, email, notes } = supplier;
  // A failure to open the mail app ends in a toast. As the rejection is handled here, the button
  // can drop the promise with `void`.
  const write = (to: string) =>
    openOutside(`mailto:${to}`).catch(() => show('Não foi possível abrir o e-mail.'));
  return (
    <View style={{ gap: sp(10), paddingBottom: sp(14) }}>
      {notes && (
        <T size={14} tone="muted">
          {notes}
        </T>
      )}
      <Row>
        {phone && (
          <Button
            small
            icon="whatsapp"
            label={isShort ? 'Pedir reposição' : 'WhatsApp'}
            onPress={() => chat(phone, orderText(supplier, wanted))}
          />
        )}
        {email && (
          <Button
            small
            variant="secondary"
            icon="mail-outline"
            label="E-mail"
            onPress={() => void write(email)}
          />
        )}
        <Button small variant="secondary" label="Editar" onPress={onEdit} />
        <DeleteButton small label="Excluir" onPress={() => remove(id, 'Fornecedor excluído.')} />
      </Row>
    </View>
  );
}
