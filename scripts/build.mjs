/*
 * Builds the app first, then the server that runs in Node.
 */
import { build } from 'vite'
import { buildForNode } from './forNode.mjs'

await build({ logLevel: 'warn' })
await buildForNode('server/main.ts', '.build')
