import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { WorkingHours } from '@/lib/perfil/records';
import { hoursLines } from '@/lib/publico/openingHours';

import { Section } from './Section';

export function Hours({ hours }: { hours: WorkingHours }) {
  const today = new Date().getDay();
  return (
    <Section title="Horários">
      {hoursLines(hours).map(({ day, label, text, open }) => {
        const weight = day === today ? '800' : '400';
        return (
          <View
            key={day}
            style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 12, paddingVertical: 5 }}
          >
            <T weight={weight}>{label}</T>
            <T
              weight={weight}
              tone={open ? 'default' : 'muted'}
              style={{ flexShrink: 1, textAlign: 'right' }}
            >
              {text}
            </T>
          </View>
        );
      })}
    </Section>
  );
}
