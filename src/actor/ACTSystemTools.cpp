/*
 * Helpers without state for layers, bones and text. GetBone goes down the tree and GetBonePath
 * goes up, both by recursion.
 */
#include "actor/ACTSystemTools.h"

#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(ACTSystemTools)

void ACTSystemTools::SetLayer(eng::Node* node, int32_t layer, bool includeChildren) {
  SCRIPTED_STATIC(ACTSystemTools, SetLayer, node, layer, includeChildren);
  if (includeChildren)
    node->layerAll(layer);
  else
    node->layer = layer;
}

Found<eng::Node> ACTSystemTools::GetBone(eng::Node* node, const std::string& boneName) {
  SCRIPTED_STATIC(ACTSystemTools, GetBone, node, boneName);
  eng::Node* bone = node->find(boneName);
  // The loop stops at the first branch that has the bone; later branches aren't searched.
  for (int i = 0; !bone && i < node->childCount(); i++) bone = GetBone(node->child(i), boneName);
  return bone;
}

std::string ACTSystemTools::GetBonePath(Handle<eng::Node> node, const std::string& name) {
  SCRIPTED_STATIC(ACTSystemTools, GetBonePath, node, name);
  if (!node) return name;
  const std::string own = node->name;
  // For a node "hand" below "arm" below the root bone, and the name "ring", the path grows from
  // "hand/ring" to "arm/hand/ring" and ends as "bip_master/arm/hand/ring". Without a root bone
  // above, it goes on to the topmost node.
  const std::string path = name.empty() ? own : own + "/" + name;
  return own == ROOT_NAME ? path : GetBonePath(node->parent(), path);
}

std::string ACTSystemTools::ReplaceFirst(const std::string& input, const std::string& oldValue,
                                         const std::string& newValue, int32_t startAt) {
  SCRIPTED_STATIC(ACTSystemTools, ReplaceFirst, input, oldValue, newValue, startAt);
  // startAt counts UTF-16 units, while find needs bytes. In UTF-8 an "é" at the front is one unit
  // but two bytes, so a start of 1 becomes 2. A start past the end is cut to the length.
  const size_t from = u16sub(input, 0, std::min<int32_t>(startAt, u16len(input))).size();
  const size_t at = input.find(oldValue, from);
  // Without a match the text comes back unchanged.
  return at == std::string::npos ? input : std::string(input).replace(at, oldValue.size(), newValue);
}

void ACTSystemTools::DrawCircleRange(Vec3 center, float radius) {
  SCRIPTED_STATIC(ACTSystemTools, DrawCircleRange, center, radius);
}

void ACTSystemTools::DrawSphereCast(Vec3 origin, Vec3 direction, float radius, float distance) {
  SCRIPTED_STATIC(ACTSystemTools, DrawSphereCast, origin, direction, radius, distance);
}
