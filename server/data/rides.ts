const kinds = ['', '人找车', '货找车', '车找人', '车找货']

const trip = (
  id: string,
  transport_type: number,
  start_address: string,
  end_address: string,
  start_time_text: string,
  label_id: string[],
  more: object = {}
) => ({
  id,
  transport_type,
  transport_type_text: kinds[transport_type],
  start_address,
  end_address,
  start_time_text,
  label_id,
  top: 0,
  already_go: 0,
  start_lat: '30.2741',
  start_lng: '120.1551',
  end_lat: '30.0023',
  end_lng: '120.5790',
  ...more
})

export const trips = [
  trip('1', 3, '杭州武林广场', '绍兴柯桥客运中心', '今天 18:30 出发', ['不抽烟', '可带宠物', '空位 3'], { top: 1 }),
  trip('2', 1, '滨江星光大道', '萧山国际机场 T3', '明天 05:40 出发', ['2 人', '有行李']),
  trip(
    '3',
    2,
    '余杭区五常街道荆丰股份经济合作社蔬菜批发市场 3 号门',
    '湖州市德清县武康街道舞阳街 888 号',
    '明天 08:00 出发',
    ['约 80 公斤', '怕压', '需要搬运', '当天到'],
    { top: 1 }
  ),
  trip('4', 4, '九堡客运中心', '嘉兴南站', '12 月 27 日 09:00 出发', ['厢式货车']),
  trip('5', 3, '下沙大学城', '宁波鄞州', '昨天 14:00 出发', ['空位 1'], { already_go: 1 }),
  trip('6', 3, '未来科技城', '西湖文化广场', '每天 18:10 出发', []),
  trip('7', 1, '临平', '城站火车站', '12 月 28 日 07:30 出发', ['1 人'])
]
