/*
 * Changes the status of a membership in the club store and keeps its list of pauses in step. A
 * paused and a cancelled member both get the button that takes the membership up again, and only a
 * cancelled one loses the button to cancel.
 */
import { Button, Row } from '@/components/ui';
import { pausedFrom, takenUp } from '@/lib/cobrancas/clube/pauses';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { club } from '@/lib/cobrancas/clube/stores';
import { activeFor } from '@/lib/cobrancas/clube/visits';
import type { Day } from '@/lib/format/dates';
import { useToast } from '@/lib/toast/useToast';

/** Pauses, ends and takes up a membership. */
export function MemberStatus({ member, today }: { member: ClubMember; today: Day }) {
  // The default gives undo a list to write back for a member that never paused.
  const { id, clientId, status, pauses = [] } = member;
  const { items, update } = club.use();
  const { show } = useToast();

  const pause = () => {
    update(id, { status: 'pausado', pauses: pausedFrom(member, today) });
    show('Assinatura pausada: sem cobranças até reativar.');
  };
  const resume = () => {
    // A client may hold one active membership at a time, so this check must come before the
    // update.
    if (activeFor(clientId, items)) return show('O cliente já tem outra assinatura ativa.');
    update(id, takenUp(member, today));
    show('Assinatura reativada.');
  };
  const end = () => {
    update(id, { status: 'cancelado', pauses: pausedFrom(member, today) });
    // Status and pauses are those from before the update: a paused member that is cancelled goes
    // back to paused, not to active.
    show('Assinatura cancelada.', { undo: () => void update(id, { status, pauses }) });
  };

  return (
    <Row>
      {status === 'ativo' ? (
        <Button small variant="secondary" label="Pausar" onPress={pause} style={{ flexGrow: 1 }} />
      ) : (
        <Button small variant="secondary" label="Reativar" onPress={resume} style={{ flexGrow: 1 }} />
      )}
      {status !== 'cancelado' && (
        <Button small variant="danger" label="Cancelar assinatura" onPress={end} style={{ flexGrow: 1 }} />
      )}
    </Row>
  );
}
