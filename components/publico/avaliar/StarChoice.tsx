/*
 * Draws five stars as a radio group and reports the one tapped. Each star up to the chosen one is
 * filled, but only the chosen one is marked as checked: with `stars` 3, the first three are filled
 * and the third alone is checked.
 */
import { View } from 'react-native';

import { counted } from '@/lib/format/words';
import { STAR_COLOR } from '@/lib/theme/colors';

import { Icon } from '../frame/Icon';
import { Tap } from '../frame/Tap';

const ALL = [1, 2, 3, 4, 5];

/**
 * A value of 0 fills and checks no star. Tapping the chosen star reports the same number again, so
 * a choice can't be taken back here.
 */
export function StarChoice({ stars, onChoose }: { stars: number; onChoose: (stars: number) => void }) {
  return (
    <View role="radiogroup" aria-label="Estrelas" style={{ flexDirection: 'row' }}>
      {ALL.map((star) => (
        <Tap
          key={star}
          role="radio"
          label={counted(star, 'estrela')}
          chosen={star === stars}
          onPress={() => onChoose(star)}
          style={{ flex: 1, maxWidth: 64, minHeight: 56, alignItems: 'center', justifyContent: 'center' }}
        >
          <Icon name="star" size={36} color={STAR_COLOR} filled={star <= stars} />
        </Tap>
      ))}
    </View>
  );
}
