/*
 * Shows who is waiting and holds the form that adds somebody. The store supplies the entries, and
 * the panel keeps only whether the form is open and what is in it. Adding goes through the form's
 * submit into `save`; taking somebody off only marks the entry as done. All of this comes back to
 * the screen through `items`.
 */
import { useState } from 'react';

import { EmptyState, InSight, ListItem, Panel } from '@/components/ui';
import { activeWaits } from '@/lib/agenda/espera/matches';
import { PERIOD_LABEL, type WaitlistEntry } from '@/lib/agenda/espera/records';
import { useWaitlist } from '@/lib/agenda/espera/stores';
import { newWait, readWait } from '@/lib/agenda/espera/waitForm';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { useForm } from '@/lib/form/useForm';
import { isoToBr } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { useToast } from '@/lib/toast/useToast';

import { WaitFields } from './WaitFields';

/** Who waits, and the form that adds somebody. With `clientId` it is open from the start. */
export function WaitingPanel({ clientId }: { clientId?: string }) {
  const { clientById, nameOf } = useAgenda();
  const { items, save, update } = useWaitlist();
  const { show } = useToast();
  const today = useToday();
  // `clientId` counts for the first render only; a later change of the prop neither opens nor
  // closes the form.
  const [isAdding, setAdding] = useState(clientId !== undefined);
  // readWait gets a way to look up the service on the client's record, so a wish without a typed
  // service can take the usual one.
  const state = useForm(
    newWait(clientId ?? '', today),
    readWait((id) => clientById(id)?.service),
  );
  // Oldest first, so the order on screen is the order in which people asked.
  const waiting = activeWaits(items, today).sort((a, b) => a.createdAt - b.createdAt);

  const add = async () => {
    // If the submit fails, the form stays open with what was typed, and no success is reported.
    if (!(await state.submit(save))) return;
    const { from, to, period } = state.form;
    // Whoever notes one client after the other keeps the days.
    state.reset({ clientId: '', from, to, period });
    setAdding(false);
    show('Na lista de espera. Avisaremos quando vagar um horário.');
  };
  const cancel = () => {
    // Resets the form to its present contents, so cancelling closes it without losing what was
    // typed.
    state.reset(state.form);
    setAdding(false);
  };
  const conclude = ({ id }: WaitlistEntry) => {
    // The entry is kept and only marked, which is why undo needs no more than setting `done` back
    // to false.
    update(id, { done: true });
    show('Removido da lista de espera.', { undo: () => void update(id, { done: false }) });
  };

  const title = `Aguardando (${waiting.length})`;
  const open = () => setAdding(true);
  // The empty state is for a closed form only. While adding, the full panel is needed even with
  // nobody waiting, because the form sits inside it.
  if (waiting.length === 0 && !isAdding) {
    return (
      <>
        <Panel title={title} action="Adicionar" onAction={open} />
        <EmptyState
          inPanel
          art="agenda"
          title="Ninguém esperando"
          text="Quando um cliente quiser um horário que está cheio, coloque-o aqui."
        />
      </>
    );
  }
  // 'Adicionar' has no handler while the form is open, as there is nothing more to open.
  return (
    <Panel title={title} action="Adicionar" onAction={isAdding ? undefined : open}>
      {waiting.map((entry, place) => {
        const name = nameOf(entry.clientId);
        return (
          <ListItem
            key={entry.id}
            title={name}
            subtitle={wishOf(entry)}
            wrap
            right="Concluir"
            rightTone="green"
            chevron={false}
            last={place === waiting.length - 1}
            accessibilityLabel={`Tirar ${name} da lista`}
            onPress={() => conclude(entry)}
          />
        );
      })}
      {isAdding && (
        <InSight>
          <WaitFields state={state} onSave={add} onCancel={cancel} />
        </InSight>
      )}
    </Panel>
  );
}

function wishOf({ service, dateFrom, dateTo, period, offeredAt, note }: WaitlistEntry): string {
  const days = `${isoToBr(dateFrom)}–${isoToBr(dateTo)}`;
  // `||` also replaces an empty service by 'Qualquer serviço'. An entry not yet offered leaves a
  // falsy last part, which the filter drops, so no stray separator remains: 'Corte', the days,
  // 'Qualquer horário'. A note goes on a line of its own.
  const wish = [service || 'Qualquer serviço', days, PERIOD_LABEL[period], offeredAt && 'oferecido'];
  return `${wish.filter(Boolean).join(' · ')}${note ? `\n${note}` : ''}`;
}
