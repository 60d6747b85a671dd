/** Regions on the map: their provinces, the one that shows the count (`badge`), and a colour of style.css. */
export const divisions = [
  { region: '华南', colour: 'blue', badge: '广西', provinces: ['广东', '广西', '海南', '香港', '澳门'] },
  { region: '华中', colour: 'red', badge: '湖北', provinces: ['湖南', '湖北'] },
  {
    region: '华北',
    colour: 'green',
    badge: '北京',
    provinces: ['北京', '天津', '河北', '山西', '内蒙古', '河南'],
  },
  {
    region: '华东',
    colour: 'chart-4',
    badge: '上海',
    provinces: ['上海', '江苏', '浙江', '安徽', '福建', '江西', '山东', '台湾'],
  },
  { region: '东北', colour: 'ink', badge: '吉林', provinces: ['辽宁', '吉林', '黑龙江'] },
  { region: '西南', colour: 'orange', badge: '西藏', provinces: ['四川', '贵州', '云南', '重庆', '西藏'] },
  {
    region: '西北',
    colour: 'line-strong',
    badge: '青海',
    provinces: ['陕西', '甘肃', '青海', '宁夏', '新疆'],
  },
]
