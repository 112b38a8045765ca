import { test } from 'vitest'
import { checkEvening } from '../../testing/evening/checks'
import { doSomething } from '../../testing/evening/deeds'
import { Evening } from '../../testing/evening/Evening'

/** People come, order, go, come back, the next day too, and hand their phones on, in any order. */

const steps = 400

test('whoever comes and goes: an order and its offers belong to those who share it', async () => {
  const evening = new Evening('s3')
  const done: string[] = []
  try {
    for (let step = 0; step < steps; step++) {
      done.push(await doSomething(evening))
      await checkEvening(evening)
    }
  } catch (error) {
    console.log(done.slice(-25).join('\n'))
    throw error
  }
})
