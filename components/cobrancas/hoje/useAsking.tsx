/*
 * Sends a request for money to the flow that fits the kind of charge. Visits and club dues go to
 * flows kept elsewhere; the rest become a message held here, which the caller shows and closes.
 */
import { useState } from 'react';

import { useActions } from '@/components/agenda/ActionsProvider';
import type { MessageRequest } from '@/components/perfil/MessageSheet';
import { chargeMessage, type Charge } from '@/lib/cobrancas/charges';
import { useClubCharge } from '@/lib/cobrancas/clube/useClubCharge';
import type { DunningStage } from '@/lib/cobrancas/dunning';
import { useData } from '@/lib/data/records/DataProvider';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** Opens the message that asks for a charge: visits and the club have their own. */
export function useAsking() {
  const { charge: askForVisit } = useActions();
  const askForClub = useClubCharge();
  const { clientById } = useData();
  const { profile } = useProfile();
  // Null means there is no message to show.
  const [message, setMessage] = useState<MessageRequest | null>(null);
  const ask = (charge: Charge, stage: DunningStage) => {
    const { row } = charge;
    // The check on kind also tells TypeScript which record the row holds. A club row takes the
    // fixed 'due' message, so the stage has no effect there.
    if (row.kind === 'visit') askForVisit(row.record, stage);
    else if (row.kind === 'club') askForClub(row.record, row.month, 'due');
    else setMessage(chargeMessage(charge, stage, clientById, profile));
  };
  return { ask, message, close: () => setMessage(null) };
}
