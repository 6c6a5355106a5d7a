#pragma once
#include <deque>

#include "kernel/Enum.h"
#include "kernel/List.h"
#include "protocol/spaceEvents.h"

CONSTANTS(DropItemGroupState, WAITING = 0, THROWING = 1, DONE = 2);

// The loot of one kill: after a delay its pieces come one by one.
class ClientDropItemGroup : public Object {
  CLASS(ClientDropItemGroup, Object);
  using Records = Ref<List<Ref<PbClientEntity>>>;
  ClientDropItemGroup(const Records& records, float x, float y, bool isServerItem);
  int32_t Update();  // a DropItemGroupState

 private:
  void createDrop(const PbClientEntity& record) const;

  int32_t _state = DropItemGroupState::WAITING;
  std::deque<Ref<PbClientEntity>> _createList;
  float _x, _y;  // along x and z
  bool _isServerItem;
  double _startTimeStamp, _lastThrowingTimeStamp = 0;  // in real time
};

// Sprays loot around the place where it fell.
class ClientDropManager : public Object {
  CLASS(ClientDropManager, Object);
  void made() override;
  // The records of the server bring their entity ids.
  void CreateEntityList(const ClientDropItemGroup::Records& records, float x, float y, bool isServerItem);
  void Update();
  void OnLeaveScene(int32_t mapId);  // what hasn't come yet is lost

 private:
  std::vector<Ref<ClientDropItemGroup>> _groupList;
};

// Scripts know this name.
class ClientDropItemManager : public Object {
  CLASS(ClientDropItemManager, Object);
};
