/*
 * Offers a chip for each dunning stage, plus one for all charges, and reports the chosen one to
 * the parent. The counts cover all the charges passed in, whatever the current choice.
 */
import { Chip, Row, T } from '@/components/ui';
import type { Charge } from '@/lib/cobrancas/charges';
import { STAGES, stageOf, type DunningStage } from '@/lib/cobrancas/dunning';
import type { Day } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Adds a choice that is no stage and means no filter by stage.
 */
export type ChosenStage = DunningStage | 'todas';

type Props = {
  charges: readonly Charge[];
  today: Day;
  value: ChosenStage;
  onChange: (stage: ChosenStage) => void;
};

/** How often each client has to be asked by now. */
export function StageChips({ charges, today, value, onChange }: Props) {
  const { sp } = useTheme();
  // Finds the stage of each charge once, so the chips below only compare ids.
  const stages = charges.map((charge) => stageOf(charge, today));
  // Five charges, two of them in one stage, give "Todas 5" and a 2 on that stage. A stage without
  // charges keeps its chip, with 0.
  const chips: { id: ChosenStage; label: string; count: number }[] = [
    { id: 'todas', label: 'Todas', count: charges.length },
    ...STAGES.map((stage) => ({ ...stage, count: stages.filter((id) => id === stage.id).length })),
  ];
  return (
    <>
      <T size={13} tone="muted" style={{ marginBottom: sp(10) }}>
        Rotina de cobrança: 1º aviso gentil, 2º aviso e último aviso. Um toque por cliente abre o WhatsApp com
        a mensagem pronta; você revisa e envia.
      </T>
      <Row style={{ marginBottom: sp(12) }}>
        {chips.map(({ id, label, count }) => (
          <Chip key={id} label={`${label} ${count}`} selected={id === value} onPress={() => onChange(id)} />
        ))}
      </Row>
    </>
  );
}
