/*
 * Shows a client's points and the rewards waiting to be handed over or cancelled. Points earned
 * come from the visits and the rate in the settings, points used also depend on the redemptions,
 * which are loaded separately. Until those are there, the panel shows the earned points alone.
 * Settling a reward goes from its row through `onSettle` to `settle`.
 */
import { View } from 'react-native';

import { Button, Ico, Panel, Row, T } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import { pointsBalance, type LoyaltyRedemption } from '@/lib/clientes/loyalty';
import { useRedemptions } from '@/lib/clientes/useRedemptions';
import { useVisits } from '@/lib/clientes/useVisits';
import type { Client } from '@/lib/data/records';
import { useOnline } from '@/lib/data/sync/online';
import { counted } from '@/lib/format/words';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The points of this client, and the rewards that wait to be handed over. */
export function PointsPanel({ client }: { client: Client }) {
  const { pointsEnabled } = useProfile().profile.loyalty ?? {};
  // The key makes a fresh `Points` for another client, so no state of the former one is carried
  // over. As a component of its own, it also keeps the redemption hook from running while points
  // are off.
  return pointsEnabled ? <Points key={client.id} client={client} /> : null;
}

function Points({ client }: { client: Client }) {
  const isOnline = useOnline();
  const { perReal } = useProfile().profile.loyalty ?? {};
  const visits = useVisits().get(client.id) ?? [];
  // `all` is missing until the redemptions are known, which is not the same as an empty list: the
  // empty one means none were made, and the balance can be shown.
  const { all, waiting, settle } = useRedemptions(client.id);
  // The empty list stands in for unknown redemptions. `used` and `balance` are not to be relied on
  // then, and the display below leaves them out; `earned` is shown in both cases.
  const { earned, used, balance } = pointsBalance(client, visits, perReal, all ?? []);
  return (
    <Panel title="Pontos de fidelidade">
      {all ? (
        <Row>
          <T weight="800">{`${counted(balance, 'ponto')}`}</T>
          <T size={14} tone="muted">{`${counted(earned, 'ganho')} · ${counted(used, 'usado')}`}</T>
        </Row>
      ) : (
        // Without those spent it would be too high.
        <T
          size={14}
          tone="muted"
        >{`${counted(earned, 'ganho')}${isOnline ? '' : '. O saldo aparece com internet.'}`}</T>
      )}
      {waiting.map((redemption) => (
        <Waiting
          key={redemption.id}
          redemption={redemption}
          onSettle={(status) => settle(redemption.id, status)}
        />
      ))}
    </Panel>
  );
}

type WaitingProps = {
  redemption: LoyaltyRedemption;
  /**
   * Returns a promise so that the row can tell when the settling is over.
   */
  onSettle: (status: 'entregue' | 'cancelado') => Promise<void>;
};

function Waiting({ redemption: { reward, points }, onSettle }: WaitingProps) {
  const { c, fs, sp } = useTheme();
  // Both buttons share one flag, so a reward cannot be cancelled from here while its delivery is
  // under way. Other rows have their own flag and stay usable.
  const [busy, run] = useBusy();
  return (
    <View style={{ gap: 8, marginTop: sp(14) }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <Ico name="gift-outline" size={fs(20)} color={c.accentInk} />
        <T weight="700" style={{ flex: 1 }}>{`${reward} (${points})`}</T>
      </View>
      <Row>
        <Button
          small
          variant="success"
          label="Entregar"
          accessibilityLabel={`Entregar ${reward}`}
          disabled={busy}
          onPress={() => void run(() => onSettle('entregue'))}
        />
        <Button
          small
          variant="secondary"
          label="Cancelar"
          accessibilityLabel={`Cancelar ${reward}`}
          disabled={busy}
          onPress={() => void run(() => onSettle('cancelado'))}
        />
      </Row>
    </View>
  );
}
