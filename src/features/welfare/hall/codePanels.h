/*
 * Declares three tabs of the welfare hall: one takes a typed code, one shows a picture, and one
 * binds a phone. Each panel finds its widgets by path in its member initialisers. C++ builds
 * members in the order of their declaration, so a member that others name as their parent, such as
 * tips_ or _getBtn, must stand above them. Buttons and toggle groups get their handlers in the
 * same place, and so the wiring of a panel can be read from its private part.
 */
#pragma once
#include "features/welfare/hall/WelfareTabPanel.h"
#include "protocol/welfare.h"
#include "ui/kit/KDummyButton.h"
#include "ui/kit/KInputField.h"
#include "ui/widgets/lists/ItemListGrid.h"

namespace ModuleWelfare {

// A field, and the hint that lies over it until the player writes in it.
class HintedField : public Child<KInputField> {
 public:
  // Both paths are looked up from the same origin, so the hint needn't be a child of the field.
  HintedField(ChildOrigin from, std::string_view field, std::string_view hint);
  void set(const std::string& text) const;

 private:
  // A plain node and not a text, because one panel passes a container here and the other passes
  // labels.
  Child<eng::Node> hint_;
};

// Turns codes into gifts. The web configuration says which of the two kinds there are.
class ActivateCodePanel : public WelfareBasePanel {
  CLASS(ActivateCodePanel, WelfareBasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void RefreshIndex();
  void OnIndexChanged(KToggleGroup* group, int32_t index);
  void OnClickConfirmBtn();
  void ShowFloatTips(uint32_t respCode) const;

 private:
  // The code comes in beside the result, so the handler needn't rely on what the input field holds
  // by then.
  void onGiftAnswer(uint32_t result, const std::string& code);
  void onFanAnswer(uint32_t result, const Bytes& payload);
  void allowNext() { _confimBtn->SetButtonActive(); }

  Child<eng::Node> tips_{this, "Container_jihuoma/Container_npctips"};
  Child<eng::Text> _desc{tips_, "Label_txtmiaoshu"};
  View<IconContainer> picture_{tips_, "Container_meizi"};
  Child<eng::Node> scroll_{this, "Container_jihuoma/Container_jihuomajuanzhou"};
  Child<eng::Text> _title{scroll_, "Label_txtshurujihuoma"};
  Child<KButton> _confimBtn{scroll_, "Button_lingqujiangli", &ActivateCodePanel::OnClickConfirmBtn};
  Child<eng::Text> _confirmBtnLabel{_confimBtn, "label"};
  // The lambda reaches _inputField through this when it runs, so it may name a member that is
  // built later. It mustn't run during construction.
  View<KDummyButton> _inputHintBtn{scroll_, "Container_shurukuang/Container_inputHint",
                                   [this] { _inputField->edit(); }};
  Child<eng::Text> _inputHint{_inputHintBtn, "Label_txtshurutishi"};
  // Its hint is the very node that _inputHintBtn covers, so hiding the one takes the other away
  // too.
  HintedField _inputField{scroll_, "Container_shurukuang/Input_validateInput",
                          "Container_shurukuang/Container_inputHint"};
  Child<KToggleGroup> kinds_{this, "Container_jihuoma/ToggleGroup_index", &ActivateCodePanel::OnIndexChanged};
  Vec3 places_[2];
  int32_t kind_ = 0;
};

// A picture that tells where the game's fans meet. It depends on the platform.
class GuideFansPanel : public WelfareBasePanel {
  CLASS(GuideFansPanel, WelfareBasePanel);
  void OnShow(const Value& data) override;

 private:
  View<IconContainer> _bg{this, "Container_daofenjiemian/Container_daofentu"};
};

// Joins an item with the mark that it was received, so that a list cell gets both as one record.
struct PhoneItemWrapper : Object {
  CLASS(PhoneItemWrapper, Object);
  FIELD(0, Ref<BaseItemInfo>, item);
  FIELD(0, bool, hadGotReward);
};

class PhoneRewardItem : public ItemOf<Ref<PhoneItemWrapper>> {
  CLASS(PhoneRewardItem, KListItemBase);
  void Refresh() override;

 private:
  View<ItemGrid> cell_{this, "Container_wupin"};
  Child<eng::Image> received_{this, "Image_yilingqu"};
};

// Binds a phone to the account: its number, then the code that it has received.
class BindMobilePanel : public WelfareBasePanel {
  CLASS(BindMobilePanel, WelfareBasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClickGetCode();
  void OnClickCommit();
  void RefreshContentByBindState(const Ref<PbBindMobileInfo>& info);
  void RefreshReward(bool first_reward);
  static bool IsInternalPlatform();  // the publisher's own, whose scripts do all this
  bool isValidPhoneNumber() const;

 private:
  void showWait();
  Child<eng::Node> body_{this, "Container_gengxingongao"};
  Child<KScrollView> _scrollView{body_, "ScrollView_wupin"};
  Child<KList> _list{_scrollView, "mask/content", {.rows = 1}};
  Caption codeHelp_{body_, "Label_txtyanzhengtishi", 13282}, rewards_{body_, "Label_txtjiangli", 13283};
  // These labels are the same nodes that _numInput and _codeInput take as their hints: here they
  // get their words, there their field.
  Caption numberHint_{body_, "Label_txtshurushoujihao", 13284}, codeHint_{body_, "Label_txtshuruyanzhengma", 13285};
  Child<KButton> _getBtn{body_, "Button_huoquyanzhengma", &BindMobilePanel::OnClickGetCode};
  // This is the button's own label, so a text written here replaces the words on the button.
  Child<eng::Text> _countDownText{_getBtn, "label"};
  Child<KButton> _commitBtn{body_, "Button_tijiao", &BindMobilePanel::OnClickCommit};
  Caption commitLabel_{_commitBtn, "label", 13287};
  HintedField _numInput{body_, "Input_haoma", "Label_txtshurushoujihao"};
  HintedField _codeInput{body_, "Input_yanzhengma", "Label_txtshuruyanzhengma"};
  bool _canBind = true;
};

}  // namespace ModuleWelfare
