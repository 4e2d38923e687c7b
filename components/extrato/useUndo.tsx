import { noteFault } from '@/lib/data/faults';
import type { ImportBatch } from '@/lib/extrato/records';
import { useImport } from '@/lib/extrato/useImport';
import { useToast } from '@/lib/toast/useToast';

/** Takes a whole file back, and says so. `onDone` comes only when it worked. */
export function useUndo(): (batch: ImportBatch, onDone: () => void) => Promise<void> {
  const { undo } = useImport();
  const { show } = useToast();
  return async (batch, onDone) => {
    try {
      const account = await undo(batch);
      onDone();
      show(`Importação desfeita.${account ? ` A conta ${account.name}, criada para ela, também saiu.` : ''}`);
    } catch (error) {
      noteFault(error);
      show('Não foi possível desfazer. Tente de novo.');
    }
  };
}
