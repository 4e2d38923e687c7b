/*
 * Builds the panels of a daily overview: what the household has left this month, what the business
 * did today and what tomorrow brings. The numbers arrive already worked out, so the code picks
 * wording, tone and rows. The two business panels also take the list of locked areas and vanish
 * when both areas they draw on are locked.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { useMoney, useMoneyText } from '@/lib/format/useMoney';
import type { LifeNumbers } from '@/lib/life/records';
import { roomSentences } from '@/lib/life/roomWords';
import type { DaySummary } from '@/lib/negocio/relatorios/daySummary';
import type { WorkArea } from '@/lib/theme/areas';

/** How far the money of the household goes this month. */
export function HouseholdRoom(numbers: LifeNumbers) {
  // The props are also kept whole as numbers, because roomSentences needs the full set.
  const { balance, billsLeft, invoicesLeft, restOfMonth, free, perWeek } = numbers;
  const { push } = useRouter();
  const money = useMoney();
  const moneyText = useMoneyText();
  // Exactly 0 still counts as enough. With free at -150 the row changes its title to a shortfall,
  // shows 150 without the sign in the danger tone, and drops both the sentences and the weekly
  // amount.
  const isEnough = free >= 0;
  return (
    <Panel title="Casa e metas">
      <ListItem title="Saldo nas contas" right={money(balance)} />
      <ListItem
        title="Contas até o fim do mês"
        right={money(billsLeft)}
        rightSub={`${restOfMonth.length} conta(s)${invoicesLeft > 0 ? ` e ${invoicesLeft} fatura(s)` : ''}`}
        onPress={() => push('/contas')}
      />
      <ListItem
        title={isEnough ? 'Sobra até o fim do mês' : 'Falta para as contas do mês'}
        subtitle={isEnough ? moneyText(roomSentences(numbers).trim()) : undefined}
        right={money(Math.abs(free))}
        rightSub={isEnough ? `${money(perWeek)}/semana` : undefined}
        rightTone={isEnough ? 'green' : 'danger'}
      />
    </Panel>
  );
}

/**
 * Shared by the two panels below, so both judge locks by the same list.
 */
type Props = { summary: DaySummary; locked: readonly WorkArea[] };

/**
 * Joins today's visits and shop sales in one panel. Counts stand on the right with their money
 * beneath.
 */
export function BusinessDay({ summary, locked }: Props) {
  const money = useMoney();
  const { attended, services, pendingServices, sales, store, storeOpen } = summary;
  const hasShop = !locked.includes('loja');
  // With both areas locked the panel would have no content of its own, so its title goes too.
  if (locked.includes('servicos') && !hasShop) return null;
  return (
    <Panel title="Negócio hoje">
      {!locked.includes('servicos') && (
        <ListItem title="Atendimentos realizados" right={`${attended}`} rightSub={money(services)} />
      )}
      {pendingServices !== 0 && (
        <ListItem title="A receber dos atendimentos" right={money(pendingServices)} rightTone="danger" />
      )}
      {hasShop && (
        <ListItem
          title="Vendas da loja"
          subtitle={storeOpen > 0 ? `${money(storeOpen)} a receber` : undefined}
          right={`${sales}`}
          rightSub={money(store)}
        />
      )}
    </Panel>
  );
}

/**
 * Tomorrow's bookings belong to the services area and the bills to the personal one. Either row
 * can stand alone.
 */
export function NextDay({ summary, locked }: Props) {
  const { push } = useRouter();
  const money = useMoney();
  // The amount of the bills is shown only if at least one is due; otherwise the row has just its
  // count of 0.
  const { tomorrow, billsTomorrow, billsAmount } = summary;
  const hasBills = !locked.includes('pessoal');
  if (locked.includes('servicos') && !hasBills) return null;
  return (
    <Panel title="Amanhã">
      {!locked.includes('servicos') && (
        <ListItem title="Agendamentos" right={`${tomorrow}`} onPress={() => push('/agenda')} />
      )}
      {hasBills && (
        <ListItem
          title="Contas a pagar até amanhã"
          right={`${billsTomorrow}`}
          rightSub={billsTomorrow > 0 ? money(billsAmount) : undefined}
          onPress={() => push('/contas')}
        />
      )}
    </Panel>
  );
}
