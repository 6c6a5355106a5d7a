#pragma once
#include "engine/Component.h"
#include "kernel/List.h"
#include "kernel/Message.h"

// What the actors of the game are made of: records of the files "ACTData....pbuf".
struct ACTDataActor : Message {
  CLASS(ACTDataActor, Message);
};
struct ACTDataSkill : Message {
  CLASS(ACTDataSkill, Message);
};
struct ACTDataVisualFX : Message {
  CLASS(ACTDataVisualFX, Message);
};
struct ACTDataEquipment : Message {
  CLASS(ACTDataEquipment, Message);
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
