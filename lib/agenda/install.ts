import { installAgendaServices } from '@/lib/data/agendaServices';

import {
  cancelForAppointment,
  notificationsSupported,
  rescheduleAll,
  scheduleForAppointment,
} from './notifications';

/** Lets the reminders on this phone follow the agenda. Called once, before the first screen. */
export function installReminders(): void {
  if (notificationsSupported)
    installAgendaServices({ scheduleForAppointment, cancelForAppointment, rescheduleAll });
}
