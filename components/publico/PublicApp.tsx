import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

/** The pages that clients open by a link, in a browser. */
export function PublicApp() {
  return (
    <ThemeProvider>
      <View style={{ padding: 24 }}>
        <T>Esta página ainda está em construção.</T>
      </View>
    </ThemeProvider>
  );
}
