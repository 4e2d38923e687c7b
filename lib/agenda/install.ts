import { installAgendaServices } from '@/lib/data/records/agendaServices';

import { autoSyncIcs } from './horarios/externalCalendar';
import {
  cancelForAppointment,
  notificationsSupported,
  rescheduleAll,
  scheduleForAppointment,
} from './notifications';

/** Lets the reminders on this phone, and the busy times of another calendar, follow the agenda. Called once, at the start. */
export function installAgenda(): void {
  installAgendaServices({ autoSyncIcs });
  if (notificationsSupported)
    installAgendaServices({ scheduleForAppointment, cancelForAppointment, rescheduleAll });
}
