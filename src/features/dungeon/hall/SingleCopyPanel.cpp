/*
 * Lists the dungeons of one chapter type and shows the details of the selected one. SetData reads
 * the type from the function's arguments and asks the server for its state; the answer, like a new
 * level, leads to showDungeons, which refills the list and picks a position. A tap on an item
 * comes back as an event with its index, and ends in OnRefreshSingleCopyInfo just as the automatic
 * choice does. The positions are kept in the player's CopyData and not in the panel.
 */
#include "features/dungeon/hall/SingleCopyPanel.h"

#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "features/dungeon/hall/dungeonsOnOffer.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "tables/instance/instanceTables.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCopy {

using GameData::ChapterType;
using GameData::function_helper;

DESCRIBE(SingleCopyItem, SingleCopyPanel)

// ---- A dungeon in the list

void SingleCopyItem::OnCreate() {
  highlight_.show(false);
  lockedNote_->align(int32_t(TextAlignment::UpperCenter));
}

void SingleCopyItem::Refresh() {
  constexpr int32_t kOpensAtText = 51595;
  const auto dungeon = record();
  if (!dungeon) return;
  // A dungeon without a level limit needs level 0 and is therefore open. OnPointerClick relies on
  // the isOpen_ that is set here.
  const int32_t levelNeeded = levelNeededFor(*dungeon);
  isOpen_ = PlayerAvatar::Player()->level() >= levelNeeded;
  openNote_.show(isOpen_);
  lockedNote_.show(!isOpen_);
  if (!isOpen_)
    lockedNote_->text(ExtensionUtil::ToLanguage(kOpensAtText, ExtensionUtil::ToTopLevelString(levelNeeded)));
  icon_->SetIcon(dungeon->inst->icon(), !isOpen_);
  // Each star is set either way, so none is left over from an earlier refresh: with 2 stars, the
  // first two show and the third is hidden.
  for (uint32_t i = 0; i < kAllStars; i++) stars_[i].show(i < starsOf(*dungeon));
}

void SingleCopyItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  if (!isOpen_) return;
  Click();
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_SINGLE_COPY_INFO, Index);
}

// ---- The panel

// By chapter type, for as long as the panel is open.
static OrderedMap<int32_t, int32_t>& rememberedPositions() { return ofPlayer<CopyData>()->indexDict->entries; }

void SingleCopyPanel::OnCreate() { shade_->hit = false; }

void SingleCopyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // The listeners stand before SetData, which sends the request that they wait for.
  listen(CopyEvents::ACTION_CLIENT_GET_MISSION_TYPE_INFOS, &SingleCopyPanel::OnGetMissionTypeInfos);
  listen(CopyEvents::REFRESH_SINGLE_COPY_INFO, &SingleCopyPanel::OnRefreshSingleCopyInfo);
  keepCurrent(this, {"level"}, &SingleCopyPanel::showDungeons);
  SetData(data);
  BasePanel::OnShow(data);
}

void SingleCopyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (character_.hasChanged()) forgetDungeons();
  // Data that is no function leaves the chapter type as it was, and the request below asks for
  // that one again.
  if (const auto tab = cast<GameData::function>(data.object())) readArguments(tab);
  bringHost(data, HallFunction::kHall);
  MissionManager::Instance()->MissionInfosReq(chapterType_);
  BasePanel::SetData(data);
}

void SingleCopyPanel::readArguments(const Ref<GameData::function>& tab) {
  // A copy, taken before the arguments are cleared. Clearing them keeps a later opening from
  // following the same link again.
  const std::vector arguments = function_helper::GetFunctionArgs(tab)->items;
  function_helper::ClearFunctionArgs(tab);
  const bool namesInstance = arguments.size() >= 2;
  // Arguments "7" and "1203" would ask for instance 1203 of chapter type 7. With "7" alone, or
  // with none, an earlier wish is dropped.
  wantedInstance_ = namesInstance ? parse<int32_t>(arguments[1]) : 0;
  if (arguments.empty()) return;
  const int32_t former = std::exchange(chapterType_, parse<int32_t>(arguments[0]));
  // The same type again keeps its list and details, so that positionToSelect can still find the
  // selected dungeon.
  if (chapterType_ != former) forgetDungeons();
  CopyData::ComeFrom = namesInstance ? CopyData::COME_FROM_INST : CopyData::COME_FROM_TAB;
}

