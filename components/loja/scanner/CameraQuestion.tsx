/*
 * Explains why the camera is needed and asks for it, with typing as the way around it.
 */
import { Button, EmptyState } from '@/components/ui';
import { useToast } from '@/lib/toast/useToast';
import type { CameraAccess } from '@/native/scanner';

type Props = {
  ask: CameraAccess['ask'];
  /** What the camera is for: "ler …". */
  reason: string;
  typing: string;
  onType: () => void;
};

export function CameraQuestion({ ask, reason, typing, onType }: Props) {
  const { show } = useToast();
  // A refusal is answered with a hint at the device's settings. Consent needs nothing here, as
  // `ScannerView` chooses what to draw by `granted`.
  const press = async () => {
    if (!(await ask())) show('Permita o acesso à câmera nas configurações do aparelho.');
  };
  return (
    <>
      <EmptyState
        icon="camera-outline"
        title="Permita o uso da câmera"
        text={`Usamos a câmera só para ${reason}.`}
        action={<Button label="Permitir câmera" onPress={() => void press()} />}
      />
      <Button variant="ghost" label={typing} onPress={onType} />
    </>
  );
}
