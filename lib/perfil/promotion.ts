/** Where a copy of the booking link hangs. */
export type Origin = 'instagram' | 'google' | 'whatsapp' | 'cartaz';

/** The booking link with the place that it is for; empty without a link. */
export const canalLink = (link: string, origin: Origin): string =>
  link && `${link}${link.includes('?') ? '&' : '?'}origem=${origin}`;

/** What clients are sent who would rather book by themselves. */
export const whatsBookText = (business: string, link: string): string =>
  `Agora você pode agendar comigo direto pelo link, sem esperar resposta 😉\n${business && `${business}\n`}${link}`;

/** A line for the business's own website; `public/embed.js` makes a floating button of it. */
export function embedSnippet(base: string, slug: string, color?: string | null): string {
  const colored = color ? ` data-cor="${color}"` : '';
  return `<script src="${base}/embed.js" data-slug="${slug}"${colored} data-texto="Agendar horário" async></script>`;
}

export const INSTAGRAM_GUIDE = [
  'No Instagram, toque em "Editar perfil" › "Links" › "Adicionar link externo" e cole o link "Instagram".',
  'Para o botão de ação: "Editar perfil" › "Opções de contato" / "Botões de ação" › "Reservar" › "Personalizado" (se disponível na sua conta) e use o mesmo link.',
  'Nos Stories, use a figurinha "Link" com o link "Instagram".',
];

export const GOOGLE_GUIDE = [
  'Abra business.google.com (ou pesquise o nome do seu negócio no Google e toque em "Editar perfil").',
  'Em "Editar perfil" › "Contato", toque em "Links de agendamento" (ou "Reservas") › "Adicionar".',
  'Cole o link "Google" abaixo e salve. O botão "Agendar" aparece no Google e no Maps em até alguns dias.',
  'Dica: em "Avaliações", copie o link "Pedir avaliações" e cole em Ajustes › Avaliações para pedir notas depois do atendimento.',
];
