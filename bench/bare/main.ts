import { createApp, defineComponent, h, ref } from 'vue'

/** One request and the rows that it brings: what the home page is measured against. */
const List = defineComponent(() => {
  const rows = ref<{ title: string }[]>([])
  void fetch('/vorti/activity/list?pageNo=1&pageSize=6&city=杭州市&latitude=30.2671&longitude=120.1302')
    .then((response) => response.json())
    .then(({ result }) => {
      rows.value = result.records.map(({ data }: { data?: { activityTitle?: string } }) => ({
        title: data?.activityTitle ?? '',
      }))
    })
  return () => h('ul', rows.value.map(({ title }) => h('li', { class: 'row' }, title)))
})

createApp(List).mount('#app')
