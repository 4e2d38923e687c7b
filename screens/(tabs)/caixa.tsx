import { ClosedDrawer } from '@/components/loja/caixa/ClosedDrawer';
import { OpenDrawer } from '@/components/loja/caixa/OpenDrawer';
import { Screen, SkeletonList } from '@/components/ui';
import { fmtBR, timeOf } from '@/lib/format/dates';
import { useLoja } from '@/lib/loja/LojaProvider';

/** The money in the drawer, from its opening to the count at the end of the day. */
export default function Caixa() {
  const { ready, openSession } = useLoja();
  if (openSession) {
    const { openedAt, date } = openSession;
    return (
      <Screen
        key="open" // begins at its top
        title="Caixa aberto"
        subtitle={`Desde ${timeOf(new Date(openedAt))} de ${fmtBR(date)}`}
        bottomPad={32}
      >
        <OpenDrawer session={openSession} />
      </Screen>
    );
  }
  return (
    <Screen title="Caixa" subtitle="Controle do dinheiro do dia" bottomPad={32}>
      {ready ? <ClosedDrawer /> : <SkeletonList />}
    </Screen>
  );
}
