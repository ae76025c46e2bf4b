import encodeQR from 'qr'

/** A QR code as a data URL. The white background makes the code readable on dark pages. */
export const qrSvg = (text: string) =>
  `data:image/svg+xml;base64,${btoa(encodeQR(text, 'svg').replace('<path', '<rect width="100%" height="100%" fill="#fff"/><path'))}`
