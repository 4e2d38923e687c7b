import { useCallback, useEffect, useMemo, useRef, useState, type PropsWithChildren } from 'react';
import { Animated } from 'react-native';

import { isHeld } from '@/lib/home/held';
import { ND } from '@/lib/theme/motion';
import { ToastContext, type ToastOptions } from '@/lib/toast/useToast';
import { success, tap } from '@/native/haptics';

import { CelebrationLayer, useCelebration } from './CelebrationLayer';
import { RaiseContext, StageContext, useOutlets } from './Outlet';
import { ToastCard, type Toast } from './ToastCard';

/** Lets everything below it show toasts and celebrations. */
export function ToastProvider({ children }: PropsWithChildren) {
  const { top, enter } = useOutlets();
  const { toast, shown, show } = useOneToast(!!top);
  const celebration = useCelebration();
  const [raised, raise] = useState(false);

  const toasts = useMemo(() => ({ show }), [show]);
  const stage = useMemo(() => {
    const place = top ? 'overSheet' : raised ? 'overTabs' : 'overScreen';
    const floating = (
      <>
        {toast && <ToastCard {...toast} shown={shown} place={place} />}
        {celebration && <CelebrationLayer {...celebration} />}
      </>
    );
    return { floating, top, enter };
  }, [toast, shown, celebration, top, enter, raised]);

  return (
    <ToastContext value={toasts}>
      <RaiseContext value={raise}>
        <StageContext value={stage}>
          {children}
          {!top && stage.floating}
          <Anchor of={shown} />
          {celebration && <Anchor of={celebration.progress} />}
        </StageContext>
      </RaiseContext>
    </ToastContext>
  );
}

/**
 * An animation stops when the last thing it moves goes. This one stays while a toast or a celebration changes
 * over to a sheet that opens, or back.
 */
function Anchor({ of }: { of: Animated.Value }) {
  return <Animated.View style={{ position: 'absolute', opacity: of }} />;
}

function useOneToast(isCovered: boolean) {
  const [toast, setToast] = useState<Toast | null>(null);
  const [shown] = useState(() => new Animated.Value(0));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef<Said>(NOTHING);
  useEffect(() => () => clearTimeout(timer.current), []);

  const fade = useCallback(
    (toValue: number, duration: number) => Animated.timing(shown, { toValue, duration, useNativeDriver: ND }),
    [shown],
  );
  // A toast that comes while this one fades out stops the fading, and stays.
  const hide = useCallback(() => {
    clearTimeout(timer.current);
    latest.current = NOTHING;
    fade(0, 160).start(({ finished }) => finished && setToast(null));
  }, [fade]);
  useEffect(() => {
    const { options } = latest.current;
    if (!options.outlasts) return;
    clearTimeout(timer.current);
    if (!isCovered) timer.current = setTimeout(hide, stayOf(options));
  }, [isCovered, hide]);

  const show = useCallback(
    (text: string, given: ToastOptions = {}) => {
      const at = Date.now();
      const { message, options } = joined(latest.current, { message: text, options: given, at });
      latest.current = { message, options, at };
      clearTimeout(timer.current);
      setToast({ message, at, button: buttonOf(options, hide) });
      if (options.tone === 'info') tap();
      else success();
      fade(1, 180).start();
      timer.current = setTimeout(hide, stayOf(options));
    },
    [fade, hide],
  );

  return { toast, shown, show };
}

interface Said {
  message: string;
  options: ToastOptions;
  /** In milliseconds. */
  at: number;
}
const NOTHING: Said = { message: '', options: {}, at: 0 };

/** What else a change has done may be known a moment before the change itself is told. */
function joined(before: Said, now: Said): Omit<Said, 'at'> {
  const isMore = now.options.joins && before !== NOTHING && !before.options.joins;
  const isEarly = !now.options.joins && before.options.joins && now.at - before.at < 1000;
  if (isMore) return { message: `${before.message} ${now.message}`, options: before.options };
  if (isEarly) return { message: `${now.message} ${before.message}`, options: now.options };
  const { about, undo } = before.options;
  return {
    message: now.message,
    options: { ...(about && about === now.options.about && { undo }), ...now.options },
  };
}

function buttonOf({ action, undo }: ToastOptions, hide: () => void): Toast['button'] {
  const run = action?.onPress ?? undo;
  if (!run || (action && !action.stays && isHeld())) return undefined;
  let pressed = false;
  const onPress = () => {
    // The button can still be reached while the toast fades out.
    if (pressed) return;
    pressed = true;
    void run();
    hide();
  };
  return { label: action?.label ?? 'Desfazer', onPress };
}

/** How long a toast stays, in milliseconds: the more there is to decide, the longer. */
function stayOf({ action, undo }: ToastOptions): number {
  if (action) return 8000;
  return undo ? 5000 : 2500;
}
