/*
 * Shows one open charge to the client as a QR code and offers its payment link for copying or
 * sharing. Code and link carry the same charge, because the link is built from the code. It keeps
 * no payment state: "Recebi" and "Nova cobrança" only call back, and the parent decides what
 * becomes of the sale.
 */
import { View } from 'react-native';

import { PixQr } from '@/components/cobrancas/PixQr';
import { Button, Panel, T } from '@/components/ui';
import { useCopied } from '@/components/ui/useCopied';
import { payLink } from '@/lib/cobrancas/payLink';
import { useOnline } from '@/lib/data/sync/online';
import { brl } from '@/lib/format/money';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useShareText } from '@/lib/toast/useShareText';

/**
 * What the parent remembers of the sale whose code is on screen; the rest stays in the stored
 * sale.
 */
export interface Charge {
  /** Of its sale. */
  id: string;
  /**
   * Goes into both the QR and the link.
   */
  code: string;
  amount: number;
}

/**
 * onReceived says that the money came in; onNext only leaves this code, and its sale goes on
 * waiting.
 */
type Props = { charge: Charge; recipient: string; onReceived: () => void; onNext: () => void };

/** The code that the client pays now, on this screen or by a link. */
export function OpenCharge({ charge: { code, amount }, recipient, onReceived, onNext }: Props) {
  const { sp } = useTheme();
  const link = payLink(APP_URL, code);
  const [copied, copy] = useCopied(link);
  const share = useShareText();
  // Being offline changes only this note. The QR and the buttons stay as they are, since the code
  // is already made.
  const note = useOnline()
    ? 'Confira o Pix no app do seu banco e toque em Recebi.'
    : 'Sem internet: o QR funciona normalmente (o pagamento vai direto para o seu banco). Confira no app do banco e toque em Recebi.';
  return (
    <Panel title="Mostre ao cliente">
      <PixQr code={code} amount={amount} recipient={recipient} size={240} />
      <View style={{ gap: 10, marginTop: sp(14), marginBottom: sp(6) }}>
        <T size={14} tone="muted" style={{ textAlign: 'center' }}>
          {note}
        </T>
        <Button icon="checkmark" variant="success" label="Recebi" onPress={onReceived} />
        <Button
          variant="secondary"
          icon="link-outline"
          label={copied ? 'Link copiado' : 'Copiar link de pagamento'}
          onPress={copy}
        />
        <Button
          variant="secondary"
          icon="share-outline"
          label="Enviar link"
          onPress={() => share(`Pagamento de ${brl(amount)} por Pix: ${link}`, 'Link copiado')}
        />
        <Button variant="ghost" label="Nova cobrança (deixar esta pendente)" onPress={onNext} />
      </View>
    </Panel>
  );
}
