import { isDevice } from 'expo-device';
import * as Notifications from 'expo-notifications';

/** A notice that the phone shows by itself when its time has come, with the app closed and without internet. */
export interface Notice {
  /** A notice planned under an id takes the place of the one before it. */
  id: string;
  /** In milliseconds. */
  at: number;
  title: string;
  body: string;
  data: Record<string, string>;
}

/** A notice that comes back every week. */
export interface WeeklyNotice extends Omit<Notice, 'at'> {
  /** The person can silence it by this name in the phone's settings. */
  channel: { id: string; name: string };
  /** 0 is Sunday. */
  weekday: number;
  hour: number;
}

export type PlannedNotice = Pick<Notice, 'id' | 'at' | 'title'>;

/** Screens offer reminders only where there are any. */
export const notificationsSupported: boolean = true;

const CHANNEL = 'lembretes';

/** Phones that ask for no permission may get their first notice without `ensurePermission`. */
const makeChannel = () =>
  Notifications.setNotificationChannelAsync(CHANNEL, {
    name: 'Lembretes de atendimento',
    importance: Notifications.AndroidImportance.HIGH,
    vibrationPattern: [0, 250, 250, 250],
  });

Notifications.setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: false,
  }),
});

/** Asks the person, unless they have answered; true when notices may be shown. */
export async function ensurePermission(): Promise<boolean> {
  await makeChannel();
  const { granted } = await Notifications.getPermissionsAsync();
  return granted || (await Notifications.requestPermissionsAsync()).granted;
}

/** Whether notices may be shown, without asking. */
export const mayNotify = async (): Promise<boolean> => (await Notifications.getPermissionsAsync()).granted;

export async function planNotice({ id, at, ...content }: Notice): Promise<void> {
  await makeChannel();
  await Notifications.scheduleNotificationAsync({
    identifier: id,
    content,
    trigger: { type: Notifications.SchedulableTriggerInputTypes.DATE, date: at, channelId: CHANNEL },
  });
}

export async function planWeekly({ id, channel, weekday, hour, ...content }: WeeklyNotice): Promise<void> {
  const importance = Notifications.AndroidImportance.DEFAULT;
  await Notifications.setNotificationChannelAsync(channel.id, { name: channel.name, importance });
  const type = Notifications.SchedulableTriggerInputTypes.WEEKLY;
  await Notifications.scheduleNotificationAsync({
    identifier: id,
    content,
    trigger: { type, weekday: weekday + 1, hour, minute: 0, channelId: channel.id },
  });
}

/** Shows something that has just happened; where the person allows no notices, nothing. */
export async function showNotice(id: string, title: string): Promise<void> {
  await makeChannel();
  await Notifications.scheduleNotificationAsync({
    identifier: id,
    content: { title },
    trigger: { channelId: CHANNEL },
  });
}

export const cancelNotice = (id: string): Promise<void> => Notifications.cancelScheduledNotificationAsync(id);

export async function plannedNotices(): Promise<PlannedNotice[]> {
  const requests = await Notifications.getAllScheduledNotificationsAsync();
  return requests.map(({ identifier, content, trigger }) => ({
    id: identifier,
    at: momentOf(trigger),
    title: content.title ?? '',
  }));
}

/** Tells what each notice carries that the person taps, the one that opened the app included. */
export function onNoticeTap(listener: (data: Record<string, unknown>) => void): () => void {
  const take = ({ notification }: Notifications.NotificationResponse) => {
    Notifications.clearLastNotificationResponse();
    listener(notification.request.content.data ?? {});
  };
  const first = Notifications.getLastNotificationResponse();
  if (first) take(first);
  const subscription = Notifications.addNotificationResponseReceivedListener(take);
  return () => subscription.remove();
}

/** The address under which a push relay reaches this phone; null on an emulator. */
export async function pushToken(projectId: string): Promise<string | null> {
  return isDevice ? (await Notifications.getExpoPushTokenAsync({ projectId })).data : null;
}

/** Platforms differ in the name they give it. A notice that comes back every week has no moment: 0. */
function momentOf(trigger: object | null): number {
  const { value, date } = (trigger ?? {}) as { value?: number; date?: number };
  return value ?? date ?? 0;
}
