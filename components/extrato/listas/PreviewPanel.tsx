/*
 * Shows a summary, the first rows and the import button for a preview that the parent holds. It
 * keeps no state: a press goes out through `onImport`, and `busy` comes back as the button's
 * spinner.
 */
import { Button, ListItem, Panel, T } from '@/components/ui';
import { countSaved, firstRows, summaryOf, type ImportPreview } from '@/lib/extrato/importPreview';

/**
 * With 11 to import, 8 rows are shown and the line below says "…e mais 3."; with 8 or fewer that
 * line is left out.
 */
const SHOWN = 8;

type Props = { preview: ImportPreview; name: string; busy: boolean; onImport: () => void };

/** What of a list is new, before anything is saved. */
export function PreviewPanel({ preview, name, busy, onImport }: Props) {
  // One count serves the button's label, the lock at 0 and the number of rows not shown, so these
  // cannot disagree.
  const count = countSaved(preview);
  const rows = firstRows(preview, SHOWN);
  return (
    <Panel title={['Prévia', name].filter(Boolean).join(' · ')}>
      <T accessibilityLiveRegion="polite">{summaryOf(preview)}</T>
      {rows.map((row, place) => (
        <ListItem
          key={place}
          icon={preview.kind === 'clientes' ? 'person-outline' : 'pricetag-outline'}
          {...row}
          last={place === rows.length - 1}
        />
      ))}
      {count > SHOWN && <T tone="muted">{`…e mais ${count - SHOWN}.`}</T>}
      <Button
        label={`Importar ${count}`}
        disabled={count === 0}
        loading={busy}
        onPress={onImport}
        style={{ marginTop: 12 }}
      />
    </Panel>
  );
}
