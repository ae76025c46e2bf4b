import encodeQR from 'qr'

/** A QR code as the address of a picture. */
export const qrSvg = (text: string) => `data:image/svg+xml;base64,${btoa(encodeQR(text, 'svg'))}`
