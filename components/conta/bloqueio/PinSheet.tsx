/*
 * Shows the step that useLockChange is at and hands digits and presses back to it; all decisions
 * are taken there. The PIN in use is judged as soon as its last digit is in, so that step has no
 * button. A new PIN may have 4 to 6 digits, so the person has to say when it is complete.
 */
import { View } from 'react-native';

import { Button, ErrorText, Sheet, T } from '@/components/ui';
import { validPin } from '@/lib/conta/bloqueio/pin';
import { AREA_LABEL } from '@/lib/theme/areas';

import { PinPad } from './PinPad';
import type { LockChange } from './useLockChange';

/** Asks for the PIN in use, or twice for a new one. */
export function PinSheet({ step, typed, type, length, held, notice, error, submit, close }: LockChange) {
  // `step` is null while the sheet is closed, so everything read from it needs a fallback.
  const area = step ? AREA_LABEL[step.area] : '';
  const titles = {
    confirmar: `PIN atual de ${area}`,
    novo: `Novo PIN para ${area}`,
    repetir: 'Repita o novo PIN',
  };
  // Also true without a step, which doesn't show because the sheet is closed then.
  const isNew = step?.stage !== 'confirmar';
  return (
    <Sheet visible={step !== null} onClose={close} title={step ? titles[step.stage] : undefined}>
      <View style={{ gap: 12 }}>
        <T tone="muted">
          {isNew
            ? 'De 4 a 6 números. Evite datas de aniversário e sequências como 1234.'
            : (notice ?? 'Confirme para mudar o bloqueio.')}
        </T>
        <PinPad value={typed} onChange={type} max={length} disabled={held} />
        <ErrorText text={error} />
        {isNew && (
          <Button
            icon={step?.stage === 'repetir' ? 'checkmark' : undefined}
            label={step?.stage === 'repetir' ? 'Salvar PIN' : 'Continuar'}
            disabled={!validPin(typed)}
            onPress={submit}
          />
        )}
      </View>
    </Sheet>
  );
}
