/*
 * Keeps one table of behaviour trees by id and fills it on demand. GetBehaviorTreeRoot lets
 * SetBehaviourTreeRoot build the entry, from the scripts or from a built-in class, and then reads
 * the table. IsContain goes the same way, so even that question can build a tree.
 */
#include "world/ai/AIContainer.h"

#include "core/attempt.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "script/Claims.h"

DESCRIBE(AIContainer, BTForLua)
OPEN_NEW(BTForLua, uint32_t);

static OrderedMap<uint32_t, Ref<BehaviorTreeRoot>>& knownTrees() {
  struct Known {
    OrderedMap<uint32_t, Ref<BehaviorTreeRoot>> trees;
  };
  return eng::single<Known>().trees;
}

bool AIContainer::IsContain(uint32_t treeNum) {
  SCRIPTED_STATIC(AIContainer, IsContain, treeNum);
  return bool(GetBehaviorTreeRoot(treeNum));
}

Ref<BehaviorTreeRoot> AIContainer::GetBehaviorTreeRoot(uint32_t treeNum) {
  SCRIPTED_STATIC(AIContainer, GetBehaviorTreeRoot, treeNum);
  SetBehaviourTreeRoot(treeNum);
  return knownTrees().get(treeNum);
}

void AIContainer::SetBehaviourTreeRoot(uint32_t treeNum) {
  SCRIPTED_STATIC(AIContainer, SetBehaviourTreeRoot, treeNum);
  if (knownTrees().has(treeNum)) return;
  // The empty entry goes in before the build, so a request for the same id made while the tree is
  // being filled finds it and starts no second build. An id without a tree keeps this entry.
  knownTrees().set(treeNum, nullptr);
  Ref<BehaviorTreeRoot> tree;
  if (script::claims().behaviourTrees.contains(treeNum))
    attempt(fmt("behaviour tree {0}", treeNum), [&] { tree = make<BTForLua>(treeNum); });
  else
    tree = builtInTree(treeNum);
  knownTrees().set(treeNum, tree);
}

Ref<BehaviorTreeRoot> AIContainer::builtInTree(uint32_t treeNum) {
  // Id 12 looks for the type Tessik.AI.BT.BT12.
  const Type* type = Type::find(fmt("Tessik.AI.BT.BT{0}", treeNum));
  return type ? type->instance().to<Ref<BehaviorTreeRoot>>() : nullptr;
}

void BTForLua::made() {
  const auto builder = scriptManager("LuaBT");
  const auto fill = builder ? builder->function("S_InitBTForLua") : nullptr;
  if (!fill) throw std::runtime_error("the scripts have no LuaBT.GetInstance().S_InitBTForLua");
  const Callback<void(uint32_t, BTForLua*)> fillTree(fill);
  fillTree(id_, this);
  if (!root) throw std::runtime_error("the scripts gave it no top node");
  SCRIPTED_MADE();
}
