/** The ad positions of activities and venues. "足球" stands for the sport that is promoted. */
export const POSITIONS = [
  {
    key: 'recommendation',
    name: '首页推荐置顶',
    text: '您推广的活动将被标注「热门推荐」标签，并展示在首页的推荐活动列表顶部。',
  },
  { key: 'banner', name: '首页顶部广告', text: '您推广的活动将展示在首页的顶部广告位。' },
  {
    key: 'sport',
    name: '足球活动页置顶',
    text: '您推广的活动将被标注「热门推荐」标签，并展示在首页的该品类活动列表顶部。',
  },
  {
    key: 'actThird',
    name: '全品类第三位',
    text: '您推广的活动将标注「同城热门」标签，并展示在全部品类活动列表的第3位。（温馨提示：该位置最多同时推广 3 个活动，可能会有其他活动与您同时推广，请您知悉）',
  },
  {
    key: 'actSearch',
    name: '足球页搜索置顶',
    text: '您推广的活动将被标注「热门推荐」标签，并展示在首页的该品类搜索列表顶部。',
  },
]