void SingleCopyPanel::forgetDungeons() {
  dungeons_.clear();
  list_->RemoveAll();
  details_->Data(nullptr);
}

void SingleCopyPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  HostedPage::EnableCanvas();
  if (chapterType_ == ChapterType::GuardImmortal) keepHost(HallFunction::kHall, HallFunction::kGuard);
  if (chapterType_ == ChapterType::ImmortalEmperorTreasury) keepHost(HallFunction::kHall, HallFunction::kTreasury);
}

void SingleCopyPanel::OnClose() {
  SCRIPTED(OnClose);
  rememberedPositions().clear();
  BasePanel::OnClose();
}

void SingleCopyPanel::OnGetMissionTypeInfos() {
  SCRIPTED(OnGetMissionTypeInfos);
  // The event carries no type, so answers meant for other panels arrive here as well.
  if (wasLastToldOf(chapterType_)) showDungeons();
}

void SingleCopyPanel::showDungeons() {
  dungeons_ = dungeonsOnOffer(chapterType_);
  scroll_.show(!dungeons_.empty());
  if (dungeons_.empty()) return;
  // Must come before OnRefreshSingleCopyInfo, which resets wantedInstance_ and replaces the
  // details that the choice depends on.
  const int32_t position = positionToSelect();
  list_->Fill<SingleCopyItem>(dungeons_);
  list_->SelectedIndex(position);
  scroll_->JumpToSelectedIndex(position);
  OnRefreshSingleCopyInfo(position);
}

// The dungeon that was asked for, or the one that was selected before, or the last one with all stars. With a new level
// the selected one may stand elsewhere, or be gone.
int32_t SingleCopyPanel::positionToSelect() const {
  // Walks back from the end and stops at 0 without testing it, so the first dungeon is the
  // fallback. With stars 3, 3, 1, 0 the search for all stars gives position 1. The list must not
  // be empty; showDungeons sees to that.
  const auto lastThat = [this](auto holds) {
    int32_t position = int32_t(dungeons_.size()) - 1;
    while (position > 0 && !holds(*dungeons_[position])) position--;
    return position;
  };
  if (wantedInstance_ != 0)
    return lastThat([this](const SingleCopyData& dungeon) { return dungeon.inst->id() == wantedInstance_; });
  if (const int32_t* remembered = rememberedPositions().tryGet(chapterType_)) {
    // The dungeon counts more than its position: if two before it drop out, 4 becomes 2. If it is
    // gone itself, the old position is cut to the list, so 5 in a list of 4 becomes 3.
    const auto selected = std::ranges::find(dungeons_, details_->Data());
    if (selected != dungeons_.end()) return int32_t(selected - dungeons_.begin());
    return std::min(*remembered, int32_t(dungeons_.size()) - 1);
  }
  return lastThat([](const SingleCopyData& dungeon) { return starsOf(dungeon) == kAllStars; });
}

void SingleCopyPanel::OnRefreshSingleCopyInfo(int32_t position) {
  SCRIPTED(OnRefreshSingleCopyInfo, position);
  // The link has done its work; left standing, it would pull the selection back at the next
  // refill.
  wantedInstance_ = 0;
  rememberedPositions().set(chapterType_, position);
  // As size_t a negative position becomes huge, so this one comparison covers both ends.
  if (size_t(position) < dungeons_.size()) details_->Data(dungeons_[position]);
}

}  // namespace ModuleCopy
