import type { Page } from '@playwright/test';
import axe from 'axe-core';

/** What on the page breaks the rules for everybody's access, or the one rule that is named. */
export async function barriers(page: Page, rule?: string): Promise<string[]> {
  await page.evaluate(axe.source);
  const violations = await page.evaluate(async (runOnly) => {
    const { axe: tool } = window as unknown as { axe: typeof axe };
    return (await tool.run({ resultTypes: ['violations'], runOnly })).violations;
  }, rule);
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
}
