/*
 * Runs the subscription club from one list of members, worked out from the club records and the
 * clients. The figures, the dues, the list and the sheet all read that list, so they agree with
 * each other. Nothing is drawn until the club store and the sums are both ready.
 */
import { useLocalSearchParams } from 'expo-router';
import { useMemo, useState } from 'react';

import { AddMember } from '@/components/cobrancas/clube/AddMember';
import { ClubFigures } from '@/components/cobrancas/clube/ClubFigures';
import { DuesPanels } from '@/components/cobrancas/clube/DuesPanels';
import { MemberSheet } from '@/components/cobrancas/clube/MemberSheet';
import { MembersPanel } from '@/components/cobrancas/clube/MembersPanel';
import { Screen, SkeletonList } from '@/components/ui';
import { inClub } from '@/lib/cobrancas/clube/inClub';
import type { ClubStatus } from '@/lib/cobrancas/clube/records';
import { club } from '@/lib/cobrancas/clube/stores';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useSumsReady } from '@/lib/negocio/dinheiro/useSums';

export default function Clube() {
  const { cliente } = useLocalSearchParams<{ cliente?: string }>();
  const { items, ready } = club.use();
  const isKnown = useSumsReady();
  const { clients } = useData();
  const members = useMemo(() => inClub(items, clients), [items, clients]);
  const today = useToday();
  const [status, setStatus] = useState<ClubStatus>('ativo');
  // Just the id is kept, and the member is looked up in the current list, so the open sheet
  // follows changes to the record. With null, or an id no longer in the list, the sheet gets
  // undefined.
  const [openId, setOpenId] = useState<string | null>(null);
  // Switches back to 'ativo' before opening the new member, so the list behind the sheet doesn't
  // stay on another status.
  const added = (id: string) => {
    setStatus('ativo');
    setOpenId(id);
  };

  return (
    <Screen title="Clube de assinatura" subtitle="Mensalidade com atendimentos inclusos" back bottomPad={32}>
      {ready && isKnown ? (
        <>
          <ClubFigures members={members} today={today} />
          <DuesPanels members={members} today={today} />
          <AddMember clientId={cliente} onAdded={added} />
          <MembersPanel
            members={members}
            today={today}
            status={status}
            onStatus={setStatus}
            onOpen={setOpenId}
          />
          <MemberSheet
            member={members.find(({ id }) => id === openId)}
            today={today}
            onClose={() => setOpenId(null)}
          />
        </>
      ) : (
        <SkeletonList />
      )}
    </Screen>
  );
}
