/*
 * Edits the headline and the welcome text of the page style. Both fields take their value and
 * handlers from useStyleText, which reads and changes the same style.
 */
import { Field, Panel } from '@/components/ui';
import { useLiveField } from '@/lib/form/useLiveField';
import { HEADLINE_MAX, normalizeStyle, WELCOME_MAX } from '@/lib/perfil/pageStyle';
import { usePageStyle } from '@/lib/perfil/usePageStyle';

export function Texts() {
  return (
    <Panel title="Título e boas-vindas">
      <Field
        {...useStyleText('headline')}
        label={`Título (até ${HEADLINE_MAX})`}
        placeholder="Bem-vindo à {negocio}"
        hint="{negocio} vira o nome do seu negócio."
        maxLength={HEADLINE_MAX}
      />
      <Field
        {...useStyleText('welcome')}
        multiline
        label={`Boas-vindas na página de agendamento (até ${WELCOME_MAX})`}
        placeholder="Escolha o serviço e o horário."
        maxLength={WELCOME_MAX}
      />
    </Panel>
  );
}

/**
 * Typed text goes through normalizeStyle as a style with this one field, so the limits kept there
 * apply here too. An emptied text is stored as null, and null is shown as an empty field.
 */
function useStyleText(name: 'headline' | 'welcome') {
  const { style, change } = usePageStyle();
  return useLiveField(
    style[name] ?? '',
    (typed) => normalizeStyle({ [name]: typed })[name] ?? '',
    (text) => change({ [name]: text || null }),
  );
}
