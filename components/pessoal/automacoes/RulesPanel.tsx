/*
 * Lists the rules and opens the sheet that makes or edits one. The panel holds only which rule is
 * open; the records live in the rules store, so a save made in the sheet comes back here through
 * `rules.use()`. With `ofLines` the list is cut down by `lineRules`, and titles and row texts
 * change with it.
 */
import { useState } from 'react';

import { Button, EmptyState, ListItem, Panel } from '@/components/ui';
import { lineRules, lineRuleText, ruleText } from '@/lib/pessoal/automacoes/ruleText';
import { rules } from '@/lib/pessoal/automacoes/stores';
import { goals } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { RuleSheet } from './RuleSheet';

type Props = {
  /** Beside the statements there are only the rules that give their lines a category. */
  ofLines?: boolean;
};

/** The rules for new entries, and the form of each. */
export function RulesPanel({ ofLines = false }: Props) {
  const { sp } = useTheme();
  const { items, ready } = rules.use();
  const { items: allGoals } = goals.use();
  // Null while the sheet is shut, "nova" for a new rule, otherwise the id of the rule pressed.
  // Holding the id and not the record lets the sheet read the current one from the store.
  const [open, setOpen] = useState<string | null>(null);
  // The count in the title, the empty state and the last row all go by this list, not by all the
  // stored rules.
  const list = ofLines ? lineRules(items) : items;
  return (
    <Panel title={ofLines ? `Suas regras (${list.length})` : 'Regras de lançamentos'}>
      <Button
        icon="add"
        label="Nova regra"
        onPress={() => setOpen('nova')}
        style={{ marginVertical: sp(10) }}
      />
      {list.length === 0 && (
        <EmptyState
          inPanel
          isRead={ready}
          icon="git-branch-outline"
          {...(ofLines ? NO_LINE_RULES : NO_RULES)}
        />
      )}
      {list.map((rule, place) => (
        <ListItem
          key={rule.id}
          icon={rule.enabled ? 'pricetag-outline' : 'pause-outline'}
          {...(ofLines ? lineRuleText(rule) : ruleText(rule, allGoals))}
          right="Editar"
          wrap
          last={place === list.length - 1}
          onPress={() => setOpen(rule.id)}
        />
      ))}
      <RuleSheet open={open} ofLines={ofLines} onClose={() => setOpen(null)} />
    </Panel>
  );
}

const NO_RULES = {
  title: 'Nenhuma regra',
  text: 'Ex.: tudo que contém “Uber” vira Transporte; guardar 10% de cada pró-labore na reserva.',
};
/**
 * Takes the place of NO_RULES when the panel stands beside the statements.
 */
const NO_LINE_RULES = {
  title: 'Nenhuma regra ainda',
  text: 'Ao trocar a categoria de um lançamento na importação, o Velmora cria a regra sozinho.',
};
