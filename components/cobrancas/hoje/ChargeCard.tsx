import { View } from 'react-native';

import { useActions } from '@/components/agenda/ActionsProvider';
import { PixQr } from '@/components/cobrancas/PixQr';
import { Badge, Button, Card, Press, T } from '@/components/ui';
import { pixForAppointment } from '@/lib/cobrancas/appointmentPix';
import { amountDue } from '@/lib/cobrancas/deposit';
import { chargeStage, stageLabel } from '@/lib/cobrancas/dunning';
import type { Appointment } from '@/lib/data/records';
import { useData, useOperations } from '@/lib/data/records/DataProvider';
import { diffDays, fmtBR, type Day } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** After more than two weeks a charge stands out. */
const LATE = 14;

type Props = { a: Appointment; today: Day; showsPix: boolean; onTogglePix: () => void };

/** One visit to be paid, with what brings the money in. */
export function ChargeCard({ a, today, showsPix, onTogglePix }: Props) {
  const { clientById } = useData();
  const { setPayment } = useOperations();
  const { pix } = useProfile().profile;
  const { charge } = useActions();
  const { c, sp } = useTheme();
  const name = clientById(a.clientId)?.name ?? 'Cliente removido';
  const days = diffDays(today, a.date);
  const stage = chargeStage(days);
  const code = pixForAppointment(pix, a);
  return (
    <Card accent={days > LATE ? c.danger : c.warn}>
      <Owed a={a} name={name} days={days} />
      <View style={{ flexDirection: 'row', gap: 8, marginTop: sp(12) }}>
        <Button
          stacked
          variant="secondary"
          icon="whatsapp"
          label="Cobrar"
          accessibilityLabel={`Cobrar ${name} no WhatsApp (${stageLabel(stage)})`}
          onPress={() => charge(a, stage)}
          style={{ flex: 1 }}
        />
        {code && (
          <Button
            stacked
            variant="secondary"
            icon="qr-code-outline"
            label="Pix"
            accessibilityLabel={`QR Code Pix de ${name}`}
            onPress={onTogglePix}
            style={{ flex: 1 }}
          />
        )}
        <Button
          stacked
          variant="success"
          icon="cash-outline"
          label="Recebi"
          accessibilityLabel={`Marcar pagamento de ${name} como recebido`}
          onPress={() => void setPayment(a.id, 'Pago')}
          style={{ flex: 1 }}
        />
      </View>
      {code && showsPix && (
        <View style={{ marginTop: sp(14) }}>
          <PixQr code={code} amount={amountDue(a)} recipient={pix?.name} size={180} />
        </View>
      )}
    </Card>
  );
}

/** Who owes what, and since when; a press opens the visit. */
function Owed({ a, name, days }: { a: Appointment; name: string; days: number }) {
  const { more } = useActions();
  const { c } = useTheme();
  const money = useMoney();
  const amount = money(amountDue(a));
  const age = days > 1 ? `há ${days} dias` : days === 1 ? 'há 1 dia' : 'hoje';
  return (
    <Press
      label={`${name}, ${amount}, ${age}. Abrir atendimento`}
      onPress={() => more(a)}
      style={{ flexDirection: 'row', gap: 12, minHeight: 44, borderRadius: 8 }}
    >
      <View style={{ flex: 1 }}>
        <T weight="700" numberOfLines={1}>
          {name}
        </T>
        <T size={14} tone="muted">{`${a.service} · ${fmtBR(a.date)}`}</T>
      </View>
      <View style={{ alignItems: 'flex-end', gap: 4 }}>
        <T size={17} weight="800">
          {amount}
        </T>
        <Badge label={age} color={days > LATE ? c.danger : c.muted} />
        <T size={12} tone="muted">
          {stageLabel(chargeStage(days))}
        </T>
      </View>
    </Press>
  );
}
