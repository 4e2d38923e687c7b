/** What the record behind a client page tells of whose page it is. */
export interface About {
  professional?: string;
  profession?: string | null;
  /** Of a shop. */
  shop?: string;
  /** Of a form. */
  title?: string | null;
  photo?: string | null;
}

export interface ClientPage {
  /** Stands in the browser; without a record while none has come. */
  title(of?: About | null): string;
  /** Stands below the name where the link is shown, in a chat or in a search. */
  text: string;
  /**
   * What tells whose page it is, which the page shows, too: it is asked for first. Left out where each question counts: as a
   * reading of the report, as a guess at the code of a gift card.
   */
  asks?: readonly [procedure: string, argument: 'p_slug' | 'p_token'];
  /** Search engines may show it: the others are personal links. */
  listed?: true;
}

const always = (title: string) => () => title;

/** The pages that clients open by a link, by the first part of their address. */
export const CLIENT_PAGES = {
  agendar: {
    title: (of) => `${of ? `Agendar com ${of.professional}` : 'Agendar horário'} · Velmora`,
    text: 'Escolha o serviço, o dia e o horário.',
    asks: ['get_public_agenda', 'p_slug'],
  },
  p: {
    title: (of) =>
      of ? [of.professional, of.profession, 'Velmora'].filter(Boolean).join(' · ') : 'Profissional · Velmora',
    text: 'Serviços, preços e horários.',
    asks: ['get_public_agenda', 'p_slug'],
  },
  c: {
    title: always('Confirmar horário · Velmora'),
    text: 'Veja o seu horário, confirme ou remarque.',
    asks: ['get_booking', 'p_token'],
  },
  avaliar: {
    title: always('Avaliar atendimento · Velmora'),
    text: 'Conte como foi o atendimento.',
    asks: ['get_rating', 'p_token'],
  },
  vale: {
    title: (of) => `Vale-presente${of ? ` · ${of.professional}` : ''} · Velmora`,
    text: 'Um presente para você.',
  },
  pagar: { title: always('Pagar com Pix'), text: 'QR Code e Pix copia e cola.' },
  o: {
    title: (of) => `Orçamento${of ? ` · ${of.professional}` : ''} · Velmora`,
    text: 'Veja o orçamento e responda por aqui.',
    asks: ['get_quote', 'p_token'],
  },
  fila: {
    title: always('Fila de espera · Velmora'),
    text: 'Entre na fila e acompanhe a sua vez.',
    asks: ['get_queue', 'p_slug'],
  },
  checkin: {
    title: always('Check-in · Velmora'),
    text: 'Avise que você chegou.',
    asks: ['get_checkin', 'p_slug'],
  },
  ficha: {
    title: (of) => `${of?.title || 'Ficha de anamnese'} · Velmora`,
    text: 'Preencha antes do atendimento.',
    asks: ['get_intake', 'p_token'],
  },
  h: {
    title: always('Meu histórico · Velmora'),
    text: 'Seus horários, pacotes e pontos.',
    asks: ['get_client_portal', 'p_token'],
  },
  aulas: {
    title: always('Aulas · Velmora'),
    text: 'Veja as turmas e reserve o seu lugar.',
    asks: ['get_public_classes', 'p_slug'],
  },
  aula: {
    title: always('Sua aula · Velmora'),
    text: 'Veja a sua reserva.',
    asks: ['get_class_booking', 'p_token'],
  },
  descadastrar: { title: always('Descadastrar e-mails'), text: 'Deixe de receber e-mails de campanhas.' },
  diretorio: {
    title: always('Diretório de profissionais · Velmora'),
    text: 'Encontre negócios e profissionais perto de você e agende online.',
    listed: true,
  },
  contabil: {
    title: (of) => `${of ? `Relatórios · ${of.professional}` : 'Relatórios para o contador'} · Velmora`,
    text: 'Os números do negócio, só para leitura.',
  },
  catalogo: {
    title: (of) => (of ? `${of.shop} — catálogo` : 'Catálogo'),
    text: 'Veja os produtos e faça o pedido pelo WhatsApp.',
    asks: ['get_public_catalog', 'p_slug'],
    listed: true,
  },
} as const satisfies Record<string, ClientPage>;

export type ClientPageName = keyof typeof CLIENT_PAGES;
