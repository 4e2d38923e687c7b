/*
 * Stacks what can be done with one sale, from its receipt to its cancelling, and offers just what
 * its canceled and paid flags still allow. The amount due feeds both the Pix code and the total in
 * the sheet. Marking as received by the button or from the sheet runs the same function, so both
 * ways end alike.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Button } from '@/components/ui';
import { pixFor } from '@/lib/cobrancas/appointmentPix';
import type { Sale } from '@/lib/loja/records';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';
import { useReceive } from '@/lib/negocio/receber/useReceive';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { PixSheet } from '../PixSheet';

import { CancelSale } from './CancelSale';
import { SaleReceiptButton } from './SaleReceiptButton';

/** What can still be done with a sale: it is paid, or it never happened. */
export function SaleActions({ sale }: { sale: Sale }) {
  const { sp } = useTheme();
  const { pix } = useProfile().profile;
  const markPaid = useReceive();
  const [showsPix, setShowsPix] = useState(false);
  const { due } = soldMoney(sale);
  // Made for what is still due, not for the whole total, so a part payment lowers the amount asked
  // for. Without a code the QR button is left out.
  const code = pixFor(pix, due, sale.id);
  // A canceled sale is not open even when it was never paid, so it can be neither charged nor
  // received.
  const isOpen = !sale.canceled && !sale.paid;

  // The sheet closes at once, without waiting for the payment to be recorded.
  const receive = () => {
    setShowsPix(false);
    void markPaid([{ kind: 'sale', id: sale.id }]);
  };
  return (
    <View style={{ gap: sp(10) }}>
      <SaleReceiptButton sale={sale} pix={code} />
      {isOpen && code && (
        <Button
          variant="secondary"
          icon="qr-code-outline"
          label="Mostrar QR Pix"
          onPress={() => setShowsPix(true)}
        />
      )}
      {isOpen && <Button variant="success" icon="checkmark" label="Marcar como recebida" onPress={receive} />}
      {!sale.canceled && <CancelSale sale={sale} />}
      <PixSheet
        code={showsPix ? code : null}
        total={due}
        onReceived={receive}
        onClose={() => setShowsPix(false)}
      />
    </View>
  );
}
