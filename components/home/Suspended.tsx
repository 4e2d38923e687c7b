/*
 * Fills the screen with a modal that says the account is suspended and where to write. The contact
 * is settings.support, or settings.supportEmail if the first is empty. Its colours are fixed, so
 * it looks the same in each theme.
 */
import { Modal, View } from 'react-native';

import { T } from '@/components/ui';
import { settings } from '@/native/settings';

/** Lies over the whole app, also over open sheets, and has no way out. */
export function Suspended() {
  return (
    <Modal statusBarTranslucent navigationBarTranslucent onRequestClose={stay} aria-label="Conta suspensa">
      <View
        style={{
          flex: 1,
          alignItems: 'center',
          justifyContent: 'center',
          gap: 12,
          padding: 32,
          backgroundColor: '#0B1220',
        }}
      >
        <T heading={1} size={24} weight="800" style={{ color: '#FFFFFF', textAlign: 'center' }}>
          Conta suspensa
        </T>
        <T selectable style={{ color: '#9AA6B8', textAlign: 'center' }}>
          O acesso desta conta foi suspenso. Para saber mais, escreva para{' '}
          {settings.support || settings.supportEmail}.
        </T>
      </View>
    </Modal>
  );
}

/**
 * Android's back button calls this through onRequestClose; doing nothing leaves the modal open.
 */
const stay = () => undefined;
