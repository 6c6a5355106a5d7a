#pragma once
#include "engine/Component.h"
#include "kernel/List.h"

// What the actors of the game are made of: records of the files "ACTData....pbuf".
struct ACTDataActor : Object {
  CLASS(ACTDataActor, Object);
};
struct ACTDataSkill : Object {
  CLASS(ACTDataSkill, Object);
};
struct ACTDataVisualFX : Object {
  CLASS(ACTDataVisualFX, Object);
};
struct ACTDataEquipment : Object {
  CLASS(ACTDataEquipment, Object);
};

// All of them, by id.
struct ACTSerializableData : Object {
  CLASS(ACTSerializableData, Object);
  template<class T> using Records = Map<int32_t, Ref<T>>;
  const Ref<Records<ACTDataActor>> ActorsDict = make<Records<ACTDataActor>>();
  const Ref<Records<ACTDataSkill>> SkillsDict = make<Records<ACTDataSkill>>();
  const Ref<Records<ACTDataVisualFX>> VisualFXsDict = make<Records<ACTDataVisualFX>>();
  const Ref<Records<ACTDataEquipment>> EquipmentDict = make<Records<ACTDataEquipment>>();
};

// The actor system of the running game, on the node "ACTSystem".
class ACTSystemDriver : public eng::Component {
  CLASS(ACTSystemDriver, eng::Component);
  FIELD(0, bool, runtimeMode);
  FIELD(0, Ref<ACTSerializableData>, SystemData);
};
