/*
 * Draws the character's page of the sheet and opens the windows that lead on from it. OnEnable
 * subscribes to player fields and events and then draws everything through SetData; after that
 * each change redraws only the parts that depend on it. The figures come from the player and the
 * attribute lists of RoleInfoDataManager, and the red dots from checks that are asked again
 * whenever the bag, the titles, the realm or the worn shapes change. A season changes the level
 * text, the badge button, the place of the button row and which shape window opens.
 */
#include "features/character/sheet/RoleInfoView.h"

#include "core/EntityPropertyDefine.h"
#include "core/ExtensionUtil.h"
#include "core/fight_attri_config.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "events/BagEvents.h"
#include "events/FunctionEvents.h"
#include "events/RoleInfoEvent.h"
#include "events/TitleEvents.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/character/sheet/attributeItems.h"
#include "features/character/titles/TitleData.h"
#include "features/dungeon/CopyData.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/marriage/MarryData.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/combat/attributeTables.h"
#include "tables/combat/levelTables.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/fightForce.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRoleInfo {

using GameData::Function;
using GameData::function_helper;
using GameData::isOpen;

DESCRIBE(RoleInfoView)

namespace {
Ref<PlayerAvatar> player() { return PlayerAvatar::Player(); }
// Hands the panel the row of the function as its data; SwitchEquipmentShapePanel, for one, reads
// its starting tab from it.
void open(int32_t panel, int32_t functionId) { ExtensionUtil::Show(panel, function_helper::GetFunction(functionId)); }
}  // namespace

void RoleInfoView::OnCreate() {
  // Kept because UpdateLevel moves the label in a season and needs the first place to reckon from.
  _levelLabelX = _levelLabel.node().localPos().x;
  const Vec3 place = _petModel.node().localPos();
  // Only the depth changes; x and y stay as the template has them.
  _petModel.node().localPos({place.x, place.y, -1000});
  for (const auto* above : {&people_, &details_, &pages_}) (*above)->getOrAdd<ReorderUISortingOrder>();
  for (const auto* list : {&_basePropList, &_seniorPropList, &_basePropDetailList}) {
    (*list)->SetColumns(2);
    (*list)->SetGap(10, list == &_basePropDetailList ? 30 : 100);
  }
  for (const auto* hidden : {&_charmValueBtn, &_worldLevelBtn}) (*hidden).show(!Global::isDevado);
  pages_.show(!Global::isDevado);
}

void RoleInfoView::OnEnable() {
  // The details start closed each time, so they are not filled until the player asks for them.
  details_.show(false);
  // Fight force stands in for the attributes: its change also refreshes the scores and both lists.
  watchPlayer(*this, "fight_force", bind(this, &RoleInfoView::onStrengthChange));
  watchPlayer(*this, "exp", bind(this, &RoleInfoView::UpdateExp));
  watchPlayer(*this, "name", bind(this, &RoleInfoView::UpdateName));
  watchPlayer(*this, "level", bind(this, &RoleInfoView::onLevelChange));
  watchPlayer(*this, "realm", bind(this, &RoleInfoView::OnChangeRealm));
  listen(BagEvents::Update, &RoleInfoView::UpdateNotice);
  listen(RoleInfoEvent::ROLE_INFO_PANEL_CANVAS_STATE, &RoleInfoView::UpdateModelState);
  listen(RoleInfoEvent::SWITCH_SHAPE_EQUIPMENT_INFO_UPDATE, &RoleInfoView::UpdateSwitchEquipNotice);
  listen(FunctionEvents::ON_NOTICE_CHANGE, &RoleInfoView::RefreshNotice);
  listen(TitleEvents::UpdateTitleData, &RoleInfoView::UpdateTitleNotice);
  listen(TitleEvents::TITLE_CHECK_UPDATE, &RoleInfoView::UpdateTitleNotice);  // he has looked at a new one
  // This one redraws the number alone, where the player's own fight_force refreshes the attributes
  // as well.
  listen(EntityPropertyDefine::fight_force_client, &RoleInfoView::UpdateBattle);
  // The subscriptions bring what changes from now on; this draws the present state.
  SetData();
}

void RoleInfoView::SetData() {
  SCRIPTED(SetData);
  UpdateBattle();
  UpdateExp();
  UpdateName();
  UpdateLevel();
  UpdateVip();
  UpdateSwitchEquipNotice();
  UpdateDressUpNotice();
  UpdateRealmNotice();
  // Also brings the badge button up to date, which is why that has no call of its own here.
  UpdateTitleNotice();
  UpdateScore();
  UpdateAllianceInfo();
  UpdateFereInfo();
  UpdateWarSpiritNotice();
  UpdateAvatar();
  fillAttributes();
}

