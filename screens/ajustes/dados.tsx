import { ExportPanel } from '@/components/data/exports/ExportPanel';
import { DemoPanel } from '@/components/perfil/DemoPanel';
import { Screen } from '@/components/ui';

export default function Dados() {
  return (
    <Screen title="Dados e backup" back bottomPad={40}>
      <ExportPanel />
      <DemoPanel />
    </Screen>
  );
}
