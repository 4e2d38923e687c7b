/*
 * Decides which quick actions a visit card offers, as buttons and as swipes. There are three
 * cases: an active visit can be reminded, confirmed, missed or completed; a completed one with
 * money due can be charged or marked as paid; any other gets nothing. The status setters come in
 * with the visit, the larger steps from the actions provider.
 */
import type { ButtonVariant, SwipeAction } from '@/components/ui';
import { STEP_LABEL } from '@/lib/agenda/atendimento/status';
import { isActive } from '@/lib/agenda/isActive';
import { STATUS_LABEL, type Appointment, type Status } from '@/lib/data/records';
import type { Data } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useActions } from '../ActionsProvider';

interface CardAction extends SwipeAction {
  variant?: ButtonVariant;
  /** What a screen reader says before whose visit it is, where that is more than the label. */
  spoken?: string;
}

interface CardActions {
  /** Below the visit. */
  buttons: CardAction[];
  /** By a pull to the right, and behind a pull to the left. */
  right?: SwipeAction;
  left?: SwipeAction[];
}

export interface CardVisit extends Pick<Data, 'setStatus' | 'setPayment'> {
  a: Appointment;
  /** The client's. */
  name: string;
  today: Day;
}

/** What can be done with a visit where it stands, with one touch. */
export function useCardActions({ a, today, setStatus, setPayment }: CardVisit): CardActions {
  const { c } = useTheme();
  const { complete, remind, charge } = useActions();
  // Returns a handler for the given status; nothing is written until it is pressed.
  const mark = (status: Status) => () => void setStatus(a.id, status);

  if (isActive(a)) {
    // Each action is built once and shared by button and swipe, so both do the same; the buttons
    // only add a look or a spoken text.
    const remindThem = action('Lembrar', 'whatsapp', c.accentInk, () => remind(a));
    const confirmed = action('Confirmou', 'confirmado', c.accentInk, mark('Confirmado'));
    const missed = action(STATUS_LABEL['No-show'], 'noshow', c.danger, mark('No-show'));
    const done = action(STEP_LABEL.concluido, 'realizado', c.green, () => void complete(a));
    // The middle button asks for the answer while one can still come. On 2027-03-08, a visit of
    // that day in "Agendado" offers "Confirmou"; one of 2027-03-07, or one already confirmed,
    // offers the no-show instead.
    const awaitsAnswer = a.status === 'Agendado' && a.date >= today;
    return {
      buttons: [
        { ...remindThem, spoken: 'Lembrar: enviar lembrete WhatsApp para' },
        awaitsAnswer ? confirmed : { ...missed, variant: 'danger' },
        { ...done, variant: 'success', spoken: 'Concluir: marcar como concluído,' },
      ],
      right: done,
      left: [remindThem, missed],
    };
  }

  // What counts is the amount still due, not the payment field.
  if (a.status === 'Realizado' && visitMoney(a).due > 0) {
    const ask = action('Cobrar', 'cobrar', c.warn, () => charge(a));
    const received = action('Recebi', 'pago', c.green, () => void setPayment(a.id, 'Pago'));
    return {
      buttons: [
        { ...ask, icon: 'whatsapp' },
        { ...received, variant: 'success' },
      ],
      right: received,
      left: [ask],
    };
  }
  // Without right and left the card has no swipe actions either.
  return { buttons: [] };
}

const action = (label: string, icon: IconName, color: string, onPress: () => void): SwipeAction => ({
  label,
  icon,
  color,
  onPress,
});
