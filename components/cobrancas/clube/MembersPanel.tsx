/*
 * Lists the club members of one status, with chips to change the status and a count on each. The
 * chosen status belongs to the parent, which hears of a new choice and of a pressed row. Each row
 * works out for itself what is left of the month's visits and how many months are open.
 */
import { ChipBar, Choices, EmptyState, ListItem, Panel } from '@/components/ui';
import { useVisits } from '@/lib/clientes/useVisits';
import { lateMonths } from '@/lib/cobrancas/clube/dues';
import type { ClubMember, ClubStatus } from '@/lib/cobrancas/clube/records';
import { remainingIn } from '@/lib/cobrancas/clube/visits';
import { useData } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';
import { monthOf } from '@/lib/format/months';
import { sortByName } from '@/lib/format/names';
import { useMoney } from '@/lib/format/useMoney';

/**
 * The order here is the order of the chips.
 */
const STATUSES: [ClubStatus, string][] = [
  ['ativo', 'Ativos'],
  ['pausado', 'Pausados'],
  ['cancelado', 'Cancelados'],
];

type Props = {
  members: readonly ClubMember[];
  today: Day;
  status: ClubStatus;
  onStatus: (status: ClubStatus) => void;
  onOpen: (id: string) => void;
};

/** The members of one status, by the name of the client. */
export function MembersPanel({ members, today, status, onStatus, onOpen }: Props) {
  const { nameOf } = useData();
  // Serves the list and the chip counts alike, so the number on the chosen chip matches the rows
  // below it.
  const of = (wanted: ClubStatus) => members.filter((member) => member.status === wanted);
  // A client whose name is not found sorts under an empty name, while the row itself shows the
  // default of nameOf.
  const shown = sortByName(of(status), ({ clientId }) => nameOf(clientId, ''));
  return (
    <>
      <ChipBar>
        <Choices
          options={STATUSES.map(([id, label]) => [id, `${label} (${of(id).length})`])}
          value={status}
          onChange={onStatus}
        />
      </ChipBar>
      {shown.length > 0 ? (
        <Panel title="Assinantes">
          {shown.map((member, place) => (
            <MemberRow
              key={member.id}
              member={member}
              today={today}
              last={place === shown.length - 1}
              onPress={() => onOpen(member.id)}
            />
          ))}
        </Panel>
      ) : (
        <EmptyState
          icon="people-outline"
          title={status === 'ativo' ? 'Nenhum assinante ainda' : 'Ninguém aqui'}
          text="Ex.: “Clube Barba” por R$ 99/mês com 4 barbas. Você recebe todo mês, o cliente volta sempre e os atendimentos do plano não entram em Cobranças."
        />
      )}
    </>
  );
}

/**
 * The parent says which row is last, since a row does not know its place.
 */
type RowProps = { member: ClubMember; today: Day; last: boolean; onPress: () => void };

function MemberRow({ member, today, last, onPress }: RowProps) {
  const { nameOf } = useData();
  const visits = useVisits().get(member.clientId) ?? [];
  const money = useMoney();
  const { sessions, price, planName, status } = member;
  // Counts against the current month only, and is shown only when the plan has a limit.
  const left = remainingIn(member, visits, monthOf(today));
  const late = lateMonths(member, today).length;
  const title = `${nameOf(member.clientId)} · ${planName}`;
  // With 4 sessions, 1 left and 2 open months, the price is followed by "1 de 4 restantes no mês ·
  // 2 em atraso". With no open month the last entry is false and is filtered out below.
  const about = [
    `${money(price)}/mês`,
    sessions > 0 ? `${left} de ${sessions} restantes no mês` : 'sem limite',
    late > 0 && `${late} em atraso`,
  ];
  // Open months win over the status, so a paused member who has some still reads "Em atraso".
  // Without any, only an active member gets a label.
  return (
    <ListItem
      title={title}
      accessibilityLabel={`Assinante ${title}`}
      subtitle={about.filter(Boolean).join(' · ')}
      right={late > 0 ? 'Em atraso' : status === 'ativo' ? 'Em dia' : undefined}
      rightTone={late > 0 ? 'danger' : 'green'}
      wrap
      last={last}
      onPress={onPress}
    />
  );
}