void RoleInfoView::onLevelChange() {
  UpdateLevel();
  // The level decides how much experience the bar is measured against.
  UpdateExp();
}

void RoleInfoView::onStrengthChange() {
  UpdateBattle();
  UpdateScore();
  fillAttributes();
  // Closed details can wait, as opening them fills them anew.
  if (details_->activeSelf()) fillDetails();
  UpdateRealmNotice();
}

void RoleInfoView::fillAttributes() {
  constexpr int32_t kBase = 1, kSenior = 2;  // the column `subtype`
  // Takes rows in the order of the list and drops those beyond the limit: of ten base rows the
  // first eight are shown.
  const auto show = [](const Child<KList>& list, int32_t subtype, size_t most) {
    std::vector<Ref<GameData::battle_attrs_config>> rows;
    for (const auto& row : *ofPlayer<RoleInfoDataManager>()->BaseRoleAttributeList)
      if (row->subtype() == subtype && rows.size() < most) rows.push_back(row);
    list->Fill<AttribiteItem>(rows);
  };
  show(_basePropList, kBase, 8);
  show(_seniorPropList, kSenior, 6);
}

void RoleInfoView::fillDetails() {
  _basePropDetailList->Fill<AttribiteItem>(ofPlayer<RoleInfoDataManager>()->AdditionRoleAttributeList);
}

// ---- the character

void RoleInfoView::UpdateBattle() {
  SCRIPTED(UpdateBattle);
  _battleValue->text(toText(playersFightForce()));
}

void RoleInfoView::UpdateExp() {
  SCRIPTED(UpdateExp);
  const auto row = GameData::avatar_level::table[player()->level()];
  const int64_t exp = int64_t(player()->exp()), needed = row ? row->next_level_exp() : 0;
  // A level without a row, or one that needs nothing more, counts as the top: the bar is full and
  // 500 reads "500/500". Below it, 500 of 2000 gives a quarter and "500/2000".
  const bool isAtTop = needed <= 0;
  // Divided as doubles, since whole numbers would give 0 for any part below the full amount.
  _expProgress->Value(isAtTop ? 1 : float(double(exp) / double(needed)));
  expText_->text(fmt("{0}/{1}", exp, isAtTop ? exp : needed));
}

void RoleInfoView::UpdateName() {
  SCRIPTED(UpdateName);
  // Turned off before the text is set, so that a name with markup in it appears as typed.
  _nameLabel->rich(false);
  _nameLabel->text(player()->name());
}

void RoleInfoView::UpdateLevel() {
  SCRIPTED(UpdateLevel);
  constexpr int32_t kPeakIcon = 5, kSeasonLevelText = 27111;
  const int32_t level = player()->level(), above = abovePeak(level);
  // A season outranks the peak. Outside it, level 80 with nothing above the peak reads "Lv.80",
  // and 12 above reads "12" beside the peak icon.
  const bool isSeason = GameOfTheSeasonManager::IsInSeason(), isPeak = !isSeason && above > 0;
  eng::Node& label = _levelLabel.node();
  // Reckoned from the stored x rather than the present one, or each call would push the label 12
  // further left.
  if (isSeason) label.localPos({_levelLabelX - 12, label.localPos().y, label.localPos().z});
  _levelLabel->text(isSeason ? ExtensionUtil::ToLanguage(kSeasonLevelText, level)
                    : isPeak ? toText(above)
                             : "Lv." + toText(level));
  _peakLevel.show(isPeak);
  if (isPeak) _peakLevel->SetIcon(kPeakIcon);
  // Asked again with every level change, so the buttons keep up with the functions while the page
  // is open.
  _realmBtn.followFunction(SheetFunction::Realm);
  _switchSharpBtn.followFunction(SheetFunction::Shapes);
  _dressUpBtn.followFunction(SheetFunction::DressUp);
  _badgeBtn.followFunction(SheetFunction::Badges);
  _titleBtn.followFunction(FunctionIdEnum::Title);
}

void RoleInfoView::UpdateVip() {
  SCRIPTED(UpdateVip);
  // What is drawn here is the badge of the realm, so a change of realm has to come through this
  // method.
  realmBadge_->SetRealm(int32_t(player()->realm));
}

void RoleInfoView::OnChangeRealm() {
  SCRIPTED(OnChangeRealm);
  UpdateVip();
  UpdateRealmNotice();
}

