/*
 * Shows one walk-in with place, name, status and details, above the buttons to call, serve or let
 * go. The status 'chamado' turns the whole row: the badge changes colour, the time of the call
 * replaces the wait, Chamar goes away and Atender becomes the primary button. The row holds no
 * state of its own, so each button hands the walk-in to serving and a change shows when new props
 * arrive.
 */
import { View } from 'react-native';

import { Badge, Button, Ends, Row, T } from '@/components/ui';
import { STATUS_LABEL } from '@/lib/agenda/fila/queue';
import type { WalkIn } from '@/lib/agenda/fila/records';
import type { Serving } from '@/lib/agenda/fila/useServing';
import { waitLabel } from '@/lib/agenda/fila/waitLabel';
import { timeOf } from '@/lib/format/dates';
import { formatPhone } from '@/lib/format/phone';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  walkIn: WalkIn;
  /** 1 for the first. */
  place: number;
  /** In minutes. */
  wait: number;
  /**
   * Its ready flag holds back Atender; Chamar and Saiu do not wait for it.
   */
  serving: Serving;
  last: boolean;
};

/** Somebody who waits, with what can be done about it. */
export function WalkInRow({ walkIn, place, wait, serving, last }: Props) {
  const { c, sp } = useTheme();
  // A called walk-in may lack calledAt; its label then falls back to joinedAt, so that there is a
  // time to show.
  const { name, status, calledAt, joinedAt } = walkIn;
  const isCalled = status === 'chamado';
  const booked = serving.bookedBy(walkIn);
  return (
    <View
      style={{
        gap: sp(10),
        paddingVertical: sp(12),
        borderBottomWidth: last ? 0 : 1,
        borderBottomColor: c.border,
      }}
    >
      <Ends
        end={
          <View style={{ alignItems: 'flex-end', gap: 4 }}>
            <Badge label={STATUS_LABEL[status]} color={isCalled ? c.warn : c.accentInk} />
            <T size={13} tone="muted">
              {isCalled ? `desde ${timeOf(new Date(calledAt ?? joinedAt))}` : waitLabel(wait)}
            </T>
          </View>
        }
      >
        <T weight="700" accessibilityLabel={`${place}º, ${name}`}>{`${place}. ${name}`}</T>
        <T size={13} tone="muted">
          {aboutOf(walkIn)}
        </T>
        {booked && <T size={13} weight="700" tone="warn">{`Tem horário hoje às ${booked.time}`}</T>}
      </Ends>
      <Row>
        {!isCalled && (
          <Button
            small
            icon="megaphone-outline"
            label="Chamar"
            accessibilityLabel={`Chamar ${name}`}
            onPress={() => serving.call(walkIn)}
          />
        )}
        <Button
          small
          variant={isCalled ? 'primary' : 'secondary'}
          icon="checkmark"
          label="Atender"
          accessibilityLabel={`Atender ${name}`}
          disabled={!serving.ready}
          onPress={() => void serving.serve(walkIn)}
        />
        <Button
          small
          variant="ghost"
          label="Saiu"
          accessibilityLabel={`${name} saiu da fila`}
          onPress={() => serving.leave(walkIn)}
        />
      </Row>
    </View>
  );
}

/**
 * Parts that are missing drop out before the join: a service "Corte" from the link without a phone
 * gives "Corte · pelo link". With no part left the join is empty, hence || and not ?? before the
 * fallback.
 */
const aboutOf = ({ service, phone, source }: WalkIn): string =>
  [service, phone && formatPhone(phone), source === 'link' && 'pelo link'].filter(Boolean).join(' · ') ||
  'sem serviço';
