/*
 * Draws the rankings from RankDataManager and asks RankManager for fresher data. Choosing a
 * ranking stores its index, and the heads, the rows and the player's own row are then drawn from
 * whatever chosen() returns. What is already known appears at once; a check goes out after it, and
 * its results come back as RankEvents that redraw only the ranking on view. A click on a title
 * travels as an event too, from the row to the panel, which owns the detail view.
 */
#include "features/rankings/RankPanel.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/RankEvents.h"
#include "features/functions/function_helper.h"
#include "features/rankings/RankManager.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/social/honourTables.h"
#include "tables/social/titleHelpers.h"
#include "ui/dialogs/InteractionManager.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRank {

DESCRIBE(RankTypeItem, RankPlayerItem, RankPlayerSelfItem, RankTitleDetailView, RankPanel)

// ---- a row

static void show(const RankColumns& columns, const Ref<RankPlayer>& player) {
  // Serves the rows of the list and the player's own row alike, so a missing player must be drawn
  // as nobody and not read.
  if (!player) return columns.showNobody();
  columns.show({.place = player->Ranking(),
                .realm = player->Realm(),
                .texts = {player->RealmName(), player->PlayerName(), player->SortAttriDesc(), player->ExtraDesc()}});
}

void RankPlayerSelfItem::Data(const Ref<RankPlayer>& player) { show(columns_, player); }

void RankTypeItem::Refresh() { name_->text(record() ? record()->Name() : ""); }

void RankPlayerItem::Refresh() {
  titleEffect_->isClipped = true;
  // Place 2 shows medals_[1] and hides the other two; from place 4 on, or without a record, all
  // three are hidden.
  for (int32_t i = 0; i < 3; i++) medals_[i].show(record() && record()->Ranking() == i + 1);
  show(columns_, record());
  RefreshAlliancePost();
}

void RankPlayerItem::RefreshAlliancePost() {
  SCRIPTED(RefreshAlliancePost);
  const bool isFighting = PlayerAvatar::Player()->alliance_rank_state != 0;  // of guilds: titles might be lost
  const std::string title = record() && !isFighting ? record()->TitleResource() : "";
  // A title that parses as a number is an icon, any other text names an effect: "1203" sets sprite
  // 1203 and clears the effect, while "glow" shows the effect and removes the sprite.
  const auto icon = tryParse<int32_t>(title);
  // An empty optional differs from 0, so this is also true for an effect's name. It has to be,
  // because icon and effect sit in the same container; only an empty title or "0" hides it.
  titleIcon_.show(!title.empty() && icon != 0);
  titleEffect_->ShowEffect(icon ? "" : title);
  if (icon && *icon != 0)
    titleIcon_->SetIcon(*icon);
  else
    titleIcon_->RemoveSprite();
}

void RankPlayerItem::ShowTitleDetail() {
  SCRIPTED(ShowTitleDetail);
  // Title 0 means that the player has none, so there is nothing to open.
  if (record() && record()->TitleId() != 0)
    EventDispatcher::TriggerEvent(RankEvents::ShowTitleDetail, record()->TitleId());
}

// ---- a title

void RankTitleDetailView::SetTitle(int32_t titleId) {
  SCRIPTED(SetTitle, titleId);
  // Stored first, since the three refreshing methods below read the title from here and take no
  // argument.
  _selectedTitleId = titleId;
  if (!GameData::title::table[titleId]) return Visible(false);
  RefreshAttr();
  RefershFightForce();
  RefershTitle();
}

void RankTitleDetailView::RefreshAttr() {
  SCRIPTED(RefreshAttr);
  using GameData::attri_effect_helper;
  const auto row = GameData::title::table[_selectedTitleId];
  if (!row) return;
  const auto ids = attri_effect_helper::GetAttributeIdList(row->attr());
  const auto values = attri_effect_helper::GetAttributeValueList(row->attr());
  for (size_t i = 0; i < std::size(lines_); i++) {
    const bool isUsed = i < std::min(ids->size(), values->size());
    lines_[i].name->text(isUsed ? GameData::battle_attrs_config_helper::GetAttributeName((*ids)[i]) : "");
    lines_[i].value->text(isUsed ? "+" + GameData::amountText((*values)[i]) : "");
  }
  sourceText_->text(ExtensionUtil::ToLanguage(row->channel_des()));
}

void RankTitleDetailView::RefershFightForce() {
  SCRIPTED(RefershFightForce);
  constexpr int32_t kGap = 3;
  force_->SetNumberWithGap(GameData::title_helper::GetTitleFightForce(_selectedTitleId), kGap);
}

void RankTitleDetailView::RefershTitle() {
  SCRIPTED(RefershTitle);
  effect_->Show(_selectedTitleId);
}

void RankTitleDetailView::goToTitles() {
  constexpr int32_t kTitles = 191;
  GameData::navigate(kTitles);
}

// ---- the panel

void RankPanel::OnCreate() {
  players_->onItemClicked.AddListener(bind(this, &RankPanel::OnPlayerClick));
  fade_->hit = false;
  // The note is decided anew for each chosen ranking, and the title view opens only when a row
  // reports a click on its title.
  note_.show(false);
  title_.show(false);
}

