/*
 * Lets the person choose how long an area may be left before it asks again; each choice is saved
 * at once over a copy of the whole lock state, so the locks of the areas stay as they are.
 */
import { Choices, Panel, T } from '@/components/ui';
import { AFTER_OPTIONS } from '@/lib/conta/bloqueio/areaLock';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';

export function AskAgainPanel() {
  const { state, save } = useAreaLock();
  return (
    <Panel title="Pedir de novo depois de">
      <T size={14} tone="muted" style={{ marginBottom: 10 }}>
        Tempo fora da área (ou com o app em segundo plano) até pedir a digital, o rosto ou o PIN outra vez.
      </T>
      <Choices
        options={AFTER_OPTIONS}
        value={state.afterMin}
        onChange={(afterMin) => void save({ ...state, afterMin })}
      />
    </Panel>
  );
}
