/*
 * Shows a Pix QR code for what is due on a visit, as long as useIsOwed says that it is owed. If no
 * code can be made from the profile's Pix data, the panel leads to the Pix settings instead.
 */
import { router } from 'expo-router';

import { PixQr } from '@/components/cobrancas/PixQr';
import { Button, Panel, T } from '@/components/ui';
import { pixForAppointment } from '@/lib/cobrancas/appointmentPix';
import { amountDue } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { useIsOwed } from '@/lib/negocio/dinheiro/useIsOwed';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The client can pay on the spot. */
export function PixPanel({ a }: { a: Appointment }) {
  const { pix } = useProfile().profile;
  const { sp } = useTheme();
  // useIsOwed is a hook inside a condition, which is fine only because nothing returns before it.
  // An early return added above would change the order of hooks.
  if (!useIsOwed(a)) return null;

  const code = pixForAppointment(pix, a);
  return (
    <Panel title="Cobrar com Pix">
      {code ? (
        <PixQr code={code} amount={amountDue(a)} recipient={pix?.name} size={190} />
      ) : (
        <>
          <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
            Cadastre sua chave Pix para mostrar o QR Code com o valor já preenchido.
          </T>
          <Button
            small
            variant="secondary"
            label="Configurar Pix"
            onPress={() => router.push('/ajustes/pix')}
            style={{ alignSelf: 'flex-start' }}
          />
        </>
      )}
    </Panel>
  );
}
