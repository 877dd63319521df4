import { MANAGER_INSURANCE } from '@/common/enums'

interface PolicyStatus {
  name: string
  value: number
  color?: string
  /** What can still be done with such a policy. */
  action?: 'surrender' | 'buyAgain'
}

/** In the order of the tabs. The first stands for all. */
export const POLICY_STATUSES: PolicyStatus[] = [
  { name: '全部', value: 0 },
  { name: '待生效', value: MANAGER_INSURANCE.pending, color: 'var(--open)', action: 'surrender' },
  { name: '生效中', value: MANAGER_INSURANCE.active, color: 'var(--done-ink)' },
  { name: '已过期', value: MANAGER_INSURANCE.expired, action: 'buyAgain' },
  { name: '已退保', value: MANAGER_INSURANCE.surrendered, action: 'buyAgain' },
  { name: '已失效', value: MANAGER_INSURANCE.invalid, action: 'buyAgain' },
]
