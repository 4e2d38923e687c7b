type Listener = (code: string) => void;

/**
 * The way of a code from the scanner to the screen that opened it. Screens stay alive beneath each other, so a screen
 * sets its listener in the press that opens the scanner, not while it is drawn: see `useScanner`.
 */
function scanBus() {
  let listener: Listener | null = null;
  return {
    /** Takes the place of the listener before; null for nobody. */
    listen(next: Listener | null): void {
      listener = next;
    },
    /** Whether anybody listened. */
    emit(code: string): boolean {
      listener?.(code);
      return listener !== null;
    },
  };
}

export const { listen: onScan, emit: emitScan } = scanBus();
export const { listen: onBoletoScan, emit: emitBoletoScan } = scanBus();
export const { listen: onReceiptScan, emit: emitReceiptScan } = scanBus();
