import encodeQR from 'qr'

/** A QR code as the address of a picture. Its white ground lets it be read on dark ones. */
export const qrSvg = (text: string) =>
  `data:image/svg+xml;base64,${btoa(encodeQR(text, 'svg').replace('<path', '<rect width="100%" height="100%" fill="#fff"/><path'))}`
