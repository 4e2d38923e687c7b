/*
 * Asks for a name and a phone number, both held by the parent.
 */
import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import type { Person } from '@/lib/publico/person';

type Props = { person: Person; onChange: (part: Partial<Person>) => void };

/** Who joins, and where they can be reached. */
export function PersonFields({ person, onChange }: Props) {
  // Each field reports only its own key, such as { name }, so the parent must merge that part into
  // the person, or the other value is lost.
  return (
    <View>
      <Field
        label="Seu nome"
        value={person.name}
        onChangeText={(name) => onChange({ name })}
        autoCapitalize="words"
        autoComplete="name"
        maxLength={80}
      />
      <Field
        label="Telefone com DDD"
        value={person.phone}
        onChangeText={(phone) => onChange({ phone })}
        inputMode="tel"
        autoComplete="tel"
        maxLength={20}
      />
    </View>
  );
}