void RankPanel::OnEnable() {
  listen(RankEvents::UpdateRankType, &RankPanel::OnUpdateRankType);
  listen(RankEvents::UpdateRankSelf, &RankPanel::OnUpdateRankSelf);
  listen(RankEvents::ShowTitleDetail, &RankPanel::OnShowTitleDetail);
  keepCurrent(this, {"level"}, &RankPanel::askPlace);  // the answer brings his row
}

void RankPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void RankPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  RefreshRankTypeMenu();
  types_->SelectedIndex(0);
  // Called directly so that heads, rows and own place are filled on each SetData, even if the
  // first ranking was selected already.
  OnSelectedRankTypeChanged(types_.get(), 0);
  BasePanel::SetData(data);
}

void RankPanel::RefreshRankTypeMenu() {
  SCRIPTED(RefreshRankTypeMenu);
  _rankDataList = ofPlayer<RankDataManager>()->GetOpenedRankDataList();
  types_->Fill<RankTypeItem>(_rankDataList);
}

Ref<RankData> RankPanel::chosen() const {
  // A negative index becomes a huge size_t, so the one comparison below rules out both ends: -1 is
  // refused just as 5 is in a list of five.
  const auto index = size_t(_selectedIndex);
  return _rankDataList && index < _rankDataList->size() ? (*_rankDataList)[index] : nullptr;
}

void RankPanel::OnSelectedRankTypeChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedRankTypeChanged, list, index);
  // Must come before the refreshing calls, which all find the ranking through chosen().
  _selectedIndex = index;
  RefreshMenuDesc();
  RefreshRankPlayerList();
  RefreshSelfRankInfo();
}

void RankPanel::RefreshMenuDesc() {
  SCRIPTED(RefreshMenuDesc);
  const auto ranking = chosen();
  valueHead_->text(ranking ? ranking->SortAttriName() : "");
  extraHead_->text(ranking ? ranking->ExtraName() : "");
}

void RankPanel::RefreshRankPlayerList() {
  SCRIPTED(RefreshRankPlayerList);
  const auto ranking = chosen();
  players_->FillLong<RankPlayerItem>(ranking ? ranking->GetRankPlayerList() : make<RankData::Players>());
  window_->ResetContentPosition();
  // A list that arrives leads back here through OnUpdateRankType and causes one more check.
  // RankManager requests a list only when the stamps differ, so the round ends once they agree.
  askPlace();
}

void RankPanel::askPlace() {
  if (const auto ranking = chosen()) RankManager::Instance()->RequestCheckByRankType(ranking->RankType());
}

void RankPanel::RefreshSelfRankInfo() {
  SCRIPTED(RefreshSelfRankInfo);
  constexpr int32_t kExperience = 8, kSeasonForce = 13, kCampForce = 15, kCampExperience = 24;
  constexpr int32_t kExperienceNote = 23521, kForceNote = 23525;
  const auto ranking = chosen();
  me_->Data(ranking ? ranking->rankPlayerSelf : nullptr);
  const int32_t type = ranking ? ranking->RankType() : 0;
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  const bool isOfForce = isInSeason && (type == kSeasonForce || type == kCampForce);
  // In a season, types 13 and 15 get the note on force and 24 the one on experience; outside, only
  // type 8 gets a note. Without a ranking the type is 0, which matches none of them.
  note_.show(isOfForce || type == (isInSeason ? kCampExperience : kExperience));
  note_->text(ExtensionUtil::ToLanguage(isOfForce ? kForceNote : kExperienceNote));
}

void RankPanel::OnUpdateRankType(int32_t rankId) {
  SCRIPTED(OnUpdateRankType, rankId);
  // A list for another ranking needs no drawing now: it is read from the data when that ranking is
  // chosen.
  if (!chosen() || chosen()->RankType() != rankId) return;
  const Handle<eng::Node> rows = window_->Content();
  // Taken before the refresh, which scrolls the window back to its start.
  const Vec3 place = rows->localPos();
  RefreshRankPlayerList();
  rows->localPos(place);  // he reads on
}

void RankPanel::OnUpdateRankSelf(int32_t rankId) {
  SCRIPTED(OnUpdateRankSelf, rankId);
  if (chosen() && chosen()->RankType() == rankId) RefreshSelfRankInfo();
}

void RankPanel::OnShowTitleDetail(int32_t titleId) {
  SCRIPTED(OnShowTitleDetail, titleId);
  // Shown before the title is set, because SetTitle hides the view again when the table has no
  // such title; the other order would leave it open with the old contents.
  title_.show(true);
  title_->SetTitle(titleId);
}

void RankPanel::OnPlayerClick(KList* list, KListItemBase* item) {
  SCRIPTED(OnPlayerClick, list, item);
  constexpr float kToTheLeft = -300;
  const auto* row = cast<RankPlayerItem>(item);
  // Empty rows and the player's own row open no menu.
  if (!row || !row->record() || row->record()->Dbid() == PlayerAvatar::Player()->dbid()) return;
  InteractionManager::Instance()->ShowInteraction(row->record(), &item->node(), &window_->Mask()->node(),
                                                  PanelName::Rank, kToTheLeft);
}

}  // namespace ModuleRank
