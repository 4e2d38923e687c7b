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

type Send = (target: unknown, event: string, content: object) => void;

const LETTERS = /^(RCTText|AndroidTextInput)$/;
/** For what a screen has to show, in milliseconds: other work may share the processor. */
export const PATIENCE = 60_000;
const INSETS = {
  insets: { top: 24, right: 0, bottom: 24, left: 0 },
  frame: { x: 0, y: 0, width: 360, height: 740 },
};

/** What the toolkit draws on, with eyes and a finger for it. `fail` hears of what a phone would not draw. */
export function createViews(fail: (words: string) => void) {
  let root: View[] = [];
  let send: Send = () => undefined;
  const fire = ({ target, tag }: View, event: string, content: object) =>
    send(target, event, { target: tag, ...content });

  /** Ends when there is one in front. */
  const find = async (what: string, fits: (view: View) => boolean): Promise<View> => {
    for (const end = Date.now() + PATIENCE; Date.now() < end; await wait(20)) {
      const found = inFront(root).find(fits);
      if (found) return found;
    }
    const there = inFront(root).flatMap(({ props }) => props.text ?? props.accessibilityLabel ?? []);
    throw new Error(`There is no ${what}, but:\n${there.join('\n')}`);
  };

  const findField = (label: string) =>
    find(
      `field "${label}"`,
      ({ kind, props }) => kind === 'AndroidTextInput' && props.accessibilityLabel === label,
    );

  const person = {
    see: async (text: string | RegExp) =>
      void (await find(`"${text}"`, ({ props }) => says(props.text, text))),

    async press(label: string | RegExp) {
      const view = await find(`control "${label}"`, ({ props }) => says(props.accessibilityLabel, label));
      const touch = { identifier: 1, target: view.tag, pageX: 5, pageY: 5, timestamp: Date.now() };
      fire(view, 'topTouchStart', { touches: [touch], changedTouches: [touch] });
      await wait(20);
      fire(view, 'topTouchEnd', { touches: [], changedTouches: [touch] });
      await wait(150);
    },

    async type(label: string, text: string) {
      fire(await findField(label), 'topChange', { text, eventCount: 1 });
      await wait(20);
    },

    /** As a bar code reader does: key by key behind what the field holds, and Enter. */
    async scanInto(label: string, code: string) {
      const field = await findField(label);
      for (let keys = 1; keys <= code.length; keys += 1) {
        const text = `${String(field.props.text)}${code.slice(0, keys)}`;
        fire(field, 'topChange', { text, eventCount: keys });
        await wait(5);
      }
      fire(field, 'topSubmitEditing', { text: '' });
      await wait(20);
    },
  };

  const manager = {
    createNode(tag: number, kind: string, _: number, given: object | null, target: unknown): View {
      const props: View['props'] = { ...given };
      // The theme has scaled it already. A text within a text follows the outer one.
      if (LETTERS.test(kind) && props.fontSize && props.allowFontScaling !== false)
        fail(`A text that the phone would scale once more: ${JSON.stringify(props)}`);
      return { tag, kind, target, props, children: [] };
    },
    cloneNode: (view: View) => ({ ...view, children: [...view.children] }),
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => ({ ...view, children }),
    cloneNodeWithNewProps: (view: View, props: object) => ({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view: View, ...given: [object] | [View[], object]) => ({
      ...view,
      props: { ...view.props, ...given.at(-1) },
      children: given.length === 2 ? given[0] : [],
    }),
    appendChild(parent: View, child: View) {
      if (child.kind === 'RCTRawText' && !parent.kind.endsWith('Text'))
        fail(`A text outside of any text view: ${String(child.props.text)}`);
      parent.children.push(child);
      return parent;
    },
    createChildSet: () => [],
    appendChildToSet: (views: View[], view: View) => void views.push(view),
    completeRoot(_: number, views: View[]) {
      const known = new Set(allOf(root).map(({ tag }) => tag));
      root = views;
      // Nothing is drawn before the phone has told where its own bars are.
      for (const view of allOf(root))
        if (view.kind === 'RNCSafeAreaProvider' && !known.has(view.tag))
          setTimeout(() => fire(view, 'topInsetsChange', INSETS));
    },
    registerEventHandler(handler: Send) {
      send = handler;
    },
    unstable_getCurrentEventPriority: () => 0,
    ...{ measure() {}, dispatchCommand() {}, configureNextLayoutAnimation() {}, setIsJSResponder() {} },
  };

  return { person, manager };
}

const says = (words: unknown, wanted: string | RegExp): boolean =>
  typeof wanted === 'string' ? words === wanted : typeof words === 'string' && wanted.test(words);

const allOf = (views: View[]): View[] => views.flatMap((view) => [view, ...allOf(view.children)]);

/** All that is on the sheet or dialog opened last, or else on the screen in front; and what the app announces over it. */
function inFront(views: View[]): View[] {
  const all = allOf(views);
  const sheet = all.findLast(({ kind }) => kind === 'RCTModalHostView');
  const alerts = all.filter(({ props }) => props.role === 'alert');
  return [...alerts, ...((sheet ?? frontScreen(views))?.children ?? views)].flatMap((view) => allOf([view]));
}

function frontScreen(views: View[]): View | undefined {
  const shown = views.filter(({ kind, props }) => kind !== 'RNSScreen' || props.activityState !== 0);
  for (const view of shown.reverse()) {
    const found = frontScreen(view.children) ?? (view.kind === 'RNSScreen' ? view : undefined);
    if (found) return found;
  }
  return undefined;
}
