/*
 * Switches between the invites still to send and those already sent. Both lists come from one
 * useInvites call, so the counts on the two choices match the rows below them. The texts of the
 * invites stand above both lists and don't depend on the choice.
 */
import { useState } from 'react';

import { DueInvites } from '@/components/clientes/convites/DueInvites';
import { InviteTexts } from '@/components/clientes/convites/InviteTexts';
import { SentInvites } from '@/components/clientes/convites/SentInvites';
import { useInvites } from '@/components/clientes/convites/useInvites';
import { Choices, Row, Screen, SkeletonList, T } from '@/components/ui';

export default function Convites() {
  const invites = useInvites();
  const [list, setList] = useState<'due' | 'sent'>('due');
  // The counts are drawn even before ready is true, but the lists are not: until then a skeleton
  // stands in, so unread data isn't presented as an empty list.
  const { ready, due, sent } = invites;
  return (
    <Screen title="Boas-vindas e marcos" subtitle="Convites prontos para o WhatsApp" back bottomPad={40}>
      <T size={14} tone="muted" style={{ marginBottom: 14 }}>
        Agradeça a 1ª visita e comemore a 5ª, 10ª, 25ª… visita com um toque. O Velmora não envia nada sozinho:
        ele abre o WhatsApp com a mensagem pronta.
      </T>
      <Row style={{ marginBottom: 12 }}>
        <Choices
          options={[
            ['due', `Para enviar (${due.length})`],
            ['sent', `Enviados (${sent.length})`],
          ]}
          value={list}
          onChange={setList}
        />
      </Row>
      <InviteTexts />
      {!ready && <SkeletonList />}
      {ready && (list === 'due' ? <DueInvites invites={invites} /> : <SentInvites {...invites} />)}
    </Screen>
  );
}
