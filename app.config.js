/* global __dirname */
const { readdirSync } = require('node:fs')
const { join, parse } = require('node:path')

const folder = 'App/i18n/system'

/** `app.json`, with the usage texts that iOS shows in every language that has a file of them. */
module.exports = ({ config }) => ({
  ...config,
  locales: Object.fromEntries(
    readdirSync(join(__dirname, folder)).map((file) => [parse(file).name, `./${folder}/${file}`]),
  ),
})
