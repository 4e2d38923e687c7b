/*
 * Puts the person's own category rules above a fixed, read-only list of what is recognised without
 * them. RulesPanel takes care of the first part, with ofLines set; BUILTIN_SUMMARY feeds the
 * second as pairs of words and category. The words serve as the React key too, so two pairs must
 * not share them.
 */
import { RulesPanel } from '@/components/pessoal/automacoes/RulesPanel';
import { ListItem, Panel, Screen, T } from '@/components/ui';
import { BUILTIN_SUMMARY } from '@/lib/extrato/conciliacao/words/builtinRules';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the person taught about the lines of a statement, and what the app knows by itself. */
export default function Regras() {
  const { sp } = useTheme();
  return (
    <Screen
      title="Regras de categoria"
      subtitle="Quando a descrição tiver a palavra, o lançamento recebe a categoria"
      back
      bottomPad={24}
    >
      <RulesPanel ofLines />
      <Panel title="Já reconhecidos automaticamente">
        {BUILTIN_SUMMARY.map(([words, category]) => (
          <ListItem key={words} title={words} subtitle={category} wrap />
        ))}
        <T size={13} tone="muted" style={{ paddingVertical: sp(12) }}>
          Suas regras valem antes das automáticas. As regras também aparecem em Automações.
        </T>
      </Panel>
    </Screen>
  );
}
