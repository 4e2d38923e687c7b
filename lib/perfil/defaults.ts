import type { IntakeQuestion } from './areaSettings';
import type { BookingSettings, Profile, WorkingHours } from './records';
import { DEFAULT_TEMPLATES } from './templates';

const WEEKDAY: WorkingHours[string] = [
  ['09:00', '12:00'],
  ['13:00', '18:00'],
];

/** The backend has the same hours, in `private.working_hours`. */
export const DEFAULT_HOURS: WorkingHours = {
  '1': WEEKDAY,
  '2': WEEKDAY,
  '3': WEEKDAY,
  '4': WEEKDAY,
  '5': WEEKDAY,
  '6': [['09:00', '13:00']],
};

export const DEFAULT_BOOKING: BookingSettings = {
  enabled: false,
  autoConfirm: false,
  slug: null,
  hours: DEFAULT_HOURS,
  step: 30,
  noticeHours: 2,
  daysAhead: 30,
  policyText: null,
  cancelHours: 0,
  feeType: 'none',
  feeValue: null,
  contactPhone: null,
  depositType: 'none',
  depositValue: null,
  depositWaiveVisits: 0,
  busyHidePct: 0,
  queueEnabled: false,
  checkinEnabled: false,
};

/** Used while the profile has no questions of its own. */
export const DEFAULT_INTAKE: IntakeQuestion[] = [
  { id: 'alergia', label: 'Tem alguma alergia? Qual?', type: 'texto' },
  { id: 'medicamento', label: 'Usa algum medicamento contínuo?', type: 'texto' },
  { id: 'gestante', label: 'Está gestante ou amamentando?', type: 'simnao' },
  { id: 'saude', label: 'Alguma condição de saúde que devo saber?', type: 'texto' },
];

export const DEFAULT_PROFILE: Profile = {
  onboarded: false,
  name: '',
  profession: '',
  services: [],
  templates: DEFAULT_TEMPLATES,
};

/** A whole profile out of what is known of it. */
export const withDefaults = (profile: Partial<Profile>): Profile => ({
  ...DEFAULT_PROFILE,
  ...profile,
  templates: { ...DEFAULT_TEMPLATES, ...profile.templates },
});

/** The booking settings in force, the usual hours being those of a business that never set its own. */
export const bookingOf = ({ booking }: Pick<Profile, 'booking'>): BookingSettings => ({
  ...DEFAULT_BOOKING,
  ...booking,
});
