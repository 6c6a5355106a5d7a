#pragma once
#include "engine/Node.h"

// Where one role stood. The label names it in the error line when there is no role.
struct ACTEditRoleInfo : Object {
  CLASS(ACTEditRoleInfo, Object);
  FIELD(0, Handle<eng::Node>, role);
  FIELD(0, Vec3, positionBak);
  FIELD(0, Quat, rotationBak);
  void SaveTransformInfo(const std::string& label);
  void ReadTransformInfo(const std::string& label);
};

// Saves and restores where the attacker and the victim of the test scene stand.
class ACTEditCtrlRoleTransform : public eng::Component {
  CLASS(ACTEditCtrlRoleTransform, eng::Component);
  FIELD(0, Ref<ACTEditRoleInfo>, theAttacker, make<ACTEditRoleInfo>());
  FIELD(0, Ref<ACTEditRoleInfo>, theVictime, make<ACTEditRoleInfo>());
  void SaveTransformInfo();
  void ReadTransformInfo();
  void CtrlTransform(const Callback<void()>& attackerCallBack, const Callback<void()>& victimCallBack);
};
