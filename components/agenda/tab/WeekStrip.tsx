import { useEffect, useRef } from 'react';
import { ScrollView, View } from 'react-native';

import { Button, Ico, Press, SIDE } from '@/components/ui';
import { addDays, weekDays } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { CHIP_WIDTH, DayChip } from './DayChip';
import type { AgendaView } from './useAgendaView';

/** The week on show from Monday to Sunday, between the ways back and on. */
export function WeekStrip({ view }: { view: AgendaView }) {
  const { sp, fs } = useTheme();
  const { date, setDate, today, mode } = view;
  const isWeek = mode === 'semana';
  const step = isWeek ? 7 : 1;
  const days = weekDays(date);

  // In large letters the week is wider than the phone.
  const strip = useRef<ScrollView>(null);
  const place = days.indexOf(date);
  useEffect(() => strip.current?.scrollTo({ x: (place - 2) * fs(CHIP_WIDTH) }), [place, fs]);

  return (
    <View style={{ marginBottom: sp(8) }}>
      <View style={{ flexDirection: 'row', marginHorizontal: -sp(SIDE - 2) }}>
        <Arrow
          icon="chevron-back"
          label={isWeek ? 'Semana anterior' : 'Dia anterior'}
          onPress={() => setDate(addDays(date, -step))}
        />
        <ScrollView
          ref={strip}
          horizontal
          showsHorizontalScrollIndicator={false}
          style={{ flex: 1 }}
          contentContainerStyle={{ flexGrow: 1, justifyContent: 'space-between' }}
        >
          {days.map((day) => (
            <DayChip
              key={day}
              day={day}
              isToday={day === today}
              selected={day === date && !isWeek}
              count={view.visitsOn(day).length}
              onPress={() => (isWeek ? view.openDay(day) : setDate(day))}
            />
          ))}
        </ScrollView>
        <Arrow
          icon="chevron-forward"
          label={isWeek ? 'Próxima semana' : 'Próximo dia'}
          onPress={() => setDate(addDays(date, step))}
        />
      </View>
      {date !== today && (
        <Button small variant="ghost" label="Voltar para hoje" onPress={() => setDate(today)} />
      )}
    </View>
  );
}

type ArrowProps = { icon: 'chevron-back' | 'chevron-forward'; label: string; onPress: () => void };

function Arrow({ icon, label, onPress }: ArrowProps) {
  const { c, fs } = useTheme();
  return (
    <Press
      label={label}
      onPress={onPress}
      hitSlop={8}
      pressedStyle={{ backgroundColor: c.surface2 }}
      style={{
        width: 34,
        height: fs(52),
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 12,
        outlineOffset: -3,
      }}
    >
      <Ico name={icon} size={fs(22)} color={c.text} />
    </Press>
  );
}
