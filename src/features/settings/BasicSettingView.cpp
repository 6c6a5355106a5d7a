/*
 * Ties the toggles, sliders and quality group of the page to SettingData. OnCreate fetches the
 * settings, fills the widgets from them and then connects the sliders; from then on a handler
 * turns a widget's value into its stored form and writes it, which raises the update event. Most
 * switches store SHIELD or UNSHIELD, but other players are stored as a count, volumes as whole
 * percent and quality as a number counted from RENDER_QUALITY_LOW. Saving waits for OnDisable.
 */
#include "features/settings/BasicSettingView.h"

#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "render/quality/DeviceSetting.h"
#include "sound/music/BgMusicManager.h"
#include "sound/VolumeController.h"
#include "ui/dialogs/UIUtils.h"
#include "world/player/ofPlayer.h"

namespace ModuleSetting {

DESCRIBE(BasicSettingView)

void BasicSettingView::OnCreate() {
  SCRIPTED(OnCreate);
  // InitWidgetsValue and the handlers read through it without a check, so it comes first.
  settings_ = ofPlayer<SettingData>();
  setUpLanguages();
  SetSlidersScaleDir();
  InitWidgetsValue();
  setUpAccount();
  // Only now, for a slider also tells of the values that it is filled with.
  music_->react(reactionOf(this, &BasicSettingView::OnMusicSliderChange));
  sound_->react(reactionOf(this, &BasicSettingView::OnSoundSliderChange));
  speech_->react(reactionOf(this, &BasicSettingView::OnSpeechSliderChange));
}

void BasicSettingView::OnDisable() {
  SCRIPTED(OnDisable);
  settings_->SaveSettingData();
  // On this page the button volume is passed on here and not while the slider moves, so it changes
  // when the page is left.
  SetUIButtonAudioVolume();
}

void BasicSettingView::InitWidgetsValue() {
  SCRIPTED(InitWidgetsValue);
  // A switch that is on means hidden, so it is compared with SHIELD and not with a value for
  // shown.
  const auto shields = [this](int32_t type) { return settings_->GetSettingValue(type) == SettingData::SHIELD; };
  // Other players have no hidden flag: a count of 0 is what hides them.
  otherPlayers_.on(settings_->GetSettingValue(SettingType::PlayerCount) == 0);
  titles_.on(shields(SettingType::Title));
  effects_.on(shields(SettingType::PlayerFx));
  shaking_.on(shields(SettingType::ShockScreen));
  monsters_.on(shields(SettingType::Monster));
  silence_.on(shields(SettingType::Silent));
  gifts_.on(shields(SettingType::GiveNotice));
  snow_.on(shields(SettingType::SnowFx));
  music_->value(CalculateSoundVolume(SettingType::Music));
  sound_->value(CalculateSoundVolume(SettingType::Sound));
  speech_->value(CalculateSoundVolume(SettingType::Speech));
  // Turns the stored quality into an index: 1 becomes 0, and 0 becomes -1, which is no entry. The
  // subtraction is done in 64 bits so that the lowest stored number can't overflow. It has to stay
  // the reverse of OnRenderQualitySelectedChanged.
  selectOrNone(*quality_, int64_t(settings_->GetSettingValue(SettingType::RenderQuality)) - 1);
}

// ---- The picture

void BasicSettingView::setShield(int32_t settingType, bool isOn) {
  settings_->SetSettingValue(settingType, isOn ? SettingData::SHIELD : SettingData::UNSHIELD);
}

void BasicSettingView::OnShieldOtherPlayerChange(KToggle* toggle, bool isOn) {
  SCRIPTED(OnShieldOtherPlayerChange, toggle, isOn);
  // Switching off brings the maximum, not the count that was stored before, so switching on and
  // off again can change the setting.
  settings_->SetSettingValue(SettingType::PlayerCount, isOn ? 0 : SettingData::MAX_SHOW_PLAYER_COUNT);
}

void BasicSettingView::OnShieldTitleChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnShieldTitleChanged, toggle, isOn);
  setShield(SettingType::Title, isOn);
}

