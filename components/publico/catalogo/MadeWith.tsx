/*
 * Closes the catalog with the brand and a line of small print; it takes no props and keeps no
 * state.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';

import { BrandRow } from '../frame/BrandRow';

export function MadeWith() {
  return (
    <View style={{ alignItems: 'center', gap: 8, paddingTop: 16 }}>
      <BrandRow wordless />
      <T size={13} tone="muted" style={{ textAlign: 'center' }}>
        Catálogo feito com o Velmora
      </T>
    </View>
  );
}
