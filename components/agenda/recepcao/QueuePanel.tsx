/*
 * Lists the people waiting now, one row each, under a title that carries their number. The waits
 * are worked out for the queue as a whole and reach the rows by id, while serving passes through
 * untouched to the buttons of each row. With nobody waiting, an empty state takes the place of the
 * rows, and isOpen chooses its hint.
 */
import { EmptyState, Panel } from '@/components/ui';
import { waits } from '@/lib/agenda/fila/queue';
import type { WalkIn } from '@/lib/agenda/fila/records';
import { useQueue } from '@/lib/agenda/fila/stores';
import type { Serving } from '@/lib/agenda/fila/useServing';

import { WalkInRow } from './WalkInRow';

type Props = {
  /** In the order of their turns. */
  queue: readonly WalkIn[];
  serving: Serving;
  /** Others can join by the link. */
  isOpen: boolean;
  onAdd: () => void;
};

export function QueuePanel({ queue, serving, isOpen, onAdd }: Props) {
  const { ready } = useQueue();
  // Keyed by walk-in id; one without an entry is shown with a wait of 0.
  const waitOf = waits(queue);
  const title = `Fila de agora (${queue.length})`;
  if (queue.length === 0) {
    return (
      <>
        <Panel title={title} action="Adicionar" onAction={onAdd} />
        <EmptyState
          inPanel
          isRead={ready}
          icon="people-outline"
          title="Ninguém na fila"
          text={
            isOpen
              ? 'Quem entrar pelo link aparece aqui na hora.'
              : 'Ative a fila abaixo para receber clientes pelo link ou adicione alguém manualmente.'
          }
        />
      </>
    );
  }
  return (
    <Panel title={title} action="Adicionar" onAction={onAdd}>
      {queue.map((walkIn, place) => (
        <WalkInRow
          key={walkIn.id}
          walkIn={walkIn}
          place={place + 1}
          wait={waitOf.get(walkIn.id) ?? 0}
          serving={serving}
          last={place === queue.length - 1}
        />
      ))}
    </Panel>
  );
}
