import { useImperativeHandle, useMemo, useRef, type Ref } from 'react';
import Svg, { parse, type XmlAST } from 'react-native-svg';

export interface DrawnPicture {
  /** The picture as a PNG of so many pixels each way, in a data address. */
  toPng(side: number): Promise<string>;
}

export interface SvgPictureProps {
  /** A whole document, as wide as it is high. */
  svg: string;
  size: number;
  ref: Ref<DrawnPicture>;
}

/** Draws an SVG document, and gives it away as a PNG. */
export function SvgPicture({ svg, size, ref }: SvgPictureProps) {
  const drawn = useRef<Svg>(null);
  const picture = useMemo(() => parse(svg, withPlainTexts), [svg]);
  useImperativeHandle(ref, () => ({
    toPng: (side) =>
      new Promise((done, fail) => {
        if (!drawn.current) return fail(new Error('The picture is not on the screen'));
        const give = (base64: string) => done(`data:image/png;base64,${base64}`);
        drawn.current.toDataURL(give, { width: side, height: side });
      }),
  }));
  return (
    <Svg {...picture?.props} ref={drawn} width={size} height={size}>
      {picture?.children}
    </Svg>
  );
}

const SIGNS: Record<string, string> = { '&amp;': '&', '&lt;': '<', '&gt;': '>', '&quot;': '"' };

/** The toolkit would write "&amp;" on the picture. */
function withPlainTexts(element: XmlAST): XmlAST {
  element.children = element.children.map((child) =>
    typeof child === 'string'
      ? child.replace(/&(amp|lt|gt|quot);/g, (entity) => SIGNS[entity]!)
      : withPlainTexts(child),
  );
  return element;
}
