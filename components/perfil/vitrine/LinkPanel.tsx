import { router } from 'expo-router';

import { OpenLink } from '@/components/agenda/OpenLink';
import { Button, Panel, Row, T } from '@/components/ui';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useShareText } from '@/lib/toast/useShareText';

export function LinkPanel() {
  const { profile } = useProfile();
  const share = useShareText();
  const { enabled, slug } = bookingOf(profile);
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
  return (
    <Panel title="Seu link">
      <T weight="700" selectable style={{ marginBottom: 10 }}>
        {link}
      </T>
      <Row>
        <Button
          small
          icon="share-outline"
          label="Compartilhar"
          onPress={() => share(`Conheça meus serviços e agende: ${link}`, 'Link copiado.')}
        />
        <OpenLink link={link} />
      </Row>
    </Panel>
  );
}
