/*
 * Shows ready-made and saved audiences as chips, and a press replaces the whole draft. A chip
 * counts as selected when its filter equals the draft's, not by its name, so editing a filter
 * clears the mark and two chips with equal filters light up together.
 */
import { Chip, Panel, Row } from '@/components/ui';
import { sameFilter } from '@/lib/clientes/campanhas/conditions';
import { SEGMENT_PRESETS } from '@/lib/clientes/campanhas/presets';
import type { SavedSegment, SegmentDraft } from '@/lib/clientes/campanhas/savedSegments';

/**
 * A preset is handed over with an empty name, a saved segment with its own; id and creation time
 * stay behind, as they are no part of a draft.
 */
type Props = { draft: SegmentDraft; saved: readonly SavedSegment[]; onChoose: (draft: SegmentDraft) => void };

/** Audiences that are chosen by one press. */
export function SegmentChoice({ draft, saved, onChoose }: Props) {
  return (
    <Panel title="Segmentos prontos e salvos">
      <Row style={{ marginBottom: 6 }}>
        {SEGMENT_PRESETS.map(({ name, filter, message }) => (
          <Chip
            key={name}
            label={name}
            selected={sameFilter(filter, draft.filter)}
            onPress={() => onChoose({ name: '', filter, message })}
          />
        ))}
        {saved.map(({ id, name, filter, message }) => (
          <Chip
            key={id}
            label={name}
            selected={sameFilter(filter, draft.filter)}
            onPress={() => onChoose({ name, filter, message })}
          />
        ))}
      </Row>
    </Panel>
  );
}
