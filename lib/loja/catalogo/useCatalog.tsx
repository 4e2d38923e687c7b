import { useAddress } from '@/lib/agenda/useAddress';
import { useBookingUpdate } from '@/lib/agenda/useBookingSettings';
import type { Storefront } from '@/lib/perfil/areaSettings';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { fromVitrine } from '@/lib/perfil/storefront';
import { catalogLink } from '@/lib/publico/catalogo/order';
import { useToast } from '@/lib/toast/useToast';

/** The settings of the public catalog, and what changes them. */
export function useCatalog() {
  const { profile, update } = useProfile();
  const { contactPhone } = bookingOf(profile);
  const changeBooking = useBookingUpdate();
  const { show } = useToast();
  const { slug, isAsking, address } = useAddress();
  const { catalog, catalogHidden = [], catalogNote = '' } = profile.vitrine ?? {};

  const change = (part: (storefront: Storefront) => Partial<Storefront>) =>
    update(({ vitrine = fromVitrine(null) }) => ({ vitrine: { ...vitrine, ...part(vitrine) } }));

  /** With the number that was typed and not saved yet: without one, nobody could order. */
  const open = async (contactPhone?: string) => {
    if (contactPhone) changeBooking({ contactPhone });
    if (!(await address('Não foi possível criar o link agora. Verifique a internet.'))) return;
    change(() => ({ catalog: true }));
    show('Catálogo ligado. Compartilhe o link.');
  };
  const close = () => {
    change(() => ({ catalog: false }));
    show('Catálogo desligado. O link deixa de mostrar os produtos.');
  };

  return {
    isOn: !!catalog,
    opening: isAsking,
    open,
    close,
    /** Empty until the business has a public address. */
    link: slug ? catalogLink(APP_URL, slug) : '',
    /** Receives the orders. */
    phone: contactPhone ?? '',
    savePhone(phone: string) {
      changeBooking({ contactPhone: phone });
      show('WhatsApp salvo. Os pedidos chegam nele.');
    },
    note: catalogNote,
    saveNote(note: string) {
      change(() => ({ catalogNote: note.trim() }));
      show('Aviso salvo.');
    },
    /** Ids of products. */
    hidden: new Set(catalogHidden),
    toggle: (id: string) =>
      change(({ catalogHidden: hidden = [] }) => ({
        // The newest first: of a very long list the backend keeps the beginning.
        catalogHidden: hidden.includes(id) ? hidden.filter((other) => other !== id) : [id, ...hidden],
      })),
  };
}
