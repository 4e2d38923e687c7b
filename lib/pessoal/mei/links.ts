import { settings } from '@/native/settings';

// Where a MEI does what the app can't do: these are pages of the government and its apps.

const { invoices, taxes, apps } = settings;

/** Issues invoices of services. */
export const NFSE_WEB = `${invoices}/EmissorNacional`;
export const NFSE_PLAY = `${apps}/search?q=${encodeURIComponent('NFS-e Mobile Serviços e Informações do Brasil')}&c=apps`;
export const MEI_APP_PLAY = `${apps}/apps/details?id=br.gov.fazenda.receita.mei`;
/** Takes the yearly declaration. */
export const DASN_URL = taxPage('dasnsimei');
/** Makes the guide by which the monthly tax is paid. */
export const PGMEI_WEB = taxPage('pgmei');

function taxPage(app: string): string {
  return `${taxes}/SimplesNacional/Aplicacoes/ATSPO/${app}.app/Identificacao`;
}
