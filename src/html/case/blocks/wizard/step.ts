import type { Field } from '@/layouts/field'
import type { Form } from '@/layouts/form'
import type { Stop } from '@/layouts/stop'
import type { Steps } from './record'

export type Focus = Form<Steps>['focus']
export interface Step {
  title: string
  fields: (r: Steps, focus: Focus) => readonly Field<Steps>[]
  /** Runs when the step is reached from the one before. */
  enter?: (r: Steps) => Promise<void>
  /** Why it isn't done yet. */
  check?: (r: Steps) => Stop<Steps> | undefined | Promise<Stop<Steps> | undefined>
}

export const stop = (say: string, at?: keyof Steps): Stop<Steps> => ({ say, at, alert: true })
