import type { AccountKeys } from '@/lib/data/account';
import { createQueue } from '@/lib/data/queue';
import { timeOf, today } from '@/lib/format/dates';
import { onItsDay, type WidgetSnapshot } from '@/lib/home/widgets/snapshot';
import { keyValue } from '@/native/keyValue';
import { redrawWidget, type WidgetTaskHandler } from '@/native/widgets';

import { AtalhosWidget } from './AtalhosWidget';
import { HojeWidget } from './HojeWidget';

const KEY = 'widget_snapshot';

// What was asked for last is drawn last: a day still on its way must not come back after a sign-out.
const inTurn = createQueue();

/** Shows the day on the widgets, and keeps it for when the phone asks for them without the app. */
export const publishWidget = (snapshot: WidgetSnapshot, keys: AccountKeys): Promise<void> =>
  inTurn(async () => {
    await keys.set(KEY, JSON.stringify(snapshot));
    await redraw(snapshot);
  });

/** Without anybody signed in, nothing of anybody stays on the home screen. */
export const emptyWidgets = (): Promise<void> =>
  inTurn(async () => {
    await keyValue.remove(KEY);
    await redraw(null);
  });

/** Answers the phone when it wants a widget drawn, also while the app is closed. */
export const widgetTaskHandler: WidgetTaskHandler = async ({ widgetAction, widgetInfo, renderWidget }) => {
  if (widgetAction === 'WIDGET_DELETED') return;
  const snapshot = onItsDay(storedSnapshot(), today());
  renderWidget(widgetInfo.widgetName === 'Atalhos' ? atalhos(ofToday(snapshot)) : hoje(snapshot));
};

async function redraw(snapshot: WidgetSnapshot | null): Promise<void> {
  await redrawWidget('Hoje', hoje(snapshot)).catch(() => undefined);
  await redrawWidget('Atalhos', atalhos(snapshot)).catch(() => undefined);
}

const hoje = (s: WidgetSnapshot | null) => <HojeWidget s={s} dark={s?.dark ?? false} />;

const atalhos = (s: WidgetSnapshot | null) => (
  <AtalhosWidget s={s} dark={s?.dark ?? false} now={timeOf(new Date())} />
);

/** Nobody of another day comes next. */
const ofToday = (s: WidgetSnapshot | null): WidgetSnapshot | null =>
  s && s.date !== today() ? { ...s, appts: s.appts && [] } : s;

function storedSnapshot(): WidgetSnapshot | null {
  try {
    return JSON.parse(keyValue.get(KEY) ?? 'null') as WidgetSnapshot | null;
  } catch {
    return null;
  }
}
