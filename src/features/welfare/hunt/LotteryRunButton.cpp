/*
 * Takes a draw from the click to the request, with the questions about missing keys in between. A
 * click goes to offerKeys if keys are missing, otherwise to RequestRun. The offer opens a panel or
 * asks by a box, whose answer passes the checks of forThisDraw and reaches buyAndRun, then
 * RequestRun. That may ask once more about diamonds before run sends the request. SetData has to
 * come first, as the steps after the click use _lottery without testing it.
 */
#include "features/welfare/hunt/LotteryRunButton.h"

#include "common/TessikUtils.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "engine/Effect.h"
#include "events/BagEvents.h"
#include "events/LotteryEvents.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/welfare/LotteryManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/item/item_helper.h"
#include "tables/shop/mall_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleLottery {
using GameData::item_helper;

DESCRIBE(LotteryBuyKeyWrapper, LotteryRunButton)

constexpr TodayMark kBuysSilently{LocalName::NoLotteryPromptTimeStamp, TodayMark::Form::Second};

// Only a first entry of 1 chooses the box; a missing list, an empty one or a stored -1 all mean
// the panel.
bool LotteryRunButton::asksByBox() {
  const auto stored = LocalCache::Read<List<int32_t>>(LocalName::LotteryBuyKeyPrompt);
  return stored && stored->size() > 0 && (*stored)[0] == 1;
}
void LotteryRunButton::asksByBox(bool on) {
  LocalCache::Write(LocalName::LotteryBuyKeyPrompt, make<List<int32_t>>(std::vector{on ? 1 : -1}), 0);
}

void LotteryRunButton::OnCreate() {
  _runButton = node().below<KButton>(true).at(0);
  _runButton->react(bind(this, &LotteryRunButton::OnRunButtonClick));
  // The effect is optional: without one _clickParticle stays null, so OnEnable and run test it
  // before use.
  if (const auto effects = node().below<eng::Effect>(true); !effects.empty())
    _clickParticle = effects.front()->node().getOrAdd<KParticle>();
}

void LotteryRunButton::OnEnable() {
  listen(BagEvents::Update, &LotteryRunButton::OnBagUpdate);
  listen(LotteryEvents::LOTTERY_UPDATE, &LotteryRunButton::OnLotteryUpdate);
  listen(LotteryEvents::LOTTERY_AGAIN, &LotteryRunButton::LottryAgain);
  if (_clickParticle) _clickParticle->Stop();
}

// The cost is looked up by runTimes, so the number shown and the one in offerKeys come from the
// same entry. RefreshNotice has to come last, because it reads the three fields set here.
void LotteryRunButton::SetData(const Ref<Lottery>& lottery, int32_t runTimes, bool isFree) {
  SCRIPTED(SetData, lottery, runTimes, isFree);
  _lottery = lottery;
  _runTimes = runTimes;
  _isFree = isFree;
  _costItem->SetInfo(lottery->costItemId);
  _costItem->SetNum(lottery->timeToCostDic->TryGetValue(runTimes));
  if (_itemNameText) _itemNameText->text(fmt("{0}*{1}", item_helper::GetItemName(lottery->giveItemId), runTimes));
  RefreshNotice();
}

void LotteryRunButton::RefreshNotice() {
  SCRIPTED(RefreshNotice);
  if (!_lottery) return;
  // The count is widened before the addition, so the sum can't overflow 32 bits. With 95 of 100
  // draws used, ten more make 105 and hide the mark, while a single one makes 96 and may show it.
  const bool mayDraw = int64_t(_lottery->runCount) + _runTimes <= _lottery->maxCount;
  _noticeImage.show(mayDraw && ((_isFree && _lottery->isFreeDrawDue()) || _lottery->missingKeys(_runTimes) <= 0));
}

void LotteryRunButton::OnBagUpdate(int32_t bagType, uint32_t) {
  // A change in the item bag can alter the number of missing keys; other bags leave the mark as it
  // is.
  if (bagType == BagType::ItemBag) RefreshNotice();
}
void LotteryRunButton::OnLotteryUpdate(int32_t lotteryId) {
  if (_lottery && _lottery->lotteryId == lotteryId) RefreshNotice();
}
// Several buttons can hear this event, and each compares the count with its own. The free button
// and a paid one may both stand for a single draw, so the visible one answers.
void LotteryRunButton::LottryAgain(int32_t run_times, bool is_free) {
  SCRIPTED(LottryAgain, run_times, is_free);
  const bool isShown = _runButton->node().activeSelf();  // a free draw that is due takes the place of the first button
  if (run_times == _runTimes && isShown) OnRunButtonClick();
}

void LotteryRunButton::OnRunButtonClick() {
  SCRIPTED(OnRunButtonClick);
  if (!_lottery) return;
  const auto all = ofPlayer<LotteryDataManager>();
  // Stored before any question is asked, so the choice is remembered even if the player then
  // declines.
  all->LottryRunButtonLastIndex = _runTimes;
  all->LottryRunButtonLastFree = _isFree;
  const int64_t missing = _lottery->missingKeys(_runTimes);
  if (!_isFree && missing > 0) return offerKeys(missing);
  // A draw that is on its way may take his keys, and diamonds would pay for this one.
  if (_isFree || !isStillPaying(ACTION_LOTTERY_RUN)) RequestRun();
}

