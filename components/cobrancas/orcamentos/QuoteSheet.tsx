/*
 * Shows a single quote in a sheet, with its items, the client's answer and the actions that fit
 * its state. That state is worked out once from the quote and today's date, and it decides which
 * buttons appear. Sending is left to QuoteLinks and editing to the parent, while removal and
 * booking are started here. Actions that leave the quote also close the sheet.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { PhotoSection } from '@/components/data/media/PhotoSection';
import { Badge, Button, DeleteButton, Sheet, T, type Tone } from '@/components/ui';
import { toneColor } from '@/components/ui/T';
import {
  lineTotal,
  QUOTE_LABEL,
  quoteView,
  serviceOf,
  type QuoteView,
} from '@/lib/cobrancas/orcamentos/quotes';
import type { Quote } from '@/lib/cobrancas/orcamentos/records';
import { quotes } from '@/lib/cobrancas/orcamentos/stores';
import { useQuoteClient } from '@/lib/cobrancas/orcamentos/useQuoteClient';
import { useRemove } from '@/lib/data/documents/useRemove';
import { fmtMoment } from '@/lib/format/dates';
import { moneyStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { QuoteLinks } from './QuoteLinks';

/**
 * Typed as a full Record, so a view added to QuoteView won't compile until it has a tone here.
 */
const TONE: Record<QuoteView, Tone> = {
  aberto: 'warn',
  aceito: 'green',
  recusado: 'danger',
  vencido: 'danger',
  rascunho: 'muted',
};

type Props = { quote: Quote | null; onClose: () => void; onEdit: (quote: Quote) => void };

/** One quote: what it says, what the client said, and what can be done with it. */
export function QuoteSheet({ quote, onClose, onEdit }: Props) {
  // Content is mounted only while there is a quote, so its hooks and handlers can rely on one.
  return (
    <Sheet visible={quote !== null} title="Orçamento" onClose={onClose}>
      {quote && <Content quote={quote} onClose={onClose} onEdit={onEdit} />}
    </Sheet>
  );
}

function Content({ quote, onClose, onEdit }: Props & { quote: Quote }) {
  const { c, sp } = useTheme();
  const remove = useRemove(quotes);
  const money = useMoney();
  // Open and expired quotes can be sent and edited, the latter under the label of a renewal. An
  // accepted one can be booked instead, and a refused one has neither. Links, attachments and
  // deletion are there in each case.
  const view = quoteView(quote, useToday());
  // Closes straight after asking for the removal, without waiting for it, because the quote shown
  // is on its way out.
  const discard = () => {
    remove(quote.id, 'Orçamento excluído.');
    onClose();
  };
  // A quantity is written only above 1: two cuts read "2× Corte", one reads "Corte". A discount of
  // 0 gets no line.
  return (
    <View style={{ gap: sp(10), paddingBottom: 4 }}>
      <View style={{ alignSelf: 'flex-start' }}>
        <Badge label={QUOTE_LABEL[view]} color={toneColor(c, TONE[view])} />
      </View>
      <T size={22} weight="800">
        {`${quote.clientName ?? 'Cliente'} · ${money(quote.total)}`}
      </T>
      <View>
        {quote.items.map((item, place) => (
          <T key={place}>
            {`${item.qty > 1 ? `${item.qty}× ` : ''}${item.desc} — ${money(lineTotal(item))}`}
          </T>
        ))}
        {quote.discount !== 0 && <T tone="muted">{`Desconto: − ${money(quote.discount)}`}</T>}
      </View>
      {(view === 'aceito' || view === 'recusado') && (
        <T weight="700" tone={TONE[view]}>
          {answerText(quote)}
        </T>
      )}
      {view === 'aceito' && <BookButton quote={quote} onClose={onClose} />}
      <QuoteLinks quote={quote} canSend={view === 'aberto' || view === 'vencido'} onClose={onClose} />
      <Attachments quote={quote} />
      {(view === 'aberto' || view === 'vencido') && (
        <Button
          variant="secondary"
          icon="create-outline"
          label={view === 'aberto' ? 'Editar' : 'Renovar (editar e reenviar)'}
          onPress={() => onEdit(quote)}
        />
      )}
      <DeleteButton label="Excluir orçamento" onPress={discard} />
    </View>
  );
}

/**
 * Files are tied to the quote by its id and carry its clientId along.
 */
function Attachments({ quote: { id, clientId } }: { quote: Quote }) {
  return (
    <View style={{ marginVertical: 6 }}>
      <T heading={3} weight="700" style={{ marginBottom: 8 }}>
        Anexos (contrato, referências, PDF)
      </T>
      <PhotoSection
        ownerType="quote"
        ownerId={id}
        clientId={clientId}
        kinds={['doc', 'foto']}
        sourcesFor={() => ['file', 'camera', 'library']}
        hint="Anexe um PDF (proposta, contrato) ou fotos de referência a este orçamento."
      />
    </View>
  );
}

/**
 * Each part brings its own leading space or dot, so missing ones drop out without leaving a gap: a
 * name "Ana" and a message "Ok" without a moment give "Aceito por Ana · “Ok”". Any status but
 * 'aceito' reads as refused, so call it only for a quote that has been answered.
 */
function answerText({ status, responseName, respondedAt, responseMessage }: Quote): string {
  return [
    status === 'aceito' ? 'Aceito' : 'Recusado',
    responseName && ` por ${responseName}`,
    respondedAt && ` em ${fmtMoment(new Date(respondedAt))}`,
    responseMessage && ` · “${responseMessage}”`,
  ]
    .filter(Boolean)
    .join('');
}

/**
 * Starts a booking from an accepted quote, with client, service and value already filled in.
 */
function BookButton({ quote, onClose }: { quote: Quote; onClose: () => void }) {
  const router = useRouter();
  const clientOf = useQuoteClient();
  const { services } = useProfile().profile;
  // The client's id is awaited first because the new booking needs it. Should that fail, neither
  // the closing nor the navigation happens, and the quote stays on screen.
  const book = async () => {
    const clientId = await clientOf(quote);
    onClose();
    // Route params are text, so the total goes through moneyStr. It is the quote's full total, not
    // the price of the service in the profile.
    const agreed = { service: serviceOf(quote, services), value: moneyStr(quote.total) };
    router.push({ pathname: '/agendamento/novo', params: { clientId, ...agreed } });
  };
  return <Button icon="calendar-outline" label="Agendar" onPress={book} />;
}
