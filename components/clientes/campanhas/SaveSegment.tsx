/*
 * Saves the current audience and message under a name, and offers to delete a segment whose name
 * matches the one typed. The list belongs to the caller: each action computes a complete new list
 * and hands it to onSave.
 */
import { Button, DeleteButton, Field, Fill, Row } from '@/components/ui';
import {
  LONGEST_NAME,
  saveSegment,
  withoutSegment,
  type SavedSegment,
  type SegmentDraft,
} from '@/lib/clientes/campanhas/savedSegments';
import { uid } from '@/lib/data/ids';
import { useToast } from '@/lib/toast/useToast';

type Props = {
  draft: SegmentDraft;
  saved: SavedSegment[];
  onSave: (segments: SavedSegment[]) => void;
  onName: (name: string) => void;
};

/** Keeps the chosen audience and its message under a name. */
export function SaveSegment({ draft, saved, onSave, onName }: Props) {
  const { show } = useToast();
  // Trimmed so that spaces alone keep the button disabled, and a trailing space still finds the
  // saved segment.
  const name = draft.name.trim();

  const remove = () => {
    onSave(withoutSegment(saved, name));
    onName('');
    // Undo hands back the whole list as it stood when the button was pressed, so the segment
    // returns in its old place.
    show('Segmento excluído.', { undo: () => onSave(saved) });
  };
  return (
    <>
      <Row style={{ alignItems: 'flex-end' }}>
        <Fill>
          <Field
            label="Nome do segmento"
            placeholder="Ex.: Clientes de luzes"
            maxLength={LONGEST_NAME}
            value={draft.name}
            onChangeText={onName}
          />
        </Fill>
        <Button
          variant="secondary"
          label="Salvar"
          accessibilityLabel="Salvar segmento"
          disabled={name === ''}
          onPress={() => onSave(saveSegment(saved, { ...draft, id: uid(), createdAt: Date.now() }))}
          style={{ marginBottom: 14 }}
        />
      </Row>
      {saved.some((segment) => segment.name === name) && (
        <DeleteButton
          small
          label={`Excluir o segmento “${name}”`}
          onPress={remove}
          style={{ marginBottom: 14 }}
        />
      )}
    </>
  );
}
