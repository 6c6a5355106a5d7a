/*
 * Shows the tower and the details of the floor under the mark. SetData asks the server for the
 * cleared level; the answer event leads through RefreshContent to a new list of rows, sorted from
 * the top down. Setting that list selects the row under the mark, and OnSelectedChanged then
 * refreshes the rewards, the rune preview and the start button from selected_. Dragging the list
 * ends in the same handler, so the details have a single way in.
 */
#include "features/dungeon/tower/ChallengeTowerPanel.h"

#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/tower/ChallengeTowerItem.h"
#include "kernel/Method.h"
#include "tables/growth/runeHelpers.h"
#include "tables/instance/ChapterType.h"
#include "tables/instance/rewardHelpers.h"
#include "tables/instance/trialHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleCopy {

DESCRIBE(ChallengeTowerPanel)

static constexpr int32_t kRewardOfFloorText = 51580;

// ---- Opening and closing

void ChallengeTowerPanel::OnCreate() {
  // The mark lies over the list and must not catch the drags meant for the rows.
  mark_->hit = false;
  tower_->LayOut({.columns = 1, .items = 10});
  arrow_->Stop();
  Init();
}

void ChallengeTowerPanel::Init() {
  SCRIPTED(Init);
  constexpr int32_t kNoteText = 51583, kRuneSlotIconParam = 1031;
  note_->text(ExtensionUtil::ToLanguage(kNoteText));
  runeSlotIcon_ = parse<int32_t>(GameData::global_params_helper::GetGlobalParam(kRuneSlotIconParam));
}

void ChallengeTowerPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Listening starts before SetData sends the request, so its answer cannot be missed.
  listen(CopyEvents::ACTION_CLIENT_GET_MISSION_TYPE_LEVEL, &ChallengeTowerPanel::OnGetMissionTypeLevel);
  SetData(data);
  arrow_->Play(true, true);
  BasePanel::OnShow(data);
}

void ChallengeTowerPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (character_.hasChanged()) RefreshContent();  // the floors of the one before would be open to him
  bringHost(data, HallFunction::kHall);
  MissionManager::Instance()->MissionTypeLevelReq(GameData::ChapterType::ZodiVezuzurUvazi);
  BasePanel::SetData(data);
}

void ChallengeTowerPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  HostedPage::EnableCanvas();
  keepHost(HallFunction::kHall, HallFunction::kTower);
}

void ChallengeTowerPanel::OnClose() {
  SCRIPTED(OnClose);
  arrow_->Play(false);
  BasePanel::OnClose();
}

// ---- The floors

void ChallengeTowerPanel::OnGetMissionTypeLevel() {
  SCRIPTED(OnGetMissionTypeLevel);
  RefreshContent();
}

void ChallengeTowerPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  // The start button and the rows both work from this copy, so they agree until the next refresh.
  cleared_ = ofPlayer<CopyData>()->zodiVezuzurUvaziLevel;
  RefreshTowerData();
}

static Ref<ZodiVezuzurUvaziData> towerRow(int32_t id, const Ref<GameData::zhuxian_tower>& floor = nullptr) {
  const auto row = make<ZodiVezuzurUvaziData>();
  row->id = id;
  row->tower = floor;
  return row;
}

void ChallengeTowerPanel::RefreshTowerData() {
  SCRIPTED(RefreshTowerData);
  // The limit keeps the addition from overflowing. With 7 cleared, floors up to 9 are asked for.
  const auto floors = GameData::zhuxian_tower_helper::GetInstList(std::min(cleared_, INT32_MAX - 2) + 2);
  std::vector rows{towerRow(ChallengeTowerItem::kLowerBase), towerRow(ChallengeTowerItem::kUpperBase)};
  for (const auto& floor : *floors) rows.push_back(towerRow(floor->id(), floor));
  // The base rows have the ids 0 and -1 and so sink to the end. With 7 cleared the top is floor 9,
  // which puts floor 8 in row 1, under the mark. If floor 50 is the last and 49 are cleared, 50 -
  // 1 <= 49 holds, and the blank row moves floor 50 down to row 1.
  std::ranges::stable_sort(rows, std::greater(), [](const auto& row) { return row->id; });
  // The top row never comes under the mark, so a blank one stands above the last floor once its turn has come.
  if (rows.front()->id - 1 <= cleared_) rows.insert(rows.begin(), nullptr);
  // Has to be in place before SetDataList, whose selection calls OnSelectedChanged, which looks
  // the row up here.
  rows_ = make<List<Ref<ZodiVezuzurUvaziData>>>(std::move(rows));
  SetDataList(rows_);
}

