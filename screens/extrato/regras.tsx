import { useState } from 'react';

import { RuleSheet } from '@/components/extrato/regras/RuleSheet';
import { Button, EmptyState, ListItem, Panel, Screen, T } from '@/components/ui';
import { aboutRule, categoryRules } from '@/lib/extrato/categoryRule';
import { BUILTIN_SUMMARY } from '@/lib/extrato/conciliacao/builtinRules';
import { rules } from '@/lib/pessoal/automacoes/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the person taught about the lines of a statement, and what the app knows by itself. */
export default function Regras() {
  const { sp } = useTheme();
  const { items, ready } = rules.use();
  const list = categoryRules(items);
  const [open, setOpen] = useState<string | null>(null);
  return (
    <Screen
      title="Regras de categoria"
      subtitle="Quando a descrição tiver a palavra, o lançamento recebe a categoria"
      back
      bottomPad={24}
    >
      <Button
        icon="add"
        label="Nova regra"
        onPress={() => setOpen('nova')}
        style={{ marginBottom: sp(14) }}
      />
      {list.length > 0 ? (
        <Panel title={`Suas regras (${list.length})`}>
          {list.map((rule, place) => (
            <ListItem
              key={rule.id}
              icon={rule.enabled ? 'pricetag-outline' : 'pause-outline'}
              title={`“${rule.match ?? ''}” → ${rule.category ?? ''}`}
              subtitle={aboutRule(rule)}
              right="Editar"
              wrap
              last={place === list.length - 1}
              onPress={() => setOpen(rule.id)}
            />
          ))}
        </Panel>
      ) : (
        <EmptyState
          isRead={ready}
          icon="pricetag-outline"
          title="Nenhuma regra ainda"
          text="Ao trocar a categoria de um lançamento na importação, o Velmora cria a regra sozinho."
        />
      )}
      <Panel title="Já reconhecidos automaticamente">
        {BUILTIN_SUMMARY.map(([words, category]) => (
          <ListItem key={words} title={words} subtitle={category} wrap />
        ))}
        <T size={13} tone="muted" style={{ paddingVertical: sp(12) }}>
          Suas regras valem antes das automáticas. As regras também aparecem em Automações.
        </T>
      </Panel>
      <RuleSheet open={open} onClose={() => setOpen(null)} />
    </Screen>
  );
}
