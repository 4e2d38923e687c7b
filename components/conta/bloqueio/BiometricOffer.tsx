/*
 * Decides from the stored prefs, the biometrics of the phone and the signed-in user whether the
 * offer is due, and shows it only while neither the cover nor `held` is in the way. Refusing and
 * dismissing the sheet both store `asked`, which ends the offer for good. A yes is stored only
 * after the owner has passed the check.
 */
import { useState } from 'react';

import { Button, Sheet, T } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { useAppLock } from '@/lib/conta/bloqueio/AppLockProvider';
import { useHeld } from '@/lib/home/held';
import { authenticate } from '@/native/biometrics';

import { bioIcon, yourBio } from './bioWords';

/** Offers the lock of the app once to everybody whose phone knows finger or face. */
export function BiometricOffer() {
  const { user } = useAuth();
  const { prefs, setPrefs, available, covered } = useAppLock();
  const held = useHeld();
  /** Who has closed it without an answer: the next sign-in brings it back. */
  const [closedFor, setClosedFor] = useState<string | null>(null);
  // Set while rendering, so React renders again with the new value before anything is drawn.
  // Without it the same person signing in again would still count as having closed the offer.
  if (user === null && closedFor !== null) setClosedFor(null);
  const isDue = !prefs.asked && !prefs.biometric && available.ok && user !== null && closedFor !== user.id;

  const close = () => setClosedFor(user?.id ?? null);
  const refuse = () => {
    setPrefs({ asked: true });
    close();
  };
  const accept = async () => {
    // Closes the sheet before the system asks. If the check then fails, `asked` stays unset and
    // only `closedFor` holds the offer back until the next sign-in.
    close();
    if (await authenticate('Confirme para ativar')) setPrefs({ biometric: true, asked: true });
  };
  return (
    <Sheet visible={isDue && !covered && !held} onClose={refuse} title={`Entrar com ${available.label}?`}>
      <T style={{ marginBottom: 16 }}>
        {`Na próxima vez, abra o Velmora com ${yourBio(available)} em vez de digitar senha ou código. Dá para mudar em Ajustes › Conta.`}
      </T>
      <Button
        icon={bioIcon(available)}
        label={`Ativar ${available.label}`}
        onPress={() => void accept()}
        style={{ marginBottom: 8 }}
      />
      <Button variant="ghost" label="Agora não" onPress={refuse} />
    </Sheet>
  );
}
