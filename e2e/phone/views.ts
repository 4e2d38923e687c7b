import { setTimeout as wait } from 'node:timers/promises';

/** A view as the toolkit asks the phone for it. */
interface View {
  tag: number;
  kind: string;
  props: Record<string, unknown>;
  children: View[];
  /** Where the toolkit wants the view's events. */
  target: unknown;
}

export type Views = ReturnType<typeof createViews>;

const PATIENCE = 10_000;
const INSETS = {
  insets: { top: 24, right: 0, bottom: 24, left: 0 },
  frame: { x: 0, y: 0, width: 360, height: 740 },
};

/** What the toolkit draws on, and the finger that touches it. */
export function createViews(fail: (words: string) => void) {
  let root: View[] = [];
  let send: (target: unknown, event: string, content: object) => void;
  const fire = ({ target, tag }: View, event: string, content: object = {}) =>
    send(target, event, { target: tag, ...content });

  const top = () => topmost(root) ?? { children: root };
  const within = (view: Pick<View, 'children'>) => below(view.children);
  const texts = () =>
    within(top()).flatMap(({ kind, props }) => (kind === 'RCTRawText' ? [String(props.text)] : []));
  const labels = () =>
    within(top()).flatMap(({ props }) =>
      props.accessibilityLabel ? [String(props.accessibilityLabel)] : [],
    );

  const find = async (label: string | RegExp, kind?: string): Promise<View> => {
    for (const end = Date.now() + PATIENCE; ; await wait(20)) {
      const found = within(top()).find(
        (view) => (kind === undefined || view.kind === kind) && fits(view.props.accessibilityLabel, label),
      );
      if (found) return found;
      if (Date.now() > end) throw new Error(`Nothing called ${label} on the screen: ${labels().join(', ')}`);
    }
  };

  return {
    texts,
    labels,
    shows: (text: string | RegExp) => texts().some((shown) => fits(shown, text)),
    async press(label: string | RegExp) {
      const view = await find(label);
      const touch = { identifier: 1, target: view.tag, pageX: 5, pageY: 5, timestamp: Date.now() };
      fire(view, 'topTouchStart', { touches: [touch], changedTouches: [touch] });
      await wait(20);
      fire(view, 'topTouchEnd', { touches: [], changedTouches: [touch] });
      await wait(150);
    },
    async type(label: string | RegExp, text: string) {
      fire(await find(label, 'AndroidTextInput'), 'topChange', { text, eventCount: 1 });
      await wait(20);
    },
    /** The side of the screen that the toolkit's renderer talks to. */
    manager: {
      createNode: (
        tag: number,
        kind: string,
        _: number,
        props: View['props'] | null,
        target: unknown,
      ): View => ({
        ...{ tag, kind, target },
        props: props ?? {},
        children: [],
      }),
      cloneNode: (view: View): View => ({ ...view, children: [...view.children] }),
      cloneNodeWithNewChildren: (view: View, children: View[] = []): View => ({ ...view, children }),
      cloneNodeWithNewProps: (view: View, props: object): View => ({
        ...view,
        props: { ...view.props, ...props },
      }),
      cloneNodeWithNewChildrenAndProps: (view: View, ...given: [object] | [View[], object]): View => ({
        ...view,
        props: { ...view.props, ...given.at(-1) },
        children: given.length === 2 ? given[0] : [],
      }),
      createChildSet: () => [],
      appendChildToSet: (views: View[], view: View) => void views.push(view),
      appendChild(parent: View, child: View) {
        if (child.kind === 'RCTRawText' && !/Text$/.test(parent.kind))
          fail(`A text outside of any text view: ${String(child.props.text)}`);
        parent.children.push(child);
        return parent;
      },
      completeRoot(_: number, views: View[]) {
        const known = new Set(below(root).map(({ tag }) => tag));
        root = views;
        // Nothing is drawn before the phone has told where its own bars are.
        for (const view of below(root))
          if (view.kind === 'RNCSafeAreaProvider' && !known.has(view.tag))
            setTimeout(() => fire(view, 'topInsetsChange', INSETS));
      },
      registerEventHandler(handler: typeof send) {
        send = handler;
      },
      measure() {},
      measureInWindow() {},
      setNativeProps() {},
      dispatchCommand() {},
      sendAccessibilityEvent() {},
      configureNextLayoutAnimation() {},
      setIsJSResponder() {},
      unstable_DefaultEventPriority: 0,
      unstable_DiscreteEventPriority: 1,
      unstable_getCurrentEventPriority: () => 0,
    },
  };
}

const fits = (text: unknown, wanted: string | RegExp): boolean =>
  typeof wanted === 'string' ? text === wanted : typeof text === 'string' && wanted.test(text);

const below = (views: View[]): View[] => views.flatMap((view) => [view, ...below(view.children)]);

/** The sheet or dialog that was opened last, or the screen that is in front. */
function topmost(views: View[]): View | undefined {
  const sheet = below(views).findLast(({ kind }) => kind === 'RCTModalHostView');
  return sheet ?? frontScreen(views);
}

function frontScreen(views: View[]): View | undefined {
  const shown = views.filter(({ kind, props }) => kind !== 'RNSScreen' || props.activityState !== 0);
  for (const view of shown.reverse()) {
    const found = frontScreen(view.children) ?? (view.kind === 'RNSScreen' ? view : undefined);
    if (found) return found;
  }
  return undefined;
}
