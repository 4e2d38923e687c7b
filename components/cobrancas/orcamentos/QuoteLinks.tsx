/*
 * Offers the ways to pass on a quote: a message, a copied link, its page or a PDF. Whatever leads
 * to the page is wrapped in withPage, which hands the quote's id and the action to sendFirst, so
 * the action is left to sendFirst and not run directly by the button. The PDF is made on the phone
 * from the quote itself and goes around that step.
 */
import { useRouter, type Href } from 'expo-router';
import { View, type ViewStyle } from 'react-native';

import { Button } from '@/components/ui';
import { quoteLink, quoteMessage } from '@/lib/cobrancas/orcamentos/quoteMessage';
import type { Quote } from '@/lib/cobrancas/orcamentos/records';
import { quotes } from '@/lib/cobrancas/orcamentos/stores';
import { useSendFirst } from '@/lib/cobrancas/useSendFirst';
import { quoteHtml } from '@/lib/impressos/quote';
import { shareHtml } from '@/lib/impressos/share';
import { A4 } from '@/lib/impressos/sheet';
import { useLetterhead } from '@/lib/impressos/useLetterhead';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useCopyText } from '@/lib/toast/useCopyText';
import { useShareText } from '@/lib/toast/useShareText';
import { useToast } from '@/lib/toast/useToast';

type Props = { quote: Quote; canSend: boolean; onClose: () => void };

/** The ways by which a quote gets to the client. */
export function QuoteLinks({ quote, canSend, onClose }: Props) {
  const router = useRouter();
  // Bound to the quotes store. A new button that gives out the link or opens the page should go
  // through withPage as well.
  const sendFirst = useSendFirst(quotes.use());
  const copy = useCopyText();
  /** For what leads the client, or the professional, to the page. */
  const withPage = (goOn: () => void) => () => sendFirst(quote.id, goOn);
  // Closes the sheet before opening the page, so that it doesn't stay over the new screen.
  const look = () => {
    onClose();
    router.push(`/o/${quote.token}` as Href);
  };
  return (
    <>
      {canSend && <SendButton quote={quote} withPage={withPage} />}
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
        <Button
          variant="secondary"
          icon="copy-outline"
          label="Copiar link"
          onPress={withPage(() => copy(quoteLink(quote), 'Link do orçamento copiado.'))}
          style={HALF}
        />
        <Button variant="secondary" label="Ver página" onPress={withPage(look)} style={HALF} />
      </View>
      <PdfButton quote={quote} />
    </>
  );
}

/**
 * The wrapped action gives back a promise, since sendFirst may have to wait before it goes on.
 */
type SendProps = { quote: Quote; withPage: (goOn: () => void) => () => Promise<void> };

/**
 * With a phone on the quote, the message opens in that client's chat; without one, the general
 * share is offered, so a quote for somebody without a number can still be sent.
 */
function SendButton({ quote, withPage }: SendProps) {
  const { name } = useProfile().profile;
  const chat = useWhatsApp();
  const share = useShareText();
  const message = quoteMessage(quote, name);
  // The phone kept on the quote, not the one in the client's record.
  const { clientPhone } = quote;
  if (clientPhone) {
    return (
      <Button
        icon="whatsapp"
        label="Enviar no WhatsApp"
        onPress={withPage(() => chat(clientPhone, message))}
      />
    );
  }
  return (
    <Button
      icon="share-outline"
      label="Compartilhar link"
      onPress={withPage(() => share(message, 'Mensagem copiada. É só colar na conversa.'))}
    />
  );
}

function PdfButton({ quote }: { quote: Quote }) {
  const { show } = useToast();
  const from = useLetterhead();
  // The file name takes the first six characters of the id: "a1b2c3d4" gives "orcamento-a1b2c3".
  // The link is printed too, although nothing here goes through sendFirst. If sharing fails, only
  // a message appears and the sheet stays usable.
  const print = () =>
    shareHtml(
      quoteHtml(quote, { ...from, link: quoteLink(quote) }),
      `orcamento-${quote.id.slice(0, 6)}`,
      A4,
    ).catch(() => show('Não foi possível gerar o PDF.'));
  return (
    <Button variant="secondary" icon="document-text-outline" label="Gerar PDF do orçamento" onPress={print} />
  );
}

/**
 * Equal flex makes the two buttons share their row evenly.
 */
const HALF: ViewStyle = { flex: 1 };
