/*
 * Puts an understood command into words and, once confirmed, opens the screen that carries it out.
 * It saves nothing itself: the command is turned into a route, and for a booking the details
 * travel as parameters to the form for a new one. Where several clients fit a name, each is
 * offered as a chip, and tapping one completes the command and goes on at once. An unknown command
 * gets an explanation with examples and no button.
 */
import { useRouter, type Href } from 'expo-router';

import { Button, Chip, Panel, Row, T } from '@/components/ui';
import { comboOf, parseCombo } from '@/lib/agenda/atendimento/combo';
import type { VoiceCommand } from '@/lib/assistant/voz/records';
import type { Client } from '@/lib/data/records';
import { fmtLong } from '@/lib/format/dates';
import { amountStr } from '@/lib/format/numbers';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { Service } from '@/lib/perfil/records';

export const EXAMPLE = '"agendar Lívia amanhã às 15h"';

/** What was understood; nothing is done before it is confirmed. */
export function VoiceConfirmation({ command }: { command: VoiceCommand }) {
  const { services } = useProfile().profile;
  // Replaces the current screen instead of stacking on it, so going back does not return to the
  // command that was just confirmed.
  const { replace } = useRouter();
  // Not each kind of command has this field, hence the test before it is read.
  const among = 'among' in command ? command.among : undefined;
  return (
    <Panel title="Confirme">
      <Understood command={command} />
      {among && (
        <Row style={{ marginTop: 12 }}>
          {among.slice(0, MOST).map((client) => (
            <Chip
              key={client.id}
              label={client.name}
              onPress={() => replace(hrefOf(withClient(command, client), services))}
            />
          ))}
        </Row>
      )}
      {command.kind !== 'desconhecido' && command.kind !== 'qual' && (
        <Button
          label="Confirmar"
          onPress={() => replace(hrefOf(command, services))}
          style={{ marginTop: 12 }}
        />
      )}
    </Panel>
  );
}

/** Of those with the same name; more letters of it leave fewer. */
const MOST = 12;

/**
 * A booking keeps its date, time and service and gains the client. Any other command that offers
 * clients becomes one that opens the record of the chosen client.
 */
const withClient = (command: VoiceCommand, { id, name }: Client): Chosen =>
  command.kind === 'agendar'
    ? { ...command, clientId: id, clientName: name }
    : { kind: 'cliente', clientId: id, clientName: name };

function Understood({ command }: { command: VoiceCommand }) {
  if (command.kind === 'cliente') return <T weight="700">{`Abrir a ficha de ${command.clientName}`}</T>;
  if (command.kind === 'abrir') return <T weight="700">{`Abrir ${command.label}`}</T>;
  if (command.kind === 'desconhecido') {
    return (
      <T>{`Não entendi "${command.text}". Tente ${EXAMPLE}, "abrir cliente Otávio" ou "abrir financeiro".`}</T>
    );
  }
  if (command.kind === 'qual') return <T weight="700">Qual ficha abrir?</T>;
  // The returns above leave just the booking here, which is why these fields can be read without
  // another test.
  const { clientId, clientName, among, date, time, service } = command;
  // A name without an id was said but matched nobody. It is shown all the same, with the remark
  // that the client is to be chosen on the next screen.
  const isMissing = clientName && !clientId;
  return (
    <>
      <T weight="700">Novo agendamento</T>
      <T>
        {among
          ? 'Cliente: qual?'
          : `Cliente: ${clientName ?? LATER}${isMissing ? ` (não encontrado — ${LATER})` : ''}`}
      </T>
      {service && <T>{`Serviço: ${service}`}</T>}
      <T>{`Data: ${date ? fmtLong(date) : LATER}`}</T>
      <T>{`Horário: ${time ?? LATER}`}</T>
    </>
  );
}

const LATER = 'escolha na próxima tela';

/**
 * The kinds that lead to a screen. The other two have no route, so hrefOf can't be called with
 * them.
 */
type Chosen = Exclude<VoiceCommand, { kind: 'desconhecido' | 'qual' }>;

function hrefOf(command: Chosen, services: readonly Service[]): Href {
  if (command.kind === 'cliente') return `/cliente/${command.clientId}`;
  if (command.kind === 'abrir') return command.path as Href;
  const { clientId, date, time, service } = command;
  // At its own price, not at that of what the client usually has.
  const price = comboOf(services, parseCombo(service ?? '', services)).value;
  // What is unknown is left out altogether, not passed as an empty value. A command with a date
  // but no time or client gives just the date, plus service and value where there are any; a price
  // of 0 adds no value.
  const params = {
    ...(clientId && { clientId }),
    ...(date && { date }),
    ...(time && { time }),
    ...(service && { service }),
    ...(price && { value: amountStr(price) }),
  };
  return { pathname: '/agendamento/novo', params };
}
