import { identitiesApi } from '../api/identities'
import type { Feature } from '../feature'

/** Members of each kind; the last three digits of their phones tell them apart. */
const identities: Feature = {
  apis: identitiesApi,
  seed({ identities, members }) {
    const member = (end: string) => members.find(`13800000${end}`) ?? members.join(`13800000${end}`)
    identities.prove(member('002'), 'student')
    identities.prove(member('301'), 'teacher')
    identities.prove(member('302'), 'retired')
    identities.addAddress(member('303'), 'xinsheng@campus.edu.cn')
  },
}

export default identities
