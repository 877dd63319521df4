import { createApp, defineComponent, h, ref } from 'vue'

interface Row {
  activityTitle: string
  activityAddress: string
  activityTime: string
  showCost: string
}

/** One request and the rows of text that it brings: what the home page is measured against. */
const List = defineComponent(() => {
  const rows = ref<Row[]>([])
  void fetch('/vorti/activity/list?pageNo=1&pageSize=6&city=北京市&latitude=39.9042&longitude=116.4074')
    .then((response) => response.json())
    .then(({ result }) => {
      rows.value = result.records.flatMap(({ type, data }: { type: number; data: Row }) => (type === 1 ? data : []))
    })
  return () =>
    rows.value.map(({ activityTitle, activityAddress, activityTime, showCost }) =>
      h('article', { class: 'row' }, [
        h('h3', activityTitle),
        h('p', activityAddress),
        h('p', activityTime),
        h('strong', showCost),
      ]),
    )
})

createApp(List).mount('#app')
