import type { DocumentOperations } from '@/lib/data/documents/documentOperations';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * A link opens what the backend has. Gives what sends the record of a link there before it goes on, or says what is
 * missing.
 */
export function useSendFirst({
  isSent,
}: Pick<DocumentOperations<never>, 'isSent'>): (id: string, goOn: () => void) => Promise<void> {
  const { sync } = useOperations();
  const { show } = useToast();
  return async (id, goOn) => {
    if (!isSent(id)) await sync().catch(() => undefined);
    if (isSent(id)) goOn();
    else show('Sem internet, este link ainda não abre. Conecte-se e tente de novo.', { tone: 'info' });
  };
}
