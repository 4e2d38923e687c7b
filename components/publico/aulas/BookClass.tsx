/*
 * Draws the form that asks for a place in the chosen class, or in its waiting list once no spots
 * are left. The person, the error and the busy state belong to the contact object from the caller,
 * so they outlive this card.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { OpenClass } from '@/lib/publico/answers';
import { classLabel } from '@/lib/publico/classes';
import type { ClassContact } from '@/lib/publico/useBookClass';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { ErrorLine } from '../frame/ErrorLine';
import { PersonFields } from '../frame/PersonFields';
import { useIntoView } from '../frame/useIntoView';

/** Who wants the place. */
export function BookClass({ chosen, contact }: { chosen: OpenClass; contact: ClassContact }) {
  // Here an empty string, not null, means that there is no error.
  const { person, fill, busy, error, book } = contact;
  const view = useIntoView('nearest');
  // With 1 spot the button says "Reservar vaga", with 0 "Entrar na lista de espera". Both call the
  // same book with the class, so the label only tells what the loaded count suggests.
  return (
    <View ref={view}>
      <Card>
        <T weight="700">{classLabel(chosen)}</T>
        <PersonFields person={person} onChange={fill} />
        {error !== '' && <ErrorLine text={error} />}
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
    </View>
  );
}
