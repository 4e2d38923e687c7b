/*
 * Edits the highlights and the contact switches of the storefront form. Changes go to type as a
 * part of the form, and a changed highlight is put into a copy of the list, so the number of
 * fields stays as it came.
 */
import { Button, Chip, Field, Panel, Row, T } from '@/components/ui';
import { NEW_URL } from '@/lib/perfil/publicLinks';
import type { StorefrontProps } from '@/lib/perfil/useStorefrontForm';
import { useToast } from '@/lib/toast/useToast';

/**
 * Placeholders by position; a fourth highlight would simply have none.
 */
const EXAMPLES = ['Ex.: Atendo a domicílio', 'Ex.: Aceito Pix e cartão', 'Ex.: Estacionamento grátis'];

export function HighlightsPanel({ form, type, contactPhone, save }: StorefrontProps) {
  const { show } = useToast();
  const { highlights, whatsapp, showNps, listed } = form;
  // Without a contact phone the tap leaves the form alone and tells where to add one. The chip
  // then looks unselected even if whatsapp is true, and that choice shows again once there is a
  // phone.
  const chat = () =>
    contactPhone
      ? type({ whatsapp: !whatsapp })
      : show('Cadastre o WhatsApp de contato na agenda online primeiro.');
  const about = contactPhone
    ? `O botão abre conversa com ${contactPhone} (contato da agenda online).`
    : 'O botão de WhatsApp usa o contato da agenda online (Ajustes › Agenda online).';
  // Shown as plain text in the note below, so the leading http or https scheme is cut off.
  const directory = `${NEW_URL.replace(/^https?:\/\//, '')}/diretorio`;
  return (
    <Panel title="Destaques e contato">
      {highlights.map((text, place) => (
        <Field
          key={place}
          label={`Destaque ${place + 1}`}
          placeholder={EXAMPLES[place]}
          maxLength={60}
          value={text}
          onChangeText={(typed) =>
            type({ highlights: highlights.map((one, index) => (index === place ? typed : one)) })
          }
        />
      ))}
      <Row>
        <Chip label="Botão de WhatsApp" selected={whatsapp && !!contactPhone} onPress={chat} />
        <Chip label="Mostrar NPS" selected={showNps} onPress={() => type({ showNps: !showNps })} />
        <Chip label="Aparecer no diretório" selected={listed} onPress={() => type({ listed: !listed })} />
      </Row>
      <T size={13} tone="muted" style={{ marginVertical: 10 }}>
        {`${about} O NPS só aparece com 5 ou mais respostas da pesquisa de satisfação no último ano. “Aparecer no diretório” lista seu nome, profissão, cidade, foto e “Sobre você” em ${directory} (desligado por padrão; desmarque quando quiser sair).`}
      </T>
      <Button label="Salvar vitrine" onPress={save} />
    </Panel>
  );
}
