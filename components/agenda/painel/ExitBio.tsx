/*
 * Asks for the device's biometric check and lets the person out only when it succeeds; after a
 * failure the button can be pressed again.
 */
import { T } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { BigBtn } from './buttons';

export function ExitBio({ onPassed }: { onPassed: () => void }) {
  const { c } = useTheme();
  const { bio, verifyBio } = useAreaLock();
  const confirm = async () => {
    if (await verifyBio('servicos')) onPassed();
  };
  // The article follows the label: "rosto" takes "o", any other takes "a".
  return (
    <>
      <T>{`Confirme com ${bio.label === 'rosto' ? 'o' : 'a'} ${bio.label} do aparelho.`}</T>
      <BigBtn label="Confirmar" color={c.accent} onPress={() => void confirm()} />
    </>
  );
}
