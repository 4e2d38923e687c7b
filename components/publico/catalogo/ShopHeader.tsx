import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { PublicCatalog } from '@/lib/publico/answers';

import { Photo } from './Photo';

export function ShopHeader({ catalog: { shop, photo, city, note } }: { catalog: PublicCatalog }) {
  return (
    <>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 14 }}>
        <Photo url={photo} label={`Foto de ${shop}`} icon="shop" side={72} />
        <View style={{ flex: 1 }}>
          <T size={26} weight="900" heading={1}>
            {shop}
          </T>
          {!!city && <T tone="muted">{city}</T>}
        </View>
      </View>
      {!!note && <T tone="muted">{note}</T>}
    </>
  );
}
