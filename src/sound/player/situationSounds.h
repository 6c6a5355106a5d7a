#pragma once
#include "sound/player/PlayerSound.h"

// The small kinds of the player's sounds.

class DeathSound : public PlayerSound {
  CLASS(DeathSound, PlayerSound);
  void AddEventListeners() override;
  void OnDeath();
};

// Sounds when he comes back to life on the map where he died.
class ReliveSound : public PlayerSound {
  CLASS(ReliveSound, PlayerSound);
  void AddEventListeners() override;
  void OnDeath();
  void OnRelive();
  void OnLeaveScene(int32_t mapId);

 private:
  bool _dieFlag = false;
};

class LevelUpSound : public PlayerSound {
  CLASS(LevelUpSound, PlayerSound);
  void AddEventListeners() override;
  void OnLevelChange();
  bool RandomPlaySound(int32_t level);  // always; scripts may be choosier

 private:
  uint16_t _level = 0;
  bool isFirstNotice_ = true;
};

// Items that fly to him together sound one a frame.
class DropItemSound : public PlayerSound {
  CLASS(DropItemSound, PlayerSound);
  void AddEventListeners() override;
  void Update() override;
  void OnStartPickUp();
  void OnEndPickUp();

 private:
  int32_t _startPickUpCount = 0, _endPickUpCount = 0;
};

// A loop while his health is low, outside of cities. Only scripts use it.
class NearingDeathSound : public PlayerSound {
  CLASS(NearingDeathSound, PlayerSound);
  void Start() override;
  void Release() override;
  void AddEventListeners() override;
  void OnEnterScene(int32_t mapId);
  void OnHpChange();
  void OnMissionEnd();

 private:
  void stopLoop();
  bool _isPlayingNearDeathSound = false, _nearDeathSoundSwitch = false;
  uint32_t _nearDeathSoundID = 0;
};

// These two reminders always sound the first time in a day, and by chance after that.
class SkillInCDNoticeSound : public PlayerSound {
  CLASS(SkillInCDNoticeSound, PlayerSound);
  void AddEventListeners() override;
  void OnNotice();
};

class NotEnoughEnergyNoticeSound : public PlayerSound {
  CLASS(NotEnoughEnergyNoticeSound, PlayerSound);
  void AddEventListeners() override;
  void OnNotice();
};
