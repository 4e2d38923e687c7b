import { createContext, useContext, useState, useSyncExternalStore, type PropsWithChildren } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { createListeners } from '@/lib/data/listeners';

import { useKeyboardOpen } from './useKeyboardOpen';

/** So far has a finger moved that meant to. */
const MEANT = 12;

/** Whether the floating button is out of the way, because one reads on below it, or searches. */
interface FabRoom {
  isAway(): boolean;
  isSearched(): boolean;
  subscribe(listener: () => void): () => void;
  /** A search's field has got the cursor, or lost it. */
  search(on: boolean): void;
  /** A list is about to be opened at this height, by no finger. */
  open(y: number): void;
  onScroll(event: NativeSyntheticEvent<NativeScrollEvent>): void;
}

export function createRoom(): FabRoom {
  const { listen, tell } = createListeners();
  let away = false;
  let searched = false;
  /** Where the way up or down began. */
  let turn = 0;
  let last = 0;
  let opened = -1;
  const put = (next: boolean) => {
    if (next === away) return;
    away = next;
    tell();
  };
  return {
    isAway: () => away,
    isSearched: () => searched,
    subscribe: listen,
    search(on) {
      searched = on;
      tell();
    },
    open(y) {
      opened = y;
      put(false);
    },
    onScroll({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) {
      // Beyond its ends a list on a phone springs back, which is no way up or down.
      const end = Math.max(0, contentSize.height - layoutMeasurement.height);
      const y = Math.min(Math.max(0, contentOffset.y), end);
      // A list that opens in its middle, or leads somewhere, was moved by no finger.
      const isOpening = Math.abs(y - Math.min(opened, end)) < 1;
      const isLed = isOpening || Math.abs(y - last) > layoutMeasurement.height / 3;
      last = y;
      if (isLed) turn = y;
      const isOn = away ? y > turn : y < turn;
      if (isOn) turn = y;
      if (Math.abs(y - turn) < MEANT && y > 0) return;
      const next = y > turn;
      turn = y;
      put(next);
    },
  };
}

const Room = createContext<FabRoom>({
  isAway: () => false,
  isSearched: () => false,
  search: () => undefined,
  subscribe: () => () => undefined,
  open: () => undefined,
  onScroll: () => undefined,
});

/** Stands around what scrolls and the button over it. */
export const FabRoomContext = Room;
export const useNewFabRoom = (): FabRoom => useState(createRoom)[0];

/** For the part that scrolls. */
export const useFabScroll = () => ({ onScroll: useContext(Room).onScroll, scrollEventThrottle: 50 });

/** For a list that opens in its middle: the button stays, however short the way there. */
export const useFabOpening = () => useContext(Room).open;

export function useFabAway(): boolean {
  const { subscribe, isAway } = useContext(Room);
  return useSyncExternalStore(subscribe, isAway, isAway);
}

/** Around the button, or the bar in its place: what is found needs the little room beside the keyboard. */
export function BesideSearch({ children }: PropsWithChildren) {
  const { subscribe, isSearched } = useContext(Room);
  const searched = useSyncExternalStore(subscribe, isSearched, isSearched);
  return useKeyboardOpen() && searched ? null : children;
}
