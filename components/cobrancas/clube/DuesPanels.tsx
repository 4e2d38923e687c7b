/*
 * Lists the members to write to about money, first those already late, then those whose due day is
 * near. Both lists are worked out from the members and today, and a press on a row passes the
 * member, a month and the kind of message to the shared club charge. A panel without entries is
 * not drawn.
 */
import { ListItem, Panel } from '@/components/ui';
import { overdue, upcoming, type Overdue, type Upcoming } from '@/lib/cobrancas/clube/figures';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { useClubCharge } from '@/lib/cobrancas/clube/useClubCharge';
import { useData } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';
import { monthLabel } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';

/**
 * Rows drawn per panel at most.
 */
const SHOWN = 20;
/** From so many days on a delay is serious, and a pause kinder than further charges. */
const [SERIOUS, HOPELESS] = [30, 60];

/** Who is late, and who should hear of the next due day: one touch writes to them. */
export function DuesPanels({ members, today }: { members: readonly ClubMember[]; today: Day }) {
  const { nameOf } = useData();
  const charge = useClubCharge();
  const money = useMoney();
  // A press charges for the last month in the entry, so each entry must hold at least one month.
  // The member id alone is the row key, which needs one entry per member.
  const late = overdue(members, today);
  // The key joins member and month here. On the due day itself the message is the 'due' one,
  // before it the 'pre' one.
  const next = upcoming(members, today);
  // With 27 late members the title says 27 while 20 rows are drawn, as the title counts the full
  // list.
  const [lateShown, nextShown] = [late.slice(0, SHOWN), next.slice(0, SHOWN)];
  return (
    <>
      {late.length > 0 && (
        <Panel title={`Em atraso (${late.length})`}>
          {lateShown.map((entry) => (
            <ListItem
              key={entry.m.id}
              icon="whatsapp"
              title={`${nameOf(entry.m.clientId)} · ${money(entry.owed)}`}
              subtitle={lateText(entry)}
              right="Cobrar"
              rightTone={entry.daysLate >= SERIOUS ? 'danger' : 'warn'}
              chevron={false}
              wrap
              accessibilityLabel={`Cobrar ${nameOf(entry.m.clientId)} em atraso`}
              onPress={() => charge(entry.m, entry.months.at(-1)!, 'due')}
            />
          ))}
        </Panel>
      )}
      {next.length > 0 && (
        <Panel title="Vencem em breve">
          {nextShown.map((entry) => (
            <ListItem
              key={entry.m.id + entry.month}
              icon="whatsapp"
              title={`${nameOf(entry.m.clientId)} · ${money(entry.m.price)}`}
              subtitle={nextText(entry)}
              right={entry.reminded ? 'Enviado' : 'Lembrar'}
              rightTone={entry.reminded ? 'green' : 'accent'}
              chevron={false}
              wrap
              accessibilityLabel={`Lembrar ${nameOf(entry.m.clientId)} do vencimento`}
              onPress={() => charge(entry.m, entry.month, entry.inDays === 0 ? 'due' : 'pre')}
            />
          ))}
        </Panel>
      )}
    </>
  );
}

/**
 * A null sinceReminder means never asked, which is not the same as 0, asked today.
 */
function lateText({ months, daysLate, sinceReminder }: Overdue): string {
  const asked =
    sinceReminder === null
      ? 'nunca cobrado'
      : sinceReminder === 0
        ? 'cobrado hoje'
        : `cobrado há ${sinceReminder} dia(s)`;
  // Two months, 65 days late and asked 3 days ago give "2 meses · 65 dia(s) de atraso · cobrado há
  // 3 dia(s) · considere pausar". A single month is named instead of counted, and below 60 days
  // the last entry is false and filtered out.
  return [
    months.length > 1 ? `${months.length} meses` : months.map(monthLabel).join(),
    `${daysLate} dia(s) de atraso`,
    asked,
    daysLate >= HOPELESS && 'considere pausar',
  ]
    .filter(Boolean)
    .join(' · ');
}

function nextText({ m, inDays, reminded }: Upcoming): string {
  const when = inDays === 0 ? 'vence hoje' : `vence em ${inDays} dia(s)`;
  return `${m.planName} · ${when}${reminded ? ' · lembrete enviado' : ''}`;
}
