import { useLayoutEffect, useState } from 'react';
import { Animated, PanResponder, Platform } from 'react-native';

import { ND } from '@/lib/theme/motion';
import { tap } from '@/native/haptics';

import { dragTo, isSwipe, openOffset, release } from './swipe';

type Action = { onPress: () => void };

/** The gesture of a swiped row: where the row stands, and what moves it. */
export function useSwipe(right: Action | undefined, left: Action[]) {
  const [swipe] = useState(createSwipe);
  // A gesture outlives a render, and has to run the action that the row shows by then.
  useLayoutEffect(() => swipe.use(right, left));
  return swipe;
}

function createSwipe() {
  const offset = new Animated.Value(0);
  let resting = 0;
  let runRight: Action | undefined;
  let actions = { hasRight: false, buttons: 0 };

  const use = (right: Action | undefined, left: Action[]) => {
    runRight = right;
    actions = { hasRight: !!right, buttons: left.length };
  };
  const settle = (toValue: number) => {
    resting = toValue;
    Animated.spring(offset, { toValue, bounciness: 4, useNativeDriver: ND }).start();
  };
  const pulled = (dx: number) => dragTo(resting + dx, actions);

  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dx, dy }) => isSwipe(dx, dy),
    onPanResponderMove: (_, { dx }) => offset.setValue(pulled(dx)),
    onPanResponderRelease: (_, { dx }) => {
      ignoreClick();
      const end = release(pulled(dx), actions);
      if (end !== 'close') tap();
      settle(end === 'open' ? openOffset(actions) : 0);
      if (end === 'run') runRight?.onPress();
    },
    onPanResponderTerminate: () => settle(0),
  });

  return { offset, settle, use, handlers: panHandlers };
}

/** Where a pull with the mouse ends, a browser tells of a click, which would open what the row stands for. */
function ignoreClick() {
  if (Platform.OS !== 'web') return;
  const ignore = (click: Event) => click.stopPropagation();
  window.addEventListener('click', ignore, true);
  setTimeout(() => window.removeEventListener('click', ignore, true));
}
