import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import { T } from '@/components/ui/T';
import { formatPhone } from '@/lib/format/phone';
import type { OpenClass } from '@/lib/publico/answers';
import { classLabel } from '@/lib/publico/classes';
import type { ClassContact } from '@/lib/publico/useBookClass';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { ErrorLine } from '../frame/ErrorLine';

/** Who wants the place. */
export function BookClass({ chosen, contact }: { chosen: OpenClass; contact: ClassContact }) {
  const { name, setName, phone, setPhone, busy, error, book } = contact;
  return (
    <Card>
      <T weight="700">{classLabel(chosen)}</T>
      <View>
        <Field
          label="Seu nome"
          value={name}
          onChangeText={setName}
          autoCapitalize="words"
          autoComplete="name"
          maxLength={80}
        />
        <Field
          label="Telefone com DDD"
          value={phone}
          onChangeText={(text) => setPhone(formatPhone(text))}
          inputMode="tel"
          autoComplete="tel"
          placeholder="(71) 99999-1234"
          maxLength={20}
        />
      </View>
      {error && <ErrorLine text={error} />}
      <Button
        icon="check"
        label={chosen.spots > 0 ? 'Reservar vaga' : 'Entrar na lista de espera'}
        loading={busy}
        onPress={() => void book(chosen)}
      />
      <T size={13} tone="muted">
        Seu telefone é usado só pelo profissional para falar com você.
      </T>
    </Card>
  );
}
