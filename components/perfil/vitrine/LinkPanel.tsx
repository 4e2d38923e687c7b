/*
 * Shows the public link ready to share or, until online booking is set up, a panel that leads to
 * its settings.
 */
import { router } from 'expo-router';

import { YourLink } from '@/components/agenda/YourLink';
import { Button, Panel, T } from '@/components/ui';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { APP_URL } from '@/lib/perfil/publicLinks';

export function LinkPanel() {
  const { enabled, slug } = bookingOf(useProfile().profile);
  // Both are needed: the slug is the last part of the link, and a slug alone is not enough while
  // booking is off.
  if (!enabled || !slug) {
    return (
      <Panel title="Ative a agenda online primeiro">
        <T tone="muted" style={{ marginBottom: 10 }}>
          A vitrine usa o mesmo link da agenda online.
        </T>
        <Button label="Ativar agenda online" onPress={() => router.push('/ajustes/agenda-online')} />
      </Panel>
    );
  }
  const link = `${APP_URL}/p/${slug}`;
  return <YourLink link={link} message={`Conheça meus serviços e agende: ${link}`} />;
}
