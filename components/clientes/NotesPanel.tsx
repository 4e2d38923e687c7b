/*
 * Shows the client's notes as text that can be selected, or nothing when there are none.
 */
import { Panel, T } from '@/components/ui';
import type { Client } from '@/lib/data/records';

export function NotesPanel({ client: { notes } }: { client: Client }) {
  if (!notes) return null;
  return (
    <Panel title="Observações">
      <T selectable>{notes}</T>
    </Panel>
  );
}
