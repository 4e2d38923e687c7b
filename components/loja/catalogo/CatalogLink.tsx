import { LinkRow } from '@/components/agenda/LinkRow';
import { OpenLink } from '@/components/agenda/OpenLink';
import { Panel } from '@/components/ui';
import { useCatalog } from '@/lib/loja/catalogo/useCatalog';

export function CatalogLink() {
  const { isOn, link } = useCatalog();
  if (!isOn || !link) return null;
  return (
    <Panel title="Seu link">
      <LinkRow link={link} message={`Veja meus produtos e faça seu pedido: ${link}`}>
        <OpenLink link={link} />
      </LinkRow>
    </Panel>
  );
}
