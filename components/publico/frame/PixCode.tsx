/*
 * Shows one Pix code as a QR picture, as a button that copies it and as selectable text. It is a
 * default export because PixPart loads it with lazy.
 */
import { useMemo } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { useCopied } from '@/components/ui/useCopied';
import { brl } from '@/lib/format/money';
import { qrPath } from '@/lib/publico/qr';

import { Button } from './Button';
import { Drawing } from './Drawing';

type Props = {
  code: string;
  /** In reais; without it the payer types the amount. */
  amount: number | null;
  /**
   * An empty string leaves out the "para" line.
   */
  recipient: string;
};

/** A Pix code for the phone that shows it (copy) and for another one (scan). */
export default function PixCode({ code, amount, recipient }: Props) {
  // Here size is the side of the QR grid, not of the picture, which is 200. The path is worked out
  // again only when the code changes.
  const { d, size } = useMemo(() => qrPath(code), [code]);
  const [copied, copy] = useCopied(code);

  // White and near-black are fixed, so a dark theme can't invert the code. The picture's 200 and
  // the padding of 14 on both sides make 228, the size of PixPart's placeholder. An amount of null
  // or 0 is not shown.
  return (
    <View style={{ gap: 10 }}>
      <View
        role="img"
        aria-label="QR Code Pix"
        style={{
          alignSelf: 'center',
          maxWidth: '100%',
          padding: 14,
          borderRadius: 16,
          backgroundColor: '#FFFFFF',
        }}
      >
        <Drawing fits grid={size} size={200} paths={[{ d, fill: '#0B1220' }]} />
      </View>
      {!!amount && (
        <T size={20} weight="800" style={{ textAlign: 'center' }}>
          {brl(amount)}
        </T>
      )}
      {recipient !== '' && (
        <T size={13} tone="muted" style={{ textAlign: 'center' }}>{`para ${recipient}`}</T>
      )}
      <Button
        icon="copy"
        label={copied ? 'Código copiado!' : 'Copiar código Pix'}
        accessibilityLabel="Copiar código Pix copia e cola"
        onPress={copy}
      />
      <T selectable size={11} tone="muted" numberOfLines={2}>
        {code}
      </T>
    </View>
  );
}
