import { MessageSheet } from '@/components/perfil/MessageSheet';
import { useVisit } from '@/lib/agenda/atendimento/useVisit';
import { visitMessage, type VisitMessageKind } from '@/lib/agenda/atendimento/visitMessages';
import type { DunningStage } from '@/lib/cobrancas/dunning';
import { useData } from '@/lib/data/records/DataProvider';
import { useProfile } from '@/lib/perfil/ProfileProvider';

export interface AboutVisit {
  id: string;
  kind: VisitMessageKind;
  /** Of a charge. */
  stage?: DunningStage;
}

type Props = { about: AboutVisit | null; onClose: () => void };

/** A message about a visit as it is now: the link of a new one is made by the backend, and joins the text later. */
export function VisitMessage({ about, onClose }: Props) {
  const { clientById } = useData();
  const { profile } = useProfile();
  const visit = useVisit(about?.id);
  const client = visit && clientById(visit.clientId);
  return (
    <MessageSheet
      req={about && visit && client ? visitMessage(about, visit, client, profile) : null}
      onClose={onClose}
    />
  );
}
