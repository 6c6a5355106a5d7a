#pragma once
#include "ui/kit/KContainer.h"

namespace ModuleLogin {

// An unseen surface in front of a character: dragging across it turns him.
class SelectRoleComponent : public KContainer {
  CLASS(SelectRoleComponent, KContainer);
  using OnTurn = Callback<void(Vec3 eulerAngles)>;
  CONSTANT(float, ROTE_SPEED, 1);  // degrees for each unit
  FIELD(0, OnTurn, dragCallBack);
  FIELD(0, bool, Dragable);
  static SelectRoleComponent* addTo(eng::Node& panel, const OnTurn& onTurn);  // behind all its controls

  void beginDrag(eng::PointerEvent& event) override;
  void drag(eng::PointerEvent& event) override;

 private:
  std::optional<Vec2> placeOf(const eng::PointerEvent& event) const;
  Vec2 _currentPosition;
};

}  // namespace ModuleLogin
