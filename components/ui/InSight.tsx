import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useMemo,
  useRef,
  useState,
  type PropsWithChildren,
  type RefObject,
} from 'react';
import { Animated, View, type ScrollView, type ViewProps } from 'react-native';

import { reduceMotion } from '@/lib/theme/motion';
import { enterForm } from '@/native/enterForm';

import { FabRoomContext } from './fabRoom';
import { useKeyboardOpen } from './useKeyboardOpen';

interface Scroller {
  frame: RefObject<ScrollView | null>;
  content: RefObject<View | null>;
  /** The space above the content. */
  top: number;
}

const ScrollerContext = createContext<Scroller | null>(null);

type ContentProps = PropsWithChildren<
  Omit<Scroller, 'content'> & Pick<Animated.AnimatedProps<ViewProps>, 'style'>
>;

/** All that a screen scrolls in its `frame`. */
export function ScrollContent({ frame, top, style, children }: ContentProps) {
  const content = useRef<View>(null);
  const scroller = useMemo(() => ({ frame, content, top }), [frame, top]);
  return (
    <Animated.View ref={content} style={style}>
      <ScrollerContext value={scroller}>{children}</ScrollerContext>
    </Animated.View>
  );
}

/** Space left beside what was brought into sight. */
const GAP = 16;

type Props = PropsWithChildren<{
  news?: string | null;
  /** Whether the keyboard goes there too. */
  takesFocus?: boolean;
}>;

/**
 * Stands around what a tap opens on a screen, such as a form: brings it into sight, and its first field gets the
 * cursor. What is there all the time comes into sight with each new value of `news`, unless that is null.
 */
export function InSight({ news, takesFocus = news === undefined, children }: Props) {
  const scroller = useContext(ScrollerContext);
  const box = useRef<View>(null);
  const opened = useEffectEvent(() => {
    if (scroller) void bringIntoSight(box.current, scroller);
    if (takesFocus && box.current) enterForm(box.current);
  });
  useEffect(() => {
    if (news !== null) opened();
  }, [news]);
  return <View ref={box}>{children}</View>;
}

/** For the field of a search: gives what goes to the top of the screen while somebody types there on a phone. */
export function useSearchPlace(typed: string) {
  const scroller = useContext(ScrollerContext);
  const { search } = useContext(FabRoomContext);
  const box = useRef<View>(null);
  const [hasCursor, setCursor] = useState(false);
  const isTyping = useKeyboardOpen() && hasCursor;
  useEffect(() => {
    // With each letter there may be more below, and the way to the top longer.
    if (isTyping && scroller) void bringToTop(box.current, scroller);
  }, [isTyping, scroller, typed]);
  const turn = (on: boolean) => () => {
    setCursor(on);
    search(on);
  };
  return { box, onFocus: turn(true), onBlur: turn(false) };
}

async function bringToTop(box: View | null, { frame, content, top }: Scroller) {
  if (!box || !content.current) return;
  const [shown, begin] = await Promise.all([placeOf(box), placeOf(content.current)]);
  frame.current?.scrollTo({ y: shown.y - begin.y + top - GAP, animated: false });
}

async function bringIntoSight(box: View | null, { frame, content, top }: Scroller) {
  const scrolls = frame.current;
  if (!box || !scrolls || !content.current) return;
  const [shown, room, begin] = await Promise.all([
    placeOf(box),
    placeOf(scrolls as unknown as View),
    placeOf(content.current),
  ]);
  const above = shown.y - room.y - 2 * GAP;
  const below = shown.y + shown.height - (room.y + room.height);
  // Of what is taller than the screen, the beginning is seen.
  const by = Math.min(below, above) + GAP;
  if (shown.y < room.y || (below > 0 && by > 0))
    scrolls.scrollTo({ y: room.y - begin.y + top + by, animated: !reduceMotion() });
}

const placeOf = (view: View): Promise<{ y: number; height: number }> =>
  new Promise((tell) => view.measureInWindow((_x, y, _width, height) => tell({ y, height })));
