/*
 * Shows the draws earned by being online, the rewards to be won and a countdown to the next draw.
 * Refresh fills the rewards and ends in RefreshNews, which also runs after later messages: it
 * takes over the number of draws and the time of the next one, and starts the tick of one second.
 * Requests are tracked in asked_ by the number of the draw, so that quick taps ask for different
 * draws.
 */
#include "features/activity/festival/LotteryOnlinePanel.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/RPCEvents.h"
#include "features/activity/ActivityManager.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"

namespace ModuleActivity {

DESCRIBE(LotteryOnlinePanel)

void LotteryOnlinePanel::OnCreate() {
  // Remembered before the first tick, which moves the caption away from here when there is no
  // countdown.
  captionPlace_ = caption_.node().makeRect().at();
  digits_->Init("Container_shuzi", "Image_daojishi");
}

void LotteryOnlinePanel::OnEnable() {
  FestivalActivityBasePanel::OnEnable();
  listen(RPCEvents::Refused, &LotteryOnlinePanel::onRefused);
}

void LotteryOnlinePanel::Refresh() {
  constexpr int32_t kColumns = 6, kGap = 8;
  std::vector<Ref<ItemListData>> rewards;
  if (const auto stacks = activity()->RewardList())
    for (const auto& stack : *stacks) rewards.push_back(ItemListData::GetItemListData(stack, PanelName::LotteryOnline));
  _rewardList->SetColumns(kColumns);
  _rewardList->SetGap(kGap, kGap);
  _rewardList->Fill<ItemListGrid>(rewards);
  RefreshNews();
}

void LotteryOnlinePanel::RefreshNews() {
  constexpr int32_t kDraws = 13243;
  const int32_t draws = activity()->LotteryNum();
  // With 3 draws left the requests are numbered 3, 2 and 1. When the count falls to 2, number 3 is
  // settled.
  asked_.remove(draws + 1);  // the one that the server has just granted
  _numText->text(ExtensionUtil::ToLanguage(kDraws) + toText(draws));
  setUsable(*_lotteryButton, draws > 0);
  next_ = activity()->NextLotteryTimeStamp();
  startTimer(1000, 1000, &LotteryOnlinePanel::tick);
  // Called at once, so that the texts do not wait a second for the timer.
  tick();
}

void LotteryOnlinePanel::tick() {
  constexpr int32_t kOnline = 13240, kUntilNext = 13241, kNoNext = 13261;
  constexpr Vec2 kRoomOfDigits{120, 0};
  if (!activity()) return;
  const int64_t left = secondsUntil(next_);
  _onlineText->text(ExtensionUtil::ToLanguage(kOnline) +
                    TessikTimeUtil::ToUniversalTime(activity()->OnlineTime(), "hh:mm:ss"));
  separator_.show(left > 0);
  digits_.show(left > 0);
  caption_->text(ExtensionUtil::ToLanguage(left > 0 ? kUntilNext : kNoNext));
  caption_.node().makeRect().at(left > 0 ? captionPlace_ : captionPlace_ - kRoomOfDigits);
  // Packed as the decimal number hhmmss: 3725 seconds are 1:02:05 and give 10000 + 200 + 5 =
  // 10205.
  const int64_t hhmmss = left / 3600 * 10000 + left / 60 % 60 * 100 + left % 60;
  if (left > 0) digits_->Refresh(int32_t(hhmmss), true, true);
}

void LotteryOnlinePanel::OnLotteryButtonClick() {
  SCRIPTED(OnLotteryButtonClick);
  const auto lottery = activity();
  if (!lottery) return;
  // Goes down from the draws left to the first number that mayAsk allows, sends one request and
  // stops. With 0 draws nothing is sent.
  for (int32_t draw = lottery->LotteryNum(); draw > 0; draw--)
    if (asked_.mayAsk(draw))
      return ActivityManager::Instance()->RequestOnlineLottery(lottery->ActivityId(), lottery->LotteryOnlineId());
}

}  // namespace ModuleActivity
