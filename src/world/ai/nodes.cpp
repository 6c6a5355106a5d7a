/*
 * Runs behaviour trees and reads the number texts of their leaves. A run starts at a root's Proc
 * and goes down through runNode, which each parent uses to run a child; the bool that comes back
 * up tells selectors, sequences and decorators what to do next. Nodes are shared between
 * creatures, so the depth of a run is counted on the owner.
 */
#include "world/ai/nodes.h"

#include "kernel/Meanwhile.h"
#include "kernel/Method.h"
#include "world/ai/EntityAI.h"

namespace Tessik::AI {
DESCRIBE(IBehaviorTreeNode, BehaviorTreeRoot, ReferenceNode, CompositeNode, SelectorNode, PrioritySelectorNode,
         SequenceNode, DecoratorNode, Not, Success, ImpulseNode, ConditionNode, ActionNode, CmpTypeMethod, Tools)
OPEN_NEW(ReferenceNode, const TreeNode&);

// A leaf may end the AI that runs it: then no further one runs. The node is held, as a script may take it out
// meanwhile.
static bool runNode(const TreeNode node, EntityAI* owner) {
  if (owner->isDestroyed()) return false;
  // Each level counts, decorators and roots included. Depths 0 to 99 run and the next throws,
  // before endless recursion can use up the stack.
  if (owner->depthInTree >= 100) throw std::runtime_error("a behaviour tree contains itself");
  const Meanwhile deeper(owner->depthInTree, owner->depthInTree + 1);
  return node->Proc(owner);
}

static bool anyAnswers(bool answer, const std::vector<TreeNode>& nodes, EntityAI* owner) {
  // The index and the size are read afresh at each step, since a child may change the list while
  // it runs and iterators would then be invalid.
  for (size_t i = 0; i < nodes.size(); i++)
    if (runNode(nodes[i], owner) == answer) return true;
  return false;
}

void BehaviorTreeRoot::AddChild(const TreeNode& top) {
  SCRIPTED(AddChild, top);
  // Replaces the earlier top; a root has just one.
  root = top;
}
bool BehaviorTreeRoot::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  return runNode(root, theOwner);
}

void CompositeNode::AddChild(const TreeNode& _node) {
  SCRIPTED(AddChild, _node);
  children.push_back(_node);
}
void CompositeNode::DelChild(const TreeNode& _node) {
  SCRIPTED(DelChild, _node);
  // Removes the first match only, so a node added twice stays once. An unknown node changes
  // nothing.
  if (const auto at = std::find(children.begin(), children.end(), _node); at != children.end()) children.erase(at);
}
void CompositeNode::ClearChildren() {
  SCRIPTED(ClearChildren);
  children.clear();
}
bool CompositeNode::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  // The plain composite runs none of its children.
  return true;
}
bool SelectorNode::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  // False for an empty list, and also once the AI is destroyed, as each remaining child then
  // answers false.
  return anyAnswers(true, children, theOwner);
}
bool PrioritySelectorNode::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  // The priority is the order of the children; nothing is sorted.
  return anyAnswers(true, children, theOwner);
}
bool SequenceNode::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  // Succeeds if no child answered false, so an empty sequence succeeds.
  return !anyAnswers(false, children, theOwner);
}

void DecoratorNode::Proxy(const TreeNode& _child) {
  SCRIPTED(Proxy, _child);
  child = _child;
}
bool DecoratorNode::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  return runNode(child, theOwner);
}
bool Not::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  // Turns the false of a destroyed AI into true as well, but runNode still refuses the nodes that
  // follow.
  return !runNode(child, theOwner);
}
bool Success::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  return runNode(child, theOwner);
}
void ImpulseNode::Proxy(const TreeNode& _child) {
  SCRIPTED(Proxy, _child);
  child = _child;
}
bool ImpulseNode::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  return true;
}
bool ConditionNode::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  return false;
}
bool ActionNode::Proc(EntityAI* theOwner) {
  SCRIPTED(Proc, theOwner);
  return false;
}

bool CmpTypeMethod::Cmp(CmpType cmp, int32_t lv, int32_t rv) {
  SCRIPTED_STATIC(CmpTypeMethod, Cmp, cmp, lv, rv);
  switch (cmp) {
    case CmpType::lt: return lv < rv;
    case CmpType::le: return lv <= rv;
    case CmpType::eq: return lv == rv;
    case CmpType::ge: return lv >= rv;
    case CmpType::gt: return lv > rv;
  }
  // Reached only by a number outside the five operators, which fails.
  return false;
}

Tools::Ints Tools::ParseListInt(const std::vector<std::string>& source) {
  SCRIPTED_STATIC(Tools, ParseListInt, source);
  const auto numbers = make<List<int32_t>>();
  for (const std::string& piece : source) numbers->items.push_back(parse<int32_t>(piece));
  return numbers;
}
Tools::Ints Tools::Convert2List(const std::string& str) {
  SCRIPTED_STATIC(Tools, Convert2List, str);
  // Unlike splitNonEmpty, split keeps empty pieces, and these make the parsing throw.
  return ParseListInt(split(str, ","));
}
Tools::Ints Tools::Convert2Array(const std::string& str) {
  SCRIPTED_STATIC(Tools, Convert2Array, str);
  return Convert2List(str);
}

Ref<Groups<int32_t>> Tools::Convert2OneToMany(const std::string& str) {
  SCRIPTED_STATIC(Tools, Convert2OneToMany, str);
  Ints keys;
  Ref<List<Ints>> values;
  Convert2OneToMany2(str, keys, values);
  const auto groups = make<Groups<int32_t>>();
  // "1:2,3;4:5" becomes 1 with 2, 3 and 4 with 5.
  for (size_t i = 0; i < keys->size(); i++) groups->entries.add((*keys)[i], (*values)[i]);
  return groups;
}

void Tools::Convert2OneToMany2(const std::string& str, Ints& keys, Ref<List<Ints>>& values) {
  SCRIPTED_STATIC(Tools, Convert2OneToMany2, str, keys, values);
  // Both lists are made new, so the caller's may be null and earlier contents are not added to.
  keys = make<List<int32_t>>();
  values = make<List<Ints>>();
  for (const std::string& entry : split(str, ";")) {
    const auto pieces = split(entry, ":");
    keys->items.push_back(parse<int32_t>(pieces.at(0)));
    // An entry without a colon throws at this at(1). In "1:2:3" the third piece is ignored.
    values->items.push_back(Convert2List(pieces.at(1)));
  }
}
}  // namespace Tessik::AI
