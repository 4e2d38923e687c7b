/*
 * Sets up the online catalogue: its switch, its link, its note and the products in it. Only the
 * product list sits behind the PIN; the rest can be changed without it.
 */
import { AskPin } from '@/components/conta/bloqueio/AskPin';
import { CatalogGoods } from '@/components/loja/catalogo/CatalogGoods';
import { CatalogLink } from '@/components/loja/catalogo/CatalogLink';
import { CatalogNote } from '@/components/loja/catalogo/CatalogNote';
import { CatalogSwitch } from '@/components/loja/catalogo/CatalogSwitch';
import { Screen } from '@/components/ui';
import type { WorkArea } from '@/lib/theme/areas';

/**
 * Declared outside the component, so AskPin gets the same array on each render.
 */
const AREAS: WorkArea[] = ['loja'];

export default function CatalogoAjustes() {
  return (
    <Screen title="Catálogo online" subtitle="Grátis · o pedido chega no seu WhatsApp" back>
      <CatalogSwitch />
      <CatalogLink />
      <CatalogNote />
      <AskPin title="Produtos no catálogo" areas={AREAS}>
        <CatalogGoods />
      </AskPin>
    </Screen>
  );
}
