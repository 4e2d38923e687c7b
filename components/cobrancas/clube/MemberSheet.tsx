/*
 * Shows one membership in a sheet: its state, the month to receive, a way to book a visit, and the
 * buttons that pause or end it. The member comes in as a prop and the parts inside write to the
 * stores themselves, so a change shows up when the parent passes the updated member.
 */
import { View } from 'react-native';

import { useActions } from '@/components/agenda/ActionsProvider';
import { Badge, Button, Row, Sheet, T } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { useVisits } from '@/lib/clientes/useVisits';
import { lateMonths, monthToReceive } from '@/lib/cobrancas/clube/dues';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { usedIn } from '@/lib/cobrancas/clube/visits';
import { useData } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';
import { monthLabel, monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { MemberStatus } from './MemberStatus';
import { ReceiveMonth } from './ReceiveMonth';

/**
 * An undefined member is what hides the sheet.
 */
type Props = { member: ClubMember | undefined; today: Day; onClose: () => void };

export function MemberSheet({ member, today, onClose }: Props) {
  const { nameOf } = useData();
  const { newAppointment } = useActions();
  const { sp } = useTheme();
  // Closes the sheet before the appointment opens, so the two do not lie on top of each other.
  const book = (clientId: string) => {
    onClose();
    newAppointment({ clientId });
  };
  // The content is built only with a member at hand. ReceiveMonth is keyed by the member id, so
  // going to another member starts it afresh and a Pix code opened for the previous one does not
  // stay open.
  return (
    <Sheet
      visible={member !== undefined}
      title={member && nameOf(member.clientId, 'Assinante')}
      onClose={onClose}
    >
      {member && (
        // A month received brings up the next one, and an end the way back.
        <DoubleTapGuard shown={`${member.status} ${monthToReceive(member, today)}`} style={{ gap: sp(14) }}>
          <Details member={member} today={today} />
          <ReceiveMonth key={member.id} member={member} today={today} />
          <Button
            variant="secondary"
            icon="calendar-outline"
            label="Agendar atendimento"
            onPress={() => book(member.clientId)}
          />
          <MemberStatus member={member} today={today} />
        </DoubleTapGuard>
      )}
    </Sheet>
  );
}

/**
 * Paid months named at most, counted from the latest.
 */
const PAID_SHOWN = 6;

function Details({ member, today }: { member: ClubMember; today: Day }) {
  // A client without visits has no entry in the map, and counts as an empty list.
  const visits = useVisits().get(member.clientId) ?? [];
  const { c, sp } = useTheme();
  const money = useMoney();
  const { sessions, billDay, services, payments } = member;
  // Picks the badge by status. Open months matter for an active member only; a paused or cancelled
  // one keeps its own label even when months are open.
  const state = {
    ativo: lateMonths(member, today).length
      ? { label: 'Em atraso', color: c.danger }
      : { label: 'Em dia', color: c.green },
    pausado: { label: 'Pausado', color: c.muted },
    cancelado: { label: 'Cancelado', color: c.muted },
  }[member.status];
  // Zero sessions means no limit, so nothing is counted. Otherwise the visits used in the current
  // month are set against the plan, such as 3 out of 4.
  const used = sessions
    ? `${usedIn(member, visits, monthOf(today))} de ${counted(sessions, 'atendimento usado', 'atendimentos usados')} neste mês`
    : 'Atendimentos sem limite';
  // Sorts as text, so months must be written in a form whose text order is their order in time.
  // The map makes a new array first; sorting payments directly would reorder the stored record.
  const paid = payments
    .map(({ month }) => month)
    .sort()
    .reverse();
  return (
    <View style={{ gap: sp(6) }}>
      <Row>
        <Badge {...state} />
      </Row>
      <T weight="700">{`${member.planName} · ${money(member.price)}/mês`}</T>
      <T size={14} tone="muted">
        {[used, `cobra todo dia ${billDay}`, services].filter(Boolean).join(' · ')}
      </T>
      {paid.length > 0 && (
        <T size={14} tone="muted">{`Pagas: ${paid.slice(0, PAID_SHOWN).map(monthLabel).join(', ')}`}</T>
      )}
    </View>
  );
}
