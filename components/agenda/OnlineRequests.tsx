/*
 * Lists the online bookings that wait for an answer, each with its details and the buttons to
 * accept or decline it. `useOpenRequests` derives them from the shared appointments, so there is
 * no list here to keep in step. The rows, the hook and the title are exported too, so the same
 * list can stand in another frame, which `onLeave` tells when a visit is about to be opened.
 */
import { View } from 'react-native';

import { ListItem, Panel } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { wishOf } from '@/lib/agenda/atendimento/clientResponse';
import { openRequests, typedName } from '@/lib/agenda/onlineRequests';
import { DEPOSIT_LABEL, awaitsDeposit } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { fmtLong, today } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useActions } from './ActionsProvider';
import { RequestAnswer } from './RequestAnswer';

/** What clients have booked online, and the professional has not answered. */
export function OnlineRequests() {
  const requests = useOpenRequests();
  // With nothing to answer the whole panel goes, so its title never shows a count of 0.
  if (requests.length === 0) return null;
  return (
    <Panel title={requestsTitle(requests.length)}>
      <RequestList requests={requests} />
    </Panel>
  );
}

/**
 * Worked out on each render from the current appointments and today's date; callers should not
 * store the result.
 */
export const useOpenRequests = () => openRequests(useAgenda().appointments, today());

export const requestsTitle = (count: number): string => `Pedidos da agenda online (${count})`;

type ListProps = {
  requests: Appointment[];
  /** Runs when one of them is opened. */
  onLeave?: () => void;
};

export function RequestList({ requests, onLeave }: ListProps) {
  return (
    // An answered one leaves its place, and its buttons, to the next.
    <DoubleTapGuard shown={requests.length}>
      {requests.map((visit) => (
        <Request key={visit.id} visit={visit} onLeave={onLeave} />
      ))}
    </DoubleTapGuard>
  );
}

function Request({ visit, onLeave }: { visit: Appointment; onLeave?: () => void }) {
  const { clientById, nameOf } = useAgenda();
  const { more } = useActions();
  const { sp } = useTheme();
  const money = useMoney();
  // The visit may point to a client without a record; `typedName` then gets undefined as the name.
  const typed = typedName(visit, clientById(visit.clientId)?.name);
  const open = () => {
    // Runs before `more`, so that whatever holds the list can give way before the visit opens.
    onLeave?.();
    more(visit);
  };
  return (
    <View style={{ marginBottom: sp(12) }}>
      <ListItem
        icon="agenda"
        title={`${nameOf(visit.clientId)} · ${fmtLong(visit.date)} ${visit.time}`}
        subtitle={[typed && `pedido em nome de ${typed}`, visit.service, stateOf(visit, money)]
          .filter(Boolean)
          .join(' · ')}
        wrap
        last
        onPress={open}
      />
      <RequestAnswer request={visit} client={nameOf(visit.clientId, 'cliente')} />
    </View>
  );
}

/**
 * Picks a single line by rank: the client's wish, then a deposit still awaited, then the client's
 * note, and last the plain wait. A visit with both an awaited deposit and a note therefore shows
 * only the deposit.
 */
function stateOf(visit: Appointment, money: (amount: number) => string): string {
  const { deposit, depositStatus, clientNote } = visit;
  const wish = wishOf(visit);
  if (wish) return wish;
  // A deposit of 0, or one without a status, falls through to the note. The first two checks also
  // narrow the types for the line below.
  if (deposit && depositStatus && awaitsDeposit(visit)) {
    return `sinal ${money(deposit)}: ${DEPOSIT_LABEL[depositStatus]}`;
  }
  return clientNote ? `“${clientNote}”` : 'aguardando sua confirmação';
}
