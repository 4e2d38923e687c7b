/*
 * Turns an appointment into a statement line in two steps: kindOf reduces its status and payment
 * to one kind, and LOOKS gives that kind its icon, colours and caption. The kind also decides
 * which amount stands on the right. Whatever that amount doesn't tell about payments is added to
 * the subtitle by paidBeside, so the two have to be changed together.
 */
import { useRouter } from 'expo-router';

import { ListItem, type IconName, type Tone } from '@/components/ui';
import { paidWith } from '@/lib/agenda/byItself';
import { chargedFor, isFeeCharge } from '@/lib/cobrancas/noShowFee';
import { STATUS_LABEL, type Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { isPaidAtTill, visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import type { AreaKey } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  a: Appointment;
  /** The last row of its panel. */
  last?: boolean;
  showDate?: boolean;
  showClient?: boolean;
};

/** An appointment as a line of a statement. */
export function StatementRow({ a, last, showDate = true, showClient = true }: Props) {
  const router = useRouter();
  const { nameOf } = useData();
  const { c } = useTheme();
  const money = useMoney();
  const kind = kindOf(a);
  // A look without a caption of its own shows the name of its kind, which is therefore worked out
  // first. Futuro is the exception: the row shows the appointment's status instead.
  const { icon, area, tone, sign = '', isNothing, below = kind } = LOOKS[kind];
  const { received, due } = visitMoney(a);
  const what = chargedFor(a);
  // An open visit of 600 with 300 paid shows the 300 that are due, not 600; the subtitle tells of
  // the other 300. Kinds other than Pendente and Pago show the full value, unless their look sets
  // the amount to zero.
  const value = kind === 'Pendente' ? due : kind === 'Pago' ? received : a.value;
  const client = nameOf(a.clientId, 'Cliente removido');
  const when = [showDate ? `${relDay(a.date)} ${a.time}` : a.time, ...paidBeside(a, kind, money)].join(' · ');
  return (
    <ListItem
      title={showClient ? client : what}
      subtitle={showClient ? `${what} · ${when}` : when}
      icon={icon}
      {...(area ? { area } : { iconColor: c.muted, iconBg: c.surface2 })}
      right={sign + money(isNothing ? 0 : value)}
      rightTone={tone}
      rightSub={kind === 'Futuro' ? a.status : below}
      // Below a client's name the day comes last, and must not be cut off.
      wrap={showClient}
      last={last}
      onPress={() => router.push(`/agendamento/${a.id}`)}
    />
  );
}

type Kind =
  'Pago' | 'Pendente' | 'Pacote' | 'Clube' | 'Vale-presente' | 'Venda' | 'No-show' | 'Cancelado' | 'Futuro';

/**
 * The order of the checks matters. A charged fee can have the status No-show, so it is looked at
 * first; otherwise it would be shown as a missed visit with an amount of zero.
 */
function kindOf(a: Appointment): Kind {
  const { status, payment } = a;
  // A deposit may have paid it.
  if (isFeeCharge(a)) return visitMoney(a).due > 0 ? 'Pendente' : 'Pago';
  if (status === 'No-show' || status === 'Cancelado') return status;
  // Payment is not looked at here: a booking of 90 that is paid already stays Futuro, and
  // paidBeside mentions the 90.
  if (status !== 'Realizado') return 'Futuro';
  // The gift card must have covered it all. With a value of 150 and a gift of 100, the 50 received
  // keep the row at Pago.
  const byGift = payment === 'Pago' && a.giftAmount && visitMoney(a).received === 0;
  // What paidWith returns goes before the gift card, then comes the till; the plain payment state
  // is left for last.
  return paidWith(a) ?? (byGift ? 'Vale-presente' : isPaidAtTill(a) ? 'Venda' : payment);
}

/** What was paid, where the row's amount doesn't say it. */
function paidBeside(a: Appointment, kind: Kind, money: (amount: number) => string): string[] {
  const { received, ahead } = visitMoney(a);
  // A Pago row already has the received sum as its amount, and repeating it would look like a
  // second payment.
  const paid = kind === 'Pago' ? 0 : received + ahead;
  // For Vale-presente the caption already names the gift card. Otherwise its part is told, as in a
  // received 50 with a gift of 100 beside it.
  const byGift = kind === 'Vale-presente' ? 0 : (a.giftAmount ?? 0);
  return [...(paid > 0 ? [`pago ${money(paid)}`] : []), ...(byGift > 0 ? [`vale ${money(byGift)}`] : [])];
}

interface Look {
  icon: IconName;
  /**
   * Left out for a row without an area colour, which then takes the theme's muted icon colours.
   */
  area?: AreaKey;
  tone: Tone;
  sign?: string;
  /** What was not done brings nothing, whatever it would have cost. */
  isNothing?: true;
  below?: string;
}

/**
 * The Record type demands a look for each kind, so a new kind can't be added without one.
 */
const LOOKS: Record<Kind, Look> = {
  Pago: {
    icon: 'pago',
    area: 'financeiro',
    tone: 'green',
    sign: '+ ',
    below: 'Recebido',
  },
  Pendente: { icon: 'pendente', area: 'velmoras', tone: 'warn' },
  Pacote: { icon: 'pago', area: 'agenda', tone: 'muted' },
  Clube: { icon: 'pago', area: 'agenda', tone: 'muted' },
  'Vale-presente': { icon: 'pago', area: 'agenda', tone: 'muted' },
  Venda: { icon: 'pago', area: 'agenda', tone: 'muted' },
  'No-show': {
    icon: 'noshow',
    area: 'cobrancas',
    tone: 'muted',
    isNothing: true,
    below: STATUS_LABEL['No-show'],
  },
  Cancelado: { icon: 'cancelado', tone: 'muted', isNothing: true },
  Futuro: { icon: 'agendado', area: 'agenda', tone: 'default' },
};
