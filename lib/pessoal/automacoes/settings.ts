import type { AutomationSettings } from './records';

/** For someone who has not set anything. */
export const DEFAULT_AUTO: AutomationSettings = {
  id: '',
  createdAt: 0,
  updatedAt: 0,
  dailyEnabled: true,
  dailyHour: 19,
  weeklyEnabled: true,
  stockPush: true,
  birthdayPush: true,
  returnPush: true,
  invitePush: true,
  prolaboreDay: null,
};
