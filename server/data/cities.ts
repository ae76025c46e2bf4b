const city = (aid: string, areaid: string, areaname: string, lat: number, lng: number, status = 0) => ({ aid, areaid, areaname, lat: String(lat), lng: String(lng), status })

/** Status 1: wants an agent; 2: has no merchants yet; otherwise served. */
export const cities = [
  city('1', '330100', '杭州市', 30.2741, 120.1551),
  city('2', '330200', '宁波市', 29.8683, 121.5440),
  city('3', '320500', '苏州市', 31.2990, 120.5853),
  city('', '330600', '绍兴市', 30.0303, 120.5802, 1),
  city('', '330400', '嘉兴市', 30.7461, 120.7555, 2)
]

export function nearestCity(lat: number, lng: number) {
  const distance = (one: (typeof cities)[0]) => Math.hypot(Number(one.lat) - lat, Number(one.lng) - lng)
  return cities.reduce((best, one) => (distance(one) < distance(best) ? one : best))
}

const names = (prefix: string, text: string) => text.split(' ').map((name, index) => ({ id: `${prefix}${String(index + 2).padStart(2, '0')}`, name }))

export const regionTree = [
  {
    id: '330000', name: '浙江省', area: [
      { id: '330100', name: '杭州市', dist: names('3301', '上城区 拱墅区 西湖区 滨江区 萧山区 余杭区 临平区 钱塘区 富阳区 临安区') },
      { id: '330200', name: '宁波市', dist: names('3302', '海曙区 江北区 北仑区 镇海区 鄞州区 奉化区') },
      { id: '330400', name: '嘉兴市', dist: names('3304', '南湖区 秀洲区') },
      { id: '330600', name: '绍兴市', dist: names('3306', '越城区 柯桥区 上虞区') }
    ]
  },
  {
    id: '320000', name: '江苏省', area: [
      { id: '320100', name: '南京市', dist: names('3201', '玄武区 秦淮区 建邺区 鼓楼区') },
      { id: '320500', name: '苏州市', dist: names('3205', '姑苏区 虎丘区 吴中区 相城区 吴江区') }
    ]
  }
]
