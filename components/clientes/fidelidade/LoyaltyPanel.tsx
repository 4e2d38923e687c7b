/*
 * Shows how far a client is on the visit card and lets earned rewards be handed over.
 * `loyaltyStatus` works everything out from the client, the visits and the settings; the parts
 * below just display it. Redeeming raises a counter on the client record, from which a new status
 * follows.
 */
import { View } from 'react-native';

import { Button, Fill, Ico, Panel, ProgressBar, Row, T } from '@/components/ui';
import { loyaltyStatus, type LoyaltyStatus } from '@/lib/clientes/loyalty';
import { useVisits } from '@/lib/clientes/useVisits';
import type { Client } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useOneTap } from '@/lib/form/useOneTap';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** How many visits are missing for the next reward, and the rewards to be handed over. */
export function LoyaltyPanel({ client }: { client: Client }) {
  const { loyalty } = useProfile().profile;
  const visits = useVisits().get(client.id) ?? [];
  const status = loyaltyStatus(client, visits, loyalty);
  // Without a status there is no panel at all, not an empty one.
  if (!status) return null;
  return (
    <Panel title="Cartão fidelidade">
      <Progress {...status} />
      {status.available > 0 && <Rewards client={client} {...status} />}
    </Panel>
  );
}

/**
 * The group is read out as one sentence, which also names the rewards available. With 3 visits of
 * 10, the text says "3 de 10" and the bar gets 0.3.
 */
function Progress({ progress, everyN, toNext, reward, available }: LoyaltyStatus) {
  const { c, sp } = useTheme();
  const done = `${progress} de ${everyN}`;
  return (
    <View
      accessible
      accessibilityRole="text"
      aria-label={`${done} para ${reward}. ${available} recompensa(s) disponível(is).`}
      style={{ gap: sp(8) }}
    >
      <Row>
        <T weight="800">{done}</T>
        <T size={14} tone="muted">{`faltam ${toNext} para ${reward}`}</T>
      </Row>
      <ProgressBar value={progress / everyN} color={c.green} />
    </View>
  );
}

function Rewards({ client, available, reward }: LoyaltyStatus & { client: Client }) {
  const { updateClient } = useOperations();
  const { show } = useToast();
  const { c, fs, sp } = useTheme();

  // The toast comes after the stored count, so an undo is not offered for something not yet
  // written.
  const redeem = useOneTap(async () => {
    // Adds to the count in the record handed to the updater and not to the one rendered, with a
    // missing count taken as 0. From 2, redeeming gives 3; the undo takes 1 off whatever the count
    // is by then, so other redemptions in between remain.
    const count = (more: number) =>
      updateClient(client.id, ({ loyaltyRedeemed = 0 }) => ({ loyaltyRedeemed: loyaltyRedeemed + more }));
    await count(1);
    show(`Recompensa resgatada: ${reward}.`, { undo: () => count(-1) });
  });
  return (
    <Row style={{ marginTop: sp(12) }}>
      <Ico name="gift-outline" size={fs(20)} color={c.green} />
      <Fill>
        <T weight="700" tone="green">{`${available} recompensa(s) disponível(is)`}</T>
      </Fill>
      <Button small variant="success" label="Resgatar" onPress={redeem} />
    </Row>
  );
}
