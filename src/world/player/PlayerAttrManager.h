#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"
#include "net/Listeners.h"

class ACTActor;
class PlayerAvatar;
namespace TessikEngine::RPC {
class AttachedInfo;
class CellAttachedInfo;
}  // namespace TessikEngine::RPC

// Tells the server where the player is, and gives him back energy and, where the client fights, health.
class PlayerAttrManager : public Object, public Singleton<PlayerAttrManager> {
  CLASS(PlayerAttrManager, Object);
  static PlayerAttrManager* GetInstance() { return Instance(); }
  void OnPlayerEnterWorld();
  void OnPlayerLeaveWorld();
  void OnPlayerEnterMap(int32_t mapID);
  void OnMissionEnd();
  void OnPlayerRelive();
  void LevelChanged();

  void Update();
  void SyncPos();       // when he is alive and has moved
  void SyncPosForce();  // also when not
  void StopMove();

  void RecoverAttr();
  void restoreServersValues();  // health and energy: what a fight that the client has computed has cost stays there
  void OnSyncAttrs(uint32_t entityId, const Bytes& bytes);
  void OnSyncOriginAttrs(const Bytes& bytes);

 private:
  Handle<ACTActor> reportedModel() const;  // none while no reports are wanted
  void report(const ACTActor& model);
  void onServersAttrs(const Ref<TessikEngine::RPC::AttachedInfo>& info);
  void onArrival(const Ref<TessikEngine::RPC::CellAttachedInfo>& info);

  Handle<PlayerAvatar> player_;  // whom it listens to
  bool _syncPos = false;         // from the entry into a map until its mission ends
  double _startTimeStamp = 0;    // the frame's real time at which the present interval began
  Vec3 _prePos;                  // as last reported
  int64_t serversHitPoints_ = 0;
  int32_t serversEnergy_ = 0;
  uint32_t _recoverAttrTimerID = 0;
  uint16_t _lastAccountLevel = 0;
  Listeners listeners_;
};
