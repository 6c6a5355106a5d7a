/*
 * Shows the guild's depot as a filtered grid, with its records and the player's score, and lets
 * those with the right mark stacks and destroy them. The stacks, the marks and the clearing state
 * live in the shared guild data behind depot(), not in the panel. SetData resets the filters,
 * draws what is already held and sends the requests; the answers arrive as events that redraw the
 * grid or the records. Clearing starts and ends with an event too, sent once the buttons are
 * switched.
 */
#include "features/guild/depot/GuildDepotPanel.h"

#include "common/TessikUtils.h"
#include "items/kinds/EquipItemInfo.h"
#include "kernel/Method.h"
#include "tables/system/ParamCells.h"
#include "ui/dialogs/questions.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {

DESCRIBE(GuildDepotPanel)

static constexpr int32_t kAllQualities = 20074, kAllStairs = 20073;

static GuildDataManager& depot() { return *GuildManager::Instance()->guildData(); }

// ---- What is shown of it

void GuildDepotPanel::Filter::set(const View<DropDownList>& list, int32_t parameter, int32_t allId) {
  // 0 means no filter, just as -1 does, because lets passes everything while wanted is below 1.
  wanted = 0;
  // The values and names grow together, so the index from the drop-down finds its value: index 0
  // is the entry for all, index 2 the second choice of the table.
  values = {-1};
  std::vector<std::string> names{ExtensionUtil::ToLanguage(allId)};
  const auto choices = GameData::ParamCells::map(parameter);
  for (const auto& [value, name] : choices->entries) {
    values.push_back(value);
    names.push_back(ExtensionUtil::ToLanguage(name));
  }
  list->SetNames(names, -1, names[0]);
}

void GuildDepotPanel::chooseQuality(int32_t index) {
  qualityFilter_.wanted = qualityFilter_.values.at(size_t(index));
  RefreshEquipList();
}

void GuildDepotPanel::chooseStairs(int32_t index) {
  stairsFilter_.wanted = stairsFilter_.values.at(size_t(index));
  RefreshEquipList();
}

GuildDepotPanel::Cells GuildDepotPanel::GetGuildDepotItemsInfo() const {
  SCRIPTED(GetGuildDepotItemsInfo);
  const bool onlyOwn = ownVocation_->on();
  const int32_t vocation = PlayerAvatar::Player()->vocation;
  const auto cells = make<List<Ref<BaseItemInfo>>>();
  for (const auto& stack : *depot().allianceDepotList) {
    const auto equip = cast<EquipItemInfo>(stack);
    // Stacks that are not equipment pass whatever the filters say; equipment must pass all three
    // tests.
    const bool isShown = !equip || ((!onlyOwn || equip->UsageVocationRequired() == vocation) &&
                                    qualityFilter_.lets(equip->Quality()) && stairsFilter_.lets(equip->Stairs()));
    if (isShown) cells->add(stack);
  }
  // The stacks that pass close up, and empty cells fill the rest: 12 stacks in a grid of 50 leave
  // 38 empty. The max keeps resize from cutting off stacks when there are more than the grid
  // counts.
  cells->items.resize(std::max(cells->size(), size_t(depot().depotGridCount())));
  return cells;
}

void GuildDepotPanel::RefreshEquipList() {
  SCRIPTED(RefreshEquipList);
  const Cells cells = GetGuildDepotItemsInfo();
  // Marks that have left the grid must go before the cells are drawn, or a stack that the filters
  // hide could stay marked for destruction.
  depot().keepSelected(cells);
  SetEquipDataList(cells, true);
}

void GuildDepotPanel::SetEquipDataList(const Cells& list, bool isReset) {
  SCRIPTED(SetEquipDataList, list, isReset);
  constexpr int32_t kInAFrame = 6;
  cells_.show(list && list->size() > 0);
  if (list && list->size() > 0) cells_->SetDataList<GuildDepotEquipItem>(list, isReset, kInAFrame);
}

void GuildDepotPanel::RefreshRecords() {
  SCRIPTED(RefreshRecords);
  if (const auto answer = depot().pbAlliancePkgRecords) SetRecordDataList(answer->records);
}

void GuildDepotPanel::SetRecordDataList(const std::vector<Ref<PbAllianceRecord>>& records) {
  SCRIPTED(SetRecordDataList, records);
  records_->SetDataList<GuildDepotRecordItem>(records);
}

void GuildDepotPanel::RefreshAlliancePkgScore() {
  SCRIPTED(RefreshAlliancePkgScore);
  constexpr int32_t kYourScoreText = 20776;
  score_->text(fmt("{0}:{1}", ExtensionUtil::ToLanguage(kYourScoreText), PlayerAvatar::Player()->alliance_pkg_score));
}

