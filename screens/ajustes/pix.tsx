/*
 * Shows the Pix form above two fixed notes; the form gets no props and reports nothing back, so
 * the screen itself keeps no state.
 */
import { PixForm } from '@/components/cobrancas/PixForm';
import { Screen, T } from '@/components/ui';

export default function Pix() {
  return (
    <Screen title="Pix" subtitle="Receba por QR Code, sem taxas" back>
      <PixForm />
      <T size={13} tone="muted">
        • O código é gerado no seu aparelho (Pix estático), sem intermediários e sem taxas.
      </T>
      <T size={13} tone="muted">
        • O Pix estático não avisa quando o cliente paga: confira no app do banco e toque em
        &quot;Recebi&quot;.
      </T>
    </Screen>
  );
}
