import { testEditors } from './testEditors'

/** The forms for the store itself. The forms for its goods are in `goodsEditors.test.ts`. */
testEditors(
  {
    'store profile': { page: 'pages/subPages/merchant/set/set', saves: 'createStore', store: '2', unkept: ['核销密码'] },
    // A store that is no hotel any more offers no hotel services either.
    'hotel profile': {
      page: 'pages/subPages/merchant/set/set',
      saves: 'createStore',
      store: '25',
      unkept: ['核销密码'],
      bound: { 酒店状态: true }
    },
    'stall profile': { page: 'pages/subPages/merchant/set/set', saves: 'createStore', as: '37', store: '51', unkept: ['核销密码'] },
    licence: {
      page: 'pages/subPages/attestationCenter/enterpriseAttestation/enterpriseAttestation?rzType=2',
      saves: 'infoSet',
      store: '2',
      unkept: ['执照注册号']
    },
    'dish category': {
      page: 'pages/subPages2/management/foodclassify/foodclassify',
      saves: 'cateEdit',
      store: '2',
      buttons: ['编辑', '保存'],
      unkept: true
    },
    table: { page: 'pagesA/TableManagement/TableManagement', saves: 'tableEdit', store: '2', buttons: ['编辑', '保存'], unkept: true },
    clerk: { page: 'pages/subPages/merchant/merchantClerkEdit/merchantClerkEdit?adminid=2-2', saves: 'createAdmin', store: '2' },
    salesman: { page: 'pages/subPages/merchant/merchantClerkEdit/merchantClerkEdit?adminid=2-17', saves: 'createAdmin', store: '2' },
    'hotel room': { page: 'pagesA/hotelhomepage/hoteledit/hoteledit?id=501&sid=25', saves: 'editRoomApi' },
    suite: { page: 'pagesA/hotelhomepage/hoteledit/hoteledit?id=503&sid=25', saves: 'editRoomApi' }
  },
  {
    'dish category': {
      page: 'pages/subPages2/management/foodclassify/foodclassify',
      saves: 'cateEdit',
      store: '2',
      buttons: ['添加分类', '保存'],
      unkept: true
    },
    table: { page: 'pagesA/TableManagement/TableManagement', saves: 'tableEdit', store: '2', buttons: ['添加桌位', '保存'], unkept: true },
    'hotel room': { page: 'pagesA/hotelhomepage/hoteledit/hoteledit?sid=25', saves: 'editRoomApi' }
  }
)
