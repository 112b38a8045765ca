import { register } from '@/common/base-core/moduleRegistry'

/** Tells testers in the console how long something took. */
export class Performance {
  private static instance?: Performance
  readonly TYPE = { render: { menu: 'menu_render' } } as const

  static getInstance = () => (Performance.instance ??= new Performance())

  log(...values: unknown[]) {
    console.log('%cPerformance log: ', 'color: #d22333', ...values)
  }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonExceptionPerformance', {
  default: Performance,
})
