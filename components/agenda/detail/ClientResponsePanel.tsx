/*
 * Shows how the client answered the confirmation link, or, before any answer, a hint with the
 * buttons to send it. Everything is read from the visit, so storing or clearing an answer there is
 * what switches the panel. A wish for another time also brings buttons to reschedule or to settle
 * the request.
 */
import { View } from 'react-native';

import { Button, Panel, Row, T, type Tone } from '@/components/ui';
import { isOpenToLink, RESPONSE_LABEL, type ClientResponse } from '@/lib/agenda/atendimento/clientResponse';
import type { Appointment, Client } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { fmtMoment } from '@/lib/format/dates';
import { confirmLink } from '@/lib/perfil/publicLinks';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useActions } from '../ActionsProvider';

import { LinkButtons } from './LinkButtons';

/**
 * The tone doubles as a key of the theme colours for the side line in Answer, so "default" is
 * ruled out by the type.
 */
const TONE: Record<ClientResponse, Exclude<Tone, 'default'>> = {
  confirmado: 'green',
  remarcar: 'warn',
  cancelado: 'danger',
};

/** What the client has answered by the confirmation link, or the link to be sent. */
export function ClientResponsePanel({ a, cl }: { a: Appointment; cl?: Client }) {
  const { updateAppointment } = useOperations();
  const { reschedule } = useActions();
  const { sp } = useTheme();
  // Only a visit still open to the link gets one; without it the send buttons stay away, even next
  // to an answer.
  const link = isOpenToLink(a) ? confirmLink(a) : '';
  const answer = a.clientResponse;
  // An answer keeps the panel in place after the link has closed; with neither there is nothing to
  // show.
  if (!answer && !link) return null;

  // Clears answer and message together. The panel then goes back to the link, or disappears if the
  // visit is no longer open to it.
  const resolve = () => void updateAppointment(a.id, { clientResponse: null, clientMessage: null });
  return (
    <Panel title="Confirmação pelo cliente">
      {answer ? (
        <Answer a={a} answer={answer} />
      ) : (
        <T size={14} tone="muted">
          Envie o link: o cliente confirma, remarca ou cancela sozinho, sem login.
        </T>
      )}
      <Row style={{ marginTop: sp(12) }}>
        {answer === 'remarcar' && (
          <>
            <Button
              small
              icon="calendar-outline"
              label="Escolher novo horário"
              onPress={() => reschedule(a)}
            />
            <Button
              small
              variant="secondary"
              icon="checkmark"
              label="Marcar pedido como resolvido"
              onPress={resolve}
            />
          </>
        )}
        {link !== '' && cl && <LinkButtons a={a} cl={cl} link={link} />}
      </Row>
    </Panel>
  );
}

/**
 * The moment and the message are both optional; each line shows only if the visit has it.
 */
function Answer({ a, answer }: { a: Appointment; answer: ClientResponse }) {
  const { c, sp } = useTheme();
  const tone = TONE[answer];
  return (
    <View style={{ gap: 2, paddingLeft: sp(12), borderLeftWidth: 4, borderLeftColor: c[tone] }}>
      <T weight="800" tone={tone}>
        {RESPONSE_LABEL[answer]}
      </T>
      {a.respondedAt && (
        <T size={13} tone="muted">
          {fmtMoment(new Date(a.respondedAt))}
        </T>
      )}
      {a.clientMessage && <T>{`“${a.clientMessage}”`}</T>}
    </View>
  );
}
