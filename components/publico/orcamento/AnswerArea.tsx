/*
 * Decides from the quote what the client can still do, and carries the answer from the choice to
 * the sending. Choosing swaps the two buttons for `AnswerForm`, and sending goes through
 * `state.answer`. An error it leaves in `state` shows in whichever of the two is on screen.
 */
import { useContext, useState } from 'react';

import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { T } from '@/components/ui/T';
import type { PublicQuote } from '@/lib/publico/answers';
import type { QuoteAnswer, QuoteState } from '@/lib/publico/useQuote';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { ChatButton } from '../frame/ChatButton';
import { ErrorLine } from '../frame/ErrorLine';
import { PageHost } from '../frame/PageHost';

import { AnswerForm } from './AnswerForm';

type Props = { quote: PublicQuote; state: QuoteState };

/** What the client has answered, or can. */
export function AnswerArea({ quote, state }: Props) {
  const { status, expired, professional, contact } = quote;
  const [answer, setAnswer] = useState<QuoteAnswer | null>(null);
  // Held here and not in the form, so that going back or choosing the other answer keeps what was
  // typed. The first name is just the starting value: a quote that arrives later does not
  // overwrite it.
  const [words, setWords] = useState({ name: quote.client_first_name ?? '', message: '' });
  // The error belongs to the attempt before, so it goes with each change of choice.
  const choose = (chosen: QuoteAnswer | null) => {
    state.forgetError();
    setAnswer(chosen);
  };
  // A falsy result keeps the form open with its words, ready to be sent again. A truthy one closes
  // it, which need not mean accepted: after a changed price the buttons return with the error
  // above them.
  const send = async (chosen: QuoteAnswer) => {
    if (await state.answer(quote, chosen, words)) setAnswer(null);
  };
  // Comes before the check for expiry, so an accepted quote whose date has passed still offers the
  // booking.
  if (status === 'aceito') return <Accepted quote={quote} />;
  if (expired) {
    return (
      <>
        <T>{`Peça um orçamento atualizado a ${professional}.`}</T>
        <ChatButton label="Falar no WhatsApp" phone={contact} />
      </>
    );
  }
  if (status !== 'enviado') return null;
  return (
    // "Aceitar orçamento" comes up twice: to choose the answer and to send it.
    <DoubleTapGuard shown={answer}>
      {answer ? (
        <AnswerForm
          answer={answer}
          words={words}
          onChange={(typed) => {
            setWords(typed);
            state.forgetError();
          }}
          state={state}
          onSend={() => void send(answer)}
          onBack={() => choose(null)}
        />
      ) : (
        <Card>
          {state.error && <ErrorLine text={state.error} />}
          <Button icon="check" label="Aceitar orçamento" onPress={() => choose('aceito')} />
          <Button variant="ghost" label="Recusar" onPress={() => choose('recusado')} />
          <ChatButton label="Tirar dúvidas no WhatsApp" phone={contact} />
        </Card>
      )}
    </DoubleTapGuard>
  );
}

function Accepted({ quote: { professional, booking_slug: slug } }: { quote: PublicQuote }) {
  const { open } = useContext(PageHost);
  return (
    <Card>
      <T style={{ textAlign: 'center' }}>
        {`${professional} foi avisado e vai combinar os próximos passos com você.`}
      </T>
      {slug && (
        <Button icon="agenda" label="Escolher data e horário" onPress={() => open(`/agendar/${slug}`)} />
      )}
    </Card>
  );
}
