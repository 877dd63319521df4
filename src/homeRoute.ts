/** Apart from the other routes, as the first page does not wait for their list. */
export const homeRoute = {
  path: '/pages/home/home',
  meta: { isQuit: true },
  window: {
    navigationBarTitleText: '朗跃',
    navigationStyle: 'custom',
    navigationBarTextStyle: 'white',
    backgroundColor: '#f0f0f0',
    backgroundColorBottom: '#f0f0f0',
    enablePullDownRefresh: true,
    navigationBarBackgroundColor: '#F8F8F8',
  },
} as const
