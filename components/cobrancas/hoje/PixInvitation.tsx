import { useRouter } from 'expo-router';

import { Card, T } from '@/components/ui';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** Without a key no charge can carry a code to pay with. */
export function PixInvitation() {
  const { push } = useRouter();
  if (useProfile().profile.pix) return null;
  return (
    <Card onPress={() => push('/ajustes/pix')} accessibilityLabel="Configurar Pix">
      <T weight="700">Receba por Pix com QR Code</T>
      <T size={14} tone="muted">
        Cadastre sua chave: o QR com o valor vai junto na cobrança. Toque para configurar.
      </T>
    </Card>
  );
}
