/*
 * Supplies the fixed parts of a store's red packet screen: the form definition, and the notice,
 * picture and terms, filled with the store's name and amounts. storePackets.ts sets these blocks
 * above the form and uses the same question list to show earlier answers and to find unanswered
 * questions.
 */
import { picture } from '../../pictures'
import type { Store } from '../../world/stores'
import { yuan } from '../../world/money'
import type { Block } from '../designed/blocks/block'

/** The questions that a member answers to get the store's red packet. */
export const packetForm = {
  id: '21',
  list: [
    { id: 'text', data: { title: '您的称呼', is_required: 1, placeholder: '请填写称呼', length: '12' } },
    { id: 'select', data: { title: '了解渠道', is_required: 1, options: ['路过', '朋友推荐', '湖畔同城', '其他'] } },
    {
      id: 'textarea',
      data: { title: '想对店家说的话', is_required: 0, placeholder: '忌口、生日、想吃的菜都可以写', length: '100', height: '140' }
    }
  ]
}

/** The blocks of the store's red packet page, below the page's header. */
export const packetPage = ({ storename, icons, packet }: Store): Block[] => {
  // Shortens a text such as "8.00" to "8", while "3.50" keeps its cents. A store without a packet
  // falls back to 0, so the page still renders.
  const money = yuan(packet?.cut ?? 0).replace('.00', '')
  return [
    {
      id: 'notice',
      style: { marginbottom: '6' },
      data: [{ title: `${storename}的红包每人限领一个，领取后 30 天内有效，到店和线上下单都能用`, link: '' }]
    },
    {
      id: 'picturew2',
      style: { marginTopBottom: '0', marginLeftRight: '0', marginBottom: '6', bgColor: '' },
      data: [
        { imgurl: picture(`red-envelope+${icons}`, 750, 300, { title: `${money} 元红包`, text: '填两项，马上领', tone: 0 }), linkurl: '' }
      ]
    },
    {
      id: 'richtext',
      params: {
        content: `<p>满 ${yuan(packet?.full ?? 0).replace('.00', '')} 元可用，只在${storename}使用，不与其他红包叠加。</p>`
      },
      style: { padding: '12', background: '#ffffff' }
    }
  ]
}
