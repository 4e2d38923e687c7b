import 'expo-router/entry';

import { installAgenda } from '@/lib/agenda/install';

installAgenda();
