/*
 * Shows the catalog's link with a message to send, as long as the catalog is on and has a link.
 */
import { YourLink } from '@/components/agenda/YourLink';
import { useCatalog } from '@/lib/loja/catalogo/useCatalog';

export function CatalogLink() {
  const { isOn, link } = useCatalog();
  if (!isOn || !link) return null;
  return <YourLink link={link} message={`Veja meus produtos e faça seu pedido: ${link}`} />;
}
