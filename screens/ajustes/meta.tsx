/*
 * Sets the month's revenue goal and the goals by service, and explains which amounts the forecast
 * adds up: money received, money due and booked visits.
 */
import { MonthGoal } from '@/components/negocio/meta/MonthGoal';
import { ServiceGoalsPanel } from '@/components/negocio/meta/ServiceGoalsPanel';
import { Screen, T } from '@/components/ui';

export default function Meta() {
  return (
    <Screen title="Meta do mês" subtitle="Faturamento que você quer alcançar" back bottomPad={32}>
      <MonthGoal />
      <ServiceGoalsPanel />
      <T size={13} tone="muted">
        A previsão soma o que já entrou, o que está a receber e os atendimentos agendados do mês.
      </T>
    </Screen>
  );
}
