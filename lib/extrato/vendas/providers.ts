/** Who card machines belong to. */
const PROVIDERS: Record<string, string> = {
  mercadopago: 'Mercado Pago',
  pagbank: 'PagBank',
  stone: 'Stone',
  infinitepay: 'InfinitePay',
  sumup: 'SumUp',
  cielo: 'Cielo',
  rede: 'Rede',
  getnet: 'Getnet',
};

export const providerName = (id?: string | null): string => PROVIDERS[id ?? ''] ?? 'Maquininha';
