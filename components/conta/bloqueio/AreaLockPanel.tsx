/*
 * Shows how one area is locked and lets the person pick another mode. The current mode is read
 * from the lock state at each render, and a choice is only reported through `onChoose`; the parent
 * carries it out, and the chips move once the state has changed.
 */
import { View } from 'react-native';

import { Button, Chip, Ico, Panel, Row, T } from '@/components/ui';
import { modeOf, type LockMode } from '@/lib/conta/bloqueio/areaLock';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { AREA_HINT, AREA_ICON, AREA_LABEL, type WorkArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import type { NextMode } from './useLockChange';

/**
 * Pairs in an array rather than an object, as their order is the order of the chips.
 */
const MODES: [LockMode, string][] = [
  ['off', 'Desligado'],
  ['bio', 'Biometria'],
  ['pin', 'PIN'],
];

/**
 * `NextMode` is used because `onChoose` also receives `trocar`, which asks for a new PIN while the
 * mode stays `pin`.
 */
type Props = { area: WorkArea; onChoose: (next: NextMode) => void };

/** How one area is locked. */
export function AreaLockPanel({ area, onChoose }: Props) {
  const { c, fs } = useTheme();
  const { state, bio } = useAreaLock();
  const { show } = useToast();
  const current = modeOf(state, area);
  // Built in full and then indexed by the mode, so an area with `pin` reads "com PIN" and one with
  // `bio` names the device's own method.
  const status = { off: 'sem bloqueio', pin: 'com PIN', bio: `com ${bio.label}` }[current];

  // Without biometrics the `bio` chip can still be pressed, and the press explains why instead of
  // doing nothing. If the area is on `bio` already, the toast is skipped and the second test
  // ignores the press, as it does for any mode that is already current.
  const press = (mode: LockMode) => {
    if (mode === 'bio' && !bio.ok && current !== 'bio') {
      show('Este aparelho ou navegador não tem biometria disponível. Use um PIN.');
    } else if (mode !== current) onChoose(mode);
  };
  return (
    <Panel>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 }}>
        <Ico name={AREA_ICON[area]} size={fs(24)} color={c.accentInk} />
        <View style={{ flex: 1 }}>
          <T heading={2} weight="700">
            {AREA_LABEL[area]}
          </T>
          <T size={14} tone="muted">{`${AREA_HINT[area]} · ${status}`}</T>
        </View>
        {current !== 'off' && <Ico name="lock-closed" size={fs(18)} color={c.accentInk} />}
      </View>
      <Row accessibilityLabel={`Bloqueio de ${AREA_LABEL[area]}`} style={{ marginBottom: 10 }}>
        {MODES.map(([mode, label]) => (
          <Chip
            key={mode}
            label={mode === 'bio' && !bio.ok ? `${label} (indisponível)` : label}
            selected={mode === current}
            onPress={() => press(mode)}
          />
        ))}
      </Row>
      {current === 'pin' && (
        <Button
          small
          variant="secondary"
          label="Trocar PIN"
          accessibilityLabel={`Trocar PIN de ${AREA_LABEL[area]}`}
          onPress={() => onChoose('trocar')}
          style={{ marginBottom: 10 }}
        />
      )}
    </Panel>
  );
}
