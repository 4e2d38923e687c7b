import { View } from 'react-native';

import { Badge, Button, DeleteButton, EmptyState, Panel, Row, T } from '@/components/ui';
import type { AutoRule } from '@/lib/pessoal/automacoes/records';
import { ruleText } from '@/lib/pessoal/automacoes/ruleForm';
import { rules } from '@/lib/pessoal/automacoes/stores';
import { goals } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

type Props = {
  /** Whether a rule is in the form: then no rule at all is no emptiness. */
  isEditing: boolean;
  onEdit: (id: string) => void;
};

/** The rules for new entries. */
export function RulesPanel({ isEditing, onEdit }: Props) {
  const { items } = rules.use();
  return (
    <Panel title="Regras de lançamentos">
      {items.map((rule, place) => (
        <RuleRow key={rule.id} rule={rule} last={place === items.length - 1} onEdit={() => onEdit(rule.id)} />
      ))}
      {items.length === 0 && !isEditing && (
        <EmptyState
          inPanel
          icon="git-branch-outline"
          title="Nenhuma regra"
          text="Ex.: tudo que contém “Uber” vira Transporte; guardar 10% de cada pró-labore na reserva."
        />
      )}
    </Panel>
  );
}

function RuleRow({ rule, last, onEdit }: { rule: AutoRule; last: boolean; onEdit: () => void }) {
  const { id, enabled } = rule;
  const { update, remove, restore } = rules.use();
  const { items } = goals.use();
  const { show } = useToast();
  const { c, sp } = useTheme();
  const text = ruleText(rule, items);
  const turn = enabled ? 'Pausar' : 'Ativar';
  const drop = () => {
    const removed = remove(id);
    show('Regra excluída.', { undo: () => removed && restore(removed) });
  };
  const action = { small: true, variant: 'secondary' } as const;
  return (
    <View
      style={{
        gap: sp(10),
        paddingVertical: sp(12),
        borderBottomWidth: last ? 0 : 1,
        borderBottomColor: c.border,
      }}
    >
      <Row>
        <T weight="600" style={{ flexShrink: 1 }}>
          {text}
        </T>
        {!enabled && <Badge label="Pausada" color={c.muted} />}
      </Row>
      <Row>
        <Button
          {...action}
          label={turn}
          accessibilityLabel={`${turn} regra ${text}`}
          onPress={() => update(id, { enabled: !enabled })}
        />
        <Button {...action} label="Editar" accessibilityLabel={`Editar regra ${text}`} onPress={onEdit} />
        <DeleteButton
          {...action}
          label="Excluir"
          accessibilityLabel={`Excluir regra ${text}`}
          onPress={drop}
        />
      </Row>
    </View>
  );
}
