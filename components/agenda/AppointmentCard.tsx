/*
 * Draws a visit as a card that can be pressed, pulled to either side or used through its buttons.
 * The outer component reads the shared records and boils them down to a few plain props; the
 * memoised card inside gets its buttons and pulls from `useCardActions`, and the innermost part
 * draws the time, name, price and badges.
 */
import { memo } from 'react';
import { View } from 'react-native';

import { Badge, Button, Card, Ico, Press, Row, SwipeRow, T } from '@/components/ui';
import type { Appointment } from '@/lib/data/records';
import { useAgenda, useOperations } from '@/lib/data/records/DataProvider';
import { relDay, today } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { partText } from '@/lib/negocio/dinheiro/rowText';
import { isOnCredit } from '@/lib/negocio/dinheiro/soldMoney';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useActions } from './ActionsProvider';
import { badgesOf, statusColor } from './card/badges';
import { useCardActions, type CardVisit } from './card/useCardActions';

export { STATUS_GLYPH, statusColor } from './card/badges';

type Props = { a: Appointment; showDate?: boolean };

/** A visit in a list, with what can be done next as buttons and as pulls to either side. */
export function AppointmentCard(props: Props) {
  const { nameOf } = useAgenda();
  const { setStatus, setPayment } = useOperations();
  // The name is looked up here and passed on as a string, which compares by value. Handing down
  // `nameOf` itself would redraw each card whenever that function changed.
  const name = nameOf(props.a.clientId, 'Cliente removido');
  // `today()` goes in as a prop, so a card drawn after midnight gets the new day. The memo holds
  // only as long as `setStatus` and `setPayment` stay the same functions between renders.
  return <VisitCard {...props} name={name} today={today()} setStatus={setStatus} setPayment={setPayment} />;
}

/** Every change of the agenda reaches all cards of a list; only those that look different are drawn again. */
const VisitCard = memo(function VisitCard(props: Props & CardVisit) {
  const { a, name } = props;
  const { c, sp } = useTheme();
  // With no buttons the row below the visit is left out. A button without its own `spoken` text is
  // announced with label, name and time, such as "Concluir: Ana Lima, 10:00", which tells apart
  // equal buttons on different cards.
  const { buttons, right, left } = useCardActions(props);
  return (
    <SwipeRow right={right} left={left}>
      <Card accent={statusColor(c, a.status)} style={{ marginBottom: 0, padding: sp(14) }}>
        <Visit {...props} />
        {buttons.length > 0 && (
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: sp(12) }}>
            {buttons.map(({ label, icon, variant = 'secondary', spoken = `${label}:`, onPress }) => (
              <Button
                key={label}
                stacked
                label={label}
                icon={icon}
                variant={variant}
                accessibilityLabel={`${spoken} ${name}, ${a.time}`}
                onPress={onPress}
                style={{ flex: 1 }}
              />
            ))}
          </View>
        )}
      </Card>
    </SwipeRow>
  );
});

/** The visit itself; a press opens it. */
function Visit({ a, name, today, showDate }: Props & CardVisit) {
  const { c, fs } = useTheme();
  const { more } = useActions();
  const money = useMoney();
  // Until the sums are there, the visit counts as not on credit.
  const onCredit = useSums(({ sales }) => isOnCredit(a, sales)) ?? false;
  // The negative margin of the badge row equals the width of the column with the dots, `fs(12)`,
  // plus the gap of 10 before it. Change either and the margin has to follow.
  return (
    <Press
      label={null}
      onPress={() => more(a)}
      style={{ flexDirection: 'row', gap: 10, minHeight: 44, borderRadius: 8 }}
    >
      <View>
        <T size={20} weight="800" style={{ fontVariant: ['tabular-nums'], letterSpacing: -0.3 }}>
          {a.time}
        </T>
        {showDate && (
          <T size={12} tone="muted">
            {relDay(a.date)}
          </T>
        )}
      </View>
      <View style={{ flex: 1 }}>
        <T weight="700" numberOfLines={3}>
          {name}
        </T>
        <T size={14} tone="muted">{`${a.service} · ${partText(visitMoney(a).due, a.value, money)}`}</T>
        {/* Two of them fit on one line when they may go on below the dots. */}
        <Row gap={6} style={{ marginTop: 8, marginRight: -fs(12) - 10 }}>
          {badgesOf(a, today, c, onCredit).map((badge) => (
            <Badge key={badge.label} {...badge} />
          ))}
        </Row>
      </View>
      <View style={{ width: fs(12), alignItems: 'center' }}>
        <Ico name="ellipsis-vertical" size={fs(18)} color={c.muted} />
      </View>
    </Press>
  );
}