void RoleInfoView::UpdateScore() {
  SCRIPTED(UpdateScore);
  constexpr int32_t kAttackScoreText = 2388, kSurvivalScoreText = 2389;
  _attackScoreLabel->text(
      ExtensionUtil::ToLanguage(kAttackScoreText, trunc64(player()->GetAttribute(fight_attri_config::harm_score_id))));
  _survivalScoreLabel->text(ExtensionUtil::ToLanguage(
      kSurvivalScoreText, trunc64(player()->GetAttribute(fight_attri_config::survival_score_id))));
}

void RoleInfoView::UpdateAvatar() {
  SCRIPTED(UpdateAvatar);
  const auto self = player();
  _roleModel->LoadAvatarModelWithAllEquip(self->vocation, int32_t(self->cloth_dress_id()), int32_t(self->wing_dress_id),
                                          0, int32_t(self->great_weapon_dress_id), int32_t(self->weapon_dress_id), 0,
                                          nullptr, 0, true);
  const auto magicWeapon = int32_t(self->magic_weapon_dress_id);
  // With no magic weapon worn, the model of an earlier one has to be cleared.
  if (magicWeapon == 0)
    _petModel->ClearModelGameObject();
  else
    _petModel->LoadEquipModelAlone(magicWeapon, self->vocation, EquipmentType::MagicTreasure);
}

void RoleInfoView::UpdateAllianceInfo() {
  SCRIPTED(UpdateAllianceInfo);
  constexpr int32_t kGuildText = 12014;
  // The text is written even while the label is hidden, and so is the spouse's below; only the
  // visibility depends on the state.
  _allianceName.show(player()->alliance_state == 1);
  _allianceName->text(ExtensionUtil::ToLanguage(kGuildText) + player()->alliance_name);
}

void RoleInfoView::UpdateFereInfo() {
  SCRIPTED(UpdateFereInfo);
  constexpr int32_t kMarriedToText = 55019;
  _fereName.show(ofPlayer<MarryData>()->IsMarried());
  _fereName->text(ExtensionUtil::ToLanguage(kMarriedToText, player()->fere_name));
}

void RoleInfoView::UpdateModelState(bool state) {
  SCRIPTED(UpdateModelState, state);
  // The model follows the canvas of the sheet. The refreshes after it run for both states, so the
  // page is current again when the sheet returns.
  _roleModel.show(state);
  UpdateAvatar();
  UpdateTitleNotice();
  UpdateScore();
  UpdateDressUpNotice();
}

// ---- red dots

void RoleInfoView::UpdateSwitchEquipNotice() {
  SCRIPTED(UpdateSwitchEquipNotice);
  _switchSharpBtn.dot.show(ofPlayer<RoleInfoDataManager>()->CheckSwitchEquipmentNotice());
  // The sheet's own notice is checked here too, after the dot; the other dot methods of this view
  // leave it alone.
  Function::CheckNotice(FunctionIdEnum::RoleInfo);
}

void RoleInfoView::UpdateDressUpNotice() {
  SCRIPTED(UpdateDressUpNotice);
  _dressUpBtn.dot.show(ofPlayer<RoleInfoDataManager>()->CheckDressUpNotice());
}

void RoleInfoView::UpdateRealmNotice() {
  SCRIPTED(UpdateRealmNotice);
  _realmBtn.dot.show(ofPlayer<RoleInfoDataManager>()->CheckRealmNotice());
}

void RoleInfoView::UpdateTitleNotice() {
  SCRIPTED(UpdateTitleNotice);
  // The title's dot is asked from TitleData, not from RoleInfoDataManager like the shapes, the
  // dresses and the realm.
  _titleBtn.dot.show(ofPlayer<TitleData>()->CheckNotice());
  UpdateBadgeNotice();
}

// The row of buttons stands in the middle, with the badges or without.
void RoleInfoView::UpdateBadgeNotice() {
  SCRIPTED(UpdateBadgeNotice);
  const bool isSeason = GameOfTheSeasonManager::IsInSeason();
  _badgeBtn.button.show(!isSeason);
  // Without the badge button the row is shorter, so it starts 60 further right, at -230 instead of
  // -290. A grown node is left where it is.
  if (!node().grown) pages_->makeRect().at({isSeason ? -230.f : -290.f, 591});
  // In a season the test stops at the first half and the script is not called.
  _badgeBtn.dot.show(!isSeason && callOn<bool>(ofPlayer<RoleInfoDataManager>()->scripts(), "BadgeData.S_CheckNotice"));
}

void RoleInfoView::UpdateWarSpiritNotice() {
  SCRIPTED(UpdateWarSpiritNotice);
  // The button goes by whether the function is open, the dot by its notice; they are set
  // independently.
  _warSpiritBtn.button.show(isOpen(FunctionIdEnum::WarSpirit));
  _warSpiritBtn.dot.show(Function::IsNotice(FunctionIdEnum::WarSpirit));
}

