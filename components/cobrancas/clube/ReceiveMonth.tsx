import { useState } from 'react';
import { View } from 'react-native';

import { PixQr } from '@/components/cobrancas/PixQr';
import { Button, Row, T } from '@/components/ui';
import { clubPix } from '@/lib/cobrancas/clube/clubPix';
import { monthToReceive } from '@/lib/cobrancas/clube/dues';
import { withoutPayment, withPayment } from '@/lib/cobrancas/clube/history';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { club } from '@/lib/cobrancas/clube/stores';
import { useClubCharge } from '@/lib/cobrancas/clube/useClubCharge';
import { PAID_BY, type PaidBy } from '@/lib/cobrancas/paidBy';
import type { Day } from '@/lib/format/dates';
import { monthLabel, type Month } from '@/lib/format/months';
import { METHOD_LABEL } from '@/lib/loja/records';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { celebrate } from '@/lib/toast/celebrate';
import { useToast } from '@/lib/toast/useToast';

/** Takes the money of the oldest month that is open, or asks for it. */
export function ReceiveMonth({ member, today }: { member: ClubMember; today: Day }) {
  const { current, update } = club.use();
  const { pix } = useProfile().profile;
  const { show } = useToast();
  const charge = useClubCharge();
  const [showsPix, setShowsPix] = useState(false);
  const month = monthToReceive(member, today);
  if (!month) return null;

  const label = monthLabel(month);
  const code = clubPix(pix, member);
  const receive = (method: PaidBy) => {
    const { id, payments, price } = member;
    update(id, { payments: withPayment(payments, { month, paidAt: today, amount: price, method }) });
    celebrate();
    show(`Mensalidade de ${label} recebida.`, { undo: () => takeBack(month) });
  };
  const takeBack = (month: Month) => {
    const now = current().find(({ id }) => id === member.id);
    if (now) update(now.id, { payments: withoutPayment(now.payments, month) });
  };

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
            onPress={() => receive(method)}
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
