import { picture } from '../pictures'
import { qrSvg } from '../qr'

/** The top of the points mall's page. */
export const mallFace = {
  adv: [
    {
      thumb: picture('wrapped-gift+coin', 750, 200, { title: '签到攒积分', text: '每天十分，连签更多', tone: 1 }),
      link: 'pages/subPages/signdesk/index/index'
    },
    {
      thumb: picture('succulent+potted-plant', 750, 200, { title: '绿意上新', text: '300 积分带一盆回家', tone: 2 }),
      link: 'pages/subPages/goods/index?id=801&type=integral'
    }
  ],
  community: {
    imgUrl: picture('people-hugging+sparkles', 200, 200, { tone: 4 }),
    name: '积分换换群',
    introduce: '上新提醒、补货通知和闲置互换都在这里',
    qrcodeUrl: qrSvg('https://example.com/group/points'),
    phone: '0571-88886666'
  }
}
