import { ClosedDrawer } from '@/components/loja/caixa/ClosedDrawer';
import { OpenDrawer } from '@/components/loja/caixa/OpenDrawer';
import { Screen, SkeletonList } from '@/components/ui';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { openedSince } from '@/lib/loja/cash';
import { useLoja } from '@/lib/loja/LojaProvider';

/** The money in the drawer, from its opening to the count at the end of the day. */
export default function Caixa() {
  const { ready, openSession } = useLoja();
  // A drawer that is open on another phone can't be opened again.
  const isKnown = useIsWhole(ready);
  if (openSession) {
    return (
      <Screen
        key={openSession.id} // begins at its top
        title="Caixa aberto"
        subtitle={`Desde ${openedSince(openSession)}`}
        bottomPad={32}
      >
        <OpenDrawer session={openSession} />
      </Screen>
    );
  }
  return (
    <Screen title="Caixa" subtitle="Controle do dinheiro do dia" bottomPad={32}>
      {isKnown ? <ClosedDrawer /> : <SkeletonList />}
    </Screen>
  );
}
