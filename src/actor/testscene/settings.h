#pragma once
#include "actor/ACTActor.h"
#include "engine/Input.h"

// What a designer sets on the components of the content team's test scene. The game itself uses none of them.

struct ACTDataSettingKeyAction : Object {
  CLASS(ACTDataSettingKeyAction, Object);
  FIELD(0, eng::KeyCode, KeyCode);
  FIELD(0, int32_t, ActionID);
};

struct ACTDataSetting : Object {
  CLASS(ACTDataSetting, Object);
  FIELD(0, Handle<ACTActor>, Actor);
  FIELD(0, std::vector<Ref<ACTDataSettingKeyAction>>, KeyActionList);
  void perform(int32_t skillID) const;  // nothing without an actor, or for an unknown skill
};

// One step of a chain of attacks.
struct ACTDataSettingAction : Object {
  CLASS(ACTDataSettingAction, Object);
  FIELD(0, bool, Enable);
  FIELD(0, int32_t, ActionID);
  FIELD(0, int32_t, CutTime);  // milliseconds before the next step may start
};

struct ACTDataSettingContiAttack : Object {
  CLASS(ACTDataSettingContiAttack, Object);
  FIELD(0, Handle<ACTActor>, Actor);
  FIELD(0, std::vector<Ref<ACTDataSettingAction>>, ActionArr);
};

struct ACTDataSettingStandBy : Object {
  CLASS(ACTDataSettingStandBy, Object);
  FIELD(0, Handle<ACTActor>, Actor);
  FIELD(0, std::vector<int32_t>, ActionIdList);
  FIELD(0, float, MinDuration);  // seconds between two actions
  FIELD(0, float, MaxDuration);
};
