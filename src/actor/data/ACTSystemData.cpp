/*
 * Sets up the five record lists, either over dictionaries that are handed in or by having the
 * existing lists rebuild their own. After InitBySerializableData, ReInit does nothing.
 */
#include "actor/data/ACTSystemData.h"

#include "kernel/Method.h"

DESCRIBE(ACTSerializableData, ACTSystemData)

template<class L> static Ref<L> listOver(const Ref<typename L::Dict>& records) {
  auto list = make<L>();
  // The list refers to the same dictionary as the data object; no records are copied.
  list->m_dataDict = records;
  return list;
}

void ACTSystemData::InitBySerializableData(const Ref<ACTSerializableData>& data) {
  SCRIPTED(InitBySerializableData, data);
  isInitedBySerializableData = true;
  ActorList = listOver<ACTDataActorList>(data->ActorsDict);
  SkillList = listOver<ACTDataSkillList>(data->SkillsDict);
  VisualFXList = listOver<ACTDataVisualFXList>(data->VisualFXsDict);
  EquipmentList = listOver<ACTDataEquipmentList>(data->EquipmentDict);
  EquipmentFXList = listOver<ACTDataEquipmentFXList>(data->EquipmentFXDict);
}

void ACTSystemData::ReInit() {
  SCRIPTED(ReInit);
  if (isInitedBySerializableData) return;
  // A list that hasn't been set is skipped, so ReInit also works on partly filled data.
  if (SkillList) SkillList->ReInitDict();
  if (ActorList) ActorList->ReInitDict();
  if (VisualFXList) VisualFXList->ReInitDict();
  if (EquipmentList) EquipmentList->ReInitDict();
  if (EquipmentFXList) EquipmentFXList->ReInitDict();
}
