/*
 * Turns the JSON text of a heart check into its report, a total score and three figures. The text
 * is parsed first, then each measure goes through the health model, whose fields are spread into
 * the figures and whose scores go into the total.
 */
import type { HealthCheckRecord } from '@/api/health'
import { type Band, computeAndBuildHealthModel, getTotalScore } from './healthBands'
import type { TipName } from './healthTips'

type Measures = Partial<Record<'hr' | 'rmssd' | 'sdnn', number>>

interface Figure extends Partial<Band> {
  title: string
  /** Under the asset base URL. */
  icon: string
  tip: TipName
  value?: number
}

/** What a check says. Undefined for one without measures. */
export function heartReportOf({ resultData }: Pick<HealthCheckRecord, 'resultData'>) {
  const measures = measuresOf(resultData)
  if (!measures) return undefined
  const hr = computeAndBuildHealthModel('hr', measures.hr)
  const rmssd = computeAndBuildHealthModel('rmssd', measures.rmssd)
  const sdnn = computeAndBuildHealthModel('sdnn', measures.sdnn)
  // A model that is undefined spreads to nothing, which leaves the figure with its title, icon and
  // tip alone. Pressure is read from rmssd too, while sdnn counts in the total without a figure.
  const figures: Figure[] = [
    { title: '实时心率(BPM)', icon: 'heart_1', tip: 'heartRate', ...hr },
    { title: 'HRV健康指数', icon: 'heart_2', tip: 'hrv', ...rmssd },
    { title: '压力水平', icon: 'heart_3', tip: 'pressure', ...computeAndBuildHealthModel('pressure', measures.rmssd) },
  ]
  return {
    total: getTotalScore({ hrScore: hr?.score, rmssdScore: rmssd?.score, sdnnScore: sdnn?.score }),
    figures,
  }
}

function measuresOf(resultData: string): Measures | undefined {
  try {
    return (JSON.parse(resultData) as { data?: Measures } | null)?.data ?? undefined
  } catch {
    // Text that is no JSON counts as a check without measures.
    return undefined
  }
}
