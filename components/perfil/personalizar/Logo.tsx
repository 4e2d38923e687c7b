/*
 * Shows the logo of the page style, with buttons to choose another or remove it. Picking is left
 * to the caller; removal writes null to the style directly.
 */
import { Image } from 'react-native';

import { Button, DeleteButton, Row, T } from '@/components/ui';
import { useStyleImage } from '@/lib/perfil/pageImages/useStyleImage';
import { usePageStyle } from '@/lib/perfil/usePageStyle';

import { Part } from './Part';
import type { Picking } from './usePicking';

export function Logo({ picking, pick }: Picking) {
  const { style, change } = usePageStyle();
  const { logo } = style;
  // The picture waits for this address, but the labels and the remove button go by logo itself, so
  // a logo that cannot be shown can still be replaced or removed.
  const uri = useStyleImage(logo);
  return (
    <Part title="Logo">
      <Row gap={12}>
        {uri && (
          <Image
            source={{ uri }}
            aria-label="Seu logo"
            resizeMode="contain"
            style={{ width: 96, height: 64 }}
          />
        )}
        <Button
          small
          icon="images-outline"
          label={picking === 'logo' ? 'Abrindo…' : logo ? 'Trocar logo' : 'Enviar logo'}
          disabled={picking !== null}
          onPress={() => pick('logo', 'library')}
        />
        {logo && <DeleteButton small label="Remover" onPress={() => change({ logo: null })} />}
      </Row>
      <T size={13} tone="muted">
        PNG com fundo transparente fica melhor. Até 512 px.
      </T>
    </Part>
  );
}
