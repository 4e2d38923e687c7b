/*
 * Lays out an open form from greeting to send button. useIntakeAnswers holds the answers, the
 * signature and the sending, and this code connects them to the fields, the signature pad and the
 * button. The pad appears only when isSigned says the form needs it.
 */
import { T } from '@/components/ui/T';
import type { PublicForm } from '@/lib/publico/answers';
import { isSigned, questionsOf, useIntakeAnswers } from '@/lib/publico/useIntake';

import { Button } from '../frame/Button';
import { Caption } from '../frame/Caption';
import { Card } from '../frame/Card';
import { ErrorLine } from '../frame/ErrorLine';
import { SignaturePad } from '../frame/SignaturePad';

import { FormFields } from './FormFields';

type Props = { token: string; form: PublicForm; onSent: () => void };

/**
 * An error with an id belongs to a question and is shown there by FormFields; one without an id
 * has no such place and appears above the button. A title that is null or empty falls back to
 * "Ficha de anamnese".
 */
export function FormCards({ token, form, onSent }: Props) {
  const { professional, profession, client, title } = form;
  const { answers, answer, signature, sign, busy, error, send } = useIntakeAnswers(token, form, onSent);
  // Without a profession the separator goes too, so the sentence begins with the name alone.
  const from = profession ? `${professional} · ${profession}` : professional;
  return (
    <>
      <Card>
        <Caption>{(title || 'Ficha de anamnese').toUpperCase()}</Caption>
        <T size={24} weight="800" heading={1}>
          {`Olá, ${client}!`}
        </T>
        <T tone="muted">{`${from} pediu que você preencha antes do atendimento.`}</T>
      </Card>
      <Card>
        <FormFields fields={questionsOf(form)} value={answers} onChange={answer} wrong={error} />
      </Card>
      {isSigned(form) && (
        <Card>
          <T size={18} weight="800" heading={2}>
            Assinatura
          </T>
          <T tone="muted">Declaro que as informações acima são verdadeiras.</T>
          <SignaturePad value={signature} onChange={sign} />
        </Card>
      )}
      {error?.text && !error.id && <ErrorLine text={error.text} />}
      <Button icon="check" label={sendLabel(form)} loading={busy} onPress={() => void send()} />
      <T size={13} tone="muted">
        {`Suas respostas vão só para ${professional}. O link vale por 14 dias e pode ser usado uma vez.`}
      </T>
    </>
  );
}

/**
 * The signature is decided first, so an unsigned form always reads "Enviar respostas", whatever
 * its kind. Only a signed one is then told apart by form.form: null makes it a "ficha", a value a
 * "formulário".
 */
function sendLabel(form: PublicForm): string {
  if (!isSigned(form)) return 'Enviar respostas';
  return form.form ? 'Enviar formulário assinado' : 'Enviar ficha assinada';
}
