/*
 * Settles one month of a membership, with a button for each way of paying, a WhatsApp request and
 * a Pix code. All of them use the same month, worked out from the member on every render. Once a
 * payment is recorded and the member comes in again, the next open month takes its place.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { PixQr } from '@/components/cobrancas/PixQr';
import { Button, Row, T } from '@/components/ui';
import { clubPix } from '@/lib/cobrancas/clube/clubPix';
import { monthToReceive } from '@/lib/cobrancas/clube/dues';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { useClubCharge } from '@/lib/cobrancas/clube/useClubCharge';
import { PAID_BY } from '@/lib/cobrancas/paidBy';
import type { Day } from '@/lib/format/dates';
import { monthLabel } from '@/lib/format/months';
import { METHOD_LABEL } from '@/lib/loja/records';
import { useReceive } from '@/lib/negocio/receber/useReceive';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** Takes the money of the oldest month that is open, or asks for it. */
export function ReceiveMonth({ member, today }: { member: ClubMember; today: Day }) {
  const receive = useReceive();
  const { pix } = useProfile().profile;
  const charge = useClubCharge();
  // Goes from false to true only; the code closes when the component is mounted anew.
  const [showsPix, setShowsPix] = useState(false);
  const month = monthToReceive(member, today);
  // With no month to receive nothing is drawn. The return must stay below the hooks, which have to
  // run on every render.
  if (!month) return null;

  const label = monthLabel(month);
  // Without a code both the QR and its button are left out, and the other ways to get paid remain.
  const code = clubPix(pix, member);

  // The payment id joins member and month, because the member id alone would not say which month
  // was paid.
  return (
    <View style={{ gap: 10 }}>
      <T weight="700">{`Receber ${label}:`}</T>
      <Row>
        {PAID_BY.map((method) => (
          <Button
            key={method}
            small
            variant="success"
            label={METHOD_LABEL[method]}
            accessibilityLabel={`Mensalidade de ${label} paga com ${METHOD_LABEL[method]}`}
            onPress={() => void receive([{ kind: 'club', id: `${member.id}:${month}`, method }])}
            style={{ flexGrow: 1 }}
          />
        ))}
      </Row>
      <Button icon="whatsapp" label="Cobrar no WhatsApp" onPress={() => charge(member, month, 'due')} />
      {code && showsPix && <PixQr code={code} amount={member.price} recipient={pix?.name} size={180} />}
      {code && !showsPix && (
        <Button
          variant="secondary"
          icon="qr-code-outline"
          label="Mostrar QR do Pix"
          onPress={() => setShowsPix(true)}
        />
      )}
    </View>
  );
}
