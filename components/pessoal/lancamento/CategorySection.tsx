/*
 * Offers the categories that fit the entry's type and, if there is a guess, tells where it came
 * from. It keeps no state: a pick goes out through onPick.
 */
import { ChoiceField, T } from '@/components/ui';
import type { CategoryGuess } from '@/lib/pessoal/captura/learner';
import { categoriesOf } from '@/lib/pessoal/categories';
import type { EntryForm } from '@/lib/pessoal/lancamento/entryForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { form: EntryForm; guess: CategoryGuess | null; onPick: (category: string) => void };

export function CategorySection({ form, guess, onPick }: Props) {
  const { sp } = useTheme();
  return (
    <>
      <ChoiceField
        label="Categoria"
        options={categoriesOf(form.type).map((name) => [name, name])}
        value={form.category}
        onChange={onPick}
      />
      {guess && (
        <T size={13} tone="accent" style={{ marginTop: sp(-6), marginBottom: sp(14) }}>
          {originOf(guess)}
        </T>
      )}
    </>
  );
}

/**
 * The confidence is a fraction, shown as a whole percent: 0.876 becomes 88%. It appears only for
 * guesses that don't come from a rule.
 */
const originOf = ({ from, confidence }: CategoryGuess): string =>
  from === 'rule'
    ? 'Categoria sugerida pela descrição. Toque para trocar.'
    : `Categoria sugerida pelos seus lançamentos anteriores (${Math.round(confidence * 100)}%). Toque para trocar.`;
