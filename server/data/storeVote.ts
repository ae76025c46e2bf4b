import { picture } from '../pictures'

/** The vote for the favourite stores, with the votes at the start. */
export const storeVote = {
  id: '1',
  title: '湖畔人气好店评选',
  visitors: 8621,
  voters: 1874,
  votes: {
    1: 486,
    13: 452,
    2: 391,
    3: 377,
    8: 320,
    5: 268,
    14: 241,
    22: 215,
    6: 188,
    19: 164,
    24: 141,
    4: 120,
    17: 96,
    20: 71,
    21: 53
  } as Record<string, number>,
  banners: [
    {
      thumb: picture('trophy+party-popper', 750, 320, { title: '人气好店评选', text: '为你常去的那家投一票', tone: 1 }),
      link: ''
    },
    {
      thumb: picture('pot-of-food+sparkles', 750, 320, { title: '投票有礼', text: '获奖店铺全城送券', tone: 0 }),
      link: 'pages/mainPages/store/list'
    }
  ],
  account: {
    wxlogo: picture('cityscape', 200, 200),
    wxname: '湖畔同城',
    wxdesc: '评选结果和获奖店铺的优惠，都在这里公布',
    wxqrcode: picture('mobile-phone+speech-balloon', 400, 400),
    wxdetail: '回复“好店”查看榜单'
  },
  rules: `<h3>怎么投票</h3>
<p>每位街坊可以给喜欢的店铺各点一个赞，投错了可以取消。</p>
<h3>怎么评奖</h3>
<p>按点赞数排名，前三名获得“湖畔人气好店”牌匾和首页推荐一个月。</p>
<h3>请注意</h3>
<p>刷票的店铺会被取消资格。评选由湖畔同城主办，结果以公布为准。</p>`
}
