#pragma once
#include "world/ai/nodes.h"

// The trees by their ids: that of the scripts where they claim the id, else the built-in one. Each is looked for once.
class AIContainer : public Object {
  CLASS(AIContainer, Object);
  static bool IsContain(uint32_t treeNum);
  static Ref<BehaviorTreeRoot> GetBehaviorTreeRoot(uint32_t treeNum);  // may be none
  static void SetBehaviourTreeRoot(uint32_t treeNum);
  static Ref<BehaviorTreeRoot> builtInTree(uint32_t treeNum);  // may be none
};

// A tree that the scripts fill, in S_InitBTForLua(id, tree) of LuaBT.GetInstance().
class BTForLua : public BehaviorTreeRoot {
  CLASS(BTForLua, BehaviorTreeRoot);
  explicit BTForLua(uint32_t treeNum) : id_(treeNum) {}
  void made() override;  // throws unless the tree gets a top node

 private:
  const uint32_t id_;
};
