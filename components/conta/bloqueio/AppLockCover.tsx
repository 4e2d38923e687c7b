/*
 * Covers the app while it is locked and offers two ways on: the biometric check, or signing in
 * again. Both actions come from `useAppLock`; this component holds no state.
 */
import { View } from 'react-native';

import { BrandMark, Button, T } from '@/components/ui';
import { useAppLock } from '@/lib/conta/bloqueio/AppLockProvider';

import { bioIcon, yourBio } from './bioWords';
import { Cover } from './Cover';

/** Hides the app until finger or face opens it. */
export function AppLockCover() {
  // `available` describes the device's biometrics and feeds the sentence, the icon and the button
  // label, so all three name the same method.
  const { available, check, signInAgain } = useAppLock();
  return (
    <Cover label="Velmora bloqueado">
      <View style={{ alignItems: 'center', gap: 12, marginBottom: 12 }}>
        <BrandMark size={64} />
        <T heading={1} size={24} weight="800">
          Velmora bloqueado
        </T>
        <T tone="muted" style={{ textAlign: 'center' }}>
          {`Use ${yourBio(available)} para continuar. Seus dados ficam protegidos no aparelho.`}
        </T>
      </View>
      <Button icon={bioIcon(available)} label={`Entrar com ${available.label}`} onPress={check} />
      <Button variant="ghost" label="Entrar com senha ou código" onPress={signInAgain} />
    </Cover>
  );
}
