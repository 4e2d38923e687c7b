import { useState } from 'react';

import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { T } from '@/components/ui/T';
import type { Booking, ClientAnswer } from '@/lib/publico/answers';
import type { VisitState } from '@/lib/publico/useVisit';
import { ANSWERED, isCancelled } from '@/lib/publico/visit';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';

import { AnswerButtons } from './AnswerButtons';
import { MessageForm, type MessageAnswer } from './MessageForm';

type Props = { visit: Booking; state: VisitState };

/** What the client has answered, or can. */
export function AnswerArea({ visit, state }: Props) {
  const { busy } = state;
  const [form, setForm] = useState<MessageAnswer | null>(null);
  // Belongs to the page: it stays when a form is closed, and goes with whichever answer is sent.
  const [message, setMessage] = useState('');
  const isClosed = visit.expired || isCancelled(visit);
  // A visit that the professional cancelled has no use for what the client had answered before.
  const response = isCancelled(visit) && visit.client_response !== 'cancelado' ? null : visit.client_response;
  const canAnswer = !response && !isClosed;

  const send = async (answer: ClientAnswer) => {
    if (await state.answer(answer, message)) setForm(null);
  };
  return (
    // "Confirmar cancelamento" comes up where "Cancelar horário" was.
    <DoubleTapGuard shown={response ?? form}>
      {response && (
        <Card>
          <T>{ANSWERED[response].text}</T>
          {!isClosed && response !== 'cancelado' && (
            <Button small variant="secondary" label="Mudar resposta" onPress={() => state.reopen(visit)} />
          )}
        </Card>
      )}
      {!response && isClosed && <T tone="muted">{`Para um novo horário, fale com ${visit.professional}.`}</T>}
      {canAnswer && form && (
        <MessageForm
          answer={form}
          message={message}
          onChange={setMessage}
          busy={busy}
          onSend={() => void send(form)}
          onBack={() => setForm(null)}
        />
      )}
      {canAnswer && !form && (
        <AnswerButtons
          visit={visit}
          busy={busy}
          onConfirm={() => void send('confirmado')}
          onWrite={setForm}
        />
      )}
    </DoubleTapGuard>
  );
}
