/*
 * Gathers the places where the booking link can be published. The link is derived once from the
 * profile's booking data and goes to the channel, WhatsApp and poster panels, while the site panel
 * takes the slug. Without a slug or a link, a single card leads to the settings of the online
 * agenda instead.
 */
import { useRouter } from 'expo-router';

import { ChannelLinks } from '@/components/perfil/divulgar/ChannelLinks';
import { GuidePanel } from '@/components/perfil/divulgar/GuidePanel';
import { PosterPanel } from '@/components/perfil/divulgar/PosterPanel';
import { SitePanel } from '@/components/perfil/divulgar/SitePanel';
import { WhatsAppPanel } from '@/components/perfil/divulgar/WhatsAppPanel';
import { Button, Card, Screen, T } from '@/components/ui';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { GOOGLE_GUIDE, INSTAGRAM_GUIDE } from '@/lib/perfil/promotion';
import { bookingLink } from '@/lib/perfil/publicLinks';

export default function Divulgar() {
  const { push } = useRouter();
  const { profile } = useProfile();
  // May be undefined. The test on the slug further down also narrows the type, which is what lets
  // SitePanel read booking.slug without another check.
  const { booking } = profile;
  // Worked out before that test, so bookingLink has to accept a missing booking. A slug alone is
  // not enough to show the panels, since an empty result here leads to the activation card too.
  const link = bookingLink(booking);
  return (
    <Screen
      title="Divulgar agenda"
      subtitle="Botão Reservar no Instagram, Google, WhatsApp e no seu site"
      back
      bottomPad={24}
    >
      {!booking?.slug || !link ? (
        <Card style={{ gap: 14 }}>
          <T>Ative a agenda online primeiro para ter o seu link de agendamento.</T>
          <Button label="Ativar agenda online" onPress={() => push('/ajustes/agenda-online')} />
        </Card>
      ) : (
        <>
          <ChannelLinks link={link} />
          <GuidePanel title="Instagram — botão Reservar" steps={INSTAGRAM_GUIDE} />
          <GuidePanel title="Google (Perfil da Empresa / Maps)" steps={GOOGLE_GUIDE}>
            {!profile.googleReviewUrl && (
              <Button
                small
                variant="ghost"
                label="Configurar link de avaliações"
                onPress={() => push('/ajustes/avaliacoes')}
              />
            )}
          </GuidePanel>
          <WhatsAppPanel name={profile.name} link={link} />
          <PosterPanel profile={profile} link={link} />
          <SitePanel slug={booking.slug} color={profile.brandColor} />
        </>
      )}
    </Screen>
  );
}
