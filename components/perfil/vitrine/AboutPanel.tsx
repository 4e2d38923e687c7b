/*
 * Lays out the presentation fields of the storefront: the text about the person, city, Instagram
 * and address. It keeps no state and has no save button, as field binds each input to the
 * storefront form. Props written after the spread win over those that field returns, so their
 * order matters.
 */
import { Field, Panel } from '@/components/ui';
import type { StorefrontProps } from '@/lib/perfil/useStorefrontForm';

export const AboutPanel = ({ field }: StorefrontProps) => (
  <Panel title="Apresentação">
    <Field
      {...field('bio')}
      multiline
      label="Sobre você"
      placeholder="Ex.: Cabeleireira há 10 anos, especialista em cachos."
      maxLength={400}
    />
    <Field {...field('city')} label="Cidade / bairro" placeholder="Ex.: Salvador · Pituba" maxLength={60} />
    <Field
      {...field('instagram')}
      label="Instagram"
      placeholder="@seuperfil"
      autoCapitalize="none"
      maxLength={200}
    />
    <Field
      {...field('address')}
      label="Endereço do atendimento (opcional)"
      placeholder="Ex.: Rua das Flores, 120 · Pituba, Salvador"
      hint="Aparece na vitrine com um link para o mapa (OpenStreetMap). Deixe em branco se atende a domicílio."
      maxLength={160}
    />
  </Panel>
);
