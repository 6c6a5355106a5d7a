/*
 * Runs the wheel from the press of the button to the stop. StartRotate sets both rings going,
 * update() turns them frame by frame and asks the server for the prize once they are at full
 * speed, and GenerateReward turns the answer into the angles at which they stop. IsPause,
 * isAwaited_ and spinning_ carry the stage of the draw between these methods, and rest() ends it.
 * Apart from the draw, SetData fills the sectors and texts, and a timer asks for the wins of
 * others.
 */
#include "features/activity/games/LuckyLotteryPanel.h"

#include "core/ExtensionUtil.h"
#include "engine/time.h"
#include "events/ActivityEvents.h"
#include "features/character/playerNames.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/restingButtons.h"

namespace ModuleActivity {

DESCRIBE(LuckyLotteryPanel)

constexpr float kItemSector = 45, kRateSector = 60;
constexpr float kDrawAfter = 1.6f;  // seconds: by then both rings go round at full speed
constexpr float kPatience = 10;     // seconds after that, without a prize

void LuckyLotteryPanel::OnCreate() {
  constexpr Vec2 kCentre{0.5f, 0.5f};
  auto tilt = [&](eng::Node& part, float degrees) {
    part.makeRect().pivot(kCentre);
    part.localEuler({0, 0, degrees});
  };
  itemRing_->makeRect().pivot(kCentre);
  rateRing_->makeRect().pivot(kCentre);
  // Cell i is tilted by -(22.5 + 45 * i) degrees: the first by -22.5, the second by -67.5.
  // GenerateReward relies on these angles to bring a cell upright, so change both together.
  for (int32_t i = 0; i < MAX_ITEM_COUNT; i++)
    if (eng::Node* cell = eng::findOrGrow(*itemRing_, "Container_wupin" + toText(i + 1)))
      tilt(*cell, -kItemSector / 2 - kItemSector * float(i));
  // Text i belongs to rate i by its order in this list alone. RefreshRatePool fetches the list in
  // the same way, which keeps the words and the angles matched.
  const auto rates = rateRing_->below<eng::Text>(true);
  for (size_t i = 0; i < rates.size(); i++) tilt(rates[i]->node(), -kRateSector / 2 - kRateSector * float(i));
}

void LuckyLotteryPanel::OnEnable() {
  constexpr int32_t kRecordsMs = 3000;
  listen(ActivityEvents::ACTIVITY_UPDATE, &LuckyLotteryPanel::OnActivityUpdate);
  listen(ActivityEvents::LUCKY_LOTTERY_REWARD_RESP, &LuckyLotteryPanel::GenerateReward);
  listen(ActivityEvents::LUCKY_LOTTERY_BOARD_RECORD_RESP, &LuckyLotteryPanel::RefreshBoardRecord);
  startTimer(0, kRecordsMs, &LuckyLotteryPanel::askForRecords);
}

void LuckyLotteryPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  wins_.reset();
  SetData(data);
  BasePanel::OnShow(data);
}

void LuckyLotteryPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  _data = cast<LuckyLotteryActivity>(activityOf(FunctionIdEnum::LuckyLottery));
  // RefreshItemPool, RefreshRatePool and Refresh read _data without a test of their own, so the
  // callers here test it first.
  if (_data) {
    RefreshItemPool();
    RefreshRatePool();
    Refresh();
    end_.show(_data->EndTimeStamp());
  }
  BasePanel::SetData(data);
}

void LuckyLotteryPanel::OnClose() {
  SCRIPTED(OnClose);
  // Closing drops the draw, so a prize that arrives afterwards finds isAwaited_ false and moves
  // nothing.
  rest();
  BasePanel::OnClose();
}

void LuckyLotteryPanel::RefreshItemPool() {
  SCRIPTED(RefreshItemPool);
  const auto items = _data->RewardItemIdPoolList();
  for (size_t i = 0; i < MAX_ITEM_COUNT; i++) {
    eng::Node* cell = itemRing_->find("Container_wupin" + toText(i + 1));
    if (!cell) continue;
    // Cells without an item are hidden, and items beyond the eighth have no cell to go to.
    cell->active(i < items->size());
    if (i < items->size()) cell->getOrAdd<ItemGrid>()->SetItemData((*items)[i]);
  }
}

void LuckyLotteryPanel::RefreshRatePool() {
  SCRIPTED(RefreshRatePool);
  constexpr int32_t kRate = 13266, kNumberWords = 43;
  const auto rates = _data->RewardRatePoolList();
  const auto texts = rateRing_->below<eng::Text>(true);
  // The words for the number are themselves a text: a rate of 2 takes text 45 (2 + 43), which is
  // then put into text 13266. Texts without a rate are emptied, so none remains from an earlier
  // pool.
  for (size_t i = 0; i < texts.size(); i++)
    texts[i]->text(i < rates->size()
                       ? ExtensionUtil::ToLanguage(kRate, ExtensionUtil::ToLanguage((*rates)[i] + kNumberWords))
                       : "");
}

void LuckyLotteryPanel::OnActivityUpdate(int32_t activityId) {
  SCRIPTED(OnActivityUpdate, activityId);
  if (_data && _data->ActivityId() == activityId) Refresh();
}

