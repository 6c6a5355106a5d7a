/*
 * Lets the player pick one of three cards before the time runs out. A click marks the card and
 * sends the choice at once, but the panel stays until onTimeUp, which draws a card if none was
 * picked and then closes it. The value 0 in select means no choice yet, and both the countdown
 * text and the draw depend on it.
 */
#include "features/marriage/dungeon/LoveLotTestPanel.h"

#include "core/random/RandomHelper.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"

namespace ModuleMarry {
using GameData::global_params_helper;

DESCRIBE(LoveLotItem, LoveLotTestPanel)

// ---- A card

void LoveLotItem::Reset(int32_t index, const CallBack& callback) {
  SCRIPTED(Reset, index, callback);
  this->index = index;
  callback_ = callback;
  const auto icons = global_params_helper::GetLoveLotTestIcon();
  // A card without an icon of its own keeps the one it has: with two icons, the card of index 2 is
  // left alone.
  if (size_t(index) < icons->size()) _icon->SetIcon((*icons)[size_t(index)]);
}

void LoveLotItem::OnClick() {
  SCRIPTED(OnClick);
  callback_.callIfAlive(this);
}

// ---- The test

void LoveLotTestPanel::OnCreate() {
  _closeBtn.show(false);
  for (int32_t i = 0; i < 3; i++) _list[i]->Reset(i, bind(this, &LoveLotTestPanel::ClickCallBack));
}

void LoveLotTestPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Clears the choice of an earlier showing, which would otherwise stop the countdown text and the
  // draw.
  choose(0);
  timeLeft_.start(global_params_helper::GetLoveLotTestCountDown() - 1, bind(this, &LoveLotTestPanel::countDown),
                  bind(this, &LoveLotTestPanel::onTimeUp));
  BasePanel::OnShow(data);
}

void LoveLotTestPanel::choose(int32_t card) {
  select = card;
  // Cards count from 1 and the array from 0: choose(2) frames _list[1], and choose(0) frames none.
  for (int32_t i = 0; i < 3; i++) _list[i]->show(i + 1 == card);
}

void LoveLotTestPanel::ClickCallBack(LoveLotItem* item) {
  SCRIPTED(ClickCallBack, item);
  constexpr int32_t kChosenText = 57029;
  choose(Handle(item)->index + 1);
  _selectTxt->text(ExtensionUtil::ToLanguage(kChosenText));
  SendSelect();
}

void LoveLotTestPanel::SendSelect() {
  SCRIPTED(SendSelect);
  MissionManager::Instance()->SendSelect(select);
}

void LoveLotTestPanel::countDown(int32_t secondsLeft) {
  constexpr int32_t kSecondsText = 57028;
  // After a choice the line keeps saying so, though the clock runs on.
  if (select == 0) _selectTxt->text(ExtensionUtil::ToLanguage(kSecondsText, secondsLeft));
}

void LoveLotTestPanel::onTimeUp() {
  if (select == 0) {
    select = Tessik::Util::RandomHelper::GetRandomInt(1, 4);
    SendSelect();
  }
  ClosePanel();
}

}  // namespace ModuleMarry
