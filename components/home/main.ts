import Ionicons from '@expo/vector-icons/Ionicons';
import 'expo-router/entry';

import { installAgenda } from '@/lib/agenda/install';
import { installAgendaServices } from '@/lib/data/records/agendaServices';
import { successMoment } from '@/lib/home/reviewPrompt';

installAgenda();
installAgendaServices({ successMoment });
// While the data opens, so that the tabs don't show before their icons.
void Ionicons.loadFont();
