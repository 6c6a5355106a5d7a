#pragma once
#include "core/Singleton.h"
#include "sound/music/BgMusicInfo.h"

class EntityCreature;

// The channels of the background music, on the node "BGM_Slot" of the player's model: the light one, and a common one
// for each audioNum of the music table.
class BgMusicAudioSource : public Object, public Singleton<BgMusicAudioSource> {
  CLASS(BgMusicAudioSource, Object);
  static constexpr float kStopSeconds = 1.5f;
  FIELD(0, float, settingVolume);

  void made() override;
  void AddEventListener();  // for scripts
  Ref<BgMusicInfo> GetAudioSource(const Ref<EntityCreature>& target, const Ref<GameData::music>& musicData,
                                  bool isLightMusic);
  void StopAllBgMusic();
  bool CheckComIsPlaying() const;  // or loading
  bool CheckLightMusicIsPlaying() const;
  void RandomPlayLightMusic();
  void OnChangeMusicVolume(float volume);
  void TempCloseVolume();
  void ResetTempVolume();

  // The slot outlives the models that carry it.
  void putSlotOn(EntityCreature& carrier);
  void takeSlotOff();

 private:
  std::vector<Ref<BgMusicInfo>> channels() const;
  void onSettingChanged(int32_t settingType);
  OrderedMap<int32_t, Ref<BgMusicInfo>> _comMusic;
  Ref<LightMusic> _lightMusic;
  Handle<eng::Node> _audioSourceSlot;
};
