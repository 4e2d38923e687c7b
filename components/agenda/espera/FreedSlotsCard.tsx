/*
 * A short card of freed times, with one row for each and the first match as the person to offer it
 * to. A press hands that entry and the slot to useOfferSlot; the title's action opens the full
 * waiting list.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { useFreedSlots } from '@/lib/agenda/espera/useFreedSlots';
import { useOfferSlot } from '@/lib/agenda/espera/useOfferSlot';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { fmtLong } from '@/lib/format/dates';

const SHOWN = 3;

/** Times that were given back, each with whoever has waited longest for it. */
export function FreedSlotsCard() {
  const router = useRouter();
  const { nameOf } = useAgenda();
  const offer = useOfferSlot();
  const freed = useFreedSlots().slice(0, SHOWN);
  // With nothing freed the card is left out altogether, without an empty panel.
  if (freed.length === 0) return null;
  return (
    <Panel title="Vagas liberadas" action="Lista de espera" onAction={() => router.push('/espera')}>
      {freed.map(({ slot, matches }) => {
        // The matches come in order, so the first is the one to ask. Two matches give '(+1 na
        // espera)', a single one no suffix.
        const [first, ...others] = matches;
        // A slot without matches gets no row, since there would be nobody to offer it to.
        if (!first) return null;
        const name = nameOf(first.clientId, 'cliente');
        return (
          <ListItem
            key={slot.id}
            icon="logo-whatsapp"
            title={`${fmtLong(slot.date)} às ${slot.time}`}
            subtitle={`Oferecer para ${name}${others.length > 0 ? ` (+${others.length} na espera)` : ''}`}
            right="Oferecer"
            rightTone="accent"
            chevron={false}
            wrap
            onPress={() => offer(first, slot)}
          />
        );
      })}
    </Panel>
  );
}
