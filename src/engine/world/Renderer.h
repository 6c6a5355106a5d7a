#pragma once
#include "engine/assets/assets.h"
#include "engine/Node.h"
#include "engine/world/Mesh.h"

namespace eng {

// What makes a node of the world visible. The components of its node hear `visible` and `invisible` in the drawing
// step, when it comes into the view of a camera or leaves the last one. Without a main camera every active one counts
// as seen.
class Renderer : public Component {
  CLASS(Renderer, Component);
  FIELD(0, bool, updateWhenOffscreen);  // of a skin; only kept
  FIELD(0, int32_t, sortOrder);
  FIELD(0, std::string, sortLayer);  // only kept
  FIELD(0, bool, castsShadows, true);
  FIELD(0, bool, takesShadows, true);
  FIELD(0, int32_t, lightMap, -1);
  FIELD(0, Vec4, lightMapPlace, 1, 1, 0, 0);  // scale and offset

  PROPERTY(Ref<Material>, shared, dropOwn);  // the asset, which others use too
  const Ref<Material>& own();                // a copy of it for this one alone, made when first asked for; may be none
  void own(Ref<Material> material) { own_ = std::move(material); }
  Material* shown() const { return own_ ? own_.get() : shared_.get(); }
  ShaderValues overrides;  // hold over those of the material

  virtual Bounds bounds() const { return {node().pos(), {}}; }  // in the world
  bool seen() const;
  bool wasSeen() const;                          // by the cameras as they stood in the last drawing step; much cheaper
  bool announced() const { return announced_; }  // its node was told `visible` last

  void enable() override;
  void disable() override;

 private:
  friend void tellVisibility();
  void dropOwn() { own_ = nullptr; }
  void announce(bool seen);
  Ref<Material> own_;
  size_t place_ = 0;  // among the active ones
  bool announced_ = false;
};
const std::vector<Renderer*>& activeRenderers();  // in no order
void tellVisibility();                            // a step of the frame

class MeshRenderer : public Renderer {
  CLASS(MeshRenderer, Renderer);
  FIELD(0, Ref<Mesh>, mesh);
  Bounds bounds() const override;
};

// A mesh whose vertices each follow one bone.
class SkinnedRenderer : public Renderer {
  CLASS(SkinnedRenderer, Renderer);
  FIELD(0, Ref<Mesh>, mesh);
  FIELD(0, Handle<Node>, rootBone);
  FIELD(0, std::vector<Handle<Node>>, bones);
  FIELD(0, float, reach, 2);  // of every pose, from the root bone

  Mat4 boneToWorld(size_t bone) const;  // that of its own node where the bone is missing
  Bounds bounds() const override;
};

// Gives the particles of the Effect on its node their material and sort order.
class ParticleRenderer : public Renderer {
  CLASS(ParticleRenderer, Renderer);
  Bounds bounds() const override;
};

// A band through points that faces the camera.
class LineRenderer : public Renderer {
  CLASS(LineRenderer, Renderer);
  FIELD(0, std::vector<Vec3>, points);
  FIELD(0, bool, inWorld, true);  // else the points are in the space of its node
  FIELD(0, float, startWidth, 0.2f);
  FIELD(0, float, endWidth, 0.2f);
  FIELD(0, Color, startColor, Color::white);
  FIELD(0, Color, endColor, Color::white);

  Vec3 worldPoint(size_t i) const { return inWorld ? points.at(i) : node().toWorld(points.at(i)); }
  Bounds bounds() const override;
};

// A text that stands in the world, centred on its node.
class TextRenderer : public Renderer {
  CLASS(TextRenderer, Renderer);
  FIELD(0, std::string, text);
  FIELD(0, Ref<Font>, font);
  FIELD(0, float, lineHeight, 0.3f);  // metres
  FIELD(0, Color, color, Color::white);
};

// A node with one of the shapes of Mesh.h and a white material; the cube has a solid box.
Node* primitive(const std::string& shape);

}  // namespace eng
