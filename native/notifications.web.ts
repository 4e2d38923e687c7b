/*
 * Gives a browser the functions that plan and show notices, none of which does anything here.
 * Callers get plain answers without a wait for the person: no permission, an empty list, no token.
 */
import type { Notice, PlannedNotice, WeeklyNotice } from './notifications';

export type { Notice, PlannedNotice } from './notifications';

/** A page that is closed can remind nobody. */
export const notificationsSupported: boolean = false;

/**
 * False comes at once; the person is asked nothing.
 */
export const ensurePermission = async (): Promise<boolean> => false;
export const mayNotify = async (): Promise<boolean> => false;
export const planNotice = async (_notice: Notice): Promise<void> => undefined;
export const planWeekly = async (_notice: WeeklyNotice): Promise<void> => undefined;
export const showNotice = async (_id: string, _title: string): Promise<void> => undefined;
export const cancelNotice = async (_id: string): Promise<void> => undefined;
export const plannedNotices = async (): Promise<PlannedNotice[]> => [];
/**
 * The listener is never called, so the returned function has nothing to stop.
 */
export const onNoticeTap =
  (_listener: (data: Record<string, unknown>) => void): (() => void) =>
  () =>
    undefined;
export const pushToken = async (_projectId: string): Promise<string | null> => null;
