import { useRouter, type Href } from 'expo-router';

import { Button, Panel, T } from '@/components/ui';
import type { VoiceCommand } from '@/lib/assistant/voz/records';
import { fmtLong } from '@/lib/format/dates';

export const EXAMPLE = '"agendar Lívia amanhã às 15h"';

/** What was understood; nothing is done before it is confirmed. */
export function VoiceConfirmation({ command }: { command: VoiceCommand }) {
  const { replace } = useRouter();
  return (
    <Panel title="Confirme">
      <Understood command={command} />
      {command.kind !== 'desconhecido' && (
        <Button label="Confirmar" onPress={() => replace(hrefOf(command))} style={{ marginTop: 12 }} />
      )}
    </Panel>
  );
}

function Understood({ command }: { command: VoiceCommand }) {
  if (command.kind === 'cliente') return <T weight="700">{`Abrir a ficha de ${command.clientName}`}</T>;
  if (command.kind === 'abrir') return <T weight="700">{`Abrir ${command.label}`}</T>;
  if (command.kind === 'desconhecido') {
    return (
      <T>{`Não entendi "${command.text}". Tente ${EXAMPLE}, "abrir cliente Otávio" ou "abrir financeiro".`}</T>
    );
  }
  const { clientId, clientName, date, time } = command;
  const isMissing = clientName && !clientId;
  return (
    <>
      <T weight="700">Novo agendamento</T>
      <T>{`Cliente: ${clientName ?? LATER}${isMissing ? ` (não encontrado — ${LATER})` : ''}`}</T>
      <T>{`Data: ${date ? fmtLong(date) : LATER}`}</T>
      <T>{`Horário: ${time ?? LATER}`}</T>
    </>
  );
}

const LATER = 'escolha na próxima tela';

function hrefOf(command: Exclude<VoiceCommand, { kind: 'desconhecido' }>): Href {
  if (command.kind === 'cliente') return `/cliente/${command.clientId}`;
  if (command.kind === 'abrir') return command.path as Href;
  const { clientId, date, time } = command;
  const params = { ...(clientId && { clientId }), ...(date && { date }), ...(time && { time }) };
  return { pathname: '/agendamento/novo', params };
}
