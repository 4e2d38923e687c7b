import 'expo-router/entry';

import { installReminders } from '@/lib/agenda/install';

installReminders();
