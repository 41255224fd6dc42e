// What a display holds, as markup for a developer to read: counts, the stack of blocks, the tree of instances and the
// tree of drawables. It shows the state that the last update left, and changes nothing.
import Matrix3, { type Matrix3Type } from '#mox/Matrix3';
import escapeHTML from '#qorv-core/escapeHTML';
import type AccessibleInstance from '#vellar/accessibility/AccessibleInstance';
import BackboneDrawable from '#vellar/display/BackboneDrawable';
import Block from '#vellar/display/Block';
import type Display from '#vellar/display/Display';
import Drawable from '#vellar/display/Drawable';
import type Instance from '#vellar/display/Instance';
import Renderer from '#vellar/display/Renderer';
import SelfDrawable from '#vellar/display/SelfDrawable';
import type Node from '#vellar/nodes/Node';

/** An item of a tree, and how far below the top it stands. */
type Row<T> = [item: T, depth: number];

/**
 * Turns a display, or a tree of accessible instances, into one HTML string, which can also be
 * shown in a new window. Each tree is first flattened into rows of an item and its depth, and
 * these rows serve both for the counts and for the indented lines. A line function then describes
 * one item at a time. The small helpers at the end join and wrap markup as they get it and escape
 * nothing, so plain text has to be escaped by their callers.
 */
const INDENT_PIXELS = 20;
/**
 * Non-breaking spaces, because HTML collapses a run of ordinary ones.
 */
const INDENT = '&nbsp;'.repeat(4);
const HEADING_STYLE = 'font-weight: bold; font-size: 120%; margin-top: 5px;';

/**
 * A matrix type without an entry here gives undefined, for which describeTransform writes nothing.
 */
const TRANSFORM_WORDS: Partial<Record<Matrix3Type, string>> = {
  [Matrix3.Types.TRANSLATION_2D]: 'translated',
  [Matrix3.Types.SCALING]: 'scale',
  [Matrix3.Types.AFFINE]: 'affine',
  [Matrix3.Types.OTHER]: 'other',
};

/**
 * The node count walks paths from the root and keeps no record of visits, so a node reached
 * through two parents would count twice.
 */
export function getDebugHTML(display: Display): string {
  const { _baseInstance: base, _rootBackbone: backbone } = display;
  const summary = [
    div(HEADING_STYLE, 'Display Summary'),
    `${display.size} frame:${display._frameId} input:${display._input !== null} `,
    `cursor:${escapeHTML(String(display._lastCursor))}<br/>`,
    `Nodes: ${rowsOf(display.rootNode, (node) => node._children).length}<br/>`,
  ];
  // Without a base instance or a root backbone there are no trees to walk, and the report ends
  // after the summary.
  return [...summary, ...(base && backbone ? describeContent(base, backbone) : [])].join('');
}

export function getAccessibleDebugHTML(root: AccessibleInstance): string {
  // The indent is added after the text is escaped, since escaping would turn its entities into
  // visible characters. Depth 0 repeats it zero times.
  const toLines = (rows: Row<string>[]) =>
    rows.map(([text, depth]) => `${INDENT.repeat(depth)}${escapeHTML(text)}<br>`);
  const instances = rowsOf(root, (instance) => instance.children);
  return [
    `${div(HEADING_STYLE, 'Accessible Instances')}<br>`,
    ...toLines(instances.map(([instance, depth]) => [`${instance.node?.tagName ?? ''} ${instance}`, depth])),
    `<br>${div(HEADING_STYLE, 'Parallel DOM')}<br>`,
    ...toLines(markupRowsOf(root.peer.primarySibling)),
  ].join('');
}

export function popupDebug(display: Display): void {
  openDebugPage(getDebugHTML(display));
}

/** The page is written into an empty window, because browsers refuse to open one at a data address. */
export function openDebugPage(bodyHTML: string): void {
  // A blocked popup makes window.open return null. The page is then undefined, and the calls below
  // do nothing.
  const page = window.open()?.document;
  page?.write(
    '<!DOCTYPE html><html lang="en"><head><title>Vellar Debug Snapshot</title></head>',
    `<body style="font-size: 12px;">${bodyHTML}</body></html>`,
  );
  // Ends the writing, so that the browser finishes loading the page.
  page?.close();
}

