/*
 * Tells why a return list is empty and offers a next step. The title and text are looked up by
 * list, and the buttons depend on whether the profile has services yet.
 */
import { useRouter } from 'expo-router';

import { Button, EmptyState, Row } from '@/components/ui';
import type { ReturnBucket } from '@/lib/clientes/followUp';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { RETURN_LISTS } from './lists';

type Props = { list: ReturnBucket; nextWeek: number; onNextWeek: () => void };

export function EmptyList({ list, nextWeek, onNextWeek }: Props) {
  const router = useRouter();
  const hasServices = useProfile().profile.services.length > 0;
  const { emptyTitle, emptyText } = RETURN_LISTS[list];

  // Without services the one step offered is to add them. The look ahead needs the list 'hoje' and
  // someone to show: at 4 its label ends in “(4)”, at 0 it is left out.
  const actions = hasServices ? (
    <Row style={{ justifyContent: 'center' }}>
      {list === 'hoje' && nextWeek > 0 && (
        <Button small label={`Ver próximos 7 dias (${nextWeek})`} onPress={onNextWeek} />
      )}
      <Button
        small
        variant="secondary"
        label="Divulgar horários vagos"
        onPress={() => router.push('/horarios-vagos')}
      />
    </Row>
  ) : (
    <Button small label="Cadastrar serviços com velmora" onPress={() => router.push('/ajustes/servicos')} />
  );
  // Other lists than these two get false, and so no buttons.
  return (
    <EmptyState
      art="velmoras"
      title={emptyTitle}
      text={emptyText}
      action={(list === 'hoje' || list === 'semana') && actions}
    />
  );
}
