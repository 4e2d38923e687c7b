/*
 * Brings together the freed times and the waiting list, with a way on to the agenda.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';

import { FreedTimes } from '@/components/agenda/espera/FreedTimes';
import { WaitingPanel } from '@/components/agenda/espera/WaitingPanel';
import { Button, Screen, SkeletonList, T } from '@/components/ui';
import { useWaitlist } from '@/lib/agenda/espera/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

export default function Espera() {
  // Optional. It is also the key of WaitingPanel, so arriving for another client mounts the panel
  // anew and drops what was begun for the previous one.
  const { client } = useLocalSearchParams<{ client?: string }>();
  // Only the panel waits for this; the freed times and the button are drawn at once.
  const { ready } = useWaitlist();
  const { sp } = useTheme();
  const router = useRouter();
  return (
    <Screen title="Lista de espera" subtitle="Preencha horários cancelados" back>
      <FreedTimes />
      {ready ? <WaitingPanel key={client} clientId={client} /> : <SkeletonList />}
      <T size={13} tone="muted" style={{ marginBottom: sp(14) }}>
        Quando um atendimento é cancelado (por você ou pelo cliente no link), o app avisa e sugere quem da
        lista chamar.
      </T>
      <Button variant="ghost" label="Ver agenda" onPress={() => router.push('/agenda')} />
    </Screen>
  );
}
