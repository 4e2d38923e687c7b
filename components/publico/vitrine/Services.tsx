import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { durationLabel } from '@/lib/format/duration';
import { brl } from '@/lib/format/money';
import { serviceLabel } from '@/lib/publico/agenda';
import type { PublicService } from '@/lib/publico/answers';

import { BookLine } from './BookLine';
import { Section } from './Section';

export function Services({ slug, services }: { slug: string; services: PublicService[] }) {
  return (
    <Section title="Serviços">
      {services.length === 0 && <T tone="muted">Nenhum serviço cadastrado.</T>}
      {services.map((service, place) => (
        <BookLine
          key={service.id}
          first={place === 0}
          label={`Agendar ${serviceLabel(service)}`}
          to={`/agendar/${slug}${service.id && `?servico=${encodeURIComponent(service.id)}`}`}
        >
          <View style={{ flex: 1 }}>
            <T weight="700">{service.name}</T>
            <T size={14} tone="muted">
              {durationLabel(service.duration)}
            </T>
          </View>
          {service.price !== 0 && <T weight="700">{brl(service.price)}</T>}
        </BookLine>
      ))}
    </Section>
  );
}