void ChallengeTowerPanel::SetDataList(const Rows& list) {
  SCRIPTED(SetDataList, list);
  constexpr int32_t kItemsPerFrame = 2, kRowUnderMark = 1;
  const bool hasRows = list && list->size() > 0;
  tower_.show(hasRows);
  if (!hasRows) return;
  tower_->SetDataList<ChallengeTowerItem>(list, true, kItemsPerFrame);
  // Also tells the listeners, and this is what fills the details after each rebuild.
  tower_->SetSelectedIndex(kRowUnderMark);
}

// ---- The floor under the mark

void ChallengeTowerPanel::OnSelectedChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedChanged, list, index);
  // As a size_t a negative index becomes huge, so one comparison covers both ends of the list.
  const Ref<ZodiVezuzurUvaziData> row = size_t(index) < rows_->size() ? (*rows_)[index] : nullptr;
  // The blank row and the base rows carry no tower, so the details keep showing the floor selected
  // before.
  if (!row || !row->tower) return;
  selected_ = row;
  RefreshRewardContent();
  RefreshRuneContent();
  RefreshBtnStartStatus();
}

void ChallengeTowerPanel::RefreshRewardContent() {
  SCRIPTED(RefreshRewardContent);
  if (!selected_) return;
  rewardTitle_->text(ExtensionUtil::ToLanguage(kRewardOfFloorText, selected_->id));
  rewards_.show(GameData::instance_reward_helper::GetRewardCap(selected_->tower->instance_id()));
}

static void showFirstRune(RewardItem& cell, const GameData::rune_unlock& unlock) {
  const auto& groups = unlock.rune_id()->values;
  // Only the first rune of the first group is shown; without one the cell keeps its content.
  if (groups.size() == 0 || groups[0]->size() == 0) return;
  cell.SetItemDataWithBaseItemInfo(&*GameData::rune_data_helper::GetRuneItemInfoById((*groups[0])[0]));
}

// Shows what the nearest floor above gives for the runes: a slot, a new rune, or both side by side.
void ChallengeTowerPanel::RefreshRuneContent() {
  SCRIPTED(RefreshRuneContent);
  constexpr int32_t kNewRuneText = 51581, kNewSlotText = 51582;
  if (!selected_) return;
  const auto slot = GameData::rune_slot_helper::GetNearRuneSlot(selected_->id);
  const auto rune = GameData::rune_unlock_helper::GetNearRuneUnlock(selected_->id);
  // INT32_MAX stands in for a missing slot or rune, so the other one wins. With a slot at 20 and a
  // rune at 15, the floor is 15 and only the rune is shown, in the middle cell. With both at 20,
  // the slot goes left and the rune right. With neither, both flags stay false and the block's
  // cells and texts are hidden.
  const int32_t floor =
      std::min(slot ? slot->unlock_tower_level() : INT32_MAX, rune ? rune->unlock_tower_level() : INT32_MAX);
  const bool givesSlot = slot && slot->unlock_tower_level() == floor;
  const bool givesRune = rune && rune->unlock_tower_level() == floor;
  const bool givesBoth = givesSlot && givesRune, givesAny = givesSlot || givesRune;
  leftCell_.show(givesBoth);
  rightCell_.show(givesBoth);
  middleCell_.show(givesAny && !givesBoth);
  runeTitle_.show(givesAny);
  runeNote_.show(givesAny);
  if (!givesAny) return;

  runeTitle_->text(ExtensionUtil::ToLanguage(kRewardOfFloorText, floor));
  runeNote_->text(givesBoth ? ExtensionUtil::ToLanguage(kNewRuneText) + "\n" + ExtensionUtil::ToLanguage(kNewSlotText)
                            : ExtensionUtil::ToLanguage(givesRune ? kNewRuneText : kNewSlotText));
  if (givesSlot) (givesBoth ? leftCell_ : middleCell_)->SetItemData(runeSlotIcon_, 0);
  if (givesRune) showFirstRune(givesBoth ? *rightCell_ : *middleCell_, *rune);
}

void ChallengeTowerPanel::RefreshBtnStartStatus() {
  SCRIPTED(RefreshBtnStartStatus);
  constexpr int32_t kStartText = 51584, kNotNextText = 23510;
  if (!selected_) return;
  // With 7 cleared, only floor 8 passes; floors already cleared and those further up get the other
  // text and a disabled button.
  const bool isNext = selected_->id - 1 == cleared_;
  startLabel_->text(ExtensionUtil::ToLanguage(isNext ? kStartText : kNotNextText));
  setUsable(*start_, isNext);
}

void ChallengeTowerPanel::OnClickStart() {
  SCRIPTED(OnClickStart);
  // Nothing is selected until the first rows have arrived, so a click before that is ignored.
  if (selected_) MissionManager::Instance()->RequsetEnterMission(selected_->tower->instance_id(), false);
}

}  // namespace ModuleCopy
