/*
 * Edits the public review link kept in the profile. The form starts from the stored link,
 * readReviewLink turns the typed text into the value to keep, and update writes it to the profile.
 */
import { Button, Field, Panel } from '@/components/ui';
import { readReviewLink } from '@/lib/clientes/surveyForm';
import { useForm } from '@/lib/form/useForm';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

/** Where a happy client is asked to rate the business in public. */
export function ReviewLinkPanel() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  // A profile without a link starts the field as an empty string, so the form holds text from the
  // start.
  const { field, submit } = useForm({ link: profile.googleReviewUrl ?? '' }, readReviewLink);
  const save = async () => {
    // The message depends on what submit reports, so a link that was not accepted is never
    // announced as saved.
    if (await submit((googleReviewUrl) => update({ googleReviewUrl }))) show('Link salvo.');
  };
  return (
    <Panel title="Avaliação no Google">
      <Field
        {...field('link')}
        label="Link para avaliar no Google (opcional)"
        placeholder="https://g.page/r/…/review"
        hint="No Google Perfil da Empresa: “Pedir avaliações” › copiar link. Quem der 4 ou 5 estrelas é convidado a avaliar lá."
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
      />
      <Button label="Salvar link" onPress={() => void save()} />
    </Panel>
  );
}
