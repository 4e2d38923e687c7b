/*
 * Two blocks of shortcuts for a visit, each of which decides for itself whether it has anything to
 * show. BeforeVisit goes by the status and UnpaidVisit by the money still due, so the two don't
 * depend on each other. Presses go to the shared actions or to the data operations, and neither
 * block keeps state of its own.
 */
import { View, type ViewStyle } from 'react-native';

import { Button } from '@/components/ui';
import { isActive } from '@/lib/agenda/isActive';
import { ensurePermission, notificationsSupported, scheduleChargeReminder } from '@/lib/agenda/notifications';
import type { Appointment, Client } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { useActions } from '../ActionsProvider';

/** What there is to do until the visit. */
export function BeforeVisit({ a }: { a: Appointment }) {
  const { setStatus } = useOperations();
  const { remind, complete } = useActions();
  const { sp } = useTheme();
  // The early return stands below the hooks, because React needs the same hooks in the same order
  // on each render, also when the visit stops being active.
  if (!isActive(a)) return null;
  return (
    <View style={{ gap: 10, marginBottom: sp(14) }}>
      <Button icon="whatsapp" label="Enviar lembrete WhatsApp" onPress={() => remind(a)} />
      <View style={SIDE_BY_SIDE}>
        {a.status === 'Agendado' && (
          <Button
            variant="secondary"
            label="Confirmou"
            onPress={() => void setStatus(a.id, 'Confirmado')}
            style={HALF}
          />
        )}
        <Button variant="success" label="Concluído" onPress={() => void complete(a)} style={HALF} />
      </View>
    </View>
  );
}

/** What there is to do after it, until it is paid. */
export function UnpaidVisit({ a, cl }: { a: Appointment; cl?: Client }) {
  const { setPayment } = useOperations();
  const { charge } = useActions();
  const { show } = useToast();
  const { sp } = useTheme();
  // Only a `due` of exactly zero hides the block; the payment label is not looked at here.
  if (visitMoney(a).due === 0) return null;

  const remindTomorrow = async () => {
    // Leaving here means that without permission nothing is scheduled and the message of success
    // below is never shown.
    if (!(await ensurePermission())) return show('Permita os avisos do Velmora nos ajustes do celular.');
    // Awaited, so that the toast speaks of a reminder only once the scheduling has gone through.
    await scheduleChargeReminder(a, cl);
    show('Aviso marcado para amanhã às 09:00.');
  };
  return (
    <View style={{ gap: 10, marginBottom: sp(14) }}>
      <Button icon="whatsapp" label="Cobrar no WhatsApp" onPress={() => charge(a)} />
      <View style={SIDE_BY_SIDE}>
        <Button variant="success" label="Recebi" onPress={() => void setPayment(a.id, 'Pago')} style={HALF} />
        {notificationsSupported && (
          <Button
            variant="secondary"
            icon="alarm-outline"
            label="Lembrar amanhã"
            onPress={() => void remindTomorrow()}
            style={HALF}
          />
        )}
      </View>
    </View>
  );
}

/**
 * Both styles stand below the components that use them. That works because they are read while
 * rendering, after the whole module has run. With `flex: 1`, a button that is alone in its row
 * takes the full width.
 */
const SIDE_BY_SIDE: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', gap: 10 };
const HALF: ViewStyle = { flex: 1 };
