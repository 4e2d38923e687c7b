/*
 * Shows the Pix counter if the profile has a key, and otherwise an empty state whose button leads
 * to the Pix settings.
 */
import { useRouter } from 'expo-router';

import { PixCounter } from '@/components/cobrancas/maquininha/PixCounter';
import { Button, EmptyState, Screen } from '@/components/ui';
import { useProfile } from '@/lib/perfil/ProfileProvider';

export default function Cobrar() {
  const { push } = useRouter();
  const { pix } = useProfile().profile;
  // An empty key counts as missing, just like a profile without pix, so PixCounter is mounted only
  // with a key to use.
  if (pix?.key) {
    return (
      <Screen title="Cobrar com Pix" subtitle="Modo maquininha" back bottomPad={32}>
        <PixCounter pix={pix} />
      </Screen>
    );
  }
  return (
    <Screen title="Cobrar com Pix" back>
      <EmptyState
        icon="qr-code-outline"
        title="Cadastre sua chave Pix"
        text="Precisa da chave para gerar o QR Code."
        action={<Button label="Cadastrar chave Pix" onPress={() => push('/ajustes/pix')} />}
      />
    </Screen>
  );
}
