/*
 * Lists the opening hours by day, with the row of today in bold.
 */
import { Ends } from '@/components/ui/Ends';
import { T } from '@/components/ui/T';
import type { WorkingHours } from '@/lib/perfil/records';
import { hoursLines } from '@/lib/publico/openingHours';

import { Section } from './Section';

export function Hours({ hours }: { hours: WorkingHours }) {
  // By the clock of the visitor, with 0 for Sunday. The `day` of each line has to count the same
  // way, or the wrong row stands out.
  const today = new Date().getDay();
  return (
    <Section title="Horários">
      {hoursLines(hours).map(({ day, label, text, open }) => {
        // Shared by the label and the hours, so that the row of today stands out as a whole.
        const weight = day === today ? '800' : '400';
        return (
          <Ends
            key={day}
            least={80}
            end={
              <T
                weight={weight}
                tone={open ? 'default' : 'muted'}
                style={{ flexShrink: 1, textAlign: 'right' }}
              >
                {text}
              </T>
            }
            style={{ paddingVertical: 5 }}
          >
            <T weight={weight}>{label}</T>
          </Ends>
        );
      })}
    </Section>
  );
}
