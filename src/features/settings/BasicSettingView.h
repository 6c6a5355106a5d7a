/*
 * Declares the settings page whose code is split over two sources, one for picture and sound and
 * one for language, account and customer service. Widgets are bound to their nodes and handlers as
 * members, while values and texts that depend on settings or configuration are filled in from
 * OnCreate. The members are built in the order written, so containers such as shields_, media_ and
 * account_ must stay above what they contain. The handlers share settings_, and the language
 * methods share the list, its keys and the current index.
 */
#pragma once
#include "features/settings/SettingSwitch.h"
#include "ui/widgets/lists/DropDownList.h"

// Naming the class is enough here, since the header holds just a Ref to it; the sources that call
// it include the full header.
class SettingData;

namespace ModuleSetting {

// The first page of the settings: what is hidden, volumes, quality, language and account. Each change acts at once, and
// is saved when the page is hidden.
class BasicSettingView : public KContainer {
  CLASS(BasicSettingView, KContainer);
  void OnCreate() override;
  void OnDisable() override;
  void InitWidgetsValue();

  void OnShieldOtherPlayerChange(KToggle* toggle, bool isOn);
  void OnShieldTitleChanged(KToggle* toggle, bool isOn);
  void OnShieldOtherParticeChanged(KToggle* toggle, bool isOn);
  void OnShieldShockScreenChanged(KToggle* toggle, bool isOn);
  void OnShieldMonsterChanged(KToggle* toggle, bool isOn);
  void OnSilentChanged(KToggle* toggle, bool isOn);
  void OnShieldGiveNoticeChanged(KToggle* toggle, bool isOn);
  void OnShieldSnowChanged(KToggle* toggle, bool isOn);
  void OnRenderQualitySelectedChanged(KToggleGroup* group, int32_t index);

  void SetSlidersScaleDir();
  float CalculateSoundVolume(int32_t settingType) const;  // 0 to 1
  // Takes 0 to 1 and stores percent, the reverse of CalculateSoundVolume.
  void SetSoundVolume(int32_t settingType, float volume);
  void SetUIButtonAudioVolume();
  void OnMusicSliderChange(float value);
  void OnSoundSliderChange(float value);
  void OnSpeechSliderChange(float value);

  // In BasicSettingView.account.cpp
  void OnClickDropDownList(DropDownItem* item);
  // Returns nothing in spite of its name: it shows or hides the account container and its button.
  void IsShowSwitchAccount();
  void OnClickSwitchAccountBtn();
  void OnClickContactCustomerBtn();
  void OpenCustomerServiceUrl();  // left to the scripts

 private:
  // Serves the switches that store SHIELD or UNSHIELD; the one for other players stores a count
  // and goes past it.
  void setShield(int32_t settingType, bool isOn);
  void setUpLanguages();
  void fillLanguages();
  void setUpAccount();

  Child<eng::Node> shields_{this, "Container_pingbixuanxiang"};
  SettingSwitch otherPlayers_{shields_, 0, 200036, &BasicSettingView::OnShieldOtherPlayerChange};
  SettingSwitch titles_{shields_, 1, 200037, &BasicSettingView::OnShieldTitleChanged};
  SettingSwitch effects_{shields_, 2, 200038, &BasicSettingView::OnShieldOtherParticeChanged};
  SettingSwitch shaking_{shields_, 3, 200039, &BasicSettingView::OnShieldShockScreenChanged};
  SettingSwitch monsters_{shields_, 4, 200040, &BasicSettingView::OnShieldMonsterChanged};
  SettingSwitch silence_{shields_, 5, 200041, &BasicSettingView::OnSilentChanged};
  SettingSwitch gifts_{shields_, 6, 200042, &BasicSettingView::OnShieldGiveNoticeChanged};
  SettingSwitch snow_{shields_, 7, 200043, &BasicSettingView::OnShieldSnowChanged};

  Child<eng::Node> media_{this, "Container_yinxiaohuazhi"};
  Child<KSlider> music_{media_, "Slider_yinyue"}, sound_{media_, "Slider_yinxiao"}, speech_{media_, "Slider_yuyin"};
  // The three captions use the same node name, but each is looked up under its own slider.
  Caption musicCaption_{music_, "txtyinyue", 200044};
  Caption soundCaption_{sound_, "txtyinyue", 200045};
  Caption speechCaption_{speech_, "txtyinyue", 200046};
  Child<KToggleGroup> quality_{media_, "ToggleGroup_huazhi", &BasicSettingView::OnRenderQualitySelectedChanged};
  Caption qualityCaption_{quality_, "Label_txthuazhi", 200047};
  // The layout may lack this node and the caption below; setUpLanguages gives up without the
  // holder.
  Child<eng::Node> languageHolder_{media_, "Container_dropdownlist0", kOptional};
  Child<eng::Text> languageCaption_{media_, "Label_txtyuyan", kOptional};

  Child<KButton> contact_{this, "Button_lianxikefu", &BasicSettingView::OnClickContactCustomerBtn};
  Caption contactCaption_{contact_, "label", 42001};
  Child<eng::Node> account_{this, "Container_zhanghao"};
  Caption accountCaption_{account_, "Label_txtzhanghao", 65};
  Child<eng::Text> accountName_{account_, "Label_txtzhanghaoshu"};
  // Sits inside account_, so hiding that container hides the button too, whatever its own state.
  Child<KButton> switchAccount_{account_, "Button_qiehuanzhanghao", &BasicSettingView::OnClickSwitchAccountBtn};
  Caption switchCaption_{switchAccount_, "label", 64};

  // Null until OnCreate, which has to run before any handler or OnDisable.
  Ref<SettingData> settings_;
  // Stays unset when the layout has no holder for it.
  Handle<DropDownList> languages_;
  // In the same order as the entries, so an entry's index is valid here as well.
  std::vector<std::string> languageKeys_;  // of its entries
  // Stays at 0 if the language in use isn't among those offered. A click doesn't move it, as the
  // language stays the same until the restart.
  int32_t languageIndex_ = 0;              // of the one in use
};

}  // namespace ModuleSetting
