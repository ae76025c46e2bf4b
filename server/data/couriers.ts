/*
 * Holds the courier services on offer and the agreement text as plain data; nothing is computed
 * when it loads. The nested arrays keep the two partners' offers apart, and `deliveryBusiness` is
 * different in each entry, so it can tell the services apart across both groups. The entries 韵达
 * and SF carry no `list`, so code that reads that field has to accept undefined.
 */
import type { Courier } from '../world/courier'

/** Courier services in groups. Each group is one partner's offer. */
export const couriers: Courier[][] = [
  [
    {
      name: '圆通',
      deliveryType: 'YTO',
      deliveryBusiness: 'yto-1',
      channelName: '经济快递',
      first: 620,
      further: 150,
      most: 30,
      list: 160
    },
    {
      name: '申通',
      deliveryType: 'STO-INT',
      deliveryBusiness: 'sto-1',
      channelName: '经济快递',
      first: 600,
      further: 160,
      most: 30,
      list: 165
    },
    { name: '韵达', deliveryType: 'YUND', deliveryBusiness: 'yd-1', channelName: '经济快递', first: 610, further: 155, most: 30 },
    { name: '极兔', deliveryType: 'JT', deliveryBusiness: 'jt-1', channelName: '标准快递', first: 590, further: 170, most: 30, list: 170 },
    { name: 'ZTO', deliveryType: 'ZTO', deliveryBusiness: 'zto-1', channelName: '标准快递', first: 650, further: 160, most: 30, list: 155 }
  ],
  [
    {
      name: '菜鸟',
      deliveryType: 'CNSD',
      deliveryBusiness: 'cn-1',
      channelName: '驿站上门，超时赔付',
      first: 700,
      further: 200,
      most: 20,
      list: 140
    },
    { name: '京东', deliveryType: 'JD', deliveryBusiness: 'jd-tk', channelName: '特快送', first: 1250, further: 260, most: 50, list: 125 },
    { name: 'SF', deliveryType: 'SF', deliveryBusiness: 'sf-bk', channelName: '标快', first: 1380, further: 300, most: 50 },
    {
      name: '德邦',
      deliveryType: 'DOP',
      deliveryBusiness: 'dop-360',
      channelName: '大件快递，送货上楼，60 公斤以内不收上楼费',
      first: 1500,
      further: 120,
      most: 200,
      list: 130
    }
  ]
]

/**
 * HTML with one heading and one paragraph per section. The line breaks between sections belong to
 * the string, but HTML shows them as mere white space, so the paragraph tags make the layout.
 */
export const courierAgreement = `<h3>一、下单与取件</h3><p>下单并付款后，快递员会在预约的时间上门。取件前取消订单，费用全额原路退回。</p>
<h3>二、重量与费用</h3><p>费用按您填写的重量和体积预估，以快递员称重为准。超出部分需要补差价，不足部分会退还。</p>
<h3>三、禁寄物品</h3><p>易燃易爆物品、管制刀具、活体动物、国家机关公文、现金和有价证券不能寄递。快递员会当面验视。</p>
<h3>四、丢失与破损</h3><p>请在签收时当面检查。物品丢失或破损时，请在 7 天内联系平台客服。</p>`
