/*
 * Heads the catalog with the shop's photo and name, followed by the city and the note where the
 * shop has given them.
 */
import { Fill } from '@/components/ui/Fill';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import type { PublicCatalog } from '@/lib/publico/answers';

import { Photo } from './Photo';

/**
 * `!!` makes a plain false of an empty city or note, as React Native doesn't accept bare text
 * outside a text component.
 */
export function ShopHeader({ catalog: { shop, photo, city, note } }: { catalog: PublicCatalog }) {
  return (
    <>
      <Row gap={14}>
        <Photo url={photo} label={`Foto de ${shop}`} icon="shop" side={72} />
        <Fill>
          <T size={26} weight="900" heading={1}>
            {shop}
          </T>
          {!!city && <T tone="muted">{city}</T>}
        </Fill>
      </Row>
      {!!note && <T tone="muted">{note}</T>}
    </>
  );
}
