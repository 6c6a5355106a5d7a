#pragma once
#include "assets/Loan.h"
#include "net/Listeners.h"

class ACTActor;
class EntityAvatar;

// Seats an avatar on its ride and takes it off. Others ride what the server says; the player mounts by himself a while
// after he has dismounted, and tells the server. The id of a ride is that of its pet times 100, plus its grade.
class RideManager : public Object {
  CLASS(RideManager, Object);
  // What the server is told; the last two while the player's own ride is hidden.
  CONSTANT(uint8_t, down, 0);
  CONSTANT(uint8_t, up, 1);
  CONSTANT(uint8_t, unvisible_down, 2);
  CONSTANT(uint8_t, unvisible_up, 3);
  FIELD(0, float, dismountTimeStamp);    // in real time; 0: it doesn't mount by itself
  FIELD(0, bool, canCheckToRide, true);  // false while it owns a boss

  explicit RideManager(EntityAvatar* owner);
  ~RideManager() override;
  void made() override;
  void Release();
  Handle<ACTActor> ride() const;  // the model

  void Update();
  bool CheckAutoMount() const;
  bool TryAutoMount(uint32_t rideId);
  void OtherTryAutoMount();
  bool Mount(uint32_t rideId);
  bool Dismount(bool send_to_server);
  void ResetDismountTime(bool check);
  void CreateActor();
  void DestroyActor();
  void AddBox(eng::Node* go);

  void MountReq();
  void DisMountReq();
  void RequestDisMountReq();  // only the request: it stays on its ride
  void RPC(uint8_t value);

  void OnControllerLoaded();
  void OnActorLoaded();
  void OnRideIdChange();
  void OnActiveRideIdChange();
  void OnPlayerEnterSpace();
  void OnPlayerLeaveSpace();
  void OnDeath();
  void UpdateBossOwner(uint32_t entityId, bool visible);

  bool IsSelf() const;
  bool IsPlayer() const;
  bool InCity() const;
  bool IsInBornTime() const;
  bool IsClientScene() const;
  bool CheckInstanceCanRide() const;
  bool CheckRideState() const;
  bool CheckInViewingMode() const;

 private:
  uint32_t wantedRide() const;
  void mountIn(float seconds);
  void stopRetrying();
  bool isChangingModel() const;
  bool isBlocked() const;
  bool isShown() const;
  void changeAttributes(const Ref<List<int32_t>>& ids, int32_t value) const;
  void takeModel(ACTActor* model);
  bool wantsModel(const ACTActor& model, bool wasCalledOff);
  void seatRider(ACTActor& model);
  void noteRideForNextModel(int32_t actorId) const;
  void leaveRide();

  Handle<EntityAvatar> _owner;
  Loan<ACTActor> modelRequest_;
  uint32_t _rideId = 0;  // the one that it sits on or waits for
  int32_t _actorID = 0;  // of that one's model
  bool _actorLoaded = false, _switchingSpace = false, _firstActorLoaded = true;
  uint32_t timerId = 0, tempRideId = 0;  // another avatar tries again while it is transformed
  Listeners listeners_;
};
