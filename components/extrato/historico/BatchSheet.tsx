/*
 * Shows the details of one import batch in a sheet and offers to undo it. The parent opens and
 * closes the sheet by setting or clearing `batch`. A batch that was undone before gets a badge in
 * place of the button, so it can't be undone twice from here.
 */
import { Badge, Button, Row, Sheet, T } from '@/components/ui';
import { sourceOf, undoText } from '@/lib/extrato/batchText';
import type { ImportBatch } from '@/lib/extrato/records';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useUndo } from '../useUndo';

type Props = {
  /** Undefined closes the sheet. */
  batch: ImportBatch | undefined;
  /**
   * Serves both the sheet's own closing and the undo: it is handed to `undo` along with the batch
   * and not called here after the press.
   */
  onClose: () => void;
};

/** One imported file, and the way to take it back. */
export function BatchSheet({ batch, onClose }: Props) {
  const { c, sp } = useTheme();
  const undo = useUndo();
  return (
    <Sheet visible={batch !== undefined} title="Importação" onClose={onClose}>
      {batch && (
        <>
          <T weight="700">{batch.fileName || 'arquivo'}</T>
          <T size={14} tone="muted" style={{ marginBottom: sp(14) }}>
            {`${counted(batch.count, 'item', 'itens')} · ${counted(batch.matched, 'conciliado')} · ${sourceOf(batch)}`}
          </T>
          {batch.undone ? (
            <Row>
              <Badge label="Já desfeita" color={c.muted} />
            </Row>
          ) : (
            <>
              <T size={14} style={{ marginBottom: sp(14) }}>
                {undoText(batch)}
              </T>
              <Button
                variant="danger"
                icon="arrow-undo-outline"
                label="Desfazer importação"
                onPress={() => undo(batch, onClose)}
              />
            </>
          )}
        </>
      )}
    </Sheet>
  );
}
