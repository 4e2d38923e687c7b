/*
 * Lets the owner fill in the services on offer during onboarding, by hand or from the trade's
 * examples. The example button shows while missingServices finds entries in the kit that the
 * profile lacks, and its press asks apply to add services.
 */
import { ServicesEditor } from '@/components/perfil/ServicesEditor';
import { Button } from '@/components/ui';
import { missingServices } from '@/lib/perfil/kits/kitPatch';
import { useKit } from '@/lib/perfil/kits/useKit';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { KitLine } from './KitLine';
import { Lead } from './texts';
import type { Wizard } from './useWizard';

/**
 * keepService is handed on to ServicesEditor and not called here, so the wizard and the editor
 * deal with it directly.
 */
export function ServicesStep({ keepService }: Wizard) {
  const { profile } = useProfile();
  const { kit, apply } = useKit();
  const { sp } = useTheme();
  return (
    <>
      <Lead>
        Cadastre o que você oferece. O preço e o tempo de velmora serão sugeridos ao cadastrar clientes e
        agendar.
      </Lead>
      <KitLine />
      {missingServices(kit, profile.services).length > 0 && (
        <Button
          label={`Adicionar exemplos de ${kit.label.toLowerCase()}`}
          icon="sparkles-outline"
          variant="secondary"
          onPress={() => apply({ addServices: true })}
          style={{ marginBottom: sp(16) }}
        />
      )}
      <ServicesEditor keep={keepService} />
    </>
  );
}
