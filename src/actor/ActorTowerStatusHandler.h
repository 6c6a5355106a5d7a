#pragma once
#include "ui/kit/KContainer.h"

// On a tower: shows one of three marks while the tower is an enemy. The scripts hand in the marks and say which one.
class ActorTowerStatusHandler : public KContainer {
  CLASS(ActorTowerStatusHandler, KContainer);
  FIELD(0, Handle<eng::Node>, GoTowerGreen);
  FIELD(0, Handle<eng::Node>, GoTowerRed);
  FIELD(0, Handle<eng::Node>, GoTowerYellow);
  FIELD(0, uint32_t, EntityId);

  void ChangeTowerStatusToGreen(uint32_t eid);
  void ChangeTowerStatusToRed(uint32_t eid);
  void ChangeTowerStatusToYellow(uint32_t eid);
  bool CheckIsEenmy() const;

  void OnEnable() override;
  void OnDisable() override;
  void AddEventListener();  // without scripts these two do nothing
  void RemoveEventListener();

 private:
  void changeStatus(uint32_t eid, Handle<eng::Node> mark);
  void showOnly(Handle<eng::Node> shown);
};
