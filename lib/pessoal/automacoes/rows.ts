/*
 * Describes the two kinds of documents that the automations keep, the notice settings and the
 * rules, each by its key, its table and its fields; the synced stores are created from them.
 */
import { kindOf } from '@/lib/data/documents/kindOf';

import type { AutomationSettings, AutoRule } from './records';

export const AUTO_SETTINGS = kindOf<AutomationSettings>()({
  key: 'auto_settings',
  table: 'automation_settings',
  fields: [
    'dailyEnabled',
    'dailyHour',
    'weeklyEnabled',
    'stockPush',
    'birthdayPush',
    'returnPush',
    'invitePush',
    'prolaboreDay',
  ],
});

export const RULES = kindOf<AutoRule>()({
  key: 'auto_rules',
  table: 'auto_rules',
  fields: ['kind', 'match', 'category', 'scope', 'goalId', 'pct', 'enabled'],
});
