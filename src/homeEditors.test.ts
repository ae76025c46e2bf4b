import { testEditors } from './testEditors'

/** The forms for homes. They are the longest. */
testEditors({
  // The server sorts room types by their number of rooms.
  'new building': {
    page: 'pages/subPages2/houseproperty/newhouserele/newhouserele?id=1',
    saves: 'releaseNewHouse',
    as: '21',
    bound: { 户型室: true }
  },
  'second-hand home': { page: 'pages/subPages2/houseproperty/secondaryrelease/secondaryrelease?id=109', saves: 'releaseOldHouse' },
  'home for rent': { page: 'pages/subPages2/houseproperty/releaserental/releaserental?id=208', saves: 'releaseRenting' }
})
