/*
 * Declares the character's page of the sheet as one container with its widgets bound to template
 * paths. The update methods each redraw one part from the player's present state and take no data,
 * so they can be called singly or all together through SetData. The click methods are bound to
 * their buttons where the members are declared. Parents are declared before the widgets they hold,
 * because members are constructed in that order.
 */
#pragma once
#include "ui/dialogs/RulesButton.h"
#include "ui/kit/KProgressBar.h"
#include "ui/kit/lists/KList.h"
#include "ui/models/ModelComponent.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/people/PlayerHead.h"

namespace ModuleRoleInfo {

// The first page of the character sheet: the player himself, his attributes, and the ways to all that he wears.
class RoleInfoView : public KContainer {
  CLASS(RoleInfoView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  // Redraws the whole page; OnEnable calls it once the subscriptions stand.
  void SetData();

  void UpdateBattle();
  void UpdateExp();
  void UpdateName();
  void UpdateLevel();
  // Draws the realm badge.
  void UpdateVip();
  void OnChangeRealm();
  void UpdateScore();
  void UpdateAvatar();
  void UpdateAllianceInfo();
  void UpdateFereInfo();
  // Besides its own dot this has the notice of the whole sheet checked.
  void UpdateSwitchEquipNotice();
  void UpdateDressUpNotice();
  void UpdateRealmNotice();
  // Ends with the badges, so a title event refreshes both buttons.
  void UpdateTitleNotice();
  void UpdateBadgeNotice();
  void UpdateWarSpiritNotice();
  // The bag event's cell is not used; the type of the bag decides.
  void UpdateNotice(int32_t bagType, uint32_t cell);
  void UpdateModelState(bool state);
  void RefreshNotice(int32_t id);

  void OnClickCharmValueBtn();
  void OnClickWorldLevelBtn();
  void OnClickRealmBtn();
  void OnClickSwitchShapBtn();
  void OnClickDressUpBtn();
  void OnClickTitleBtn();
  void OnClickSkillBtn();
  void OnClickBadgeBtn();
  void OnClickWarSpiritBtn();
  void OnClickProperDetailBtn();

 private:
  // Fills the two short lists, at most eight base and six senior attributes.
  void fillAttributes();
  void fillDetails();
  // Answers a change of fight force with everything that rests on attributes.
  void onStrengthChange();
  void onLevelChange();

  Child<eng::Node> basics_{this, "Container_jibenxinxi"};
  Child<eng::Text> _nameLabel{basics_, "Label_txtmingzi"};
  // Sits in the node named for the VIP level but shows the realm.
  View<RealmBadge> realmBadge_{basics_, "Container_vip"};
  // Hidden while the canvas of the sheet is off.
  View<ModelComponent> _roleModel{this, "Container_modle"};
  View<ModelComponent> _petModel{this, "Container_shenglingmodel"};  // his magic weapon
  Child<eng::Node> people_{this, "Container_juesexinxi"};
  Child<eng::Text> _allianceName{people_, "Label_txtlianmengmingzi"};
  Child<eng::Text> _fereName{people_, "Label_txtqinglvmingzi"};

  Child<eng::Node> attributes_{this, "Container_shuxing"};
  Child<eng::Text> _battleValue{attributes_, "Container_zhanli/Label_txtzhanlishuzi"};
  Child<eng::Text> _levelLabel{attributes_, "Label_txtdengji"};
  View<IconContainer> _peakLevel{attributes_, "Container_dianfengdengji"};
  Child<KProgressBar> _expProgress{attributes_, "Container_EXP/ProgressBar_jingyan"};
  // Found inside the progress bar, so it has to be declared after it.
  Child<eng::Text> expText_{_expProgress, "txtjingyan"};
  Child<KButton> _charmValueBtn{attributes_, "Button_meilizhi", &RoleInfoView::OnClickCharmValueBtn};
  Child<KButton> _worldLevelBtn{attributes_, "Button_shi", &RoleInfoView::OnClickWorldLevelBtn};
  Child<eng::Text> _attackScoreLabel{attributes_, "Label_txtgongjipingfen"};
  Child<eng::Text> _survivalScoreLabel{attributes_, "Label_txtshengchunpingfen"};
  Child<KList> _basePropList{attributes_, "List_jichushuxing"};
  Child<KList> _seniorPropList{attributes_, "List_jipingshuxing"};
  Child<KButton> _propertyDetailBtn{attributes_, "Button_shuxingjiacheng", &RoleInfoView::OnClickProperDetailBtn};
  Caption detailLabel_{_propertyDetailBtn, "label", 2392};
  // Hangs on attributes_ rather than pages_, so it stays when the row of buttons is hidden or
  // moved.
  DotButton _warSpiritBtn{attributes_, "Button_zhanling", &RoleInfoView::OnClickWarSpiritBtn};

  // The row that UpdateBadgeNotice shifts when the badge button comes or goes.
  Child<eng::Node> pages_{attributes_, "Container_anniu"};
  DotButton _realmBtn{pages_, "Button_jingjie", &RoleInfoView::OnClickRealmBtn};
  DotButton _switchSharpBtn{pages_, "Button_huaxing", &RoleInfoView::OnClickSwitchShapBtn};
  DotButton _dressUpBtn{pages_, "Button_zhuangban", &RoleInfoView::OnClickDressUpBtn};
  DotButton _titleBtn{pages_, "Button_chenghao", &RoleInfoView::OnClickTitleBtn};
  // A plain button, as no notice is kept for the skills here.
  Child<KButton> _skillBtn{pages_, "Button_jineng", &RoleInfoView::OnClickSkillBtn};
  DotButton _badgeBtn{pages_, "Button_huizhang", &RoleInfoView::OnClickBadgeBtn};

  Child<eng::Node> details_{this, "Container_tips"};
  // Closing only hides the node; the rows stay in the list until it is filled again.
  Child<KButton> _propCloseBtn{details_, "Button_gunbitanchuang", [this] { details_.show(false); }};
  Caption detailsTitle_{details_, "Container_jichushuxingbiaoti/Label_txtjichushuxing", 2392};
  Child<KList> _basePropDetailList{details_, "List_jichushuxing"};
  // OnClickProperDetailBtn sizes this and the outer backdrop to the filled list.
  Child<eng::Node> listBackdrop_{details_, "Container_jichushuxingbg/ScaleImage_sharedtanchuangerjimianbanbg"};
  Child<eng::Node> backdrop_{details_, "ScaleImage_sharedtanchuangbg"};
  float _levelLabelX = 0;  // as the template has it
};

}  // namespace ModuleRoleInfo
