#pragma once
#include "actor/data/dataLists.h"

// What the data files hold, by id; each file fills one map.
struct ACTSerializableData : Object {
  CLASS(ACTSerializableData, Object);
  template<class T> using Records = ById<Ref<T>>;
  FIELD(0, Ref<Records<ACTDataSkill>>, SkillsDict, make<Records<ACTDataSkill>>());
  FIELD(0, Ref<Records<ACTDataActor>>, ActorsDict, make<Records<ACTDataActor>>());
  FIELD(0, Ref<Records<ACTDataVisualFX>>, VisualFXsDict, make<Records<ACTDataVisualFX>>());
  FIELD(0, Ref<Records<ACTDataEquipment>>, EquipmentDict, make<Records<ACTDataEquipment>>());
  FIELD(0, Ref<Records<ACTDataEquipmentFX>>, EquipmentFXDict, make<Records<ACTDataEquipmentFX>>());
};

// The records of the running actor system. ACTRunTimeData is the way to them.
class ACTSystemData : public Object {
  CLASS(ACTSystemData, Object);
  FIELD(0, Ref<ACTDataActorList>, ActorList);
  FIELD(0, Ref<ACTDataSkillList>, SkillList);
  FIELD(0, Ref<ACTDataVisualFXList>, VisualFXList);
  FIELD(0, Ref<ACTDataEquipmentList>, EquipmentList);
  FIELD(0, Ref<ACTDataEquipmentFXList>, EquipmentFXList);
  FIELD(0, bool, isInitedBySerializableData);

  void InitBySerializableData(const Ref<ACTSerializableData>& data);  // shares its maps
  void ReInit();  // makes the maps from the editor's lists, unless they came from the files
};
