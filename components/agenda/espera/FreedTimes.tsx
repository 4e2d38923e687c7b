/*
 * Lists all freed times, each with up to three people it suits, where each person can be offered
 * the time. It reads the same slots and uses the same offer hook as FreedSlotsCard, but lets the
 * user choose whom to ask instead of naming only the first.
 */
import { Fragment } from 'react';

import { ListItem, Panel, T } from '@/components/ui';
import { PERIOD_LABEL } from '@/lib/agenda/espera/records';
import { useFreedSlots } from '@/lib/agenda/espera/useFreedSlots';
import { useOfferSlot } from '@/lib/agenda/espera/useOfferSlot';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { fmtLong } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Those who have waited longest for a time; more would hide the list below. */
const OFFERED = 3;

/** Times that were given back, each with whom it suits. */
export function FreedTimes() {
  const { nameOf } = useAgenda();
  const { sp } = useTheme();
  const offer = useOfferSlot();
  const freed = useFreedSlots();
  // Nothing is drawn without freed times, not even the title.
  if (freed.length === 0) return null;
  return (
    <Panel title="Horários liberados">
      {freed.map(({ slot, matches }) => (
        <Fragment key={slot.id}>
          <T heading={3} weight="700" style={{ marginTop: sp(8) }}>
            {fmtLong(slot.date)} às {slot.time}
          </T>
          {matches.slice(0, OFFERED).map((entry, place, shown) => {
            // `shown` is the list after the cut, so the last row is found among those on screen:
            // of five matches three are shown, and the one at place 2 is the last.
            const name = nameOf(entry.clientId);
            // An entry that was offered a time before is only marked 'já oferecido'. Its row can
            // still be pressed, so a person can be asked again.
            return (
              <ListItem
                key={entry.id}
                icon="logo-whatsapp"
                title={name}
                subtitle={`${PERIOD_LABEL[entry.period]}${entry.offeredAt ? ' · já oferecido' : ''}`}
                right="Oferecer"
                rightTone="accent"
                chevron={false}
                wrap
                last={place === shown.length - 1}
                accessibilityLabel={`Oferecer horário para ${name}`}
                onPress={() => offer(entry, slot)}
              />
            );
          })}
        </Fragment>
      ))}
    </Panel>
  );
}