function describeContent(base: Instance, backbone: BackboneDrawable): string[] {
  const instances = rowsOf(base, (instance) => instance.children);
  // The root backbone and all blocks below it have rows too, so this count covers more than the
  // drawables that paint nodes.
  const drawables = rowsOf<Drawable>(backbone, partsOf);
  // Starts from the blocks of the root backbone, not from the backbone itself, so the outermost
  // blocks stand at depth 0.
  const blocks = backbone.blocks.flatMap((block) => rowsOf(block, innerBlocksOf));
  // Collected from the instances, not from the drawable tree: a drawable that an instance holds
  // counts here even when no block contains it.
  const retained = instances.flatMap(([instance]) => heldBy(instance).map(([, drawable]) => drawable));
  return [
    `Instances: ${instances.length}<br/>`,
    `Drawables: ${drawables.length}<br/>`,
    `Retained Drawables: ${retained.length}<br/>`,
    ...countByType(retained).map(([type, count]) => `${INDENT}${type}: ${count}<br/>`),
    div(HEADING_STYLE, 'Block Summary'),
    indentedLines(blocks, blockLine),
    div(HEADING_STYLE, 'Root Instance Tree'),
    indentedLines(instances, instanceLine),
    div('font-weight: bold;', 'Root Drawable Tree'),
    indentedLines(drawables, drawableLine),
  ];
}

// The trees

/** Depth first, each item before its children. */
function rowsOf<T>(item: T, childrenOf: (item: T) => readonly T[], depth = 0): Row<T>[] {
  // For a root with children A and B, where A has a child C, the rows are root 0, A 1, C 2, B 1.
  // The recursion ends only because the trees have no cycles.
  return [[item, depth], ...childrenOf(item).flatMap((child) => rowsOf(child, childrenOf, depth + 1))];
}

/** An element with other elements in it has a row for each of its two tags. */
function markupRowsOf(part: ChildNode, depth = 0): Row<string>[] {
  // An element that holds nothing but text stays on one row together with that text. Void
  // elements, which have no end tag, also stop here.
  if (!(part instanceof Element) || part.childElementCount === 0) {
    return [[part instanceof Element ? part.outerHTML : part.textContent!, depth]];
  }
  const endTag = `</${part.localName}>`;
  // The outer markup ends with the inner markup and the end tag, so cutting off their joint length
  // leaves the start tag with its attributes. With 19 characters outside, 8 inside and 6 for the
  // end tag, the first 5 remain.
  const startTag = part.outerHTML.slice(0, -(part.innerHTML + endTag).length);
  return [
    [startTag, depth],
    ...[...part.childNodes].flatMap((child) => markupRowsOf(child, depth + 1)),
    [endTag, depth],
  ];
}

function partsOf(drawable: Drawable): readonly Drawable[] {
  // A block keeps its run as a linked list between its first and last drawable, which becomes an
  // array here. Drawables that are neither block nor backbone are leaves.
  if (drawable instanceof Block) {
    return Drawable.listToArray(drawable.firstDrawable, drawable.lastDrawable);
  }
  return drawable instanceof BackboneDrawable ? drawable.blocks : [];
}

/** Null for a block. */
function ownerOf(drawable: Drawable): Instance | null {
  if (drawable instanceof SelfDrawable) {
    return drawable.instance;
  }
  return drawable instanceof BackboneDrawable ? drawable.backboneInstance : null;
}

function innerBlocksOf({ firstDrawable }: Block): readonly Block[] {
  // A block that starts with a nested backbone has that layer's blocks below it in the summary.
  return firstDrawable instanceof BackboneDrawable ? firstDrawable.blocks : [];
}

function heldBy({ selfDrawable: self, groupDrawable: group }: Instance): [role: string, drawable: Drawable][] {
  // An empty slot yields an empty array, which flatMap removes, so callers never meet null.
  return Object.entries({ self, group }).flatMap(([role, drawable]) => (drawable ? [[role, drawable]] : []));
}

/** In the order in which the types are first met. */
function countByType(drawables: Drawable[]): [type: string, count: number][] {
  const counts = new Map<string, number>();
  for (const type of drawables.map(typeNameOf)) {
    // The types A, B, A give A 2 and B 1, since a Map keeps its keys in order of insertion.
    counts.set(type, (counts.get(type) ?? 0) + 1);
  }
  return [...counts];
}

// Their lines

function blockLine(block: Block): string {
  // No count for a block around a backbone, as the rows of the inner blocks follow it.
  const count = block.firstDrawable instanceof BackboneDrawable ? '' : ` (${block.drawableCount} drawables)`;
  return escapeHTML(`${block}${count}`);
}

function instanceLine(instance: Instance): string {
  const held = heldBy(instance).map(([role, drawable]) => colored('#888', `${role}:${describeDrawable(drawable)}`));
  return words(describeInstance(instance), ...held);
}

