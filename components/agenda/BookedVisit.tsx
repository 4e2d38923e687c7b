/*
 * Shows the day and time of a visit in a green box, with one button to send the confirmation and
 * one to undo the booking. It keeps no state: both presses go to the parent, and the box stays
 * until the parent stops drawing it.
 */
import { View } from 'react-native';

import { Button, Ico, Row, T } from '@/components/ui';
import type { Appointment } from '@/lib/data/records';
import { fmtLong } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { visit: Appointment; onConfirm: () => void; onUndo: () => void };

/** The next visit has just been booked. */
export function BookedVisit({ visit, onConfirm, onUndo }: Props) {
  const { c, fs, sp } = useTheme();
  // The polite live region has a screen reader announce the box once it has finished speaking.
  return (
    <View
      accessibilityLiveRegion="polite"
      style={{
        alignItems: 'center',
        gap: sp(4),
        padding: sp(16),
        borderRadius: 20,
        borderWidth: 1.5,
        borderColor: c.green,
        backgroundColor: c.greenSoft,
      }}
    >
      <Ico name="checkmark-circle" size={fs(36)} color={c.green} />
      <T heading={3} size={13} weight="800" tone="green" style={{ letterSpacing: 1 }}>
        VELMORA MARCADO
      </T>
      <T size={20} weight="800">{`${fmtLong(visit.date)} · ${visit.time}`}</T>
      <Row style={{ marginTop: sp(10), justifyContent: 'center' }}>
        <Button small icon="whatsapp" label="Enviar confirmação" onPress={onConfirm} />
        <Button small variant="ghost" label="Desfazer" onPress={onUndo} />
      </Row>
    </View>
  );
}
