/*
 * Thanks the client once the answers are in, with wording that depends on the kind of form, on
 * whether it was sent just now and on whether it was signed.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { PublicForm } from '@/lib/publico/answers';
import { isSigned } from '@/lib/publico/useIntake';

import { Card } from '../frame/Card';
import { useIntoView } from '../frame/useIntoView';

/** Takes the place of the form. `isNew`: the client has sent it just now. */
export function SentCard({ form, isNew }: { form: PublicForm; isNew: boolean }) {
  const [sent, sentBefore] = form.form
    ? ['Formulário enviado!', 'Formulário já enviado']
    : ['Ficha enviada!', 'Ficha já enviada'];
  // Scrolls only after a fresh sending, when the client is still down at the button; null leaves
  // the position alone.
  return (
    <View ref={useIntoView(isNew ? 'start' : null)}>
      <Card>
        <T size={24} weight="800" heading={1}>
          {isNew ? sent : sentBefore}
        </T>
        <T>
          {`${form.professional} já recebeu suas respostas${isSigned(form) ? ' e assinatura' : ''}. Obrigado!`}
        </T>
      </Card>
    </View>
  );
}
