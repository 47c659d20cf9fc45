/** `npm run licenses`: writes the list that the licences screen shows. It bundles the app to do so. */
import { writeFileSync } from 'node:fs'

import { licenseRecords } from './records'
import { shippedPackages } from './shippedPackages'

const file = 'App/help/licenses/licensesData.json'
const data = licenseRecords(shippedPackages())
writeFileSync(file, `${JSON.stringify({ data }, null, 2)}\n`)
console.log(`${data.length} components are in ${file}`)
