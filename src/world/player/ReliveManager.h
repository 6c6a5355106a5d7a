#pragma once
#include "kernel/List.h"
#include "net/Listeners.h"
#include "world/scenes/SceneManager.h"

// The player's revivals in one scene. Where the client fights it decides about them too; elsewhere it only opens the
// panel for the server.
class ReliveManager : public SceneManager {
  CLASS(ReliveManager, SceneManager);
  using SceneManager::SceneManager;
  // The wait or the cost after so many revivals. The last entry holds for all later ones; without any it is 0.
  static int32_t valueFor(int32_t used, const Ref<List<int32_t>>& values);

  void OnEnter() override;
  void OnExit() override;
  void OnPlayerDeath(uint32_t killerId);
  void OnShowRelivePanel(uint16_t cd, int32_t reliveRemainNum, const std::string& killer, int32_t costCount,
                         uint16_t extraCd);
  void OnRelive(int32_t reviveType, int32_t reliveCount, bool send);  // 1 on the spot, 2 at the entrance
  void OnSetPlayerAvatarDeadNum(int32_t num);
  void OnPlayerAvatarDeath();  // scripts may supply it
  void SetReliveType(int32_t reliveType);
  int32_t GetRelivedNum() const;
  FIELD(0, int32_t, _reliveType);  // only scripts read it

 private:
  static constexpr int32_t kOnTheSpot = 1, kAtTheEntrance = 2;
  void onCombatComplete();

  int32_t _relivedNum = 0, _reliveTotalNum = 0;
  Ref<List<int32_t>> _reliveCdList, _reliveCostList;
  Listeners listeners_;
};
