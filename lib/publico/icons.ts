/**
 * The icons of the client pages, drawn with lines on a 24 × 24 grid. The icon font of the app alone is larger than
 * such a page with all its scripts.
 */
export const ICONS = {
  agenda: 'M3 8a3 3 0 0 1 3-3h12a3 3 0 0 1 3 3v10a3 3 0 0 1-3 3H6a3 3 0 0 1-3-3zM3 10h18M8 3v4M16 3v4',
  arrow: 'M5 12h14M13 6l6 6-6 6',
  box: 'M12 3l8 4.5v9L12 21l-8-4.5v-9zM4 7.5l8 4.5 8-4.5M12 12v9',
  chat: 'M4 20l1.4-4A8 8 0 1 1 8.6 19zM9 10.5h6M9 13.5h3.5',
  check: 'M5 12.5 9.5 17 19 7.5',
  copy: 'M11 9h7a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2h-7a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2M5 15V6a2 2 0 0 1 2-2h8',
  done: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18M8 12.3l2.8 2.8L16 9.3',
  download: 'M12 4v11M7.5 11 12 15.5 16.5 11M4.5 20h15',
  gift: 'M5 12v8h14v-8M3 8h18v4H3zM12 8v12M12 8C6 8 6.5 3 9.5 3.5 11.5 4 12 8 12 8s.5-4 2.5-4.5C17.5 3 18 8 12 8',
  minus: 'M6 12h12',
  plus: 'M6 12h12M12 6v12',
  qr: 'M4 4h6v6H4zM14 4h6v6h-6zM4 14h6v6H4zM14 14h2.5v2.5H14zM20 14v2.5M14 20h2.5M20 20h-.1',
  pin: 'M12 21s-7-6-7-11.5a7 7 0 0 1 14 0C19 15 12 21 12 21M12 7.5a2.5 2.5 0 1 0 0 5 2.5 2.5 0 0 0 0-5',
  refresh: 'M20 12a8 8 0 1 1-2.4-5.7M20 3.5V8.5h-5',
  share: 'M12 15V4M8 7.5 12 3.5l4 4M6 11.5v7a2 2 0 0 0 2 2h8a2 2 0 0 0 2-2v-7',
  shop: 'M4 9l1.5-5h13L20 9M4 9a2.7 2.7 0 0 0 5.3 0 2.7 2.7 0 0 0 5.4 0A2.7 2.7 0 0 0 20 9M5.5 11.5V20h13v-8.5M10 20v-5h4v5',
  star: 'M12 3.5l2.6 5.3 5.9.8-4.3 4.1 1 5.8L12 16.7l-5.2 2.8 1-5.8-4.3-4.1 5.9-.8z',
  video: 'M5 6h8a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2M15 10.5 21 7v10l-6-3.5',
};

export type PageIcon = keyof typeof ICONS;
