/*
 * Shows how busy the queue is and takes the name, phone and optional service of someone who wants
 * in. All input and the joining itself belong to the form object passed in, so this code keeps no
 * state. The line under the heading is put together by queueLine.
 */
import { View } from 'react-native';

import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { waitLabel } from '@/lib/agenda/fila/waitLabel';
import { counted } from '@/lib/format/words';
import type { PublicQueue } from '@/lib/publico/answers';
import { openNow, opensAgain } from '@/lib/publico/openingHours';
import type { QueueForm } from '@/lib/publico/useQueueForm';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { Choice } from '../frame/Choice';
import { ErrorLine } from '../frame/ErrorLine';
import { PageHeading } from '../frame/PageHeading';
import { PersonFields } from '../frame/PersonFields';

type Props = { queue: PublicQueue; form: QueueForm };

/**
 * Without services the group is left out entirely. Services are told apart by name, which is both
 * the key and the value chosen, so names must differ within a queue.
 */
export function JoinForm({ queue, form }: Props) {
  const { person, fill, service, choose, error, join } = form;
  return (
    <>
      <PageHeading kicker="FILA DE ESPERA" title={queue.professional}>
        {queueLine(queue)}
      </PageHeading>
      <Card>
        <PersonFields person={person} onChange={fill} />
        {queue.services.length > 0 && (
          <View role="group" aria-label="Serviço (opcional)" style={{ gap: 8 }}>
            <T size={14} weight="600">
              Serviço (opcional)
            </T>
            <Row>
              {queue.services.map(({ name }) => (
                <Choice key={name} label={name} selected={name === service} onPress={() => choose(name)} />
              ))}
            </Row>
          </View>
        )}
        {error !== '' && <ErrorLine text={error} />}
        <Button icon="check" label="Entrar na fila" onPress={join} />
        <T size={13} tone="muted" style={{ textAlign: 'center' }}>
          Seu telefone é usado só pelo profissional para chamar você.
        </T>
      </Card>
    </>
  );
}

function queueLine(queue: PublicQueue): string {
  const { waiting, wait_min: wait } = queue;
  // Read once, so that whether it is open and when it opens again are judged at the same moment.
  const now = new Date();
  // Opening hours are mentioned only when nobody is waiting. Being closed adds a remark and does
  // not withdraw the invitation to join.
  if (waiting === 0) {
    const again = opensAgain(queue, now);
    // An empty again adds nothing after "sempre"; otherwise the colon and the time follow.
    const closed = `\nFora do horário de sempre${again && `: abre ${again}`}`;
    return `Sem ninguém na frente. Entre agora.${openNow(queue, now).open ? '' : closed}`;
  }
  // Two people and 60 minutes give "2 pessoas na fila · ~1 h".
  return `${counted(waiting, 'pessoa')} na fila · ${waitLabel(wait)}`;
}
