/*
 * The top of a visit's page: icon, price, service, and one badge each for status and payment. The
 * payment badge joins three sources, namely what is left to pay, whether the visit is on credit,
 * and the payment label.
 */
import { View } from 'react-native';

import { Badge, IconCircle, Row, T } from '@/components/ui';
import { STATUS_LABEL, type Appointment } from '@/lib/data/records';
import { useMoney } from '@/lib/format/useMoney';
import { isOnCredit } from '@/lib/negocio/dinheiro/soldMoney';
import { useIsOwed } from '@/lib/negocio/dinheiro/useIsOwed';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { leftToPay } from '@/lib/negocio/dinheiro/visitMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { STATUS_GLYPH, statusColor } from '../AppointmentCard';

export function VisitHead({ a }: { a: Appointment }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const color = statusColor(c, a.status);
  // useIsOwed runs on each render, as a hook must; only leftToPay depends on its answer.
  const left = useIsOwed(a) ? leftToPay(a) : 0;
  const onCredit = useSums(({ sales }) => isOnCredit(a, sales));
  // For a price of 150 with 100 left, the badge says 'Falta' and the 100. With all 150 left it
  // falls back to 'Fiado' or the payment label. Green needs 'Pago' without credit. The '24' is
  // added to the colour as its alpha, so statusColor has to give six-digit hex.
  return (
    <View style={{ alignItems: 'center', gap: sp(4), marginBottom: sp(20) }}>
      <IconCircle icon={STATUS_GLYPH[a.status]} color={color} bg={`${color}24`} size={64} />
      <T size={32} weight="800" style={{ marginTop: sp(8), letterSpacing: -0.8 }}>
        {money(a.value)}
      </T>
      <T tone="muted" style={{ textAlign: 'center' }}>
        {a.service}
      </T>
      <Row style={{ marginTop: sp(6), justifyContent: 'center' }}>
        <Badge label={STATUS_LABEL[a.status]} color={color} />
        <Badge
          label={left > 0 && left < a.value ? `Falta ${money(left)}` : onCredit ? 'Fiado' : a.payment}
          color={a.payment === 'Pago' && !onCredit ? c.green : c.warn}
        />
      </Row>
    </View>
  );
}
