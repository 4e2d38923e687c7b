/*
 * Edits a monthly count and a monthly revenue goal for each service in the profile, all in a
 * single form with a single save button. formOf turns the stored goals into field texts, fieldOf
 * names the two fields of a service, and readGoals turns the texts back into goals on saving.
 */
import { View } from 'react-native';

import { Button, Field, FieldRow, Panel, T } from '@/components/ui';
import { useForm } from '@/lib/form/useForm';
import { digits } from '@/lib/format/search';
import { fieldOf, formOf, readGoals, type ServiceGoals } from '@/lib/negocio/meta/serviceGoals';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** How often each service is to be done in a month, and what it is to bring. */
export function ServiceGoalsPanel() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  // Profiles without service goals start from an empty object, so formOf and readGoals always get
  // one.
  const { services, serviceGoals = {} } = profile;
  // readGoals also gets the stored goals and the current services, not just the form.
  const { field, submit } = useForm(formOf(serviceGoals, services), (form) =>
    readGoals(form, serviceGoals, services),
  );
  // Nothing to set goals for. The check follows the hooks so that their order holds when the first
  // service is added.
  if (services.length === 0) return null;

  // The result replaces the whole serviceGoals value. An empty object means that no goal is left,
  // and the message then speaks of removal.
  const save = (goals: ServiceGoals) => {
    update({ serviceGoals: goals });
    const hasAny = Object.keys(goals).length > 0;
    show(hasAny ? 'Metas por serviço salvas. Acompanhe em Relatório.' : 'Metas por serviço removidas.');
  };
  return (
    <Panel title="Metas por serviço (opcional)">
      <T size={14} tone="muted" style={{ marginBottom: sp(14) }}>
        Quantos atendimentos e/ou quanto em R$ por mês de cada serviço. Acompanhe em Relatório.
      </T>
      {services.map(({ id, name }) => (
        <View key={id}>
          <T weight="700" numberOfLines={2} style={{ marginBottom: 6 }}>
            {name}
          </T>
          <FieldRow>
            <Field
              {...field(fieldOf(id, 'count'), digits)}
              label="Qtd./mês"
              accessibilityLabel={`Meta de atendimentos de ${name}`}
              keyboardType="number-pad"
            />
            <Field
              {...field(fieldOf(id, 'revenue'))}
              label="R$/mês"
              accessibilityLabel={`Meta em reais de ${name}`}
              keyboardType="decimal-pad"
            />
          </FieldRow>
        </View>
      ))}
      <Button icon="checkmark" label="Salvar metas por serviço" onPress={() => submit(save)} />
    </Panel>
  );
}
