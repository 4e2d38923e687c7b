import { deviceTz } from '@/lib/agenda/ics/wallTime';

const ZONES =
  /^(Brazil\/.+|America\/(Araguaina|Bahia|Belem|Boa_Vista|Campo_Grande|Cuiaba|Eirunepe|Fortaleza|Maceio|Manaus|Noronha|Porto_Acre|Porto_Velho|Recife|Rio_Branco|Santarem|Sao_Paulo))$/;

export const isBrazilian = (zone: string): boolean => ZONES.test(zone);

/** Whose phone goes abroad keeps the hours of the business: null there. */
export function zoneHere(): string | null {
  const zone = deviceTz();
  return isBrazilian(zone) ? zone : null;
}