function drawableLine(drawable: Drawable): string {
  const describeOwner = (instance: Instance, color: string) =>
    `${colored(color, `(${escapeHTML(instance.trail.toPathString())})`)}&nbsp;&nbsp;&nbsp;${describeInstance(instance)}`;
  // A block is neither of the two kinds tested here, so both tests give false and its line has no
  // owner.
  return words(
    describeDrawable(drawable),
    drawable instanceof SelfDrawable && describeOwner(drawable.instance, '#0a0'),
    drawable instanceof BackboneDrawable && describeOwner(drawable.backboneInstance, '#a00'),
  );
}

function describeDrawable(drawable: Drawable): string {
  const name = escapeHTML(drawable.toString());
  return words(
    drawable.visible ? `<strong>${name}</strong>` : name,
    drawable.dirty && colored('#c00', '[x]'),
    ownerOf(drawable)?.fittability.ancestorsFittable === false && colored('#0c0', '[no-fit]'),
  );
}

function describeInstance(instance: Instance): string {
  const { node, trail } = instance;
  // Has to come before trail.indices is read below, so that the line shows the current positions.
  trail.reindex();
  return words(
    `${instance.id} ${typeNameOf(node)}`,
    `<span style="font-weight: ${node.isPainted() ? 'bold' : 'normal'}">${node.id}</span>${node.getDebugHTMLExtras()}`,
    ...flagsOf(instance).map((flag) => flag && colored('#008', flag)),
    describeTransform(node.getMatrix()),
    colored('#888', `[Trail ${trail.indices.join('.')}]`),
    colored('#c88', instance.getStateString()),
    colored('#8c8', describeRenderers(node)),
  );
}

function flagsOf(instance: Instance): (string | false)[] {
  const { node, fittability } = instance;
  const { pickable, renderer, opacity, _boundsEventCount: listeners, _boundsEventSelfCount: ownListeners } = node;
  // Each entry is either its text or false. The caller passes false on uncolored, and words drops
  // it. The two tests of pickable are separate because a value that is neither true nor false
  // shows no flag.
  return [
    !node.isVisible() && 'invis',
    !instance.visible && 'I-invis',
    !instance.relativeVisible && 'I-rel-invis',
    !instance.selfVisible && 'I-self-invis',
    !fittability.ancestorsFittable && 'nofit-ancestor',
    !fittability.selfFittable && 'nofit-self',
    pickable === true && 'pickable',
    pickable === false && 'unpickable',
    instance.trail.isPickable() && colored('#808', 'hits'),
    node.hasClipArea() && 'clipArea',
    node.mouseArea !== null && 'mouseArea',
    node.touchArea !== null && 'touchArea',
    node._inputListeners.length > 0 && 'inputListeners',
    renderer !== null && `renderer:${renderer}`,
    node.layerSplit && 'layerSplit',
    opacity < 1 && `opacity:${opacity}`,
    listeners > 0 && colored('#800', `boundsListen:${listeners}:${ownListeners}`),
  ];
}

/** The kind of the matrix, with its entries as a tooltip; nothing for the identity. */
function describeTransform(matrix: Matrix3): string {
  const word = TRANSFORM_WORDS[matrix.type];
  // The line breaks become character references, which stand for breaks inside the title
  // attribute.
  const entries = matrix.toString().replaceAll('\n', '&#10;');
  return word ? `<span style="color: #88f" title="${entries}">${word}</span>` : '';
}

function describeRenderers({ _rendererSummary: summary, _rendererBitmask: own }: Node): string {
  // Both masks are in hexadecimal, so 255 reads ff. The node's own mask appears only when it
  // differs from the default.
  return words(summary.bitmask.toString(16), own !== Renderer.bitmaskNodeDefault && `(${own.toString(16)})`);
}

// Markup

function indentedLines<T>(rows: Row<T>[], describe: (item: T) => string): string {
  // An item at depth 3 gets a margin of 60 pixels.
  return rows.map(([item, depth]) => div(`margin-left: ${depth * INDENT_PIXELS}px`, describe(item))).join('');
}

function typeNameOf(value: object): string {
  // An anonymous class has an empty name, which becomes a question mark.
  return escapeHTML(value.constructor.name || '?');
}

function words(...candidates: (string | false)[]): string {
  // Drops empty strings as well as false, so a part with nothing to say leaves no double space: a,
  // false, an empty string and b give "a b".
  return candidates.filter(Boolean).join(' ');
}

function div(style: string, html: string): string {
  return `<div style="${style}">${html}</div>`;
}

function colored(color: string, html: string): string {
  return `<span style="color: ${color}">${html}</span>`;
}
