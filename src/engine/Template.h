#pragma once
#include "engine/Asset.h"
#include "engine/Node.h"

namespace eng {

// A tree of nodes outside of every scene, to be copied by `spawn`. Its text has one node per line, two blanks of indent
// per level, the name first:
//   node 1
//   Container_market 720x1440
//     Label_txtTitle 300x30 @210,-30 "Market" fs=24 al=4
// The README of practice/ names all words.
class Template : public Asset {
  CLASS(Template, Asset);
  // Damage throws with file, line and column.
  static Ref<Template> read(const std::string& file, std::string_view text);

  Ref<Node> root;
};

// A scene in the same form; it may have several roots.
class SceneAsset : public Asset {
  CLASS(SceneAsset, Asset);
  static Ref<SceneAsset> read(const std::string& file, std::string_view text);

  std::vector<Ref<Node>> roots;
};

// What a living tree looks like as a template. Reading it back gives an equal tree.
std::string save(const Node& node);
// What is wrong with a template or scene, one line each: unknown words, missing sprites, missing required children.
std::vector<std::string> check(const std::string& file, std::string_view text);

// Copies the tree of a template; any other asset throws CastError, none NullReference.
Node* spawn(const Ref<Asset>& asset, Node* parent = nullptr);

}  // namespace eng
