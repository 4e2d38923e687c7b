import { useActions } from '@/components/agenda/ActionsProvider';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { ERASE, ERASES } from '@/lib/data/backup/texts';

/** Before all clients and visits go: where their area is locked its PIN is asked for, then the person. */
export function useErase(erase: () => void): () => void {
  const { confirm } = useActions();
  const { isLocked, ask } = useAreaLock();
  return () => (isLocked('servicos') ? ask(['servicos']) : confirm(`${ERASE}?`, ERASES, erase));
}
