/*
 * Lists the clients due to return, split into buckets by day, so that they can be called or put
 * off. useReturnInfo supplies the clients, returnBuckets sorts them for today, and the chosen
 * bucket is paged into the list of the screen. The chips switch buckets, and the rows and the
 * snooze sheet share one followUp. Counts, skeleton and empty state depend on isKnown, so partial
 * data is not presented as final.
 */
import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';

import { EmptyList } from '@/components/clientes/retorno/EmptyList';
import { FollowUpRow } from '@/components/clientes/retorno/FollowUpRow';
import { InvitationText } from '@/components/clientes/retorno/InvitationText';
import { InviteResults } from '@/components/clientes/retorno/InviteResults';
import { RETURN_LISTS, RETURN_ORDER } from '@/components/clientes/retorno/lists';
import { SnoozeSheet } from '@/components/clientes/retorno/SnoozeSheet';
import { useFollowUp } from '@/components/clientes/retorno/useFollowUp';
import { Button, Chip, ChipBar, Screen, Section, ShowMore, SkeletonList, T, usePaged } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { returnBuckets, type ReturnBucket } from '@/lib/clientes/followUp';
import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { useToday } from '@/lib/format/useNow';

const PAGE = 40;

export default function QuemVoltaHoje() {
  const router = useRouter();
  const items = useReturnInfo();
  // Stricter than ready alone: it goes through useIsWhole as well. Until it is true the chips show
  // their labels without numbers, and an empty bucket shows the skeleton instead of saying that
  // there is nobody.
  const isKnown = useIsWhole(useData().ready);
  const day = useToday();
  const buckets = useMemo(() => returnBuckets(items, day), [items, day]);
  const [list, setList] = useState<ReturnBucket>('hoje');
  // Holds a client's id. The sheet looks it up in the chosen bucket, so it gets null once that
  // client has left the bucket.
  const [snoozing, setSnoozing] = useState<string | null>(null);
  // Only the chosen bucket is paged; shown goes to the list and rest to the button that shows
  // more. Counts use the full bucket, so 55 clients read as 55 although the first page holds 40.
  const { shown, rest } = usePaged(buckets[list], PAGE, list);
  const followUp = useFollowUp();

  // Goes in as the foot of the list, so it scrolls after the last row.
  const footer = (
    <>
      <ShowMore {...rest} noun="clientes" />
      <Button
        variant="secondary"
        icon="stats-chart-outline"
        label="Taxa de velmora por serviço"
        onPress={() => router.push('/taxa-velmora')}
        style={{ marginVertical: 12 }}
      />
      <T size={12} tone="muted">
        Como calculamos: com 3 visitas ou mais, o Velmora aprende o ritmo do cliente; senão usa o “volta a
        cada” do serviço (Ajustes › Serviços) ou do cadastro. Clientes com horário marcado não aparecem.
      </T>
      <SnoozeSheet
        // As it is by now: the client may have changed while the sheet is open.
        info={buckets[list].find(({ client }) => client.id === snoozing) ?? null}
        onClose={() => setSnoozing(null)}
        onSnooze={(info, days) => {
          // Uses the info handed back by the sheet, so it does not depend on the id that is
          // cleared next.
          followUp.snooze(info, days);
          setSnoozing(null);
        }}
      />
    </>
  );
  // The sample for the invitation is the first client due today; failing that, the first with a
  // last visit on record, and with neither it is undefined.
  return (
    <Screen
      title="Quem volta hoje?"
      subtitle="Clientes no dia de voltar"
      back
      bottomPad={60}
      list={{
        data: shown,
        // Keyed by client and not by place, so the rows that remain keep their identity when one
        // above them leaves.
        keyOf: ({ client }) => client.id,
        // Once a client is called the next one moves up under the finger.
        render: (info) => (
          <DoubleTapGuard shown={buckets[list].length}>
            <FollowUpRow info={info} list={list} followUp={followUp} onSnooze={setSnoozing} />
          </DoubleTapGuard>
        ),
        footer,
      }}
    >
      <InviteResults toCall={buckets.hoje.length} />
      <ChipBar>
        {RETURN_ORDER.map((one) => (
          <Chip
            key={one}
            label={isKnown ? `${RETURN_LISTS[one].label} ${buckets[one].length}` : RETURN_LISTS[one].label}
            selected={one === list}
            onPress={() => setList(one)}
          />
        ))}
      </ChipBar>
      <InvitationText sample={buckets.hoje[0] ?? items.find((info) => info.last !== undefined)} />
      <Section title={RETURN_LISTS[list].label} count={isKnown ? buckets[list].length : undefined}>
        {!isKnown && <SkeletonList />}
        {isKnown && shown.length === 0 && (
          <EmptyList list={list} nextWeek={buckets.semana.length} onNextWeek={() => setList('semana')} />
        )}
      </Section>
    </Screen>
  );
}
