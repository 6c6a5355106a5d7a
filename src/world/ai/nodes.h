#pragma once
#include "kernel/List.h"

class EntityAI;

// What behaviour trees are made of. One tree serves all creatures that run it, so a node keeps nothing but its
// parameters. The leaves stand in leaves.h, the trees in builtInTrees.cpp.
namespace Tessik::AI {
ENUM(CmpType, int32_t, lt = 0, le = 1, eq = 2, ge = 3, gt = 4);

class IBehaviorTreeNode : public Object {
  CLASS(IBehaviorTreeNode, Object);
  virtual bool Proc(EntityAI* theOwner) = 0;  // true: it has succeeded
};
using TreeNode = Ref<IBehaviorTreeNode>;

class BehaviorTreeRoot : public IBehaviorTreeNode {
  CLASS(BehaviorTreeRoot, IBehaviorTreeNode);
  FIELD(0, TreeNode, root);
  void AddChild(const TreeNode& top);
  bool Proc(EntityAI* theOwner) override;
};

// Runs another tree.
class ReferenceNode : public BehaviorTreeRoot {
  CLASS(ReferenceNode, BehaviorTreeRoot);
  explicit ReferenceNode(const TreeNode& _child) { root = _child; }
};

class CompositeNode : public IBehaviorTreeNode {
  CLASS(CompositeNode, IBehaviorTreeNode);
  FIELD(0, std::vector<TreeNode>, children);
  void AddChild(const TreeNode& _node);
  void DelChild(const TreeNode& _node);
  void ClearChildren();
  bool Proc(EntityAI* theOwner) override;
};

// These two run their children until one succeeds.
class SelectorNode : public CompositeNode {
  CLASS(SelectorNode, CompositeNode);
  bool Proc(EntityAI* theOwner) override;
};
class PrioritySelectorNode : public CompositeNode {
  CLASS(PrioritySelectorNode, CompositeNode);
  bool Proc(EntityAI* theOwner) override;
};

// Runs its children until one fails.
class SequenceNode : public CompositeNode {
  CLASS(SequenceNode, CompositeNode);
  bool Proc(EntityAI* theOwner) override;
};

class DecoratorNode : public IBehaviorTreeNode {
  CLASS(DecoratorNode, IBehaviorTreeNode);
  FIELD(0, TreeNode, child);
  void Proxy(const TreeNode& _child);
  bool Proc(EntityAI* theOwner) override;
};
class Not : public DecoratorNode {
  CLASS(Not, DecoratorNode);
  bool Proc(EntityAI* theOwner) override;
};
// Despite its name it passes a failure on.
class Success : public DecoratorNode {
  CLASS(Success, DecoratorNode);
  bool Proc(EntityAI* theOwner) override;
};

// Succeeds without running its child.
class ImpulseNode : public IBehaviorTreeNode {
  CLASS(ImpulseNode, IBehaviorTreeNode);
  FIELD(0, TreeNode, child);
  void Proxy(const TreeNode& _child);
  bool Proc(EntityAI* theOwner) override;
};

// The two kinds of leaves.
class ConditionNode : public IBehaviorTreeNode {
  CLASS(ConditionNode, IBehaviorTreeNode);
  bool Proc(EntityAI* theOwner) override;
};
class ActionNode : public IBehaviorTreeNode {
  CLASS(ActionNode, IBehaviorTreeNode);
  bool Proc(EntityAI* theOwner) override;
};

class CmpTypeMethod : public Object {
  CLASS(CmpTypeMethod, Object);
  static bool Cmp(CmpType cmp, int32_t lv, int32_t rv);
};

// Reads the texts that leaves are given: "1,2,3" and "1:2,3;4:5". An empty piece throws.
class Tools : public Object {
  CLASS(Tools, Object);
  using Ints = Ref<List<int32_t>>;
  static Ints ParseListInt(const std::vector<std::string>& source);
  static Ints Convert2List(const std::string& str);
  static Ints Convert2Array(const std::string& str);
  static Ref<Groups<int32_t>> Convert2OneToMany(const std::string& str);  // a repeated key throws
  static void Convert2OneToMany2(const std::string& str, Ints& keys, Ref<List<Ints>>& values);
};
}  // namespace Tessik::AI

using Tessik::AI::BehaviorTreeRoot;
using Tessik::AI::CmpType;
using Tessik::AI::CmpTypeMethod;
