/*
 * Lists the player's running buffs in a panel, with the icon, name, text and remaining time of
 * each. OnShow starts listening for changes and goes through SetData to RefreshData, which copies
 * the buff manager's list, thins it and fills the rows. Each row then reads its own record and
 * runs its own timer, so the time goes on without a refill of the list.
 */
#include "ui/hud/battle/BuffPanel.h"

#include "combat/buffs/BufferManager.h"
#include "core/ExtensionUtil.h"
#include "engine/ui/Presses.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "tables/combat/buff_helper.h"
#include "tables/system/ParamCells.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(BuffItem, BuffPanel)

void BuffPanel::OnCreate() { backdrop_->alpha(0); }

void BuffPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MainUIEvents::REFRESH_UI_BUFF_SHOW, &BuffPanel::RefreshData);
  SetData(data);
  BasePanel::OnShow(data);
}

void BuffPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  RefreshData();
  BasePanel::SetData(data);
}

// Of the buffs that bring experience, only the one that its parameter names last is shown.
void BuffPanel::RefreshData() {
  SCRIPTED(RefreshData);
  constexpr size_t kMostRows = 7;
  const auto manager = PlayerAvatar::Player()->bufferManager;
  if (!manager) return;
  // A copy, because rows are taken out below and the manager's own list must stay whole.
  const Buffs rows = make<List<Ref<BufferSubject>>>(manager->showBufferSubjectList()->items);
  std::vector<int32_t> boosts = GameData::ParamCells::list(GlobalParamId::exp_buff_notice_l)->items;
  // With 5, 6 and 7 in the parameter and buffs 5 and 7 running, 5 and 7 are left here; the loop
  // then removes 5, and 7 stays.
  std::erase_if(boosts, [&](int32_t id) {
    return std::ranges::none_of(*rows, [&](const auto& buff) { return buff->bufferID == id; });
  });
  for (size_t i = 0; i + 1 < boosts.size(); i++) Remove(rows, boosts[i]);
  // Cut only after the removal, so a dropped buff doesn't use up one of the seven rows. The min
  // keeps resize from adding empty rows to a short list.
  rows->items.resize(std::min(rows->size(), kMostRows));
  list_->Fill<BuffItem>(rows);
}

void BuffPanel::Remove(const Buffs& list, int32_t id) {
  SCRIPTED(Remove, list, id);
  const auto found = std::ranges::find_if(*list, [&](const auto& buff) { return buff->bufferID == id; });
  if (found != list->end()) list->items.erase(found);
}

// He has seen all along what he taps next: the list has hidden nothing there.
void BuffPanel::closeFromBeside() {
  OnCloseBtnClick();
  eng::presses().forget();
}

void BuffItem::Refresh() {
  using GameData::buff_helper;
  if (!record()) return;
  const int32_t id = record()->bufferID;
  icon_->SetIcon(buff_helper::GetIcon(id));
  name_->text(buff_helper::GetName(id));
  description_->text(buff_helper::GetDesc(id));
  // showTime writes nothing for a buff with no time left, so the text of an earlier record has to
  // go first.
  timeLeft_->text("");
  startTimer(0, 1000, &BuffItem::showTime);
}

void BuffItem::showTime() {
  constexpr int32_t kDaysAndHoursText = 55023, kHoursAndMinutesText = 55024, kMinutesText = 55025;
  constexpr int64_t kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
  const int64_t left = roundEven(record()->remainTime());
  if (left <= 0) return stopTimer(&BuffItem::showTime);
  // 93784 seconds give 1 day and 2 hours, 5400 give 1 hour and 30 minutes.
  timeLeft_->text(left >= kDay ? ExtensionUtil::ToLanguage(kDaysAndHoursText, left / kDay, left % kDay / kHour)
                  : left >= kHour
                      ? ExtensionUtil::ToLanguage(kHoursAndMinutesText, left / kHour, left % kHour / kMinute)
                      : ExtensionUtil::ToLanguage(kMinutesText, left / kMinute));
}

void BuffItem::Show() {
  SCRIPTED(Show);
  Refresh();
}

}  // namespace ModuleMainUI
