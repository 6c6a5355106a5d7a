#pragma once
#include "engine/Node.h"

class ACTSystemTools : public Object {
  CLASS(ACTSystemTools, Object);
  TEXT_CONSTANT(ROOT_NAME, "bip_master");  // the root bone of a skeleton
  CONSTANT(float, DEBUG_SHOW_TIME, 4);

  static void SetLayer(eng::Node* node, int32_t layer, bool includeChildren);
  // Nearest first: among the children of the node, then below each of them.
  static Found<eng::Node> GetBone(eng::Node* node, const std::string& boneName);
  // From the root bone down to the node, followed by `name`.
  static std::string GetBonePath(Handle<eng::Node> node, const std::string& name);
  static std::string ReplaceFirst(const std::string& input, const std::string& oldValue, const std::string& newValue,
                                  int32_t startAt);
  // These draw only inside a content editor, which the client never is.
  static void DrawCircleRange(Vec3 center, float radius);
  static void DrawSphereCast(Vec3 origin, Vec3 direction, float radius, float distance);
};

// The layers of actors. The world's camera leaves out TransparentFX: that is how things are hidden.
CONSTANTS(ACTLayerUtils, Default = 0, TransparentFX = 1, Actor = 6, ActorFly = 7, Terrain = 9);

// Speeds and places come from data files, scripts and the server; what is no number must not reach a node.
inline bool isFinite(Vec3 v) { return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z); }
