/*
 * Edits the settings of the rotation: whether it is used, how the next one is chosen and whether
 * the owner takes part. Nothing is kept here: each change sends setCfg a copy of cfg with one
 * field replaced, so the other fields survive.
 */
import { Card, Choices, SwitchRow, T } from '@/components/ui';
import type { useRotation } from '@/lib/agenda/useRotation';

const MODES = [
  ['vez', 'Pela vez'],
  ['livre', 'Quem está livre'],
] as const;

/**
 * Looked up by the current mode, so a mode added to MODES needs its text here too.
 */
const EXPLAINED = {
  vez: 'Quem atendeu há mais tempo hoje (ou ainda não atendeu) é o próximo. Ao atender, vai para o fim.',
  livre: 'Pula quem está atendendo agora; entre os livres, quem atendeu há mais tempo.',
};

type Props = Pick<ReturnType<typeof useRotation>, 'cfg' | 'setCfg'>;

export function RotationRules({ cfg, setCfg }: Props) {
  // These defaults fill in what is unset for display and are not written back: switching on
  // enabled in an empty cfg leaves mode and ownerIn unset.
  const { enabled = false, mode = 'vez', ownerIn = true } = cfg;
  return (
    <Card>
      <SwitchRow
        title="Usar rodízio"
        subtitle="Novo agendamento e a fila já sugerem quem é a vez. Dá para trocar na hora."
        value={enabled}
        onChange={(on) => setCfg({ ...cfg, enabled: on })}
      />
      <T heading={2} size={15} weight="700" style={{ marginVertical: 8 }}>
        Como escolher
      </T>
      <Choices options={MODES} value={mode} onChange={(chosen) => setCfg({ ...cfg, mode: chosen })} />
      <T size={13} tone="muted" style={{ marginVertical: 8 }}>
        {EXPLAINED[mode]}
      </T>
      <SwitchRow
        title="Você também entra no rodízio"
        accessibilityLabel="Você entra no rodízio"
        value={ownerIn}
        onChange={(isIn) => setCfg({ ...cfg, ownerIn: isIn })}
      />
    </Card>
  );
}
