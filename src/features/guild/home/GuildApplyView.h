/*
 * Declares the list of applicants, its rows, and the popup that sets the limits of the automatic
 * approval. The list owns the popup and fills it through SetData; the popup sends its values
 * itself when saved, and the list hears of the outcome through events. Most members bind to a node
 * by its path when they are constructed, so a member that serves as parent has to be declared
 * before its children.
 */
#pragma once
#include "features/guild/guildParts.h"
#include "ui/dialogs/PopupView.h"
#include "ui/hud/main/VipItem.h"
#include "ui/kit/KToggle.h"
#include "ui/widgets/input/NumberStepper.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/lists/Pressed.h"
#include "ui/widgets/people/PlayerHead.h"

namespace ModuleGuild {

// Who asks to be let in.
class GuildApplyItem : public ItemOf<Ref<PbAllianceApplyer>> {
  CLASS(GuildApplyItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void OnClickAgreeBtn();
  void OnClickIgnoreBtn();

 private:
  View<PlayerHead> head_{this, "Container_touxiang"};
  View<ModuleMainUI::VipItem> vip_{this, "Container_vip"};
  Child<eng::Text> name_{this, "Label_txtmingzi"};
  LevelLabel level_{this,
                    {.level = "Label_txtdengji", .peakIcon = "Container_dengjiicon", .peak = "Label_txtdianfeng"}};
  Child<eng::Text> force_{this, "Label_txtzhanli"};
  Child<KButton> ignore_{this, "Button_hulue", &GuildApplyItem::OnClickIgnoreBtn};
  Caption ignoreLabel_{ignore_, "label", 20767};
  Child<KButton> agree_{this, "Button_tongyi", &GuildApplyItem::OnClickAgreeBtn};
  Caption agreeLabel_{agree_, "label", 20768};
  // Asks for the row's record through a callback, since the row has none yet when its members are
  // constructed.
  Pressed<Ref<PbAllianceApplyer>> pressed_{[this] { return record(); }};
};

// A limit of the automatic approval: with buttons, and a keypad over its number.
class ApprovalLimit {
 public:
  ApprovalLimit(ChildOrigin from, std::string_view path, int32_t languageId);
  // Sets the number together with its upper bound; the bound must fit into a uint32_t for value()
  // to return it whole.
  void set(uint32_t value, int64_t most) { number_.reset(value, most); }
  uint32_t value() const { return uint32_t(number_.value()); }

 private:
  // Has to stay the first member: the others are constructed with it as their parent, and
  // construction follows the order of declaration.
  Child<eng::Node> row_;
  Caption caption_;
  NumberStepper number_;
  // Lies on the same node as the stepper's label, so a press on the number itself opens the
  // keypad.
  View<KDummyButton> keypad_;
};

// Who is let in without being asked about.
class GuildAutoApproveSetView : public PopupView {
  CLASS(GuildAutoApproveSetView, PopupView);
  void SetData(const Ref<PbAllianceSetting>& setting, bool isOn);  // shows it
  void OnClickSaveBtn();

 private:
  Caption title_{this, "Label_txtbiaoti", 20764};
  Child<KButton> close_{this, "Button_gunbi", &PopupView::OnClickCloseBtn};
  ApprovalLimit force_{this, "Container_zhanli", 20769}, level_{this, "Container_dengji", 20770};
  Caption hint_{this, "Label_txttishi", 20771};
  Child<KButton> cancel_{this, "Button_quxiao", &PopupView::OnClickCloseBtn};
  Caption cancelLabel_{cancel_, "label", 11};
  Child<KButton> save_{this, "Button_baocun", &GuildAutoApproveSetView::OnClickSaveBtn};
  Caption saveLabel_{save_, "label", 20772};
  // Kept from SetData until the save, because the request needs the flag as well. No control of
  // this popup changes it.
  bool isOn_ = false;
};

class GuildApplyView : public KContainer {
  CLASS(GuildApplyView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void CheckRights();
  void OnAllianceApplyersResp();
  void OnAllianceSettingResp();
  void OnAutoApproveChanged(bool isOn);
  void OnClickApplySetBtn();

 private:
  Caption tips_{this, "Label_txttishi", 20850};
  Child<KToggle> autoApprove_{this, "Toggle_zidong", &GuildApplyView::OnAutoApproveChanged};
  Caption autoApproveLabel_{this, "Label_txtzidong", 20763};
  Child<KButton> limits_{this, "Button_shezhi", &GuildApplyView::OnClickApplySetBtn};
  Caption limitsLabel_{limits_, "label", 20764};
  View<PageableScrollView> applicants_{this, "ScrollView_shenqing", {.columns = 1, .items = 20}};
  Child<eng::Node> nobody_{this, "Container_wushenqing"};
  View<IconContainer> nobodyPicture_{nobody_, "Container_npc"};
  Caption nobodyText_{nobody_, "Label_txtwushenqing", 20762};
  // The callback captures nothing, which works because answerAll is static and needs no state of
  // the view.
  Child<KButton> refuseAll_{this, "Button_quanbujujue", [] { answerAll(false); }};
  Caption refuseAllLabel_{refuseAll_, "label", 20765};
  Child<KButton> acceptAll_{this, "Button_quanbutongyi", [] { answerAll(true); }};
  Caption acceptAllLabel_{acceptAll_, "label", 20766};
  View<GuildAutoApproveSetView> setting_{this, "Container_zidongshezhi"};
  static void answerAll(bool isAccepted);
};

}  // namespace ModuleGuild
