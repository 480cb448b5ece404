/*
 * Starts the server with settings from the environment and prints where to reach it and which
 * accounts can sign in. Each request goes to the app first and to the files in `dist` only when
 * the app has no answer.
 */
import { networkInterfaces } from 'node:os'
import { makeApp } from './app'
import { serveAssets } from './assets'
import { makeServer } from './http'
import { accounts, PASSWORD } from './world/people'

const { PORT = '4173', HOST = '127.0.0.1', PEOPLE } = process.env
/**
 * Unset or empty, PEOPLE leaves the number to makeApp.
 */
const app = makeApp(PEOPLE ? Number(PEOPLE) : undefined)
const asset = serveAssets('dist')
/** Where a phone in the same network finds it, when `HOST` lets it in. */
const outside = Object.values(networkInterfaces())
  .flatMap((all = []) => all.filter(({ family, internal }) => family === 'IPv4' && !internal))
  .map(({ address }) => address)
  .filter((address) => [address, '0.0.0.0', '::'].includes(HOST))

const server = makeServer(async (request, isLocal) => (await app(request, isLocal)) ?? asset(request))
server.on('error', (error: NodeJS.ErrnoException) => {
  const isTaken = error.code === 'EADDRINUSE'
  console.error(isTaken ? `Port ${PORT} is taken. Choose another one: PORT=4174 npm start` : error.message)
  // Sets the code without forcing an exit, so the process ends by itself once nothing keeps it
  // running.
  process.exitCode = 1
})
server.listen(Number(PORT), HOST, () => {
  const address = server.address() // with PORT=0 any free one
  // For a network port address() gives an object; other forms fall back to PORT.
  const port = typeof address === 'object' ? address?.port : PORT
  for (const host of ['localhost', ...outside]) console.log(`\n  http://${host}:${port}/`)
  console.log()
  for (const { Mobile, UserName, Role } of Object.values(accounts).flat())
    console.log(`  ${Mobile}  ${UserName}  ${Role}`)
  console.log(`\n  password ${PASSWORD}\n`)
})
