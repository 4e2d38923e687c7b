import { LinkRow } from '@/components/agenda/LinkRow';
import { Button, Panel } from '@/components/ui';
import { useCatalog } from '@/lib/loja/catalogo/useCatalog';
import { openOutside } from '@/native/links';

export function CatalogLink() {
  const { isOn, link } = useCatalog();
  if (!isOn || !link) return null;
  return (
    <Panel title="Seu link">
      <LinkRow link={link} message={`Veja meus produtos e faça seu pedido: ${link}`}>
        <Button
          small
          variant="secondary"
          icon="open-outline"
          label="Abrir"
          onPress={() => void openOutside(link)}
        />
      </LinkRow>
    </Panel>
  );
}
