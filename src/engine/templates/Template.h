#pragma once
#include "engine/assets/Asset.h"
#include "engine/Node.h"

namespace eng {

// A tree of nodes outside of every scene, to be copied by `spawn`. Its file has one node per line below "node 1", two
// blanks of indent per level; the name first, in quotes when it holds blanks, then words in any order:
//   120x48             size; makes the node a rectangle, as all nodes below one are
//   @x,y[,z]           place; of a rectangle from the upper left corner of its parent, y negative downward
//   fill               as large as the parent; or anchor=x,y,x,y and pivot=x,y: the size is what exceeds the anchors
//   rot=x,y,z scale=s  turned and scaled
//   off                not active
//   layer=Terrain      its layer; tag=Player: its tag
//   "text" fs=20 al=4 c=ff0000cc img=sprite    text or image on it: size, alignment 0 to 8, colour, sprite
//   =List:pageable     what it is for the interface kit, where the name doesn't tell; "=" alone: its name means nothing
//   +class field=value adds a component, up to the next "+". Assets are meant by name, other nodes by path: ../Label_a
//   use=path           another template stands here; the words and lines below change it or add to it
//   grown              has the children that are asked for (Child.h)
// What a name like Button_close brings by itself stands in nameRules.cpp. Lines that begin with # are comments.
class Template : public Asset {
  CLASS(Template, Asset);
  // Damage throws with file, line and column.
  static Ref<Template> read(const std::string& file, std::string_view text);

  Ref<Node> root;
};

// A scene in the same form, below "scene 1"; it may have several roots.
class SceneAsset : public Asset {
  CLASS(SceneAsset, Asset);
  static Ref<SceneAsset> read(const std::string& file, std::string_view text);

  std::vector<Ref<Node>> roots;
};

// What a living tree looks like as a template. Reading it back gives an equal tree.
std::string save(const Node& node);
// What is wrong with a template or scene, one line each: unknown words, missing sprites, missing required children.
std::vector<std::string> check(const std::string& file);
std::vector<std::string> check(const std::string& file, std::string_view text);

// Copies the tree of a template; any other asset throws CastError, none NullReference.
Node* spawn(const Ref<Asset>& asset, Node* parent = nullptr);

}  // namespace eng
