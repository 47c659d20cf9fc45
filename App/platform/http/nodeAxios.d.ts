/** The build of axios that Node would take by itself; unit tests run under React Native's rules. */
declare module 'axios/dist/node/axios.cjs' {
  export { default } from 'axios'
}
