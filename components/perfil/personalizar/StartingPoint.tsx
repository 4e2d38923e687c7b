/*
 * Offers chips that set the page style from a starting look: one for each preset and one for the
 * defaults. The preset that matches the profile's profession gets a star, but nothing is applied
 * until a chip is pressed. Both kinds of chip hand change an updater, so they build on the current
 * style.
 */
import { Chip, Row } from '@/components/ui';
import { applyPreset, presetOf, STYLE_PRESETS } from '@/lib/perfil/pagePresets';
import { DEFAULT_STYLE } from '@/lib/perfil/pageStyle';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { usePageStyle } from '@/lib/perfil/usePageStyle';

import { Part } from './Part';

export function StartingPoint() {
  const { profile } = useProfile();
  const { style, change } = usePageStyle();
  const suggested = presetOf(profile.profession);
  // The default chip looks selected while there is no preset, no accent and the mode is auto. A
  // photo or logo does not count, because the reset keeps bg, logo, overlay and blur.
  const isPlain = !style.preset && style.mode === 'auto' && !style.accent;
  return (
    <Part
      title="Ponto de partida"
      text="Comece pelo jeito do seu tipo de negócio e ajuste o que quiser. Sua foto e seu logo continuam."
    >
      <Row>
        {STYLE_PRESETS.map((preset) => (
          <Chip
            key={preset.kind}
            label={preset === suggested ? `${preset.label} ★` : preset.label}
            selected={style.preset === preset.kind}
            onPress={() => change((now) => applyPreset(now, preset))}
          />
        ))}
        <Chip
          label="Padrão Velmora"
          selected={isPlain}
          onPress={() =>
            change(({ bg, logo, overlay, blur }) => ({ ...DEFAULT_STYLE, bg, logo, overlay, blur }))
          }
        />
      </Row>
    </Part>
  );
}
