import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { useActions } from '@/components/agenda/ActionsProvider';
import { Avatar, Badge, Button, Card, Row, SwipeRow, T } from '@/components/ui';
import type { ReturnBucket } from '@/lib/clientes/followUp';
import { followUpLabel, type ExpectedClient } from '@/lib/clientes/returnInfo';
import { BASIS_LABEL } from '@/lib/clientes/returnInterval';
import { fmtShort, iso } from '@/lib/format/dates';
import type { ThemeColors } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { FollowUp } from './useFollowUp';

type Props = {
  info: ExpectedClient;
  list: ReturnBucket;
  followUp: FollowUp;
  /** Asks for how long. */
  onSnooze: (info: ExpectedClient) => void;
};

/** A client of the chosen list, with all that can be done about the next visit. */
export function FollowUpRow({ info, list, followUp, onSnooze }: Props) {
  const { c } = useTheme();
  const actions = useActions();
  const router = useRouter();
  const { client, last, lastService, daysSince, interval, basis } = info;
  const { name } = client;
  const color = colorOf(info, list, c);
  const isSettled = list === 'chamados' || list === 'adiados';
  const calledAt = list === 'chamados' && client.returnContactedAt;

  return (
    <SwipeRow
      right={
        isSettled
          ? undefined
          : {
              label: 'Já chamei',
              icon: 'checkmark',
              color: c.green,
              onPress: () => followUp.called(info),
            }
      }
      left={
        isSettled
          ? []
          : [
              {
                label: 'Adiar 7d',
                icon: 'time-outline',
                color: c.warn,
                onPress: () => followUp.snooze(info, 7),
              },
            ]
      }
    >
      <Card accent={color} style={{ marginBottom: 0, paddingBottom: 6 }}>
        <View style={{ flexDirection: 'row', gap: 12, marginBottom: 10 }}>
          <Avatar name={name} />
          <View style={{ flex: 1, alignItems: 'flex-start', gap: 4 }}>
            <T weight="800" numberOfLines={1}>
              {name}
            </T>
            <Badge label={badgeOf(info, list)} color={color} />
          </View>
        </View>
        <T size={13} tone="muted" numberOfLines={2} style={{ marginBottom: 10 }}>
          {lastService || 'Atendimento'} · última {fmtShort(last)} ({daysSince}d) · a cada {interval}d{' '}
          {BASIS_LABEL[basis]}
        </T>
        {!!calledAt && (
          <T size={13} style={{ marginBottom: 10 }}>
            Chamado em {fmtShort(iso(new Date(calledAt)))}. Sai da lista quando marcar o horário.
          </T>
        )}
        <Row style={{ marginBottom: 4 }}>
          <Button
            small
            variant="success"
            icon="logo-whatsapp"
            label={list === 'chamados' ? 'Chamar de novo' : 'WhatsApp'}
            accessibilityLabel={`Enviar convite para ${name} voltar`}
            onPress={() => followUp.invite(info)}
            style={{ flexGrow: 1 }}
          />
          <Button
            small
            variant="secondary"
            icon="calendar-outline"
            label="Agendar"
            accessibilityLabel={`Agendar ${name}`}
            onPress={() => actions.newAppointment({ clientId: client.id })}
            style={{ flexGrow: 1 }}
          />
        </Row>
        <Row>
          {isSettled ? (
            <Button
              small
              variant="ghost"
              label="Voltar para a lista"
              accessibilityLabel={`Voltar ${name} para a lista`}
              onPress={() => followUp.backToList(info)}
            />
          ) : (
            <>
              <Button
                small
                variant="ghost"
                label="Já chamei"
                accessibilityLabel={`Já chamei ${name}`}
                onPress={() => followUp.called(info)}
              />
              <Button
                small
                variant="ghost"
                label="Adiar"
                accessibilityLabel={`Adiar ${name}`}
                onPress={() => onSnooze(info)}
              />
            </>
          )}
          <Button
            small
            variant="ghost"
            label="Ver cliente"
            accessibilityLabel={`Ver cliente ${name}`}
            onPress={() => router.push(`/cliente/${client.id}`)}
          />
        </Row>
      </Card>
    </SwipeRow>
  );
}

function colorOf({ daysLeft }: ExpectedClient, list: ReturnBucket, c: ThemeColors): string {
  if (list === 'chamados') return c.green;
  if (list === 'adiados') return c.muted;
  return daysLeft < 0 ? c.danger : c.warn;
}

function badgeOf(info: ExpectedClient, list: ReturnBucket): string {
  if (list === 'chamados') return 'Chamado';
  const until = info.client.returnSnoozeUntil;
  return list === 'adiados' && until ? `Até ${fmtShort(until)}` : followUpLabel(info);
}
