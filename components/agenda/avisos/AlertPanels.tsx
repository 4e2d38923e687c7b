/*
 * Stacks the alerts on clients, visits and charges in one fixed order. The lists arrive ready in
 * the props; for each one a row function supplies id, texts and press target, while AlertPanel
 * does the paging and leaves out an empty list with its title. Opening the stack also counts as
 * having seen the answers.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { comingState } from '@/lib/agenda/avisos/alerts';
import type { Alerts } from '@/lib/agenda/avisos/useAlerts';
import { endText, leftText } from '@/lib/clientes/pacotes/packageText';
import { followUpLabel } from '@/lib/clientes/returnInfo';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useNow, useToday } from '@/lib/format/useNow';
import { hrefOf, nameOf as whose, refOf } from '@/lib/negocio/dinheiro/rowText';

import { OnlineRequests } from '../OnlineRequests';

import { AlertPanel } from './AlertPanel';
import { doneBy } from './ClientNewsToast';
import { UnmarkedVisits } from './UnmarkedVisits';

/** What has to do with clients and their visits. */
export function AlertPanels({ markSeen, ending, remaining, answers, unmarked, soon, due, charges }: Alerts) {
  const router = useRouter();
  const money = useMoney();
  const { clientById, nameOf } = useData();
  const today = useToday();
  const now = useNow();
  // Runs on mount and again when the number of answers changes. As an effect event it calls the
  // latest markSeen without being a dependency, so a new function from the parent does not run the
  // effect again.
  const look = useEffectEvent(markSeen);
  // With what arrives while they are being looked at.
  useEffect(() => look(), [answers.length]);
  // Takes the id first and returns the handler, so building a row does not navigate yet.
  const toClient = (id: string) => () => router.push({ pathname: '/cliente/[id]', params: { id } });
  // Gives a row the visit's id as its key and the visit's page as its target; icon and texts are
  // added where it is spread.
  const toVisit = ({ id }: Appointment) => ({
    id,
    onPress: () => router.push({ pathname: '/agendamento/[id]', params: { id } }),
  });
  return (
    <>
      <OnlineRequests />
      <AlertPanel
        title="Pacotes acabando ou vencendo"
        items={ending}
        row={(sold) => ({
          id: sold.id,
          icon: 'servicos',
          title: nameOf(sold.clientId),
          subtitle: `${sold.name} · ${leftText(remaining(sold))}${endText(sold, today)}`,
          onPress: toClient(sold.clientId),
        })}
      />
      <AlertPanel
        title="Respostas dos clientes"
        items={answers}
        row={(news) => ({
          id: news.id,
          icon: news.icon,
          title: doneBy(news, clientById),
          subtitle: news.about,
          // Each piece of news brings its own target, so this row does not build a path.
          onPress: () => router.push(news.href),
        })}
      />
      <UnmarkedVisits visits={unmarked} />
      <AlertPanel
        title="Próximos horários"
        items={soon}
        row={(visit) => ({
          ...toVisit(visit),
          icon: 'agenda',
          title: `${relDay(visit.date)} ${visit.time} · ${nameOf(visit.clientId)}`,
          subtitle: comingState(visit, now),
        })}
      />
      <AlertPanel
        title="Velmoras"
        items={due}
        row={(info) => ({
          id: info.client.id,
          icon: 'velmoras',
          title: `${info.client.name} costuma voltar agora`,
          subtitle: followUpLabel(info),
          onPress: toClient(info.client.id),
        })}
      />
      <AlertPanel
        title="Cobranças"
        items={charges}
        row={(owed) => ({
          id: refOf(owed),
          icon: 'cobrar',
          title: `${whose(owed, clientById, 'Cliente')} · ${money(owed.amount)}`,
          subtitle: `Pendente desde ${relDay(owed.date)}`,
          onPress: () => router.push(hrefOf(owed)),
        })}
      />
    </>
  );
}
