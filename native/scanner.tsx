import { CameraView, useCameraPermissions, type BarcodeType } from 'expo-camera';
import { StyleSheet } from 'react-native';

/** A product's bar code, the long one of a boleto, or a QR code. */
export type Readable = 'product' | 'boleto' | 'qr';

export interface ScannerProps {
  reads: Readable;
  /** Called many times a second while the code is in sight. */
  onCode: (code: string) => void;
  /** The camera can't be used: another app may have it. */
  onFailure: () => void;
}

export interface CameraAccess {
  /** Null until the device has said whether the app may use the camera. */
  granted: boolean | null;
  /** Gives the person's answer: a no that was given for good, at once. */
  ask: () => Promise<boolean>;
}

const TYPES: Record<Readable, BarcodeType[]> = {
  product: ['ean13', 'ean8', 'upc_a', 'upc_e', 'code128', 'code39'],
  boleto: ['itf14'], // the phone calls every length by the name of the shortest
  qr: ['qr'],
};

export function useCameraAccess(): CameraAccess {
  const [permission, request] = useCameraPermissions();
  return { granted: permission?.granted ?? null, ask: async () => (await request()).granted };
}

/** What the back camera sees, over the whole of its surroundings; it reads the codes in it. */
export function Scanner({ reads, onCode, onFailure }: ScannerProps) {
  return (
    <CameraView
      style={StyleSheet.absoluteFill}
      barcodeScannerSettings={{ barcodeTypes: TYPES[reads] }}
      onBarcodeScanned={({ data }) => onCode(data)}
      onMountError={onFailure}
    />
  );
}
