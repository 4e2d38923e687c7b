/*
 * Greets the client and sums up the visits with one professional, then offers to book again. All
 * data comes from the portal, and `PageHost` lends the `open` that leads to the booking page.
 * Photo, client name, profession, first date and slug may each be lacking: the sentence then gets
 * shorter or changes, and the photo or button is left out.
 */
import { useContext } from 'react';

import { T } from '@/components/ui/T';
import { isoToBr } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import type { ClientPortal } from '@/lib/publico/answers';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { PageHost } from '../frame/PageHost';
import { Picture } from '../frame/Picture';

/**
 * Serves as width and height, and halved as the radius: 84 gives 42, which makes a full circle.
 */
const PHOTO = 84;

/** Who meets whom, since when, and the way to the next visit. */
export function Together({ portal }: { portal: ClientPortal }) {
  const { open } = useContext(PageHost);
  const { photo, client, professional, profession, visits, since, slug } = portal;
  const count = counted(visits, 'atendimento');
  return (
    <Card style={{ alignItems: 'center' }}>
      {photo && (
        <Picture
          url={photo}
          label={`Foto de ${professional}`}
          fit="cover"
          style={{ width: PHOTO, height: PHOTO, borderRadius: PHOTO / 2 }}
        />
      )}
      <T size={26} weight="800" heading={1} style={CENTRED}>
        {client ? `Olá, ${client}!` : 'Seu histórico'}
      </T>
      <T tone="muted" style={CENTRED}>
        {`Seu histórico com ${professional}${profession ? ` · ${profession}` : ''}`}
      </T>
      <T weight="700" style={CENTRED}>
        {since ? `${count} desde ${isoToBr(since)}` : count}
      </T>
      {slug && (
        <Button
          icon="agenda"
          label="Agendar de novo"
          onPress={() => open(`/agendar/${slug}`)}
          style={{ alignSelf: 'stretch' }}
        />
      )}
    </Card>
  );
}

const CENTRED = { textAlign: 'center' } as const;
