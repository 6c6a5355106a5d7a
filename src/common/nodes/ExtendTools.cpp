/*
 * Fits a text's rectangle to its contents, searches a node's descendants by name and resets a
 * node's local position and rotation.
 */
#include "common/nodes/ExtendTools.h"

#include "common/nodes/rectangleOf.h"
#include "kernel/Method.h"

DESCRIBE(Common::ExtendTools::ExtendTools)

namespace Common::ExtendTools {

void ExtendTools::RecalculateStateHeight(eng::Text* stateText) {
  SCRIPTED_STATIC(ExtendTools, RecalculateStateHeight, stateText);
  eng::Rectangle& rect = rectangleOf(stateText->node());
  const float wanted = stateText->naturalHeight(), pivot = rect.pivot().y;
  rect.cornerHi(rect.cornerHi() + Vec2(0, (1 - pivot) * (wanted - rect.height())));
  // The height is read again after the upper corner has moved. With the pivot at 0.5, going from
  // 20 toward 40 gives 30 after the first step and 35 after this one.
  rect.cornerLo(rect.cornerLo() + Vec2(0, pivot * (rect.height() - wanted)));
}

Found<eng::Node> ExtendTools::FindChildByName(eng::Node* transform, const std::string& boneName) {
  SCRIPTED_STATIC(ExtendTools, FindChildByName, transform, boneName);
  eng::Node* found = transform->find(boneName);
  for (int i = 0; !found && i < transform->childCount(); i++) found = FindChildByName(transform->child(i), boneName);
  return found;
}

void ExtendTools::ResetPositionAngles(eng::Node* transform) {
  SCRIPTED_STATIC(ExtendTools, ResetPositionAngles, transform);
  transform->localPos({});
  transform->localRot({});
}

}  // namespace Common::ExtendTools
