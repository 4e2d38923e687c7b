/*
 * Lets a reader stop a professional's campaign e-mails by confirming an address. The form checks
 * the address, sends it with the slug of the page, and gives way to a confirmation once the
 * request succeeds. A failure brings the form back with the address still in it.
 */
import { useState } from 'react';

import { Field } from '@/components/ui/Field';
import { T } from '@/components/ui/T';
import { isEmail } from '@/lib/format/email';
import { ask } from '@/lib/publico/ask';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { ErrorLine } from '../frame/ErrorLine';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

/** /descadastrar/<slug>: where a reader ends the e-mails of a professional. */
export default function UnsubscribePage({ id: slug, query }: PageProps) {
  // A link can carry the address in its e parameter, which only fills the field at first; the
  // reader can still change it, and nothing is sent before they confirm.
  const [email, setEmail] = useState(query.e ?? '');
  // Goes from form to sending and then to done, or back to form when the request fails. Nothing
  // here leads out of done.
  const [state, setState] = useState<'form' | 'sending' | 'done'>('form');
  const [error, setError] = useState('');

  const go = async () => {
    const address = email.trim();
    // Leaves before the state changes, so a bad address never disables the button or reaches the
    // backend.
    if (!isEmail(address)) return setError('Digite um e-mail válido.');
    // Removes the message of an earlier attempt, which would otherwise stay beside "Enviando…".
    setError('');
    setState('sending');
    try {
      // Sends the trimmed address, not the raw text of the field. A rejection jumps to the catch,
      // so done is reached only after an answer.
      await ask('email_optout', { p_slug: slug, p_email: address });
      setState('done');
    } catch {
      setError('Não foi possível agora. Tente de novo.');
      // Without this the button would stay disabled and the reader could not try again.
      setState('form');
    }
  };
  return (
    <PublicPage title={CLIENT_PAGES.descadastrar.title()}>
      <Card>
        {state === 'done' ? (
          <T weight="700" accessibilityLiveRegion="polite">
            Pronto! Você não vai mais receber e-mails de campanha deste profissional.
          </T>
        ) : (
          <>
            <T size={18} weight="800" heading={1}>
              Não quero mais receber e-mails
            </T>
            <Field
              label="Seu e-mail"
              value={email}
              onChangeText={(typed) => {
                setEmail(typed);
                // The message was about the previous text, so it goes at the first change.
                setError('');
              }}
              onSubmitEditing={() => void go()}
              inputMode="email"
              autoComplete="email"
              autoCapitalize="none"
            />
            {error !== '' && <ErrorLine text={error} />}
            <Button
              label={state === 'sending' ? 'Enviando…' : 'Descadastrar'}
              disabled={state === 'sending'}
              onPress={() => void go()}
            />
          </>
        )}
      </Card>
    </PublicPage>
  );
}
