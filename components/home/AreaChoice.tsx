/*
 * Draws one area as a pressable tile with its icon, name and hint. Whether it is selected comes
 * from the caller, whether it is locked from the lock provider, and both change the look as well
 * as the spoken label. A locked area can still be pressed: the tile only tells of the lock and
 * leaves the rest to onPress.
 */
import { View } from 'react-native';

import { Ico, Press, T } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { AREA_HINT, AREA_ICON, AREA_LABEL, type HomeArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * The spread stands first, so the text for 'tudo' given here wins over one of the same key in
 * AREA_HINT.
 */
const HINT = { ...AREA_HINT, tudo: 'Todas as suas áreas, cada uma com os próprios números' };

type Props = { area: HomeArea; selected: boolean; onPress: () => void };

/**
 * The label grows with the state: a selected 'loja' reads "Loja, aberta agora", a locked
 * 'servicos' reads "Serviços, bloqueada". The tests of the header find the tiles by these names,
 * so a change of wording breaks them.
 */
export function AreaChoice({ area, selected, onPress }: Props) {
  const { c, fs, sp } = useTheme();
  const { isLocked } = useAreaLock();
  // 'tudo' is ruled out before isLocked is asked, so it never shows as locked.
  const locked = area !== 'tudo' && isLocked(area);
  // Scaled by the same fs as the icon inside, so that both follow the text size.
  const tile = fs(44);
  return (
    <Press
      label={AREA_LABEL[area] + (selected ? ', aberta agora' : '') + (locked ? ', bloqueada' : '')}
      accessibilityHint={HINT[area]}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 64,
        padding: sp(10),
        borderRadius: 16,
        borderWidth: 1,
        borderColor: selected ? c.accentInk : c.border,
        backgroundColor: selected ? c.accentSoft : c.surface,
        outlineOffset: -3,
      }}
    >
      <View
        style={{
          width: tile,
          height: tile,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 12,
          backgroundColor: selected ? c.accent : c.bg,
        }}
      >
        <Ico name={AREA_ICON[area]} size={fs(22)} color={selected ? c.onAccent : c.text} />
      </View>
      <View style={{ flex: 1 }}>
        <T weight="700">{AREA_LABEL[area]}</T>
        <T size={13} tone="muted">
          {HINT[area]}
        </T>
      </View>
      {locked && <Ico name="lock-closed" size={fs(18)} color={c.muted} />}
      <Ico
        name={selected ? 'checkmark-circle' : 'chevron-forward'}
        size={fs(selected ? 24 : 18)}
        color={selected ? c.accentInk : c.muted}
      />
    </Press>
  );
}
