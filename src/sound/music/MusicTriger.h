#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// Asks in every frame for boss or monster music while such enemies are in the world and no such music plays.
class MusicTriger : public Object {
  CLASS(MusicTriger, Object);
  using PlayForMap = Callback<void(int32_t)>;
  void SetCheckInfo(int32_t mapID, bool checkBossMusic, bool checkMonsterMusic, const PlayForMap& playBossMusicAct,
                    const PlayForMap& playMonsterMusicAct);
  void StartCheck();
  void StopCheck();
  void Stop();
  void CheckMusic();
  int32_t CheckMonsterType() const;
  int32_t CheckMonster(int32_t targetType1, int32_t targetType2) const;  // the first type if either is there; else 0

 private:
  static constexpr int32_t kSmallMonster = 1, kBigMonster = 2, kBoss = 3;
  int32_t _mapID = 0;
  bool _isCheckBossMusic = false, _isCheckMonsterMusic = false;
  PlayForMap _playBossMusicAct, _playMonsterMusicAct;
};