void RoleInfoView::UpdateNotice(int32_t bagType, uint32_t cell) {
  SCRIPTED(UpdateNotice, bagType, cell);
  // Shapes, dresses and the realm step are paid for from the item bag, so changes in other bags
  // leave their dots alone.
  if (bagType != BagType::ItemBag) return;
  UpdateSwitchEquipNotice();
  UpdateDressUpNotice();
  UpdateRealmNotice();
}

void RoleInfoView::RefreshNotice(int32_t id) {
  SCRIPTED(RefreshNotice, id);
  // The event names the function that changed; the other dots of this page have their own
  // triggers.
  if (id == FunctionIdEnum::WarSpirit) UpdateWarSpiritNotice();
}

// ---- ways on

static void explain(const KButton& button, const std::string& text) {
  showRules(&button.node(), text, TipsDirection::TopLeft);
}

void RoleInfoView::OnClickCharmValueBtn() {
  SCRIPTED(OnClickCharmValueBtn);
  constexpr int32_t kCharmText = 2393;
  explain(*_charmValueBtn,
          ExtensionUtil::ToLanguage(kCharmText, player()->GetAttribute(fight_attri_config::friend_charm)));
}

void RoleInfoView::OnClickWorldLevelBtn() {
  SCRIPTED(OnClickWorldLevelBtn);
  constexpr int32_t kSeasonReachedText = 27112, kWorldReachedText = 2394;
  const int32_t level = ofPlayer<CopyData>()->world_level;
  // A season shows the bare level; otherwise ToTopLevelString words it first.
  explain(*_worldLevelBtn, GameOfTheSeasonManager::IsInSeason()
                               ? ExtensionUtil::ToLanguage(kSeasonReachedText, level)
                               : ExtensionUtil::ToLanguage(kWorldReachedText, ExtensionUtil::ToTopLevelString(level)));
}

void RoleInfoView::OnClickRealmBtn() {
  SCRIPTED(OnClickRealmBtn);
  open(PanelName::Realm, SheetFunction::Realm);
}

void RoleInfoView::OnClickSwitchShapBtn() {
  SCRIPTED(OnClickSwitchShapBtn);
  constexpr int32_t kShapesOfSeason = 32027;
  // A season has its own shape window, opened with its own function.
  if (GameOfTheSeasonManager::IsInSeason())
    open(PanelName::SeasonSwitchShape, kShapesOfSeason);
  else
    open(PanelName::SwitchEquipmentShape, FunctionIdEnum::SwitchWing);
}

void RoleInfoView::OnClickDressUpBtn() {
  SCRIPTED(OnClickDressUpBtn);
  open(PanelName::DressUp, FunctionIdEnum::Fashion);
}

void RoleInfoView::OnClickTitleBtn() {
  SCRIPTED(OnClickTitleBtn);
  // Checked here because the panel is opened without its function row, unlike those that go
  // through open().
  if (function_helper::IsOpen(function_helper::GetFunction(FunctionIdEnum::Title), true, false))
    ExtensionUtil::Show(PanelName::TitlePanel);
}

void RoleInfoView::OnClickSkillBtn() {
  SCRIPTED(OnClickSkillBtn);
  // The skills are reached by navigation to the function, not by opening a panel from here.
  if (function_helper::IsOpen(function_helper::GetFunction(SheetFunction::Skills), true, false)) GameData::navigate(SheetFunction::Skills);
}

void RoleInfoView::OnClickBadgeBtn() {
  SCRIPTED(OnClickBadgeBtn);
  ExtensionUtil::Show(PanelName::BadgePanel);
}

void RoleInfoView::OnClickWarSpiritBtn() {
  SCRIPTED(OnClickWarSpiritBtn);
  ExtensionUtil::Show(PanelName::WarSpirit);
}

void RoleInfoView::OnClickProperDetailBtn() {
  SCRIPTED(OnClickProperDetailBtn);
  PanelManager::Instance()->SetDirtyContainer(1, &*details_);
  // Comes before the measuring, as the height read below is that of the filled list.
  fillDetails();
  if (node().grown) return;
  // The list's y runs upward, so a list hung below its parent's origin has a negative top, and
  // subtracting it adds to the height. A height of 800 at -60 gives 835 for the list's backdrop
  // and 800 + 60 - 675 = 185 for the outer one.
  const float height = _basePropDetailList.node().makeRect().height(), top = _basePropDetailList.node().localPos().y;
  listBackdrop_->makeRect().setHeight(height + 35);
  backdrop_->makeRect().setHeight(height - top - 675);
}

}  // namespace ModuleRoleInfo
