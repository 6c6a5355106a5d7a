#pragma once
#include "kernel/Type.h"

// How loud sounds and music are, from 0 to 1. While it is closed, music, pooled sounds and creatures are silent.
class VolumeController : public Object {
  CLASS(VolumeController, Object);
  // What the player has set: 0 when he wants silence.
  static float chosenSoundVolume();
  static float chosenMusicVolume();

  void made() override;
  float soundVolume() const;
  float musicVolume() const;
  bool closed() const;
  void Close();
  void Reset();
  void CloseEntityVolume();
  void ResetEntityVolume();
  void AddEventListeners();
  void OnUpdateSystemSetting(int32_t settingType);

 private:
  bool _isClosed = false;
};
