import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { Fill } from '@/components/ui/Fill';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { numStr } from '@/lib/format/numbers';
import { counted } from '@/lib/format/words';
import type { PointsReward } from '@/lib/perfil/areaSettings';
import { usePoints } from '@/lib/publico/usePoints';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { useIntoView } from '../frame/useIntoView';

/**
 * What the client has earned so far, and the rewards to spend it on. Comes after the rest of the page: it must not push
 * a button away from under a thumb.
 */
export function LoyaltyPoints({ token }: { token: string }) {
  const { points, busy, note, redeem } = usePoints(token);
  /** The place in the list of the reward that waits to be confirmed: two may have the same name. */
  const [chosen, setChosen] = useState<number | null>(null);
  if (!points) return null;
  const { balance, perReal, rewards, redemptions } = points;
  const rate = perReal === 1 ? '1 ponto' : `${numStr(perReal)} ponto(s)`;

  const confirm = async (reward: string) => {
    await redeem(reward);
    setChosen(null);
  };
  return (
    <Card>
      <View>
        <T size={20} weight="800" heading={2}>
          {`Seus pontos: ${balance}`}
        </T>
        <T size={14} tone="muted">
          {`${rate} a cada R$ 1 em atendimentos pagos`}
        </T>
      </View>
      {rewards.map((reward, place) => (
        <View key={place} style={{ gap: 8 }}>
          <Reward
            reward={reward}
            balance={balance}
            busy={busy}
            onChoose={place === chosen ? undefined : () => setChosen(place)}
          />
          {/* Not in the place of the first button: a double tap there must not spend anything. */}
          {place === chosen && (
            <InView>
              <Button
                small
                variant="success"
                label="Confirmar resgate"
                loading={busy}
                onPress={() => void confirm(reward.name)}
              />
            </InView>
          )}
        </View>
      ))}
      {note && (
        <InView>
          <T weight="700" accessibilityLiveRegion="polite">
            {note}
          </T>
        </InView>
      )}
      {redemptions.length > 0 && (
        <T size={14} tone="muted">
          {`Últimos resgates: ${redemptions.map(({ reward, status }) => `${reward} (${status})`).join(' · ')}`}
        </T>
      )}
    </Card>
  );
}

interface RewardProps {
  reward: PointsReward;
  balance: number;
  busy: boolean;
  /** None while it waits to be confirmed. */
  onChoose?: () => void;
}

function Reward({ reward: { name, cost }, balance, busy, onChoose }: RewardProps) {
  const missing = cost - balance;
  return (
    <Row gap={12} style={{ minHeight: 46 }}>
      <Fill>
        <T weight="700">{name}</T>
        <T size={14} tone="muted">
          {`${counted(cost, 'ponto')}${missing > 0 ? ` · faltam ${missing}` : ''}`}
        </T>
      </Fill>
      {onChoose && (
        <Button
          small
          variant="secondary"
          label="Resgatar"
          accessibilityLabel={`Resgatar ${name}`}
          disabled={busy || missing > 0}
          onPress={onChoose}
        />
      )}
    </Row>
  );
}

/** What appears by a tap may lie below the edge of the screen. */
function InView({ children }: { children: ReactNode }) {
  return <View ref={useIntoView('nearest')}>{children}</View>;
}
