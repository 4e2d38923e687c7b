import { Choices } from '@/components/ui';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';

/** Whether the person is a MEI, which nobody is taken for: neither is chosen until then. */
export function MeiChoice() {
  const { settings, saveSettings } = usePessoal();
  return (
    <Choices
      options={[
        [true, 'Sou MEI'],
        [false, 'Não sou MEI'],
      ]}
      value={settings.meiEnabled}
      onChange={(meiEnabled) => saveSettings({ meiEnabled })}
    />
  );
}
