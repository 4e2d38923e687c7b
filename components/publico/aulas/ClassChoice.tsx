/*
 * Lists the open classes and, below them, the form for the one that is chosen. The choice lives
 * here, and so does the contact state from useBookClass, which the form only borrows. Once a place
 * is booked, its token leads to the page of that booking.
 */
import { useContext, useState } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { OpenClass, PublicClasses } from '@/lib/publico/answers';
import { classLabel, classTime, placesLabel } from '@/lib/publico/classes';
import { useBookClass } from '@/lib/publico/useBookClass';

import { Card } from '../frame/Card';
import { Choice } from '../frame/Choice';
import { PageHeading } from '../frame/PageHeading';
import { PageHost } from '../frame/PageHost';

import { BookClass } from './BookClass';

/** Never broken: a day from its month, a number from what it counts. */
const whole = (text: string): string => text.replaceAll(' ', '\u00a0');

export function ClassChoice({ slug, offer }: { slug: string; offer: PublicClasses }) {
  const { open } = useContext(PageHost);
  // Holds the very object out of offer.classes, because the marking and the second press both
  // compare by identity.
  const [chosen, setChosen] = useState<OpenClass | null>(null);
  // Stands here so that another class keeps the name and the phone.
  const contact = useBookClass(slug, (token) => open(`/aula/${token}`, { replace: true }));
  // Pressing the chosen class again lets go of it and closes the form. The error goes in either
  // case, since it spoke of an earlier attempt.
  const choose = (one: OpenClass) => {
    setChosen(one === chosen ? null : one);
    contact.forgetError();
  };
  // Group and date together make the key, so one group on two dates gives two entries. The form
  // has the same key and is mounted anew for another class, while what was typed stays in contact.
  return (
    <>
      <PageHeading kicker="AULAS EM GRUPO" title={offer.professional}>
        Escolha uma aula dos próximos 14 dias.
      </PageHeading>
      {offer.classes.length === 0 && (
        <Card>
          <T tone="muted">Nenhuma aula aberta para reserva agora.</T>
        </Card>
      )}
      <View style={{ gap: 10 }}>
        {offer.classes.map((one) => (
          <Choice
            key={`${one.group_id} ${one.date}`}
            label={`${classLabel(one)} · ${placesLabel(one)}`}
            selected={one === chosen}
            onPress={() => choose(one)}
          >
            <T weight="700">
              {one.name} · {whole(classTime(one))} ·{' '}
              <T size={14} tone="muted">
                {whole(placesLabel(one))}
              </T>
            </T>
          </Choice>
        ))}
      </View>
      {chosen && <BookClass key={`${chosen.group_id} ${chosen.date}`} chosen={chosen} contact={contact} />}
    </>
  );
}