void LuckyLotteryPanel::Refresh() {
  SCRIPTED(Refresh);
  using GameData::global_params_helper;
  constexpr int32_t kNextDraw = 13251, kNoMoreDraws = 13267, kCharged = 13248, kDrawsLeft = 13249;
  const int64_t diamondsPerDraw = global_params_helper::GetGainLuckLotteryCharge();
  const int64_t charged = _data->ChargedDiamondNum();
  // The first case also keeps the remainder below from dividing by zero. At 100 diamonds per draw,
  // 250 charged leave 50 to go, and exactly 200 leave a full 100 for the next draw.
  if (diamondsPerDraw <= 0)
    condition_->text("");
  else if (charged >= diamondsPerDraw * global_params_helper::GetMaxLuckLotteryNum())
    condition_->text(ExtensionUtil::ToLanguage(kNoMoreDraws));
  else
    condition_->text(ExtensionUtil::ToLanguage(kNextDraw, diamondsPerDraw - charged % diamondsPerDraw));
  charged_->text(ExtensionUtil::ToLanguage(kCharged) + toText(charged));
  drawsLeft_->text(ExtensionUtil::ToLanguage(kDrawsLeft) + toText(_data->RemainNum()));
  setUsable(*start_, _data->RemainNum() > 0);
}

// ---- A draw

void LuckyLotteryPanel::StartRotate() {
  SCRIPTED(StartRotate);
  // IsPause stays false until rest(), so a second press during a spin does nothing.
  if (!IsPause || !_data || _data->RemainNum() < 1) return;
  IsPause = false;
  spinning_ = 0;
  items_.start();
  rates_.start();
}

void LuckyLotteryPanel::rest() {
  IsPause = true;
  isAwaited_ = false;
  items_ = rates_ = {};
}

void LuckyLotteryPanel::update() {
  if (IsPause) return;
  const float seconds = eng::delta();
  const float before = std::exchange(spinning_, spinning_ + seconds);
  // This holds in a single frame of a spin, the one in which spinning_ passes 1.6, so one spin
  // sends one request. isAwaited_ is set first, as GenerateReward drops a prize that nobody
  // awaits.
  if (before < kDrawAfter && spinning_ >= kDrawAfter) {
    isAwaited_ = true;
    ActivityManager::Instance()->RequestRotateLuckyLotteryTurntable(_data->ActivityId(), _data->LuckLotteryId());
  }
  // The rings turn against each other, hence the minus for the rates. GenerateReward takes the
  // current angle of that ring with the opposite sign for the same reason.
  auto turn = [](eng::Node& ring, float degrees) { ring.localEuler({0, 0, ring.localEuler().z + degrees}); };
  turn(*itemRing_, items_.turn(seconds));
  turn(*rateRing_, -rates_.turn(seconds));
  // stopTogether brings both rings to a halt at once, so looking at the item ring is enough. If no
  // prize has come 11.6 seconds after the start, the wheel gives up.
  if (items_.isAtRest() || (isAwaited_ && spinning_ > kDrawAfter + kPatience)) rest();
}

// Brings the sectors of the prize to the top.
void LuckyLotteryPanel::GenerateReward(const Ref<PbItem>& item) {
  SCRIPTED(GenerateReward, item);
  // Clearing the flag here lets one answer count once and also switches off the time limit in
  // update().
  if (!std::exchange(isAwaited_, false)) return;
  const int32_t place = ExtensionUtil::IndexOf(_data->RewardItemIdPoolList(), int32_t(item->item_id));
  const int32_t rate = ExtensionUtil::IndexOf(_data->RewardRatePoolList(), int32_t(item->item_cnt));
  // The item ring has to end at 22.5 + 45 * place degrees. For place 1 this gives 7, and -315 +
  // 22.5 is -292.5, the same direction as 67.5, which cancels the cell's tilt of -67.5. The rate
  // ring ends at 30 + 60 * rate in the same way. The offsets are what is still missing from the
  // present angles, since the rings stay where the last draw left them.
  const auto itemStop = float((MAX_ITEM_COUNT - place) % MAX_ITEM_COUNT);
  WheelRing::stopTogether(items_, nearestTurn(-kItemSector * itemStop - itemRing_->localEuler().z + kItemSector / 2),
                          rates_,
                          nearestTurn(-kRateSector * float(rate) + rateRing_->localEuler().z - kRateSector / 2));
}

// ---- Others' wins, and the rules

void LuckyLotteryPanel::askForRecords() {
  // The timer starts in OnEnable, independently of SetData, so there may be no activity to ask
  // about yet.
  if (!_data || server_.isSilent()) return;
  ActivityManager::Instance()->RequestLuckLotteryBoard(_data->ActivityId(), _data->LuckLotteryId());
}

void LuckyLotteryPanel::RefreshBoardRecord(const Ref<PbLuckLotteryRecordInfo>& info) {
  SCRIPTED(RefreshBoardRecord, info);
  constexpr int32_t kWin = 13268;
  std::vector<std::string> lines;
  for (const auto& win : info->luckLotteryRecord)
    lines.push_back(ExtensionUtil::ToLanguage(kWin, plainName(win->name),
                                              GameData::item_helper::GetItemName(int32_t(win->item_id)), win->num));
  wins_.show(lines);
}

void LuckyLotteryPanel::ShowTipButtonClick() {
  SCRIPTED(ShowTipButtonClick);
  constexpr int32_t kRules = 13247;
  showRules(&tips_.node(), ExtensionUtil::ToLanguage(kRules), TipsDirection::BottomLeft);
}

}  // namespace ModuleActivity
