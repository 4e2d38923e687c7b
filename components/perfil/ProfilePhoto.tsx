/*
 * Shows the current photo and lets it be replaced from the gallery or the camera, or removed.
 * `pick` hands the source to useAvatar and turns the outcome into a toast through TOLD, while
 * `busy` marks the button whose work is under way.
 */
import { useState } from 'react';

import { Avatar, Button, DeleteButton, Fill, Row, T } from '@/components/ui';
import { useAvatar, type PictureChoice } from '@/lib/perfil/avatar/useAvatar';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';
import type { PictureSource } from '@/native/image';

/**
 * Null stands for an outcome that needs no words. The Record type makes the compiler ask for an
 * entry whenever PictureChoice gains an outcome.
 */
const TOLD: Record<PictureChoice, string | null> = {
  none: null,
  denied:
    'Sem acesso à câmera. Libere em Configurações do celular › Apps › Velmora › Permissões, ou escolha da galeria.',
  uploaded: 'Foto atualizada.',
  waiting: 'Foto salva no aparelho. Ela vai para a nuvem quando a internet voltar.',
};

/** The photo of the business, and the buttons that change it. */
export function ProfilePhoto() {
  const { profile } = useProfile();
  const { choose, remove } = useAvatar();
  const { show } = useToast();
  // Holds the source rather than a yes or no, so that only the button that was pressed shows as
  // loading.
  const [busy, setBusy] = useState<PictureSource | null>(null);

  const pick = async (source: PictureSource) => {
    setBusy(source);
    try {
      const told = TOLD[await choose(source)];
      if (told) show(told);
    } catch {
      show('Não foi possível usar esta foto. Tente outra.');
    }
    // Reached after a failure too, since the catch above does not throw again; otherwise the
    // button would go on loading.
    setBusy(null);
  };
  const button = (source: PictureSource) => ({
    small: true,
    variant: 'secondary' as const,
    loading: busy === source,
    onPress: () => void pick(source),
  });

  return (
    <Row gap={16}>
      <Avatar name={profile.name || 'Você'} photo={profile.photo ?? undefined} size={84} round />
      <Fill style={{ gap: 8 }}>
        <Button {...button('library')} icon="images-outline" label="Escolher da galeria" />
        <Button {...button('camera')} icon="camera-outline" label="Tirar foto" />
        {profile.photo ? (
          <DeleteButton small label="Remover foto" onPress={() => void remove()} />
        ) : (
          <T size={13} tone="muted">
            Opcional. Aparece no app e na sua vitrine.
          </T>
        )}
      </Fill>
    </Row>
  );
}
