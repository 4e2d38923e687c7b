/*
 * Asks for proof before someone leaves the panel, with a dialog whose middle part depends on how
 * the area "servicos" is locked. A PIN, a biometric check or, without a lock, a long press each
 * end in the same onPassed call. The dialog doesn't close itself on success; that is up to the
 * caller.
 */
import { Button, T } from '@/components/ui';
import { Overlay } from '@/components/ui/Overlay';
import { modeOf } from '@/lib/conta/bloqueio/areaLock';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ExitBio } from './ExitBio';
import { ExitHold } from './ExitHold';
import { ExitPin } from './ExitPin';

/**
 * Needs an entry for each mode that modeOf can return, and each component takes only onPassed.
 */
const WAYS = { pin: ExitPin, bio: ExitBio, off: ExitHold };

type Props = { visible: boolean; onClose: () => void; onPassed: () => void };

/** Lets only those out of a locked panel, or unlock it, who can open the area that it belongs to. */
export function ExitGate({ visible, onClose, onPassed }: Props) {
  const { c, sp } = useTheme();
  const { state } = useAreaLock();
  // The capital letter is needed: JSX would read a lower-case name as a built-in element.
  const Way = WAYS[modeOf(state, 'servicos')];
  return (
    <Overlay
      visible={visible}
      onClose={onClose}
      label="Sair do painel"
      kind="dialog"
      panelStyle={{
        width: '92%',
        maxWidth: 720,
        gap: sp(14),
        padding: sp(24),
        borderRadius: sp(24),
        backgroundColor: c.surface,
      }}
    >
      <T heading={2} size={24} weight="900">
        Sair do painel
      </T>
      <Way onPassed={onPassed} />
      <Button variant="ghost" label="Continuar no painel" onPress={onClose} />
    </Overlay>
  );
}
