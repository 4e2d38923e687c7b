import { registerRootComponent } from 'expo';

import { isClientPage } from '@/lib/publico/segments';

import { PublicApp } from './PublicApp';

if (isClientPage(location)) registerRootComponent(PublicApp);
