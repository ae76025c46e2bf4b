/*
 * Keeps the terms on which stores take bill payments, plus two adverts. The listed offers extend
 * one common tip.
 */
import { picture } from '../pictures'
import type { BillOffer } from '../world/bills'

const usual: BillOffer = { tip: '请先和店员核对金额，付款后给店员看一眼支付结果。' }

/** Offers by store id. */
export const billOffers: Record<string, BillOffer> = {
  1: {
    ...usual,
    first: 300,
    tiers: [
      { full: 20000, cut: 2000 },
      { full: 10000, cut: 800 }
    ],
    limit: '酒水、茶位费',
    notes:
      '<p>1. 结账时先报手机号，店员确认金额后再付款。</p><p>2. 酒水、茶位费不参与优惠，请单独填写。</p><p>3. 优惠不能和店内其他活动同享，红包每单限用一个。</p><p>4. 付错了金额不要着急，当天找店员就能退。</p>'
  },
  2: { ...usual, first: 200, notes: '<p>现烤面包、咖啡都可以在线买单，生日蛋糕请走预订。</p>' },
  3: { ...usual, daily: 20, tiers: [{ full: 30000, cut: 3000 }], limit: '酒水、锅底' },
  13: { ...usual, limit: '酒水、海鲜、当季时令菜，以及标有“特价”字样的所有菜品' },
  22: { ...usual, daily: 0 }
}

/**
 * Stores without an entry get usual itself, a shared object with just the tip, so callers must not
 * modify the result. Store 2 has first 200; store 4 gets no reduction.
 */
export const billOffer = (sid: string): BillOffer => billOffers[sid] ?? usual

export const carAdverts = [
  { thumb: picture('taxi+cityscape', 750, 320, { title: '湖畔出租', text: '扫码付车费，发票手机开' }), link: '' },
  {
    thumb: picture('steaming-bowl+chopsticks', 750, 320, { title: '下车先吃饭', text: '附近好店，买单有优惠', tone: 1 }),
    link: 'pages/mainPages/store/list'
  }
]
