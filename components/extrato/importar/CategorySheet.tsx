/*
 * Lets a person correct what a statement line was: its category, its scope, or that it is a
 * transfer between own accounts. `CategorySheet` keeps the changes as a draft and `Choice` shows
 * the fields and reports each change as a part. Nothing reaches the parent until "Salvar", which
 * sends the corrected line and then closes.
 */
import { useState } from 'react';

import { Button, Chip, ChoiceField, Sheet, T } from '@/components/ui';
import type { PreviewLine } from '@/lib/extrato/conciliacao/records';
import { corrected, correctionOf, type Correction } from '@/lib/extrato/previewList';
import { CAT_DESPESA, CAT_RECEITA } from '@/lib/pessoal/categories';
import { SCOPES } from '@/lib/pessoal/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  /** Null closes the sheet. */
  line: PreviewLine | null;
  onSave: (line: PreviewLine) => void;
  onClose: () => void;
};

/** What a line of the statement really was. */
export function CategorySheet({ line, onSave, onClose }: Props) {
  // Holds just the parts that were changed, so the rest still comes from the line. If only the
  // scope was switched to "pessoal", the category is the line's own.
  const [chosen, setChosen] = useState<Partial<Correction>>({});
  const correction = line && { ...correctionOf(line), ...chosen };
  // The draft outlives the line, as this component can stay mounted while `line` is null. Without
  // the reset, the changes would be laid over the next line opened.
  const close = () => {
    setChosen({});
    onClose();
  };
  const save = () => {
    // `correction` is null just when `line` is, so this one check covers both.
    if (correction) onSave(corrected(line, correction));
    close();
  };
  return (
    <Sheet
      visible={line !== null}
      title="Categoria do lançamento"
      onClose={close}
      footer={<Button icon="checkmark" label="Salvar" onPress={save} />}
    >
      {correction && (
        <Choice
          line={line}
          correction={correction}
          onChange={(part) => setChosen((before) => ({ ...before, ...part }))}
        />
      )}
    </Sheet>
  );
}

type ChoiceProps = {
  line: PreviewLine;
  correction: Correction;
  onChange: (part: Partial<Correction>) => void;
};

/**
 * Ticking the transfer hides the categories but leaves `category` in the correction, so it is
 * there again when the tick is removed.
 */
function Choice({ line, correction, onChange }: ChoiceProps) {
  const { isTransfer, category, scope } = correction;
  const { sp } = useTheme();
  // The sign picks the list: above zero the income categories, otherwise, zero included, the
  // expense ones.
  const categories = line.row.amount > 0 ? CAT_RECEITA : CAT_DESPESA;
  return (
    <>
      <T weight="600" numberOfLines={2} style={{ marginBottom: sp(12) }}>
        {line.row.description}
      </T>
      {!isTransfer && (
        <ChoiceField
          label="Categoria"
          options={categories.map((name) => [name, name])}
          value={category}
          onChange={(name) => onChange({ category: name })}
        />
      )}
      <Chip
        label="Transferência entre minhas contas"
        selected={isTransfer}
        onPress={() => onChange({ isTransfer: !isTransfer })}
      />
      <T size={13} tone="muted" style={{ marginVertical: sp(12) }}>
        O Velmora aprende: lançamentos parecidos no futuro recebem esta categoria (dá para editar em Regras de
        categoria).
      </T>
      <ChoiceField
        label="Escopo"
        options={SCOPES}
        value={scope}
        onChange={(whose) => onChange({ scope: whose })}
      />
    </>
  );
}
