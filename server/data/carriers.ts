/** Parcel carriers, with the codes that forms send. */
export const carriers = [
  { name: '云杉快递', alias: 'yunshan' },
  { name: '飞燕速运', alias: 'feiyan' },
  { name: '运河通', alias: 'yunhe' },
  { name: '小象直达', alias: 'xiaoxiang' }
]