// ---- The panel

void GuildDepotPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(GuildEvents::ACTION_ALLIANCE_PKG_RECORDS_REQ, &GuildDepotPanel::RefreshRecords);
  listen(GuildEvents::ACTION_ALLIANCE_PKG_ITEMS_REQ, &GuildDepotPanel::RefreshEquipList);
  listen(GuildEvents::ACTION_ALLIANCE_CELL_ITEM_REQ, &GuildDepotPanel::RefreshEquipList);
  // An exchange or a destruction asks just for new records here; the grid is redrawn by the two
  // events above.
  listen(GuildEvents::ACTION_ALLIANCE_EXCHANGE_ITEM_REQ, &GuildDepotPanel::askForRecords);
  listen(GuildEvents::ACTION_ALLIANCE_PKG_BATCH_REQ, &GuildDepotPanel::askForRecords);
  watchPlayer(*this, "alliance_pkg_score", bind(this, &GuildDepotPanel::RefreshAlliancePkgScore));
  watchPlayer(*this, "alliance_post", bind(this, &GuildDepotPanel::onNewPost));
  donating_.show(false);
  SetData(data);
  BasePanel::OnShow(data);
}

void GuildDepotPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Puts the buttons back to their resting state, in case an earlier showing ended in the middle
  // of clearing.
  OnClickCancelBatchProcessBtn();
  RefreshAlliancePkgScore();
  ownVocation_->on(false);
  qualityFilter_.set(quality_, int32_t(GlobalParamId::item_quality_color_name_m), kAllQualities);
  stairsFilter_.set(stairs_, int32_t(GlobalParamId::stairs_word_m), kAllStairs);
  // Reads the toggle and both filters, so it has to follow their reset.
  RefreshEquipList();
  askForRecords();
  GuildManager::Instance()->AlliancePkgItemsReq();
  BasePanel::SetData(data);
}

void GuildDepotPanel::OnClose() {
  SCRIPTED(OnClose);
  donating_.show(false);
  BasePanel::OnClose();
}

void GuildDepotPanel::OnClickDonateBtn() {
  SCRIPTED(OnClickDonateBtn);
  donating_.show(true);
}

// ---- Clearing

void GuildDepotPanel::CheckRights() {
  SCRIPTED(CheckRights);
  donate_.show(true);
  batch_.show(mayDo(public_config::ALLIANCE_RIGHT_WARE_HOUSE));
  destroy_.show(false);
  cancel_.show(false);
}

// Who still has the right goes on clearing.
void GuildDepotPanel::onNewPost() {
  // CheckRights hides the destroy and cancel buttons, so it must not run for someone who goes on
  // clearing.
  if (!depot().isClearingDepot) return CheckRights();
  if (!mayDo(public_config::ALLIANCE_RIGHT_WARE_HOUSE)) OnClickCancelBatchProcessBtn();
}

void GuildDepotPanel::OnClickBatchProcessBtn() {
  SCRIPTED(OnClickBatchProcessBtn);
  donate_.show(false);
  batch_.show(false);
  destroy_.show(true);
  cancel_.show(true);
  EventDispatcher::TriggerEvent(GuildEvents::CLICK_BATCH_PROCESS_BTN);
}

// SetData calls this as well, so the event also goes out when nobody was clearing.
void GuildDepotPanel::OnClickCancelBatchProcessBtn() {
  SCRIPTED(OnClickCancelBatchProcessBtn);
  CheckRights();
  EventDispatcher::TriggerEvent(GuildEvents::CLICK_CANCEL_BATCH_PROCESS_BTN);
}

void GuildDepotPanel::OnClickDestroyBtn() {
  SCRIPTED(OnClickDestroyBtn);
  constexpr int32_t kNothingMarked = 20822, kTitle = 61, kQuestion = 20821;
  if (depot()._selectedBatchCellIndexs.empty()) return TessikUtils::FloatTips(kNothingMarked);
  // The question may outlast the panel, so the callbacks hold a Handle and test it before use.
  const auto end = [self = Handle<GuildDepotPanel>(this)] {
    if (self) self->OnClickCancelBatchProcessBtn();
  };
  const auto destroy = [end] {  // what is still marked by then
    // Marks can go while the question is open; if none is left, no request is sent.
    if (!depot()._selectedBatchCellIndexs.empty())
      GuildManager::Instance()->AlliancePkgBatchReq(depot()._selectedBatchCellIndexs);
    end();
  };
  // Either answer ends the clearing mode.
  ask({.title = kTitle, .text = kQuestion, .onSure = destroy, .onCancel = end});
}

}  // namespace ModuleGuild
