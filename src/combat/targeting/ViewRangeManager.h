#pragma once
#include "kernel/List.h"

class EntityCreature;

// The entities close to a friend of the player's, looked for ten times a second. Only the scripts use them.
class ViewRangeManager : public Object {
  CLASS(ViewRangeManager, Object);
  explicit ViewRangeManager(EntityCreature* ower);
  void made() override;
  void Release();

  void StartCheck();
  void EndCheck();  // forgets everybody without a report
  void Check();
  void RefreshView();
  float GetViewRange() const;  // metres; the dead see nothing
  int32_t GetParam() const;

  bool IsMyRangeEntityListContains(uint32_t entityId) const;
  Ref<List<uint32_t>> GetInMyRangeEntityList() const;  // live, in the order in which they came
  void AddEntityToMyRange(uint32_t entityId);
  void RemoveEntityFromMyRange(uint32_t entityId);

  // Without scripts these do nothing.
  void RefreshGrass(uint32_t entityId);  // it has come or gone
  void AddEventListener();
  void RemoveEventListener();

 private:
  Handle<EntityCreature> _owner;
  const Ref<List<uint32_t>> inMyRangeEntityList = make<List<uint32_t>>();
  std::vector<uint32_t> checkResultList;  // what the latest check found
  uint32_t timerId = 0;
  bool isInCheck = false;
};
