#pragma once
#include <unordered_set>

#include "engine/window/SpritePainter.h"
#include "engine/world/draws.h"

namespace eng {

class Canvas;

// Draws renderers, effects and trails: those that a camera sees, and those that stand inside its panels.
class WorldPainter {
 public:
  WorldPainter(Gpu& gpu, Shading& shading) : meshes_(gpu, shading), sprites_(gpu) {}

  void beginPicture();
  void paint(const ViewDraw& view);

  // What stands in a canvas is drawn in the order of its tree, in a light of its own.
  bool standsInPanel(const Node& node) const { return !inPanels_.empty() && inPanels_.contains(&node); }
  void paintInPanel(const Node& node, const Camera* camera, const Mat4& worldToClip);

 private:
  struct Thing {
    const Component* component;
    int32_t queue, order;
    float distance;
  };
  std::vector<Thing> thingsSeen(const ViewDraw& view, const Sight& sight) const;
  void addShadows(const std::vector<Thing>& things);
  void draw(const Component& thing, const Sight& sight);

  MeshPainter meshes_;
  SpritePainter sprites_;
  std::vector<const Component*> inWorld_;
  std::unordered_set<const Node*> inPanels_;
};

}  // namespace eng
