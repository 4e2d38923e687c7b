/*
 * Asks for a phone number and sends it to say that the client has come. The number, the busy mark,
 * the error and the sending itself all live in `checkin`, so this form only draws them.
 */
import { Field } from '@/components/ui/Field';
import type { CheckinState } from '@/lib/publico/useCheckin';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { ErrorLine } from '../frame/ErrorLine';
import { PageHeading } from '../frame/PageHeading';

type Props = { professional: string; checkin: CheckinState };

export function CheckinForm({ professional, checkin }: Props) {
  // The keyboard's enter key and the button call the same `send`. Its promise is not awaited, so
  // what the client is told of a failure comes through `error`, where an empty text means that
  // there is none.
  const { phone, type, busy, error, send } = checkin;
  return (
    <>
      <PageHeading kicker="CHEGUEI" title={professional}>
        Digite o telefone usado no agendamento para avisar que você chegou.
      </PageHeading>
      <Card>
        <Field
          label="Telefone com DDD"
          value={phone}
          onChangeText={type}
          onSubmitEditing={() => void send()}
          inputMode="tel"
          autoComplete="tel"
          maxLength={20}
          autoFocus
        />
        {error !== '' && <ErrorLine text={error} />}
        <Button icon="check" label="Avisar que cheguei" loading={busy} onPress={() => void send()} />
      </Card>
    </>
  );
}