// Ends the click in one of two ways: the panel gets the lottery and the key counts in a wrapper,
// while the box gets a callback that leads on to the draw.
void LotteryRunButton::offerKeys(int64_t missing) {
  constexpr int32_t kQuestion = 3009;
  if (!kBuysSilently.isSet() && !asksByBox()) {
    const auto offer = make<LotteryBuyKeyWrapper>();
    offer->lottery = _lottery;
    offer->totalCount = _lottery->timeToCostDic->TryGetValue(_runTimes);
    // If the draw needs 10 keys and 3 are missing, this gives 7.
    offer->leftCount = offer->totalCount - missing;
    return ExtensionUtil::Show(PanelName::LotteryBuyKey, offer);
  }
  const auto price = _lottery->keyPrice();
  // Without a price there is nothing to offer, and the click ends here.
  if (!price) return;
  const int32_t currency = price->currency;
  const int64_t total = price->amount * missing;
  // Reads the price afresh when it is called; a price that no longer exists counts as 0.
  const auto priceNow = [lottery = _lottery] {
    const auto now = lottery->keyPrice();
    return now ? now->amount : 0;
  };
  // Currency and total are bound now, so buyAndRun checks the same sum that the question named: at
  // a price of 20 with 3 keys missing, 60.
  const auto buy = forThisDraw(bind(this, &LotteryRunButton::buyAndRun).with(currency, total));
  askUnlessSilent(kBuysSilently,
                  {.text = ExtensionUtil::ToLanguage(kQuestion, item_helper::GetItemName(_lottery->costItemId),
                                                     ExtensionUtil::ToShort(total), item_helper::GetItemName(currency)),
                   .onSure = atThisPrice(price->amount, priceNow, buy)});
}

// Wraps an action that waits for an answer. It goes on only if the button still exists and still
// shows the same lottery, and it hands the count of missing keys to atThisPrice in the place of a
// price.
Callback<void()> LotteryRunButton::forThisDraw(const Callback<void()>& action) const {
  const int64_t missing = _lottery->missingKeys(_runTimes);
  // Gaining keys meanwhile counts as no change: if 3 were missing and now 1 is, the result stays
  // 3. If an earlier draw took keys and 5 are missing, it is 5 and differs from what was asked.
  // The lottery and the count of draws are captured, so a later SetData doesn't alter them.
  const auto missingNow = [lottery = _lottery, draws = _runTimes, missing] {
    return std::max(missing, lottery->missingKeys(draws));
  };
  return [self = Handle(this), lottery = _lottery, pay = atThisPrice(missing, missingNow, action)] {
    if (self && self->_lottery == lottery) pay.callIfAlive();
  };
}

// Sends no purchase of its own: it only compares the balance with the total, where an equal sum is
// enough, and passes on to RequestRun.
void LotteryRunButton::buyAndRun(int32_t currency, int64_t total) {
  constexpr int32_t kTooLittle = 20080;
  if (item_helper::GetMyMoneyCountByItemId(currency) < total)
    TessikUtils::FloatTips(kTooLittle, item_helper::GetItemName(currency));
  else
    RequestRun();
}

void LotteryRunButton::RequestRun() {
  SCRIPTED(RequestRun);
  // The keys are counted again, as time may have passed since the click. A free draw, enough keys
  // or a VIP level other than 0 skips the question about diamonds.
  if (_isFree || _lottery->missingKeys(_runTimes) <= 0 || PlayerAvatar::Player()->vip_right_level() != 0)
    run();
  else
    GameData::mall_helper::CheckCostDiamondBox(forThisDraw(bind(this, &LotteryRunButton::run)));
}

void LotteryRunButton::run() {
  if (_clickParticle) _clickParticle->Play(false, true);
  // The request goes out before the jump, since navigating may give this button another lottery.
  LotteryManager::Instance()->RequestRunLotteryWithFreeState(_lottery->lotteryId, _runTimes, int32_t(_isFree));
  CheckJumpToNextFreeLottery();
}

// After a free draw the player is led to another lottery that has one, to that with the highest id.
void LotteryRunButton::CheckJumpToNextFreeLottery() const {
  SCRIPTED(CheckJumpToNextFreeLottery);
  using GameData::function_helper;
  // For a paid draw the list stays null, and the player stays where he is.
  const auto tabs = _isFree ? function_helper::GetTabList(FunctionIdEnum::Lottery, false) : nullptr;
  if (!tabs) return;
  const auto all = ofPlayer<LotteryDataManager>();
  Ref<GameData::function> next;
  int32_t highest = 0;
  for (const auto& tab : *tabs) {
    const auto lottery = all->GetLotteryDataByFunctionId(tab->id());
    // With due lotteries 2, 5 and 3, highest goes from 2 to 5, and 3 is passed over. The current
    // lottery is left out because its free draw may still look due until the server has answered.
    if (!lottery || lottery == _lottery || lottery->lotteryId < highest || !lottery->isFreeDrawDue()) continue;
    // Tested before highest is raised, so a closed tab can't shut out an open one with a lower id.
    if (!function_helper::IsOpen(tab, false, false)) continue;
    highest = lottery->lotteryId;
    next = tab;
  }
  if (next) function_helper::Navigate(next, nullptr);
}

}  // namespace ModuleLottery
