/*
 * Offers the way into the video call of an online visit. The button can be pressed on any day: the
 * date changes only how much it stands out.
 */
import { T } from '@/components/ui/T';
import { videoProvider } from '@/lib/agenda/atendimento/videoCall';
import { today } from '@/lib/format/dates';
import type { Booking } from '@/lib/publico/answers';
import { isCancelled } from '@/lib/publico/visit';
import { openOutside } from '@/native/links';

import { Button } from '../frame/Button';
import { Caption } from '../frame/Caption';
import { Card } from '../frame/Card';

export function VideoCard({ visit }: { visit: Booking }) {
  const link = visit.video_url;
  // An empty link counts as none. A cancelled or expired visit hides the button even if it still
  // carries a link.
  if (!link || isCancelled(visit) || visit.expired) return null;
  return (
    <Card>
      <Caption>ATENDIMENTO ONLINE</Caption>
      <T>{`No horário, toque para entrar na chamada de vídeo (${videoProvider(link)}).`}</T>
      <Button
        // Until then it would look like the thing to do.
        variant={visit.date === today() ? 'primary' : 'secondary'}
        icon="video"
        label="Entrar na chamada"
        onPress={() => void openOutside(link)}
      />
    </Card>
  );
}