void BasicSettingView::OnShieldOtherParticeChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnShieldOtherParticeChanged, toggle, isOn);
  setShield(SettingType::PlayerFx, isOn);
}

void BasicSettingView::OnShieldShockScreenChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnShieldShockScreenChanged, toggle, isOn);
  setShield(SettingType::ShockScreen, isOn);
}

void BasicSettingView::OnShieldMonsterChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnShieldMonsterChanged, toggle, isOn);
  setShield(SettingType::Monster, isOn);
}

void BasicSettingView::OnShieldGiveNoticeChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnShieldGiveNoticeChanged, toggle, isOn);
  setShield(SettingType::GiveNotice, isOn);
}

void BasicSettingView::OnShieldSnowChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnShieldSnowChanged, toggle, isOn);
  setShield(SettingType::SnowFx, isOn);
}

void BasicSettingView::OnRenderQualitySelectedChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnRenderQualitySelectedChanged, group, index);
  // The sum is made in 64 bits and then narrowed, so it can't overflow on the way. Index 0 gives
  // RENDER_QUALITY_LOW.
  const int32_t quality = narrow<int32_t>(int64_t(index) + SettingData::RENDER_QUALITY_LOW);
  settings_->SetSettingValue(SettingType::RenderQuality, quality);
  // The setting merely remembers the choice; this call hands it to the device settings.
  DeviceSetting::qualityType(quality);
}

// ---- The sound

void BasicSettingView::OnSilentChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnSilentChanged, toggle, isOn);
  setShield(SettingType::Silent, isOn);
}

void BasicSettingView::SetSlidersScaleDir() {
  SCRIPTED(SetSlidersScaleDir);
  for (KSlider* slider : {&*music_, &*sound_, &*speech_}) UIUtils::SetSliderScaleDir(slider, UVScaleDirection::Forward);
}

float BasicSettingView::CalculateSoundVolume(int32_t settingType) const {
  SCRIPTED(CalculateSoundVolume, settingType);
  // Stored values outside the range are pulled in before they reach a slider: 53 gives 0.53, 150
  // gives 1 and -5 gives 0.
  return float(std::clamp(settings_->GetSettingValue(settingType), 0, 100)) / 100;
}

void BasicSettingView::SetSoundVolume(int32_t settingType, float volume) {
  SCRIPTED(SetSoundVolume, settingType, volume);
  // The fraction is cut off, so 0.537 is stored as 53; the small addition is too little to lift it
  // to 54. Nothing is clamped here, that happens on reading.
  settings_->SetSettingValue(settingType, trunc32(volume * 100 + 0.001f));  // as a float, 0.53 * 100 is less than 53
}

void BasicSettingView::SetUIButtonAudioVolume() {
  SCRIPTED(SetUIButtonAudioVolume);
  // The volume belongs to the class, not to one button, so a single assignment is enough.
  KComponentAudioCollective::audioVolume = VolumeController::chosenSoundVolume();
}

void BasicSettingView::OnMusicSliderChange(float value) {
  SCRIPTED(OnMusicSliderChange, value);
  // Music that is playing follows the slider through this event, which carries the exact value.
  // While it is being handled, the setting still holds the old volume.
  EventDispatcher::TriggerEvent(BgMusicEvent::CHANGE_MUSIC_VOLUME, value);
  SetSoundVolume(SettingType::Music, value);
}

void BasicSettingView::OnSoundSliderChange(float value) {
  SCRIPTED(OnSoundSliderChange, value);
  // Sound and speech have no event of their own; listeners learn of them from the general update
  // event.
  SetSoundVolume(SettingType::Sound, value);
}

void BasicSettingView::OnSpeechSliderChange(float value) {
  SCRIPTED(OnSpeechSliderChange, value);
  SetSoundVolume(SettingType::Speech, value);
}

}  // namespace ModuleSetting
