/*
 * Opens the methods of the record lists by name and adds the steps that only skills need. Public
 * methods with their body in the header, inherited ones included, get an OPEN_METHOD line, while
 * those with a body here begin with SCRIPTED instead. The events of a skill carry its id, which is
 * why the skill versions go on to call SetDirty or ResetID after the common work is done.
 */
#include "actor/data/dataLists.h"

#include "kernel/Method.h"

DESCRIBE(ACTDataActorList, ACTDataSkillList, ACTDataVisualFXList, ACTDataEquipmentList, ACTDataEquipmentFXList)

OPEN_METHOD(ACTDataActorList, GetActorData, &ACTDataActorList::GetActorData);
OPEN_METHOD(ACTDataActorList, CreateACTDataActor, &ACTDataActorList::CreateACTDataActor);
OPEN_METHOD(ACTDataActorList, RemoveACTDataActor, &ACTDataActorList::RemoveACTDataActor);
OPEN_METHOD(ACTDataActorList, GetActorDict, &ACTDataActorList::GetActorDict);
OPEN_METHOD(ACTDataActorList, SetActorDict, &ACTDataActorList::SetActorDict);
OPEN_METHOD(ACTDataActorList, IsEmpty, &ACTDataActorList::IsEmpty);
// ReInitDict is inherited, so this pointer has the type of a member of ACTDataList<ACTDataActor>;
// the class named first is what ties it to the actor list.
OPEN_METHOD(ACTDataActorList, ReInitDict, &ACTDataActorList::ReInitDict);
OPEN_METHOD(ACTDataActorList, LoadOrCreate, &ACTDataActorList::LoadOrCreate);

OPEN_METHOD(ACTDataSkillList, GetSkillData, &ACTDataSkillList::GetSkillData);
OPEN_METHOD(ACTDataSkillList, CreateACTDataSkill, &ACTDataSkillList::CreateACTDataSkill);
OPEN_METHOD(ACTDataSkillList, RemoveACTDataSkill, &ACTDataSkillList::RemoveACTDataSkill);
OPEN_METHOD(ACTDataSkillList, GetSkillDict, &ACTDataSkillList::GetSkillDict);
OPEN_METHOD(ACTDataSkillList, SetSkillDict, &ACTDataSkillList::SetSkillDict);
// ReInitDict and LoadOrCreate have no line here, unlike in the other lists, because skills
// override both below.
OPEN_METHOD(ACTDataSkillList, IsEmpty, &ACTDataSkillList::IsEmpty);

OPEN_METHOD(ACTDataVisualFXList, GetVisualFXData, &ACTDataVisualFXList::GetVisualFXData);
OPEN_METHOD(ACTDataVisualFXList, CreateACTDataVisualFX, &ACTDataVisualFXList::CreateACTDataVisualFX);
OPEN_METHOD(ACTDataVisualFXList, RemoveACTDataVisualFX, &ACTDataVisualFXList::RemoveACTDataVisualFX);
OPEN_METHOD(ACTDataVisualFXList, GetVisualFXDict, &ACTDataVisualFXList::GetVisualFXDict);
OPEN_METHOD(ACTDataVisualFXList, SetVisualFXDict, &ACTDataVisualFXList::SetVisualFXDict);
OPEN_METHOD(ACTDataVisualFXList, IsEmpty, &ACTDataVisualFXList::IsEmpty);
OPEN_METHOD(ACTDataVisualFXList, ReInitDict, &ACTDataVisualFXList::ReInitDict);
OPEN_METHOD(ACTDataVisualFXList, LoadOrCreate, &ACTDataVisualFXList::LoadOrCreate);

OPEN_METHOD(ACTDataEquipmentList, GetEquipmentData, &ACTDataEquipmentList::GetEquipmentData);
OPEN_METHOD(ACTDataEquipmentList, CreateACTDataEquipment, &ACTDataEquipmentList::CreateACTDataEquipment);
OPEN_METHOD(ACTDataEquipmentList, RemoveACTDataEquipment, &ACTDataEquipmentList::RemoveACTDataEquipment);
OPEN_METHOD(ACTDataEquipmentList, GetEquipmentDict, &ACTDataEquipmentList::GetEquipmentDict);
OPEN_METHOD(ACTDataEquipmentList, SetEquipmentDict, &ACTDataEquipmentList::SetEquipmentDict);
OPEN_METHOD(ACTDataEquipmentList, IsEmpty, &ACTDataEquipmentList::IsEmpty);
OPEN_METHOD(ACTDataEquipmentList, ReInitDict, &ACTDataEquipmentList::ReInitDict);
OPEN_METHOD(ACTDataEquipmentList, LoadOrCreate, &ACTDataEquipmentList::LoadOrCreate);

OPEN_METHOD(ACTDataEquipmentFXList, GetEquipmentFXData, &ACTDataEquipmentFXList::GetEquipmentFXData);
OPEN_METHOD(ACTDataEquipmentFXList, CreateACTDataEquipmentFX, &ACTDataEquipmentFXList::CreateACTDataEquipmentFX);
OPEN_METHOD(ACTDataEquipmentFXList, RemoveACTDataEquipmentFX, &ACTDataEquipmentFXList::RemoveACTDataEquipmentFX);
OPEN_METHOD(ACTDataEquipmentFXList, GetEquipmentFXDict, &ACTDataEquipmentFXList::GetEquipmentFXDict);
OPEN_METHOD(ACTDataEquipmentFXList, SetEquipmentFXDict, &ACTDataEquipmentFXList::SetEquipmentFXDict);
OPEN_METHOD(ACTDataEquipmentFXList, IsEmpty, &ACTDataEquipmentFXList::IsEmpty);
OPEN_METHOD(ACTDataEquipmentFXList, ReInitDict, &ACTDataEquipmentFXList::ReInitDict);
OPEN_METHOD(ACTDataEquipmentFXList, LoadOrCreate, &ACTDataEquipmentFXList::LoadOrCreate);

void ACTDataSkillList::ReInitDict() {
  SCRIPTED(ReInitDict);
  // The qualified name runs the common rebuild; a plain call would enter this override again
  // without end. Afterwards the map holds just the skills of the list, so the loop reaches all of
  // them.
  ACTDataList::ReInitDict();
  for (const Ref<ACTDataSkill>& skill : m_dataList) skill->SetDirty(true);
}

Ref<ACTDataSkill> ACTDataSkillList::LoadOrCreate(int32_t id) {
  SCRIPTED(LoadOrCreate, id);
  // The common part makes the skill if the id is unknown, so there is always one to work on.
  // ResetID runs for a skill that was already there as well as for a new one.
  const auto skill = ACTDataList::LoadOrCreate(id);
  skill->ResetID();
  return skill;
}

Ref<ACTDataSkill> ACTDataSkillList::Clone(int32_t sid, int32_t tid) {
  SCRIPTED(Clone, sid, tid);
  // The reference is taken before the removal, so a skill can be cloned onto its own id: Clone(5,
  // 5) takes skill 5 out and puts its copy in. An unknown sid returns before anything is removed,
  // so the skill tid stays.
  const auto source = find(sid);
  if (!source) return nullptr;
  remove(tid);
  const auto copy = source->Clone();
  // Writes tid into the copy and enters it in both map and list; the removal above keeps the list
  // from holding two skills with that id.
  add(tid, copy);
  copy->SetDirty(true);  // so that its events learn the new id
  return copy;
}
