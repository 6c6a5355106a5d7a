#pragma once
#include "kernel/List.h"
#include "world/scenes/SceneManager.h"

// Who throws a drop of the server.
class DropItemOwnerData : public Object {
  CLASS(DropItemOwnerData, Object);
  FIELD(0, uint32_t, ownerId);
  FIELD(0, float, delay);
};

class DropItemGroupData : public Object {
  CLASS(DropItemGroupData, Object);
  FIELD(0, float, timeStamp);  // in real time
};

// Keeps, for one scene, who has thrown which drop, and the groups that were thrown lately. The scripts fill both lists.
class DropItemGroupManager : public SceneManager {
  CLASS(DropItemGroupManager, SceneManager);
  using Owners = Map<uint32_t, Ref<DropItemOwnerData>>;
  CONSTANT(float, DROP_ITEM_GROUP_EXIST_TIME, 2);
  FIELD(0, Ref<Owners>, _dropItemOwnerDict, make<Owners>());          // by the entity id of the drop
  FIELD(0, std::vector<Ref<DropItemGroupData>>, _dropItemGroupList);  // the oldest first

  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  void Update();
  Ref<DropItemOwnerData> GetDropItemGroupData(uint32_t id) const;
  bool RemoveDropItemOwnerData(uint32_t id);
  float GetDelay(int32_t index) const;  // of that drop of a group

  // Only the scripts give these a body.
  void AddEventListeners();
  void RemoveEventListeners();
  void RemoveDropItemGroup(const Ref<DropItemGroupData>& group);

 private:
  double nextCheck_ = 0;  // in real time
};
