/*
 * Offers what can be done about a client's next visit. Nothing is carried out here: followUp takes
 * the invitation and the marks, the agenda's actions open a new appointment, and the router opens
 * the client's page. The chosen list decides which buttons appear.
 */
import { useRouter } from 'expo-router';

import { useActions } from '@/components/agenda/ActionsProvider';
import { Button, Row } from '@/components/ui';
import type { ReturnBucket } from '@/lib/clientes/followUp';
import type { ExpectedClient } from '@/lib/clientes/returnInfo';

import { isSettled } from './lists';
import type { FollowUp } from './useFollowUp';

/**
 * Shared with FollowUpRow, which takes these same props and passes them on whole, so a prop added
 * here must also come from whoever draws the row.
 */
export interface FollowUpProps {
  info: ExpectedClient;
  list: ReturnBucket;
  followUp: FollowUp;
  /** Asks for how long. */
  onSnooze: (clientId: string) => void;
}

export function FollowUpButtons({ info, list, followUp, onSnooze }: FollowUpProps) {
  const actions = useActions();
  const router = useRouter();
  const { id, name } = info.client;
  // On a settled list a single button brings the client back; on the others the client can be
  // marked as called or put off. Inviting, booking and opening the page are there on every list,
  // and in 'chamados' only the label of the invitation changes. The spoken labels carry the name,
  // since the same buttons repeat on each row.
  return (
    <>
      <Row style={{ marginBottom: 4 }}>
        <Button
          small
          variant="success"
          icon="logo-whatsapp"
          label={list === 'chamados' ? 'Chamar de novo' : 'WhatsApp'}
          accessibilityLabel={`Enviar convite para ${name} voltar`}
          onPress={() => followUp.invite(info)}
          style={{ flexGrow: 1 }}
        />
        <Button
          small
          variant="secondary"
          icon="calendar-outline"
          label="Agendar"
          accessibilityLabel={`Agendar ${name}`}
          onPress={() => actions.newAppointment({ clientId: id })}
          style={{ flexGrow: 1 }}
        />
      </Row>
      <Row>
        {isSettled(list) ? (
          <Button
            small
            variant="ghost"
            label="Voltar para a lista"
            accessibilityLabel={`Voltar ${name} para a lista`}
            onPress={() => followUp.backToList(info)}
          />
        ) : (
          <>
            <Button
              small
              variant="ghost"
              label="Já chamei"
              accessibilityLabel={`Já chamei ${name}`}
              onPress={() => followUp.called(info)}
            />
            <Button
              small
              variant="ghost"
              label="Adiar"
              accessibilityLabel={`Adiar ${name}`}
              onPress={() => onSnooze(id)}
            />
          </>
        )}
        <Button
          small
          variant="ghost"
          label="Ver cliente"
          accessibilityLabel={`Ver cliente ${name}`}
          onPress={() => router.push(`/cliente/${id}`)}
        />
      </Row>
    </>
  );
}
