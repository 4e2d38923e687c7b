import { useActions } from '@/components/agenda/ActionsProvider';
import { DeleteButton, T } from '@/components/ui';
import { ERASE, ERASES } from '@/lib/data/backup/texts';
import { useData } from '@/lib/data/records/DataProvider';
import { counted } from '@/lib/format/words';

export function EraseAll() {
  const { clients, appointments, wipeAll } = useData();
  const { confirm } = useActions();
  return (
    <>
      <DeleteButton
        label={ERASE}
        onPress={() => confirm(`${ERASE}?`, ERASES, () => void wipeAll())}
        style={{ alignSelf: 'center' }}
      />
      <T size={12} tone="muted" style={{ textAlign: 'center' }}>
        {`${counted(clients.length, 'cliente')} · ${counted(appointments.length, 'atendimento')}`}
      </T>
    </>
  );
}
