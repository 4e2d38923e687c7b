/*
 * Shows the stars of a visit whose status is 'Realizado', or the means to ask for them.
 * RatingPanel chooses between the two: Given for a visit with a rating, Asking for one without.
 * Both take the request for a Google rating from useGoogleRequest, which returns either a function
 * ready for a button or null, so the button is left out when it could not work.
 */
import { View } from 'react-native';

import { Stars } from '@/components/clientes/avaliacoes/Stars';
import { Button, Panel, Row, T } from '@/components/ui';
import { isGood } from '@/lib/clientes/ratings';
import { useClientChat } from '@/lib/clientes/useClientChat';
import type { Appointment, Client } from '@/lib/data/records';
import { firstName } from '@/lib/format/names';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { ratingLink } from '@/lib/perfil/publicLinks';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { copyText } from '@/native/clipboard';

/** What the client thinks of a visit that is done, or the ways to ask. */
export function RatingPanel({ a, cl }: { a: Appointment; cl?: Client }) {
  if (a.status !== 'Realizado') return null;
  // The test is for truth, so a rating of 0 counts as none, just like null or undefined, and leads
  // to Asking.
  return (
    <Panel title="Avaliação do cliente">
      {a.rating ? <Given a={a} rating={a.rating} cl={cl} /> : <Asking a={a} cl={cl} />}
    </Panel>
  );
}

/**
 * The rating comes as a prop of its own because the check in RatingPanel has narrowed it to a
 * number there, which the type of `a` would not carry over.
 */
function Given({ a, rating, cl }: { a: Appointment; rating: number; cl?: Client }) {
  const { sp } = useTheme();
  // Called for low ratings too, since a hook can't depend on the rating; isGood decides below
  // whether the button shows.
  const askOnGoogle = useGoogleRequest(cl);
  return (
    <View style={{ alignItems: 'flex-start', gap: sp(10) }}>
      <Stars count={rating} />
      {!!a.ratingComment && <T>{`“${a.ratingComment}”`}</T>}
      {isGood(rating) && askOnGoogle && (
        <Button
          small
          variant="success"
          icon="whatsapp"
          label="Pedir avaliação no Google"
          onPress={askOnGoogle}
        />
      )}
    </View>
  );
}

function Asking({ a, cl }: { a: Appointment; cl?: Client }) {
  const { profile } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  const chat = useClientChat();
  const askOnGoogle = useGoogleRequest(cl);
  const link = ratingLink(a);
  // Both are needed from here on: the link for copying, the client for the message. A missing
  // client gives the same text as a missing link. The check stands after all hooks and narrows
  // both types for the code below.
  if (!link || !cl) {
    return (
      <T size={14} tone="muted">
        O link de avaliação aparece depois que o atendimento sincronizar com a nuvem.
      </T>
    );
  }
  // Where the clipboard is closed, nothing is said.
  const copy = () =>
    copyText(link).then(
      (copied) => copied && show('Link copiado.'),
      () => undefined,
    );
  // The hint appears under the same condition that makes useGoogleRequest return null, so it
  // stands in just when 'Google direto' is absent for want of an address.
  const where = profile.googleReviewUrl ? '' : ' (configure o link em Ajustes › Avaliações)';
  return (
    <>
      <T size={14} tone="muted">
        {`Envie o link: o cliente dá de 1 a 5 estrelas. Notas 4 e 5 são convidadas a avaliar no Google${where}.`}
      </T>
      <Row style={{ marginTop: sp(12) }}>
        <Button
          small
          variant="success"
          icon="whatsapp"
          label="Pedir avaliação"
          onPress={() => chat(cl, fillTemplate(profile.templates.avaliacao, cl, a, profile))}
        />
        <Button
          small
          variant="secondary"
          icon="copy-outline"
          label="Copiar link"
          onPress={() => void copy()}
        />
        {askOnGoogle && <Button small variant="secondary" label="Google direto" onPress={askOnGoogle} />}
      </Row>
    </>
  );
}

/** Asks for a public rating; null while there is nobody to ask, or no place for it. */
function useGoogleRequest(cl?: Client): (() => void) | null {
  const { name, googleReviewUrl } = useProfile().profile;
  const chat = useClientChat();
  if (!cl || !googleReviewUrl) return null;
  // With the name 'Studio Sol' the sentence ends in "pela visita — Studio Sol."; without a name
  // the full stop follows "visita" directly.
  const from = name ? ` — ${name}` : '';
  const text =
    `Oi, ${firstName(cl.name)}! Obrigado pela visita${from}. ` +
    `Se gostou, uma avaliação no Google ajuda muito: ${googleReviewUrl}`;
  return () => void chat(cl, text);
}
