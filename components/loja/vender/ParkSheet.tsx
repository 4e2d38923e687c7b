/*
 * Asks for a name and sets the current cart aside as an open tab. The name is written into the
 * cart while it is typed, so saving has no text of its own to pass on.
 */
import { Button, Field, Sheet, T } from '@/components/ui';
import { nextTabName, parked, tabName } from '@/lib/loja/till';
import type { Counter } from '@/lib/loja/useTill';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * Saving calls onClose and then onParked; dismissing the sheet calls onClose alone.
 */
type Props = { counter: Counter; visible: boolean; onParked: () => void; onClose: () => void };

export function ParkSheet({ counter: { till, cart, change, set }, visible, onParked, onClose }: Props) {
  const { sp } = useTheme();
  const { show } = useToast();
  // The button and the keyboard's submit both come here. The toast takes its name from the till as
  // drawn, in which this cart is still the current one.
  const park = () => {
    change(parked);
    show(`${tabName(till)} guardada. Ela fica em “Comandas abertas”.`);
    onClose();
    onParked();
  };
  return (
    <Sheet visible={visible} onClose={onClose} title="Guardar comanda">
      <Field
        label="Nome da comanda"
        placeholder={nextTabName(till)}
        value={cart.name}
        onChangeText={(name) => set({ name })}
        onSubmitEditing={park}
      />
      <T size={13} tone="muted" style={{ marginBottom: sp(14) }}>
        Serviços e produtos ficam guardados no aparelho (e no backup) até você fechar o pagamento.
      </T>
      <Button label="Guardar" onPress={park} />
    </Sheet>
  );
}
