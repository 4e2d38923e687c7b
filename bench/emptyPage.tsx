import '@expo/metro-runtime';
import { registerRootComponent } from 'expo';

import { T } from '@/components/ui/T';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

/** The toolkit and the theme with one line to show: what any page costs. `publico.bench.ts` builds it. */
registerRootComponent(() => (
  <ThemeProvider>
    <T>1. Serviço</T>
  </ThemeProvider>
));
