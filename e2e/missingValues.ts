import type { Page } from '@playwright/test';
import ts from 'typescript';

// What a school's server may leave out is read from the types of the replies, so that this can't fall behind them.

const { fileNames, options } = ts.getParsedCommandLineOfConfigFile(
  'tsconfig.json',
  {},
  { ...ts.sys, onUnRecoverableConfigFileDiagnostic: ({ messageText }) => console.error(messageText) },
)!;
const program = ts.createProgram(
  fileNames.filter((name) => /\/(core|features)\/.*(?<!\.test)\.ts$/.test(name)),
  options,
);
const checker = program.getTypeChecker();

/** The address that an expression gives, as a pattern: an id matches any one segment. */
function patternOf(node: ts.Node): string {
  if (ts.isStringLiteralLike(node)) return node.text;
  if (ts.isTaggedTemplateExpression(node)) return patternOf(node.template);
  if (ts.isTemplateExpression(node)) {
    const rest = node.templateSpans.map(({ expression, literal }) => patternOf(expression) + literal.text);
    return node.head.text + rest.join('');
  }
  if (ts.isBinaryExpression(node)) return patternOf(node.left) + patternOf(node.right);
  if (ts.isCallExpression(node)) return patternOf(node.expression);
  const declaration = ts.isIdentifier(node) && checker.getSymbolAtLocation(node)?.valueDeclaration;
  const value = declaration && ts.isVariableDeclaration(declaration) && declaration.initializer;
  if (!value) return '[^/]+';
  return patternOf(ts.isArrowFunction(value) ? value.body : value);
}

/** In `read<Student>('/students/…')`, the type of the reply stands beside its address. */
function repliesIn(node: ts.Node): { address: RegExp; type: ts.Type; isList: boolean }[] {
  const within = node.getChildren().flatMap(repliesIn);
  if (!ts.isCallExpression(node) || !node.typeArguments) return within;
  const call = node.expression.getText();
  if (!['read', 'list', 'apiClient.get'].includes(call)) return within;
  const address = new RegExp(`/api/v1${patternOf(node.arguments[0]!)}$`);
  return [...within, { address, type: checker.getTypeFromTypeNode(node.typeArguments[0]!), isList: call === 'list' }];
}

const replies = program
  .getSourceFiles()
  .filter(({ fileName }) => !fileName.includes('node_modules'))
  .flatMap(repliesIn);

/**
 * The value without what may be missing. Every other row of a list keeps its records and loses only the values in them,
 * which would otherwise go with their records.
 */
function without(value: unknown, type: ts.Type, keepsRecords = false): unknown {
  if (typeof value !== 'object' || !value) return value;
  if (Array.isArray(value)) {
    const row = checker.getIndexTypeOfType(type, ts.IndexKind.Number);
    return row ? value.map((one, place) => without(one, row, place % 2 === 1)) : value;
  }
  const kept = Object.entries(value).flatMap(([name, inner]) => {
    const property = checker.getPropertyOfType(type, name);
    if (!property) return [[name, inner]];
    const declared = checker.getTypeOfSymbol(property);
    const present = checker.getNonNullableType(declared);
    const stays = present === declared || (keepsRecords && typeof inner === 'object' && inner);
    return stays ? [[name, without(inner, present, keepsRecords)]] : [];
  });
  return Object.fromEntries(kept);
}

/** Leaves out of every reply what may be missing. Resolves to a function that waits until the page has its replies. */
export async function leaveOutWhatMayBeMissing(page: Page) {
  let awaited = 0;
  await page.route('**/api/v1/**', async (route) => {
    const request = route.request();
    const { pathname } = new URL(request.url());
    // Who signs in has the id of their own role and lacks the others', so nothing may be missing there.
    const isRead = request.method() === 'GET' && request.resourceType() !== 'image' && !pathname.endsWith('/auth/me');
    if (!isRead) return route.continue();
    const reply = replies.find(({ address }) => address.test(pathname));
    if (!reply) throw new Error(`The type of the reply to ${pathname} wasn't found.`);
    const { type, isList } = reply;
    awaited += 1;
    const response = await route.fetch();
    const strip = (body: any) =>
      isList
        ? {
            total: body.total,
            data: body.data.map((row: unknown, place: number) => without(row, type, place % 2 === 1)),
          }
        : without(body, type);
    await route.fulfill({ response, json: response.ok() ? strip(await response.json()) : undefined });
    awaited -= 1;
  });
  return async () => {
    do await page.waitForTimeout(300);
    while (awaited > 0);
  };
}
