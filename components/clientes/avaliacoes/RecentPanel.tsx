/*
 * Lists the latest ratings, each opening the appointment it belongs to. The title gives stars and
 * client, and the line below is put together by said from whatever the rating contains.
 */
import { router } from 'expo-router';

import { ListItem, Nothing, Panel } from '@/components/ui';
import { latestRatings, starText } from '@/lib/clientes/ratings';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { fmtShort } from '@/lib/format/dates';

const MOST = 30;

/** The latest ratings, whether or not their clients want them shown. */
export function RecentPanel() {
  const { appointments, nameOf } = useData();
  // Cut before drawing, so at most thirty rows are built however many ratings there are.
  const latest = latestRatings(appointments).slice(0, MOST);
  return (
    <Panel title="Recentes">
      {latest.map((a) => (
        <ListItem
          key={a.id}
          area="velmoras"
          icon="star-outline"
          title={`${starText(a.rating ?? 0)} · ${nameOf(a.clientId)}`}
          subtitle={said(a)}
          wrap
          onPress={() => router.push({ pathname: '/agendamento/[id]', params: { id: a.id } })}
        />
      ))}
      {latest.length === 0 && <Nothing>Nenhuma avaliação ainda.</Nothing>}
    </Panel>
  );
}

/**
 * A comment takes the place of service and date. A score of 9 without a comment reads as NPS 9,
 * then the service, then the short date.
 */
function said({ nps, ratingComment, service, date, surveyAnswer }: Appointment): string {
  // The score is checked against null and undefined rather than for truth, because 0 is a real
  // answer and has to be shown.
  const parts = [
    nps !== null && nps !== undefined && `NPS ${nps}`,
    ratingComment ? `“${ratingComment}”` : service,
    !ratingComment && fmtShort(date),
    surveyAnswer && `Resposta: ${surveyAnswer}`,
  ];
  // Parts that do not apply are false or empty and drop out here, so no stray separators appear.
  return parts.filter(Boolean).join(' · ');
}
