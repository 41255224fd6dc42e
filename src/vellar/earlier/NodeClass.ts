// What a class mixin takes: any class of nodes of that kind.
import type Node from '#vellar/nodes/Node';

// biome-ignore lint/suspicious/noExplicitAny: the compiler takes no other constructor for a mixin.
export type NodeClass<Kind extends Node = Node> = new (...values: any[]) => Kind;
