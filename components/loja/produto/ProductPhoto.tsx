/*
 * Shows a product's photo and lets it be taken, chosen or removed. The component holds no photo
 * itself: a picked one goes up through `onChange` and comes back as `photo`.
 */
import { Image, View } from 'react-native';

import { Button, DeleteButton } from '@/components/ui';
import { pickPhoto } from '@/lib/data/media/pick';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import type { PictureSource } from '@/native/image';

/** It lies in the product itself, which every device keeps in memory. */
const LONGEST_EDGE = 800;

/**
 * Null means that there is no photo, and is also what removing one reports.
 */
type Props = { photo: string | null; onChange: (photo: string | null) => void };

export function ProductPhoto({ photo, onChange }: Props) {
  const { sp } = useTheme();
  const { show } = useToast();
  // An empty result leaves the current photo as it was. The second function handles a failed pick
  // alone; an error thrown by `onChange` would not end up in this message.
  const pick = (source: PictureSource) =>
    pickPhoto(source, LONGEST_EDGE).then(
      (picked) => picked && onChange(picked),
      () => show('Não foi possível usar esta foto. Tente outra.'),
    );
  // `as const` keeps `variant` the literal that the buttons expect, instead of a plain string.
  const button = { small: true, variant: 'secondary', style: { flexGrow: 1 } } as const;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: sp(14) }}>
      {photo && (
        <Image
          source={{ uri: photo }}
          aria-label="Foto do produto"
          style={{ width: 84, height: 84, borderRadius: 12 }}
        />
      )}
      <View style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        <Button {...button} icon="camera-outline" label="Tirar foto" onPress={() => pick('camera')} />
        <Button {...button} icon="images-outline" label="Galeria" onPress={() => pick('library')} />
        {photo && <DeleteButton {...button} label="Remover foto" onPress={() => onChange(null)} />}
      </View>
    </View>
  );
}
