/*
 * Keeps records of one kind in a map for lookup and a list for editing, both pointing to the same
 * objects. Creating and removing change the two together, while setting a map replaces only the
 * map and ReInitDict makes it anew from the list. The classes derived from the template give these
 * steps names of their own; only the skills change how some of them work.
 */
#pragma once
#include "actor/data/ACTDataActor.h"
#include "actor/data/ACTDataEquipment.h"
#include "actor/data/ACTDataSkill.h"
#include "actor/data/ACTDataVisualFX.h"

// The records of one data file by id. The client fills only the map; the list is the content editor's working copy.
template<class T> class ACTDataList : public Object {
 public:
  using Dict = ById<Ref<T>>;

  // Looks at the list alone, so it is true even with a full map when the records came through the
  // map.
  bool IsEmpty() const { return m_dataList.empty(); }
  virtual void ReInitDict() {
    // The map is emptied in place, so whoever shares it sees the change, and records that are in
    // the map alone are lost. Keys come from the records: one made as 7 whose ID was later set to
    // 9 is then found under 9.
    m_dataDict->entries.clear();
    for (const Ref<T>& record : m_dataList) m_dataDict->entries.add(record->ID, record);
  }
  virtual Ref<T> LoadOrCreate(int32_t id) {
    create(id);
    return find(id);
  }

  std::vector<Ref<T>> m_dataList;
  Ref<Dict> m_dataDict = make<Dict>();

 protected:
  Ref<T> find(int32_t id) const { return m_dataDict->entries.get(id); }
  // The id must be free: create checks this first, and the cloning of skills removes the old
  // record.
  void add(int32_t id, const Ref<T>& record) {
    record->ID = id;
    m_dataDict->entries.add(id, record);
    m_dataList.push_back(record);
  }
  void create(int32_t id) {
    if (!find(id)) add(id, make<T>());
  }
  void remove(int32_t id) {
    // Must come before the removal from the map, since find needs the map to tell which record to
    // erase.
    std::erase(m_dataList, find(id));
    m_dataDict->entries.remove(id);
  }
};

class ACTDataActorList : public ACTDataList<ACTDataActor> {
  CLASS(ACTDataActorList, Object);
  Ref<ACTDataActor> GetActorData(int32_t id) const { return find(id); }
  void CreateACTDataActor(int32_t id) { create(id); }
  void RemoveACTDataActor(int32_t id) { remove(id); }
  Ref<Dict> GetActorDict() const { return m_dataDict; }
  // The map is shared, not copied, and must not be null. The list stays as it was.
  void SetActorDict(const Ref<Dict>& dict) { m_dataDict = dict; }
};

class ACTDataSkillList : public ACTDataList<ACTDataSkill> {
  CLASS(ACTDataSkillList, Object);
  Ref<ACTDataSkill> GetSkillData(int32_t id) const { return find(id); }
  void CreateACTDataSkill(int32_t id) { create(id); }
  void RemoveACTDataSkill(int32_t id) { remove(id); }
  Ref<Dict> GetSkillDict() const { return m_dataDict; }
  void SetSkillDict(const Ref<Dict>& dict) { m_dataDict = dict; }
  void ReInitDict() override;
  Ref<ACTDataSkill> LoadOrCreate(int32_t id) override;
  Ref<ACTDataSkill> Clone(int32_t sid, int32_t tid);  // in place of a skill that has the new id
};

class ACTDataVisualFXList : public ACTDataList<ACTDataVisualFX> {
  CLASS(ACTDataVisualFXList, Object);
  Ref<ACTDataVisualFX> GetVisualFXData(int32_t id) const { return find(id); }
  void CreateACTDataVisualFX(int32_t id) { create(id); }
  void RemoveACTDataVisualFX(int32_t id) { remove(id); }
  Ref<Dict> GetVisualFXDict() const { return m_dataDict; }
  void SetVisualFXDict(const Ref<Dict>& dict) { m_dataDict = dict; }
};

class ACTDataEquipmentList : public ACTDataList<ACTDataEquipment> {
  CLASS(ACTDataEquipmentList, Object);
  Ref<ACTDataEquipment> GetEquipmentData(int32_t id) const { return find(id); }
  void CreateACTDataEquipment(int32_t id) { create(id); }
  void RemoveACTDataEquipment(int32_t id) { remove(id); }
  Ref<Dict> GetEquipmentDict() const { return m_dataDict; }
  void SetEquipmentDict(const Ref<Dict>& dict) { m_dataDict = dict; }
};

class ACTDataEquipmentFXList : public ACTDataList<ACTDataEquipmentFX> {
  CLASS(ACTDataEquipmentFXList, Object);
  Ref<ACTDataEquipmentFX> GetEquipmentFXData(int32_t id) const { return find(id); }
  void CreateACTDataEquipmentFX(int32_t id) { create(id); }
  void RemoveACTDataEquipmentFX(int32_t id) { remove(id); }
  Ref<Dict> GetEquipmentFXDict() const { return m_dataDict; }
  // A later ReInitDict would clear the very map that was given here.
  void SetEquipmentFXDict(const Ref<Dict>& dict) { m_dataDict = dict; }
};
