/*
 * Offers to erase all records and shows below how many clients and visits there are. The button
 * starts useErase, which is given wipeAll as the work to do.
 */
import { DeleteButton, T } from '@/components/ui';
import { ERASE } from '@/lib/data/backup/texts';
import { useData } from '@/lib/data/records/DataProvider';
import { counted } from '@/lib/format/words';

import { useErase } from './useErase';

export function EraseAll() {
  const { clients, appointments, wipeAll } = useData();
  const erase = useErase(() => void wipeAll());
  return (
    <>
      <DeleteButton label={ERASE} onPress={erase} style={{ alignSelf: 'center' }} />
      <T size={12} tone="muted" style={{ textAlign: 'center' }}>
        {`${counted(clients.length, 'cliente')} · ${counted(appointments.length, 'atendimento')}`}
      </T>
    </>
  );
}
