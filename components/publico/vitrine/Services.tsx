/*
 * Lists the services, each as a line that opens the booking page with that service chosen, or says
 * that there are none.
 */
import { Fill } from '@/components/ui/Fill';
import { T } from '@/components/ui/T';
import { durationLabel } from '@/lib/format/duration';
import { brl } from '@/lib/format/money';
import { serviceLabel } from '@/lib/publico/agenda';
import type { PublicService } from '@/lib/publico/answers';

import { BookLine } from './BookLine';
import { Section } from './Section';

/**
 * With slug `ana` and id `s` the path is `/agendar/ana?servico=s`; an empty id leaves the query
 * off and opens the plain page. A price of 0 is not shown as an amount.
 */
export function Services({ slug, services }: { slug: string; services: PublicService[] }) {
  return (
    <Section title="Serviços">
      {services.length === 0 && <T tone="muted">Nenhum serviço cadastrado.</T>}
      {services.map((service, place) => (
        <BookLine
          key={service.id}
          first={place === 0}
          label={`Agendar ${serviceLabel(service)}`}
          price={service.price !== 0 ? brl(service.price) : undefined}
          to={`/agendar/${slug}${service.id && `?servico=${encodeURIComponent(service.id)}`}`}
        >
          <Fill>
            <T weight="700">{service.name}</T>
            <T size={14} tone="muted">
              {durationLabel(service.duration)}
            </T>
          </Fill>
        </BookLine>
      ))}
    </Section>
  );
}
