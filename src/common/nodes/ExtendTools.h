#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"

namespace Common::ExtendTools {

// Small helpers for nodes and texts.
class ExtendTools : public Object {
  CLASS(ExtendTools, Object);
  static void RecalculateStateHeight(
      eng::Text* stateText);  // toward the height of its text; exactly, when the pivot is on an edge
  static Found<eng::Node> FindChildByName(eng::Node* transform, const std::string& boneName);  // at any depth; none
  static void ResetPositionAngles(eng::Node* transform);

  // A new one. The old one is still found first until the frame ends.
  template<class T> static T* AddComponentOnlyOne(eng::Node* gameObject) {
    eng::destroy(gameObject->get<T>());
    return gameObject->add<T>();
  }
  // `type` becomes 1 when it was added, else 0.
  template<class T> static T* GetOrAddComponentOnlyOne(eng::Node* gameObject, int32_t& type) {
    type = gameObject->get<T>() ? 0 : 1;
    return gameObject->getOrAdd<T>();
  }
};

}  // namespace Common::ExtendTools

using Common::ExtendTools::ExtendTools;
