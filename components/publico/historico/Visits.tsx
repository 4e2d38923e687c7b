/*
 * Shows the client's visits in two cards, one for what is booked and one for what has been. Rows
 * keep the order in which the portal lists them, as nothing is sorted or filtered here.
 */
import { View } from 'react-native';

import { Ends } from '@/components/ui/Ends';
import { T } from '@/components/ui/T';
import { isoToBr } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import type { ClientPortal } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Card } from '../frame/Card';

/**
 * Has no words for an empty list: the page leaves the card out in that case.
 */
export function ComingVisits({ visits }: { visits: ClientPortal['next'] }) {
  return (
    <Card>
      <T size={18} weight="800" heading={2}>
        Próximos horários
      </T>
      {visits.map(({ date, time, service, pending }, place) => (
        <View key={place}>
          <T weight="600">{`${isoToBr(date)} às ${time} · ${service}`}</T>
          {pending && (
            <T size={14} tone="muted">
              aguardando confirmação
            </T>
          )}
        </View>
      ))}
    </Card>
  );
}

/**
 * An amount appears only with the status 'Realizado' and a value other than zero. `Number` comes
 * before the comparison, so a null or a text such as '0.00' would count as zero too. Of the
 * statuses only 'No-show' is put into words, as 'Faltou'.
 */
export function PastVisits({ visits }: { visits: ClientPortal['history'] }) {
  const { c, sp } = useTheme();
  return (
    <Card>
      <T size={18} weight="800" heading={2}>
        Atendimentos
      </T>
      {visits.length === 0 && <T tone="muted">Nenhum atendimento ainda.</T>}
      <View>
        {visits.map(({ service, date, status, value }, place) => (
          <Ends
            key={place}
            end={status === 'Realizado' && Number(value) !== 0 && <T weight="700">{brl(Number(value))}</T>}
            style={{
              alignItems: 'center',
              paddingVertical: sp(10),
              borderTopWidth: place > 0 ? 1 : 0,
              borderTopColor: c.border,
            }}
          >
            <T weight="600">{service}</T>
            <T size={14} tone="muted">
              {`${isoToBr(date)}${status === 'No-show' ? ' · Faltou' : ''}`}
            </T>
          </Ends>
        ))}
      </View>
    </Card>
  );
}
