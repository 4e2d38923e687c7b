/*
 * Sums up one booking for the client: who attends, when, for what service and price, what was
 * received and where the booking stands. It is all worked out from `visit` at each render, with no
 * state here. As long as the visit is open, it also offers to put it in a calendar.
 */
import { View } from 'react-native';

import { Ends } from '@/components/ui/Ends';
import { T } from '@/components/ui/T';
import { chargedFor } from '@/lib/cobrancas/noShowFee';
import { brl } from '@/lib/format/money';
import { wholeDay } from '@/lib/format/wholeDay';
import type { Booking } from '@/lib/publico/answers';
import { CALENDAR_UID_DOMAIN } from '@/lib/publico/calendar';
import { isCancelled, receivedLine } from '@/lib/publico/visit';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { AddToCalendar } from '../frame/AddToCalendar';
import { Card } from '../frame/Card';
import { Icon } from '../frame/Icon';

/**
 * `answered` silences the lines that say confirmed or cancelled. `token` goes into the uid of the
 * calendar event, which therefore stays the same each time the card is drawn.
 */
type Props = { token: string; visit: Booking; answered: boolean };

export function VisitCard({ token, visit, answered }: Props) {
  const { c } = useTheme();
  // With attendant Bia at Studio Ana, Bia takes the large line and Studio Ana goes below with the
  // profession. With a null attendant, Studio Ana moves up and only the profession stays below.
  const { professional, attendant, profession, date, time, value, video_url: video } = visit;
  // `||` and not `??`: an empty name must fall back too, as this text also begins the title of the
  // calendar event.
  const service = visit.service || 'Atendimento';
  const received = receivedLine(visit);
  // In a team, the business stands below who attends.
  const about = [attendant && professional, profession].filter(Boolean).join(' · ');
  // The client's own `cancelado` closes the visit by itself, whatever `isCancelled` says of it, so
  // the calendar button goes away as soon as that response is on the record.
  const isOpen = !isCancelled(visit) && !visit.expired && visit.client_response !== 'cancelado';
  return (
    <Card>
      <View>
        <T size={12} weight="700" tone="muted" style={{ letterSpacing: 1 }}>
          COM
        </T>
        <T size={22} weight="800">
          {attendant ?? professional}
        </T>
        {about !== '' && <T tone="muted">{about}</T>}
      </View>
      <View style={{ height: 1, backgroundColor: c.border }} />
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <Icon name="agenda" color={c.accentInk} size={26} />
        <View style={{ flex: 1 }}>
          <T size={18} weight="800">
            {wholeDay(date)}
          </T>
          <T size={18} weight="800">
            {`às ${time}`}
          </T>
        </View>
      </View>
      <Ends end={!!value && value > 0 && <T weight="700">{brl(value)}</T>}>
        <T>{chargedFor({ service, status: visit.status, noShowFee: visit.noshow_fee })}</T>
      </Ends>
      {received && <Done text={received} />}
      {visit.status === 'Confirmado' && !answered && (
        <Done text={visit.client_response ? 'Presença confirmada' : 'Horário confirmado'} />
      )}
      {isCancelled(visit) && !answered && (
        <T weight="700" tone="danger">
          Horário cancelado
        </T>
      )}
      {isOpen && (
        <AddToCalendar
          ev={{
            title: `${service} · ${professional}`,
            date,
            time,
            durationMin: visit.duration,
            details: video ? `Chamada: ${video}` : undefined,
            zone: video ? visit.timezone : undefined,
            uid: `${token}@${CALENDAR_UID_DOMAIN}`,
          }}
        />
      )}
    </Card>
  );
}

/**
 * `flex: 1` on the text makes a long sentence wrap beside the tick instead of running out of the
 * row.
 */
function Done({ text }: { text: string }) {
  const { c } = useTheme();
  return (
    <View style={{ flexDirection: 'row', gap: 8 }}>
      <Icon name="check" color={c.green} />
      <T weight="700" tone="green" style={{ flex: 1 }}>
        {text}
      </T>
    </View>
  );
}
