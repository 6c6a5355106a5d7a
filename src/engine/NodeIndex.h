#pragma once
#include <unordered_map>

#include "engine/Node.h"

namespace eng {

// The active nodes by name and by tag. It hears of nodes that become active or get another label, but not of those that
// leave: a search sorts them out. When it has heard much more than it began with, it forgets everything, and the next
// search fills it again. So a world that nobody searches pays nothing.
class NodeIndex {
 public:
  using Nodes = std::vector<Handle<Node>>;
  const Nodes& named(std::string_view name) { return search(byName_, &Node::name, name); }  // oldest first
  const Nodes& tagged(std::string_view tag) { return search(byTag_, &Node::tag, tag); }
  void note(Node& node);

 private:
  using ByLabel = std::unordered_map<std::string, Nodes>;
  const Nodes& search(ByLabel& index, NodeLabel Node::*label, std::string_view text);
  void fill();
  void enter(Node& node);

  ByLabel byName_, byTag_;
  size_t room_ = 0;  // for so many more notes; 0 while it is empty
};

}  // namespace eng
