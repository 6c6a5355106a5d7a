/*
 * Answers searches from two maps that may hold stale entries: notes only append, and a search
 * removes what no longer fits before it returns a reference to the list itself.
 */
#include "engine/NodeIndex.h"

#include "engine/Stage.h"

namespace eng {

void NodeIndex::note(Node& node) {
  if (room_ == 0 || !node.activeInTree()) return;
  // With room_ at 1 it falls to 0 here, so this note is dropped with both maps and the next search
  // refills them.
  if (--room_ > 0) return enter(node);
  byName_.clear();
  byTag_.clear();
}

void NodeIndex::enter(Node& node) {
  byName_[node.name].push_back(&node);
  byTag_[node.tag].push_back(&node);
}

void NodeIndex::fill() {
  room_ = 4096;
  for (auto& scene : stage().scenes)
    for (auto& root : scene->roots)
      root->each([&](Node& node) {
        room_ += 2;
        if (node.activeInTree()) enter(node);
      });
}

const NodeIndex::Nodes& NodeIndex::search(ByLabel& index, NodeLabel Node::*label, std::string_view text) {
  static const Nodes none;
  if (room_ == 0) fill();
  const auto found = index.find(std::string(text));
  if (found == index.end()) return none;
  Nodes& nodes = found->second;
  std::erase_if(nodes,
                [&](const Handle<Node>& node) { return !node || !node->activeInTree() || *node.*label != text; });
  std::ranges::sort(nodes, {}, [](const Handle<Node>& node) { return node->id(); });
  // A node noted twice has equal ids side by side after the sort, which unique needs.
  nodes.erase(std::unique(nodes.begin(), nodes.end()), nodes.end());
  return nodes;
}

}  // namespace eng
