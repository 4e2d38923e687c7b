/*
 * Draws the card of one client in a return list: the last visit, the usual interval, how the
 * return stands, and the buttons. The list decides the colour, the badge, the note on the last
 * call and whether the card can be swiped. A swipe calls followUp directly, so putting off by
 * swipe takes 7 days without asking, unlike the button.
 */
import { memo } from 'react';
import { View } from 'react-native';

import { Avatar, Badge, Card, SwipeRow, T, type SwipeAction } from '@/components/ui';
import type { ReturnBucket } from '@/lib/clientes/followUp';
import { followUpLabel, type ExpectedClient } from '@/lib/clientes/returnInfo';
import { BASIS_LABEL } from '@/lib/clientes/returnInterval';
import { fmtShort, iso } from '@/lib/format/dates';
import type { ThemeColors } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { FollowUpButtons, type FollowUpProps } from './FollowUpButtons';
import { isSettled } from './lists';

/** A client of the chosen list, with all that can be done about the next visit. */
export const FollowUpRow = memo(function FollowUpRow(props: FollowUpProps) {
  // memo compares props shallowly: unless info, followUp and onSnooze keep their identity between
  // renders, the row is drawn again each time.
  const { info, list, followUp } = props;
  const { c } = useTheme();
  const { client, last, lastService, daysSince, interval, basis } = info;
  const color = colorOf(info, list, c);
  // False outside 'chamados', and possibly empty within it; the note below is drawn only for a
  // real value.
  const calledAt = list === 'chamados' && client.returnContactedAt;
  const swipes: { right: SwipeAction; left: SwipeAction[] } = {
    right: {
      label: 'Já chamei',
      icon: 'checkmark',
      color: c.green,
      onPress: () => followUp.called(info),
    },
    left: [
      { label: 'Adiar 7d', icon: 'time-outline', color: c.warn, onPress: () => followUp.snooze(info, 7) },
    ],
  };

  // On a settled list false is spread, which adds no props, so the card gets no swipe actions.
  return (
    <SwipeRow {...(!isSettled(list) && swipes)}>
      <Card accent={color} style={{ marginBottom: 0, paddingBottom: 6 }}>
        <View style={{ flexDirection: 'row', gap: 12, marginBottom: 10 }}>
          <Avatar name={client.name} />
          <View style={{ flex: 1, alignItems: 'flex-start', gap: 4 }}>
            <T weight="800" numberOfLines={3}>
              {client.name}
            </T>
            <Badge label={badgeOf(info, list)} color={color} />
          </View>
        </View>
        <T size={13} tone="muted" numberOfLines={2} style={{ marginBottom: 10 }}>
          {lastService || 'Atendimento'} · última {fmtShort(last)} ({daysSince}d) · a cada {interval}d{' '}
          {BASIS_LABEL[basis]}
        </T>
        {!!calledAt && (
          <T size={13} style={{ marginBottom: 10 }}>
            Chamado em {fmtShort(iso(new Date(calledAt)))}. Sai da lista quando marcar o horário.
          </T>
        )}
        <FollowUpButtons {...props} />
      </Card>
    </SwipeRow>
  );
});

/**
 * The two settled states have fixed colours. Elsewhere the sign of daysLeft decides: -1 is danger,
 * while 0, due today, is still a warning.
 */
function colorOf({ daysLeft }: ExpectedClient, list: ReturnBucket, c: ThemeColors): string {
  if (list === 'chamados') return c.green;
  if (list === 'adiados') return c.muted;
  return daysLeft < 0 ? c.danger : c.warn;
}

/**
 * A client in 'adiados' with no end date gets the usual label instead of an “Até” with nothing
 * after it.
 */
function badgeOf(info: ExpectedClient, list: ReturnBucket): string {
  if (list === 'chamados') return 'Chamado';
  const until = info.client.returnSnoozeUntil;
  return list === 'adiados' && until ? `Até ${fmtShort(until)}` : followUpLabel(info);
}
