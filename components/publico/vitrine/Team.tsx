/*
 * Lists who can be booked, each as a line that opens the booking page with that person chosen.
 */
import { Fill } from '@/components/ui/Fill';
import { T } from '@/components/ui/T';
import { OWNER } from '@/lib/publico/agenda';
import type { PublicStorefront } from '@/lib/publico/answers';

import { Portrait } from '../frame/Portrait';

import { BookLine } from './BookLine';
import { Section } from './Section';

export function Team({ slug, business }: { slug: string; business: PublicStorefront }) {
  // The members do not include the owner, who is put first under the fixed id `OWNER`. Each id is
  // encoded for the query: `m` gives `?profissional=m`. No photos are passed, so the portraits
  // have only the name to go by.
  const { professional, members } = business;
  return (
    <Section title="Equipe">
      {[{ id: OWNER, name: professional }, ...members].map(({ id, name }, place) => (
        <BookLine
          key={id}
          first={place === 0}
          label={`Agendar com ${name}`}
          to={`/agendar/${slug}?profissional=${encodeURIComponent(id)}`}
        >
          <Portrait name={name} photo={null} size={36} />
          <Fill least={100}>
            <T weight="700">{name}</T>
          </Fill>
        </BookLine>
      ))}
    </Section>
  );
}
