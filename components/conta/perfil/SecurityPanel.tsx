/*
 * Turns the app's biometric lock on and off, sets how long the app may be away before it locks
 * again, and leads to the locks by area. Nothing is kept locally: the controls show prefs from
 * useAppLock, and setPrefs gets just the keys that change. The waiting time is offered only while
 * the lock is on.
 */
import { useRouter } from 'expo-router';

import { Button, Choices, Panel, SwitchRow, T } from '@/components/ui';
import { LOCK_OPTIONS } from '@/lib/conta/bloqueio/appLock';
import { useAppLock } from '@/lib/conta/bloqueio/AppLockProvider';
import { useToast } from '@/lib/toast/useToast';
import { authenticate } from '@/native/biometrics';

/** The lock of the whole app, and the way to those of its areas. */
export function SecurityPanel() {
  const router = useRouter();
  const { prefs, setPrefs, available } = useAppLock();
  const { show } = useToast();
  const { biometric, lockAfterMin } = prefs;

  const turn = async (on: boolean) => {
    // Turning on needs a successful authentication first. If it is refused, prefs stay untouched,
    // and the switch, being bound to them, remains off. Turning off skips this step.
    if (on && !(await authenticate('Confirme para ativar'))) return;
    // asked becomes true whichever way the switch went.
    setPrefs({ biometric: on, asked: true });
    show(on ? 'Biometria ativada.' : 'Biometria desativada.');
  };
  return (
    <Panel title="Segurança">
      <SwitchRow
        title={`Entrar com ${available.label}`}
        subtitle={
          available.ok
            ? 'Abra o app sem digitar senha ou código.'
            : 'Cadastre uma digital ou rosto nas configurações do celular para usar.'
        }
        value={biometric}
        // A lock that is on can always be turned off.
        disabled={!available.ok && !biometric}
        onChange={(on) => void turn(on)}
      />
      {biometric && (
        <>
          <T size={14} tone="muted" style={{ marginBottom: 8 }}>
            Bloquear de novo ao voltar para o app depois de
          </T>
          <Choices
            options={LOCK_OPTIONS}
            value={lockAfterMin}
            onChange={(minutes) => setPrefs({ lockAfterMin: minutes })}
          />
        </>
      )}
      <Button
        small
        variant="secondary"
        label="Bloqueio por área (Pessoal, Serviços, Loja)"
        onPress={() => router.push('/ajustes/bloqueio')}
        style={{ marginVertical: 8 }}
      />
    </Panel>
  );
}
