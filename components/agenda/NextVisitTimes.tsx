/*
 * Shows one day with its free times as buttons, so that a single press books the next visit, and
 * names above them a visit that is already booked. It keeps neither the day nor the times itself:
 * both come in through `next`, and the arrows only report a shift to the parent. The way back is
 * disabled once the day is today or earlier, and a day without times shows a hint in place of the
 * buttons.
 */
import { View } from 'react-native';

import { Button, IconButton, Row, T } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import type { NextVisit } from '@/lib/agenda/atendimento/useNextVisit';
import { fmtLong, today, type Time } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  next: NextVisit;
  /** Looks at another day: one earlier (-1) or later (1). */
  onShift: (days: -1 | 1) => void;
  /**
   * Returns a promise because the call is handed to `run`, whose busy flag disables the time
   * buttons.
   */
  onPick: (time: Time) => Promise<void>;
  onOther: () => void;
};

/** The next visit, one tap away. */
export function NextVisitTimes({ next: { booked, date, times }, onShift, onPick, onOther }: Props) {
  const { sp } = useTheme();
  // One flag serves all the time buttons: while one booking is under way, no second time can be
  // picked. The arrows and the button for another time don't depend on it.
  const [busy, run] = useBusy();
  // Shown between the arrows and also spoken with each time, as a bare "14:00" would not tell
  // which day is booked.
  const day = fmtLong(date);
  return (
    <View style={{ gap: sp(12) }}>
      <T heading={3} size={13} weight="800" tone="accent" style={{ letterSpacing: 1 }}>
        MARCAR O PRÓXIMO?
      </T>
      {booked && <T weight="700">{`Já marcado: ${fmtLong(booked.date)} às ${booked.time}`}</T>}
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <IconButton
          icon="chevron-back"
          label="Dia anterior"
          disabled={date <= today()}
          onPress={() => onShift(-1)}
        />
        <T size={18} weight="800" style={{ flex: 1, textAlign: 'center' }} accessibilityLiveRegion="polite">
          {day}
        </T>
        <IconButton icon="chevron-forward" label="Próximo dia" onPress={() => onShift(1)} />
      </View>
      {times.length > 0 ? (
        <Row>
          {times.map((time) => (
            <Button
              key={time}
              small
              label={time}
              accessibilityLabel={`Marcar ${day} às ${time}`}
              disabled={busy}
              onPress={() => void run(() => onPick(time))}
              style={{ flexGrow: 1 }}
            />
          ))}
        </Row>
      ) : (
        <T size={14} tone="muted">
          Sem horário livre neste dia. Troque o dia.
        </T>
      )}
      <Button small variant="secondary" icon="calendar-outline" label="Outro horário" onPress={onOther} />
    </View>
  );
}
