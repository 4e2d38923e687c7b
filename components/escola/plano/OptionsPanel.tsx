/*
 * Lists places for the money, headed by glossary words that unfold when pressed. Whether the
 * reserve is full decides the title and whether the option with a fixed term joins the list. Where
 * a simulation is at hand, its result is added to the matching option.
 */
import { Panel, Row, T } from '@/components/ui';
import type { SavingsSimulation } from '@/lib/escola/simulate';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Term } from '../Term';

type Props = {
  /** Then money may also be bound for a while. */
  isReserveFull: boolean;
  simulation: SavingsSimulation | null;
};

/** Where the money could lie, with the words that are needed to compare. */
export function OptionsPanel({ isReserveFull, simulation }: Props) {
  const { sp } = useTheme();
  const money = useMoney();
  const title = isReserveFull
    ? 'Opções para depois da reserva pronta'
    : 'Algumas opções que muita gente usa para a reserva';
  // Undefined, and so no sentence, comes from two cases: an option without a key, and a simulation
  // that is null. A simulated 0 would still be printed, as the test is for undefined and not for
  // falsy.
  const becomes = (value?: number) => (value === undefined ? '' : ` Na simulação: cerca de ${money(value)}.`);
  return (
    <Panel title={title}>
      <Row gap={16}>
        {['Selic', 'CDI', 'FGC', 'Liquidez diária'].map((term) => (
          <Term key={term} term={term} />
        ))}
        <Term term="IR" label="Imposto de Renda" />
      </Row>
      {(isReserveFull ? [...OPTIONS, BOUND] : OPTIONS).map(({ name, text, key }) => (
        <T key={name} size={14} style={{ marginTop: sp(8) }}>
          {'• '}
          <T size={14} weight="800">
            {name}
          </T>
          {` ${text}${becomes(key && simulation?.[key])}`}
        </T>
      ))}
      <T size={14} weight="600" style={{ marginTop: sp(12) }}>
        A escolha é sua. Compare prazo, garantia e imposto.
      </T>
    </Panel>
  );
}

/**
 * The key names the field of SavingsSimulation that holds this option's result, so both must use
 * the same names.
 */
type Option = { name: string; text: string; key?: 'tesouro' | 'cdb' | 'poupanca' };

/**
 * Shown in this order, whether the reserve is full or not. The names serve as React keys and must
 * differ from one another.
 */
const OPTIONS: Option[] = [
  {
    key: 'tesouro',
    name: 'Tesouro Selic:',
    text: 'empréstimo para o governo, considerado o mais seguro do país, com liquidez diária.',
  },
  {
    key: 'cdb',
    name: 'CDB com liquidez diária (100% do CDI ou mais):',
    text: 'empréstimo para um banco, com garantia do FGC.',
  },
  {
    key: 'poupanca',
    name: 'Poupança:',
    text: 'isenta de imposto, mas costuma render menos com a Selic alta.',
  },
];

/**
 * Kept apart because its money is tied up for a time, which does not suit a reserve that is still
 * being filled. It has no key and so never shows a simulated amount.
 */
const BOUND: Option = {
  name: 'LCI / LCA:',
  text: 'sem imposto de renda, mas com prazo em que o dinheiro fica preso.',
};
