/*
 * Lists the custom forms of the business and passes the id of one to `onOpen`, whether it is
 * tapped in the list or has just been made. Both buttons first make a form, empty or copied from
 * the intake, and open it with whatever comes back. No state is kept here: the forms and the ways
 * of making one come in through the `forms` prop.
 */
import { Button, EmptyState, ListItem, Panel, Screen, T } from '@/components/ui';
import { countQuestions } from '@/lib/clientes/fichas/customForms';
import type { CustomForms } from '@/lib/clientes/fichas/useCustomForms';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * `onOpen` takes null as well as an id, so the result of `create` or `copyIntake` can be passed
 * straight on.
 */
type Props = { forms: CustomForms; onOpen: (id: string | null) => void };

/**
 * The prop `forms` is the whole bundle; the variable `forms` bound here is the array inside it.
 */
export function FormList({ forms: { forms, create, copyIntake }, onOpen }: Props) {
  const { sp } = useTheme();
  return (
    <Screen title="Formulários" subtitle="Personalizados, enviados por link" back>
      {forms.length === 0 ? (
        <EmptyState
          art="clientes"
          title="Nenhum formulário"
          text="Crie formulários de pré-atendimento, briefing, consentimento ou pesquisa. O cliente responde pelo link."
        />
      ) : (
        <Panel title={`Seus formulários (${forms.length})`}>
          {forms.map((form) => (
            <ListItem
              key={form.id}
              area="velmoras"
              icon="clipboard-outline"
              title={form.title}
              subtitle={`${countQuestions(form)}${form.signature ? ' · com assinatura' : ''}`}
              right="Editar"
              rightTone="accent"
              chevron={false}
              onPress={() => onOpen(form.id)}
            />
          ))}
        </Panel>
      )}
      <Button icon="add" label="Criar formulário" onPress={() => onOpen(create())} />
      <Button
        variant="secondary"
        label="Criar a partir da ficha de anamnese"
        onPress={() => onOpen(copyIntake())}
        style={{ marginVertical: sp(12) }}
      />
      <T size={14} tone="muted">
        Envie pelo perfil do cliente (Formulários). As respostas ficam no cliente, entram no backup e você
        recebe um aviso quando chegam. Tipos: texto, sim/não, escolha, número e data.
      </T>
    </Screen>
  );
}
