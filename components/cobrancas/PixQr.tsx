import { View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { T } from '@/components/ui/T';
import { useCopied } from '@/components/ui/useCopied';
import { brl } from '@/lib/format/money';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { QrSvg } from './QrSvg';

type Props = {
  code: string;
  /** In reais. */
  amount?: number;
  size?: number;
  /** Reminds the professional that nobody announces the payment. */
  manualNote?: boolean;
  recipient?: string;
};

/** A Pix code to pay: scanned from another phone, or copied into the bank's app on this one. */
export function PixQr({ code, amount, size, manualNote = true, recipient }: Props) {
  const { sp } = useTheme();
  return (
    <View style={{ alignItems: 'center', gap: sp(8) }}>
      <View style={{ padding: 8, borderRadius: 16, backgroundColor: '#FFFFFF' }}>
        <QrSvg value={code} size={size} />
      </View>
      {/* The client has to see the amount, also while the professional hides values. */}
      {!!amount && (
        <T size={20} weight="800">
          {brl(amount)}
        </T>
      )}
      {recipient && (
        <T size={13} tone="muted">
          {`para ${recipient}`}
        </T>
      )}
      <CopyButton code={code} />
      <T size={11} tone="muted" selectable numberOfLines={2}>
        {code}
      </T>
      {manualNote && (
        <T size={12} tone="muted" style={{ textAlign: 'center' }}>
          Pix estático não avisa o pagamento: confira no app do banco e toque em &quot;Recebi&quot;.
        </T>
      )}
    </View>
  );
}

function CopyButton({ code }: { code: string }) {
  const [copied, copy] = useCopied(code);
  return (
    <Button
      small
      icon="copy-outline"
      label={copied ? 'Código copiado!' : 'Copiar código Pix'}
      accessibilityLabel="Copiar código Pix copia e cola"
      onPress={copy}
    />
  );
}
