import { View } from 'react-native';

import { PixQr } from '@/components/cobrancas/PixQr';
import { Button, Sheet } from '@/components/ui';
import { brl } from '@/lib/format/money';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  /** Null while the sheet is closed. */
  code: string | null;
  total: number;
  onReceived: () => void;
  /** For a sale that is not written down yet. */
  onPending?: () => void;
  onClose: () => void;
};

/** The code that a client pays a sale by. */
export function PixSheet({ code, total, onReceived, onPending, onClose }: Props) {
  const { sp } = useTheme();
  const { pix } = useProfile().profile;
  return (
    <Sheet visible={code !== null} onClose={onClose} title={`Pix · ${brl(total)}`}>
      {code && <PixQr code={code} amount={total} recipient={pix?.name} />}
      <View style={{ gap: 10, marginTop: sp(14) }}>
        <Button icon="checkmark" variant="success" label="Pagamento recebido" onPress={onReceived} />
        {onPending && <Button variant="ghost" label="Registrar como pendente" onPress={onPending} />}
      </View>
    </Sheet>
  );
}
