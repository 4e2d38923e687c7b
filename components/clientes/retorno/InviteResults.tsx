/*
 * Shows how many clients were invited, how many came back and how many are still to call.
 * returnStats works out the first two, and the money, for the span from 30 days ago to today; the
 * last comes from the caller. Until the data is known to be whole, the figures stay blank under
 * their labels.
 */
import { View } from 'react-native';

import { Panel, Row, T, type Tone } from '@/components/ui';
import { returnStats } from '@/lib/clientes/returnStats';
import { useData } from '@/lib/data/records/DataProvider';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { addDays } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';

/** What came of the invitations of the last month. */
export function InviteResults({ toCall }: { toCall: number }) {
  const { clients, appointments, ready } = useData();
  const isKnown = useIsWhole(ready);
  const money = useMoney();
  const day = useToday();
  const { sent, back, rate, value } = returnStats(clients, appointments, addDays(day, -30), day);
  // A null rate leaves the percentage out: 3 back at a rate of 25 reads “3 (25%)”, with null just
  // “3”.
  return (
    <Panel title="Resultado dos convites (30 dias)">
      <Row gap={12} style={{ marginBottom: 8 }}>
        <Figure value={isKnown && `${sent}`} label="chamados" />
        <Figure
          value={isKnown && (rate === null ? `${back}` : `${back} (${rate}%)`)}
          label="voltaram"
          tone="green"
        />
        <Figure value={isKnown && `${toCall}`} label="para chamar" />
      </Row>
      {value > 0 && (
        <T size={14} style={{ marginBottom: 4 }}>
          {money(value)} em atendimentos de quem voltou depois do convite.
        </T>
      )}
      <T size={12} tone="muted">
        “Voltou” = marcou ou foi atendido em até 21 dias depois do convite.
      </T>
    </Panel>
  );
}

type FigureProps = {
  /** False until it is known. */
  value: string | false;
  label: string;
  tone?: Tone;
};

/**
 * Counts arrive as strings, so '0' is truthy and gets shown, where the number 0 would be blanked.
 * False becomes a space, which still draws a line of text.
 */
function Figure({ value, label, tone }: FigureProps) {
  return (
    <View accessible aria-label={`${value || ''} ${label}`} style={{ flexGrow: 1 }}>
      <T size={22} weight="800" tone={tone}>
        {value || ' '}
      </T>
      <T size={13} tone="muted">
        {label}
      </T>
    </View>
  );
}
