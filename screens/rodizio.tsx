/*
 * Shows whose turn it is to take a client, with the rules and the order behind it, or an
 * invitation to register the team while the rotation is not allowed.
 */
import { useRouter } from 'expo-router';

import { NextTurn } from '@/components/agenda/rodizio/NextTurn';
import { RotationRules } from '@/components/agenda/rodizio/RotationRules';
import { TurnOrder } from '@/components/agenda/rodizio/TurnOrder';
import { Button, EmptyState, Screen } from '@/components/ui';
import { useRotation } from '@/lib/agenda/useRotation';

export default function Rodizio() {
  const router = useRouter();
  // Held once here and spread into the rules and the order, so the props of those two must keep
  // the names of its fields. Both then work on the same rotation as the next turn.
  const rotation = useRotation();
  return (
    <Screen title="Rodízio da equipe" subtitle="De quem é a vez" back>
      {rotation.allowed ? (
        <>
          <RotationRules {...rotation} />
          <NextTurn next={rotation.next} />
          <TurnOrder {...rotation} />
        </>
      ) : (
        <EmptyState
          art="clientes"
          title="Cadastre a equipe"
          text="O rodízio distribui os clientes entre os profissionais. Cadastre quem atende com você em Equipe e comissões."
          action={
            <Button small icon="people-outline" label="Abrir Equipe" onPress={() => router.push('/equipe')} />
          }
        />
      )}
    </Screen>
  );
}
