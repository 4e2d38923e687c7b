/*
 * Shows a client's place in the referral program and lets the deposit be waived. The relation is
 * stored on one side only: referredBy names who sent this client, and the friends are found by
 * searching the other clients for this id. The program's own part depends on the profile's enabled
 * flag, while the referrer and the deposit switch show either way.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Button, ListItem, Panel, SwitchRow, T } from '@/components/ui';
import { useShareReferral } from '@/lib/clientes/indicacao/useShareReferral';
import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { firstName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** Who has sent this client, whom the client has sent, and the trust that spares the deposit. */
export function ReferralPanel({ client }: { client: Client }) {
  const router = useRouter();
  const { clientById, saveClient } = useData();
  const { show } = useToast();
  const { referral } = useProfile().profile;
  // A client without the field counts as not waived, so the switch starts off.
  const { id, referredBy, depositWaived = false } = client;
  // Without a referredBy the lookup is skipped, and the row for the referrer is drawn only when
  // there is a record to show.
  const referrer = referredBy && clientById(referredBy);

  // Sends just the id and the changed field. The message waits for the save, so a save that
  // rejects says nothing.
  const waive = async (isWaived: boolean) => {
    await saveClient({ id, depositWaived: isWaived });
    show(isWaived ? 'Sinal dispensado para este cliente.' : 'Sinal volta a ser cobrado.');
  };
  return (
    <Panel title="Indicação e sinal">
      {referrer && (
        <ListItem
          title={`Indicado(a) por ${referrer.name}`}
          subtitle="Veio pelo link de indicação"
          onPress={() => router.push(`/cliente/${referrer.id}`)}
        />
      )}
      {referral?.enabled ? (
        <Referrals client={client} />
      ) : (
        <ListItem
          title="Programa de indicação desligado"
          subtitle="Ative em Ajustes › Indicação de clientes"
          onPress={() => router.push('/ajustes/indicacao')}
        />
      )}
      <SwitchRow
        title="Dispensar sinal"
        subtitle="Cliente de confiança: agenda online sem pagar sinal por Pix."
        value={depositWaived}
        onChange={(on) => void waive(on).catch(() => undefined)}
      />
    </Panel>
  );
}

/**
 * A component of its own, so that the search through the clients and the sharing hook run only
 * while the program is on.
 */
function Referrals({ client }: { client: Client }) {
  const router = useRouter();
  const { sp } = useTheme();
  const { clients } = useData();
  const share = useShareReferral(client);
  const { id, referralCode, referralRewards = [] } = client;
  // Derived at each render, with no count stored on the client that could fall out of step. With
  // no friends, names is empty and the colon after the count goes too.
  const friends = clients.filter(({ referredBy }) => referredBy === id);
  const names = friends.map(({ name }) => firstName(name)).join(', ');

  // A falsy answer from share leads to the online agenda settings, where the link is turned on.
  const send = async () => {
    if (!(await share())) router.push('/ajustes/agenda-online');
  };
  return (
    <View style={{ gap: sp(6), paddingVertical: sp(8) }}>
      <T size={15}>
        Código de indicação:{' '}
        <T size={15} weight="700">
          {referralCode || '— gerado ao enviar'}
        </T>
      </T>
      <T size={15}>{`Indicou ${counted(friends.length, 'pessoa')}${names && `: ${names}`}.`}</T>
      {referralRewards.map(({ code, forClientId }) => (
        <T key={forClientId} size={15} weight="600" tone="green">
          {`Prêmio: cupom ${code}`}
        </T>
      ))}
      <Button
        small
        variant="secondary"
        icon="whatsapp"
        label="Enviar link de indicação"
        onPress={() => void send().catch(() => undefined)}
        style={{ marginTop: sp(6) }}
      />
    </View>
  );
}
