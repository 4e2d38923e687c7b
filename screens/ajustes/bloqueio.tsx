/*
 * Brings together the area locks of this device, a note about them and the setting for asking
 * again, and ends with what to do when the PIN is forgotten. The panels get no props, so none
 * depends on another through this screen.
 */
import { AreaLocks } from '@/components/conta/bloqueio/AreaLocks';
import { AskAgainPanel } from '@/components/conta/bloqueio/AskAgainPanel';
import { LockNote } from '@/components/conta/bloqueio/LockNote';
import { Screen, T } from '@/components/ui';

export default function Bloqueio() {
  return (
    <Screen title="Bloqueio por área" subtitle="Privacidade extra neste aparelho" back>
      <LockNote />
      <AreaLocks />
      <AskAgainPanel />
      <T size={13} tone="muted">
        Esqueceu o PIN? Na tela de bloqueio toque em “Esqueci o PIN”: você entra de novo na sua conta e o PIN
        daquela área é removido neste aparelho. Seus dados não são apagados.
      </T>
    </Screen>
  );
}
