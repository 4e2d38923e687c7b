/*
 * Draws the first step: the services to choose from and, where there are people to choose between,
 * who is to do it. Service and person both go through the same choose function, each press giving
 * only the field that changes. What is selected is read from choice, so a choice made elsewhere
 * looks the same as one pressed here.
 */
import { View } from 'react-native';

import { Ends } from '@/components/ui/Ends';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { durationLabel } from '@/lib/format/duration';
import { brl } from '@/lib/format/money';
import { peopleOf, serviceLabel } from '@/lib/publico/agenda';
import type { PublicAgenda } from '@/lib/publico/answers';
import type { BookingState } from '@/lib/publico/useBooking';

import { Choice } from '../frame/Choice';
import { ErrorLine } from '../frame/ErrorLine';

import { Step } from './Step';

/**
 * Takes both members from BookingState, so their types follow the booking hook.
 */
type Props = { agenda: PublicAgenda; /** What was chosen is gone. */ refusal?: string } & Pick<
  BookingState,
  'choice' | 'choose'
>;

export function ServiceStep({ agenda, refusal, choice, choose }: Props) {
  const { services } = agenda;
  // An empty list drops the whole question, heading included.
  const people = peopleOf(agenda);
  // A refusal stands above the list, where another service can be chosen right away. A price of 0
  // leaves the end of the row empty instead of showing an amount, and the duration is still told.
  return (
    <Step first title="1. Serviço">
      {refusal && <ErrorLine text={refusal} />}
      {services.length === 0 && <T tone="muted">Nenhum serviço disponível.</T>}
      <View role="radiogroup" aria-label="Serviço" style={{ gap: 10 }}>
        {services.map((service) => (
          <Choice
            key={service.id}
            radio
            label={serviceLabel(service)}
            selected={choice.service === service.id}
            onPress={() => choose({ service: service.id })}
            style={{ paddingVertical: 12 }}
          >
            <Ends end={service.price > 0 && <T weight="700">{brl(service.price)}</T>}>
              <T weight="700">{service.name}</T>
            </Ends>
            <T size={14} tone="muted">
              {durationLabel(service.duration)}
            </T>
          </Choice>
        ))}
      </View>
      {people.length > 0 && (
        <>
          <T weight="700">Com quem?</T>
          <Row>
            {people.map(({ id, name }) => (
              <Choice
                key={id}
                label={name}
                selected={choice.member === id}
                onPress={() => choose({ member: id })}
              />
            ))}
          </Row>
        </>
      )}
    </Step>
  );
}
