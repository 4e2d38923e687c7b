import * as Authentication from 'expo-local-authentication';

/** Whether this phone knows its owner by finger or face, and which of them to speak of. */
export interface Biometrics {
  ok: boolean;
  label: 'digital' | 'rosto';
}

export const NO_BIOMETRICS: Biometrics = { ok: false, label: 'digital' };

export async function biometricAvailable(): Promise<Biometrics> {
  try {
    const [hardware, enrolled, kinds] = await Promise.all([
      Authentication.hasHardwareAsync(),
      Authentication.isEnrolledAsync(),
      Authentication.supportedAuthenticationTypesAsync(),
    ]);
    const { FACIAL_RECOGNITION, FINGERPRINT } = Authentication.AuthenticationType;
    const isFace = kinds.includes(FACIAL_RECOGNITION) && !kinds.includes(FINGERPRINT);
    return { ok: hardware && enrolled, label: isFace ? 'rosto' : 'digital' };
  } catch {
    return NO_BIOMETRICS;
  }
}

/** Asks for finger, face or the phone's own lock; true only when the phone is sure. */
export async function authenticate(promptMessage = 'Desbloquear o Velmora'): Promise<boolean> {
  try {
    const { success } = await Authentication.authenticateAsync({
      promptMessage,
      cancelLabel: 'Cancelar',
      fallbackLabel: 'Usar senha do celular',
      disableDeviceFallback: false,
    });
    return success;
  } catch {
    return false;
  }
}
