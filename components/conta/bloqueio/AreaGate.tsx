/*
 * Covers a locked area and shows the entry that fits its lock, PIN or biometrics. The entry can be
 * exchanged for the `ForgotLock` view and back, which is the only state kept here. Opening the
 * area is left to the entry and the lock provider; this component only leads to another area.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { Button, Ico, T } from '@/components/ui';
import { LOCK_AREAS, modeOf } from '@/lib/conta/bloqueio/areaLock';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useHeld } from '@/lib/home/held';
import { AREA_ICON, AREA_LABEL, HOME_HREF, type WorkArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { BioEntry } from './BioEntry';
import { Cover } from './Cover';
import { ForgotLock } from './ForgotLock';
import { PinEntry } from './PinEntry';

/** Stands before the screens of a locked area until its PIN, finger or face has opened it. */
export function AreaGate({ area }: { area: WorkArea }) {
  const router = useRouter();
  const { c, fs } = useTheme();
  const { state, isLocked } = useAreaLock();
  const [forgotten, setForgotten] = useState(false);
  // While this is set, the button to other areas is hidden and the entry gets no `onForgotten`, so
  // neither way out is offered from here.
  const held = useHeld();
  const title = `${AREA_LABEL[area]} bloqueado`;

  // Takes the first other area, in the order of `LOCK_AREAS`, that is not locked, and falls back
  // to `/mais` if there is none. `replace` takes the gate out of the history, so going back does
  // not land on it again.
  const goElsewhere = () => {
    const open = LOCK_AREAS.find((other) => other !== area && !isLocked(other));
    router.replace(open ? HOME_HREF[open] : '/mais');
  };
  // Every mode except `bio` gets the PIN entry. The capital letter matters, since JSX would read a
  // lowercase name as a built-in element.
  const Entry = modeOf(state, area) === 'bio' ? BioEntry : PinEntry;
  return (
    <Cover label={title}>
      <View style={{ alignItems: 'center', gap: 6 }}>
        <Ico name="lock-closed" size={fs(34)} color={c.accentInk} />
        <T heading={1} size={24} weight="800" style={{ textAlign: 'center' }}>
          {title}
        </T>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
          <Ico name={AREA_ICON[area]} size={fs(16)} color={c.muted} />
          <T size={14} tone="muted">
            Proteção extra deste aparelho
          </T>
        </View>
      </View>
      {forgotten ? (
        <ForgotLock area={area} onBack={() => setForgotten(false)} />
      ) : (
        <Entry area={area} onForgotten={held ? undefined : () => setForgotten(true)} />
      )}
      {!held && <Button variant="ghost" label="Ir para outra área" onPress={goElsewhere} />}
    </Cover>
  );
}
