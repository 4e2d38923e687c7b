import { registerRootComponent } from 'expo';

import { PublicApp } from './PublicApp';

registerRootComponent(PublicApp);
