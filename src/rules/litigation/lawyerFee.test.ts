/*
 * Runs lawyerFee over one small table of three brackets and compares both the figures and the
 * written steps. The cases cover the three modes, amounts on a bracket's edge, amounts with fen,
 * and the minimum fees. Each result passes through read first, which gives plain results and steps
 * to compare.
 */
import { expect, test } from 'vitest'
import type { LawyerFeeBracket } from '@/records/CalculatorService'
import { read } from '../fee.cases'
import { lawyerFee } from './lawyerFee'

/** Up to 100,000 6-8%, at least 3,000 and 4,000; to 1,000,000 4-5.5%; above 1-2%. */
const brackets = [
  [0, 100_000, 0.06, 0.08, 3_000, 4_000],
  [100_000, 1_000_000, 0.04, 0.055, 0, 0],
  [1_000_000, 0, 0.01, 0.02, 0, 0],
].map(
  ([TargetMinAmount, TargetMaxAmount, FeeMinPercent, FeeMaxPercent, FeeMinAmount, FeeMaxAmount]): LawyerFeeBracket => ({
    TargetMinAmount,
    TargetMaxAmount,
    FeeMinPercent,
    FeeMaxPercent,
    FeeMinAmount,
    FeeMaxAmount,
  }),
)
/**
 * The headings are followed by each side's own steps and total, so mode 0 lists the lowest side
 * completely before the highest.
 */
const [LOWEST, HIGHEST] = ['最小值：', '最大值：']

// biome-ignore format: a table with one case a row
test.each([
  // in the first bracket the steps leave the fen out, but not of 上限 alone
  ['75012.50', '0', '4,500.75~6,001 元', [LOWEST, '4500', '总计：4,500.75', HIGHEST, '6001', '总计：6,001元']],
  ['75012.50', '2', '6,001 元', [HIGHEST, '6,001', '总计：6,001元']],
  ['75010', '1', '4,500.60 元', [LOWEST, '4500', '总计：4,500.60元']],
  ['75010.05', '2', '6,000.80 元', [HIGHEST, '6,000.80', '总计：6,000.80元']],
  ['1000', '0', '3,000~4,000 元', [LOWEST, '3000', '总计：3,000', HIGHEST, '4000', '总计：4,000元']],
  ['100000', '1', '6,000 元', [LOWEST, '6000', '总计：6,000元']],
  ['150000.50', '0', '8,000.02~10,750.03 元', [
    LOWEST, '6,000', '(150,000.50-100,000)*4%=2,000.02', '总计：8,000.02',
    HIGHEST, '8,000', '(150,000.50-100,000)*5.5%=2,750.03', '总计：10,750.03元',
  ]],
  ['1000000', '1', '42,000 元', [LOWEST, '6,000', '(1,000,000-100,000)*4%=36,000', '总计：42,000元']],
  ['3000000', '2', '97,500 元', [
    HIGHEST, '8,000', '(1,000,000-100,000)*5.5%=49,500', '(3,000,000-1,000,000)*2%=40,000', '总计：97,500元',
  ]],
  ['0', '1', '3,000 元', [LOWEST, '(0-1,000,000)*1%=0', '总计：3,000元']],
])('%s, mode %s: %s', (amount, mode, result, steps) => {
  // For 150000.50 the lowest side adds 6,000 for the first 100,000 and 50,000.50*4%=2,000.02,
  // which makes 8,000.02.
  expect(read(lawyerFee(amount, mode, brackets))).toEqual({ results: [result], steps })
})

test('no brackets, no fee', () => {
  // Mode 0 still makes two figures, and the sum over no brackets is 0 for both.
  expect(read(lawyerFee('100000', '0', [])).results).toEqual(['0~0 元'])
})
