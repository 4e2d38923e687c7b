/*
 * Offers a button that builds an A4 poster for the booking link and hands it to the share helper.
 * The HTML is made at the press, not on render, from the profile the panel was last given.
 */
import { View } from 'react-native';

import { Button, Panel, T } from '@/components/ui';
import { posterHtml } from '@/lib/impressos/bookingPoster';
import { shareHtml } from '@/lib/impressos/share';
import { A4 } from '@/lib/impressos/sheet';
import { canalLink } from '@/lib/perfil/promotion';
import type { Profile } from '@/lib/perfil/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function PosterPanel({ profile, link }: { profile: Profile; link: string }) {
  const { sp } = useTheme();
  // The link carries the origin 'cartaz', a key of its own beside those in ChannelLinks. An empty
  // name is replaced by a general call to book, and of the services only the names are passed on.
  const print = () => {
    const { name, profession, brandColor, services } = profile;
    const poster = posterHtml({
      name: name || 'Agende comigo',
      profession,
      link: canalLink(link, 'cartaz'),
      color: brandColor,
      services: services.map((service) => service.name),
    });
    return shareHtml(poster, 'cartaz-agendamento', A4);
  };
  return (
    <Panel title="Cartaz com QR Code">
      <T size={14} tone="muted">
        Folha A4 para o balcão, espelho ou porta: o cliente aponta a câmera e agenda.
      </T>
      <View style={{ marginTop: sp(12) }}>
        <Button icon="print-outline" label="Gerar cartaz (PDF)" onPress={print} />
      </View>
    </Panel>
  );
}
