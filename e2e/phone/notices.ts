import type { Permissions } from './permissions';
import { declares } from './project';
import { Emitter } from './standIns';

export interface PlannedNotice {
  title: string;
  data?: object;
  /** Without exact alarms Android may take its time. */
  late: boolean;
}

/** What the phone will announce, by id. */
export class Notices extends Map<string, PlannedNotice> {
  /** The notice by which the person opened the app, until the app forgets it. */
  tapped: object | null = null;

  constructor(private permissions: Permissions) {
    super();
  }

  /** The titles that the person will see: none without the permission. */
  get titles(): string[] {
    return this.permissions.given.has('notices') ? [...this.values()].map(({ title }) => title) : [];
  }
}

export function noticeModules(notices: Notices, permissions: Permissions) {
  /** From Android 14 on the other permission, SCHEDULE_EXACT_ALARM, isn't given unless the person looks for it. */
  const late = !declares('USE_EXACT_ALARM');
  return {
    ExpoNotificationScheduler: {
      getAllScheduledNotificationsAsync: async () =>
        [...notices].map(([identifier, content]) => ({ identifier, content, trigger: null })),
      scheduleNotificationAsync: async (id: string, content: { title: string }) =>
        void notices.set(id, { ...content, late }),
      cancelScheduledNotificationAsync: async (id: string) => void notices.delete(id),
    },
    ExpoNotificationPermissionsModule: permissions.methods('notices'),
    ExpoNotificationsEmitter: Object.assign(new Emitter(), {
      getLastNotificationResponse: () => notices.tapped,
      clearLastNotificationResponse: () => void (notices.tapped = null),
    }),
  };
}

/** What the phone tells the app when the person taps a notice. */
export function tapOn(identifier: string, notice: PlannedNotice | undefined): object {
  if (!notice) throw new Error(`There is no notice ${identifier}`);
  const content = { title: notice.title, dataString: JSON.stringify(notice.data) };
  const actionIdentifier = 'expo.modules.notifications.actions.DEFAULT';
  return { actionIdentifier, notification: { request: { identifier, content } } };
}
