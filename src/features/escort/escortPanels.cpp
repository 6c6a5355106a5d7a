/*
 * Draws the choice among four escort qualities, the countdown of a running escort and the rewards
 * at its end. A chosen quality goes to ConvoyManager as a request, after a question about the
 * price if he holds too few of the needed items. The answer comes back through ConvoyDataManager,
 * together with an event or a newly opened panel. ConvoyPanel decides by its data whether the
 * running view or the award view is seen.
 */
#include "features/escort/escortPanels.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "engine/time.h"
#include "events/ConvoyEvents.h"
#include "events/DailyActivityEvents.h"
#include "features/daily/DailyActivityData.h"
#include "features/escort/ConvoyDataManager.h"
#include "features/escort/ConvoyManager.h"
#include "features/functions/function_helper.h"
#include "items/itemCreators.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "tables/activity/escortTables.h"
#include "tables/activity/rewardHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleConvoy {

DESCRIBE(ConvoyTaskItem, ConvoyTaskPanel, ConvoyView, ConvoyAwardView, ConvoyPanel)

using GameData::daily_helper;
using GameData::global_params_helper;
using GameData::item_reward_helper;

static constexpr int32_t kEscort = 92;  // the function

static bool areRewardsDoubled() {
  return ofPlayer<ConvoyDataManager>()->ConvoyTaskType == ConvoyDataManager::kDoubleRewards;
}

using Stacks = Ref<List<Ref<BaseItemInfo>>>;
static Stacks stacksOf(int32_t rewardId) {
  return item_reward_helper::GetItemInfoList(item_reward_helper::GetItemRewardDataCfg(rewardId),
                                             int32_t(PlayerAvatar::Player()->vocation));
}

// ---- a quality

void ConvoyTaskItem::SetData(int32_t taskType) {
  SCRIPTED(SetData, taskType);
  _taskType = taskType;
  doubled_.show(areRewardsDoubled());
  showCost();
  const int32_t reward = GameData::escort_helper::GetConvoyReward(PlayerAvatar::Player()->level(), taskType);
  rewards_.show(reward < 1 ? nullptr : stacksOf(reward));
}

void ConvoyTaskItem::showCost() {
  constexpr int32_t kFree = 53686, kCost = 53688;
  // A quality without a row in the table is free. Needed and owned are then both 0, so the
  // comparison in OnClickStart (0 >= 0) lets it begin without a purchase.
  const auto quality = GameData::escort_quality::table[_taskType];
  costIcon_.show(bool(quality));
  _costItemId = quality ? quality->item() : 0;
  _needItemNum = quality ? quality->item_num() : 0;
  _ownItemNum = quality ? itemRules::heldByPlayer(_costItemId) : 0;
  if (quality) costIcon_->SetIcon(GameData::item_helper::GetIcon(_costItemId));
  costText_->text(quality ? ExtensionUtil::ToLanguage(kCost, _ownItemNum, _needItemNum)
                          : ExtensionUtil::ToLanguage(kFree));
}

void ConvoyTaskItem::OnClickStart() {
  SCRIPTED(OnClickStart);
  if (GameData::function_helper::CheckFunctionLimit(GameData::function_helper::GetFunction(kEscort), true) != 0) return;
  // The count is the one that showCost last took, which is why the panel redraws its items when
  // his things change.
  if (_ownItemNum >= _needItemNum)
    ConvoyManager::Instance()->RequireConvoyTask(_taskType);
  else
    offerPurchase();
}

// He may use some of them up while he is asked.
void ConvoyTaskItem::offerPurchase() {
  constexpr int32_t kBuyTheRest = 53691;
  const auto prices = ItemInfoCreator::CreateItemInfo(_costItemId, 0)->BuyPrice();
  if (!prices) return;
  int64_t each = 0;
  for (const auto& [currency, amount] : prices->entries) each = amount;  // the last one
  // Counts what he holds anew on each call. With 5 needed, 2 held and a price of 10 it gives (5 -
  // 2) * 10 = 30; if he uses one up meanwhile it gives 40. Holding more than needed gives 0, not a
  // negative price. Item and number are captured by value, so a later SetData doesn't change what
  // he was asked about.
  const auto priceOfRest = [each, item = _costItemId, needed = _needItemNum] {
    return std::max<int64_t>(needed - itemRules::heldByPlayer(item), 0) * each;
  };
  const auto start = [type = _taskType] { ConvoyManager::Instance()->RequireConvoyTask(type); };
  ask({.title = kUsualTitle,
       .text = ExtensionUtil::ToLanguage(kBuyTheRest, priceOfRest()),
       .onSure = atThisPrice(priceOfRest(), priceOfRest, start)});
}

// ---- the four of them

void ConvoyTaskPanel::OnEnable() {
  listen(ConvoyEvents::CONVONY_TASK_INFO_UPDATE, &ConvoyTaskPanel::UpdateConvoyTaskInfo);
  listen(DailyActivityEvents::ACTION_DAILY_TIME_LIMIT_ACTIVITY_RESP, &ConvoyTaskPanel::UpdateConvoyTaskState);
  keepCurrent(this, {kHisThings, "level"}, &ConvoyTaskPanel::showTasks);
}

void ConvoyTaskPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ConvoyTaskPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  showTasks();  // he may begin one before the answer comes
  ConvoyManager::Instance()->RequireConvoyTaskInfo();
  BasePanel::SetData(data);
}

void ConvoyTaskPanel::UpdateConvoyTaskInfo() {
  SCRIPTED(UpdateConvoyTaskInfo);
  constexpr int32_t kNote = 53689;
  // While this is null, update() asks the server nothing.
  _cfgData = daily_helper::GetCfgData(global_params_helper::GetConvoyActivityId());
  const std::string hours = _cfgData ? daily_helper::GetLatestStartTimeStr(_cfgData) : "";
  note_->text(ExtensionUtil::ToLanguage(kNote, hours, ofPlayer<ConvoyDataManager>()->ConvoyTaskLeftTime));
  showTasks();
}

void ConvoyTaskPanel::showTasks() {
  // The place in the list is also the quality, 0 to 3.
  for (int32_t i = 0; i < CONVOY_TASK_NUM; i++) tasks_[i]->SetData(i);
}

void ConvoyTaskPanel::UpdateConvoyTaskState() {
  SCRIPTED(UpdateConvoyTaskState);
  const auto changed = ofPlayer<DailyActivityData>()->pbDailyLimitInfo;
  // Answers about the other activities of the day don't concern the escort and cause no request.
  if (changed && int32_t(changed->daily_id) == global_params_helper::GetConvoyActivityId())
    ConvoyManager::Instance()->RequireConvoyTaskInfo();
}

// The server's clock may lag behind: then it is asked again, but not in every frame.
void ConvoyTaskPanel::update() {
  constexpr int32_t kAllOver = 3;
  constexpr double kPause = 1;
  // The asking ends by itself: the answer overwrites ConvoyTaskType, and once that no longer says
  // double rewards, this line returns. Until then the pause holds it back: asked at 10.0, a frame
  // at 10.5 returns and one at 11.0 may ask again.
  if (!areRewardsDoubled() || !_cfgData || eng::realTimeD() - askedAt_ < kPause) return;
  if (daily_helper::GetLimitStatus(_cfgData) != kAllOver) return;
  askedAt_ = eng::realTimeD();
  ConvoyManager::Instance()->RequireConvoyTaskInfo();
}

// ---- under way

void ConvoyView::OnCreate() {
  // Has to be read before Visible(false) moves the node away, as this is where Visible(true) puts
  // it back.
  _origalPosition = node().localPos();
  glow_->Play(false, true);
}

void ConvoyView::showPicture() {
  icon_->SetIcon(global_params_helper::GetConvoyIconId(ofPlayer<ConvoyDataManager>()->ConvoyType));
}

void ConvoyView::Visible(bool visible) {
  SETTER(Visible, visible);
  if (visible) showPicture();  // it may have stayed open since an escort of another quality
  node().localPos(visible ? _origalPosition : Vec3(9999, 9999, 0));
  body_.show(visible);
}

void ConvoyView::update() {
  constexpr int32_t kSecondsLeft = 53696;
  // Despite its name ConvoyLeftTime is an end time. Both sides are widened to signed numbers
  // before the subtraction, so an end at 100 with the clock at 105 gives -5 and not a huge
  // unsigned number. An end of 0 counts as over at once.
  const int64_t left =
      int64_t(ofPlayer<ConvoyDataManager>()->ConvoyLeftTime) - int64_t(Global::serverTimeStampSecond());
  if (left > 0) return timeLeft_->text(ExtensionUtil::ToLanguage(kSecondsLeft, left));
  // The check keeps it from being hidden again in every frame after the end.
  if (body_->Visible()) Visible(false);
}

// ---- its end

void ConvoyAwardView::OnCreate() {
  // The places of the layout are kept because later results shift the buttons and cells from them;
  // shifting from the current place would add up from one result to the next.
  confirmAt_ = confirm_.node().localPos();
  cancelAt_ = cancel_.node().localPos();
  for (size_t i = 0; i < cells_.size(); i++) cellsAt_.push_back(cells_[i].node().localPos());
}

void ConvoyAwardView::SetData(const Ref<PbEscortAccomplishInfo>& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kTitle = 53699, kDoubledTitle = 53698, kMoreLeft = 53701, kNoneLeft = 53702;
  _pb = data;
  // The result brings its own status; ConvoyTaskType isn't used here, since UpdateConvoyResult
  // doesn't set it.
  const bool hasMore = data->remainder_num != 0, isDoubled = data->escort_status == ConvoyDataManager::kDoubleRewards;
  cancel_.show(hasMore);
  // Without the cancel button the other one stands halfway between the two places: from x = 100
  // and x = 300 it goes to 200.
  confirm_.node().localPos(hasMore ? confirmAt_ : (confirmAt_ + cancelAt_) * 0.5f);
  title_->text(ExtensionUtil::ToLanguage(isDoubled ? kDoubledTitle : kTitle));
  note_->text(hasMore ? ExtensionUtil::ToLanguage(kMoreLeft, int32_t(data->remainder_num))
                      : ExtensionUtil::ToLanguage(kNoneLeft));
  showRewards(GameData::escort_helper::GetConvoyReward(PlayerAvatar::Player()->level(), int32_t(data->escort_type)),
              isDoubled);
}

// In the middle of their container. Doubled, all of them come once more.
void ConvoyAwardView::showRewards(int32_t rewardId, bool isDoubled) {
  const Stacks once = rewardId < 1 ? nullptr : stacksOf(rewardId);
  // A new list, so that doubling doesn't lengthen the one that stacksOf returned. The second
  // helping is inserted from that one too, because a vector can't take a range of its own
  // elements.
  const auto all = once ? make<List<Ref<BaseItemInfo>>>(*once) : make<List<Ref<BaseItemInfo>>>();
  if (once && isDoubled) all->items.insert(all->items.end(), once->begin(), once->end());
  cells_.show(all);
  // Three stacks doubled make six, but only four cells have a place, so the layout counts four.
  const auto count = float(std::min<size_t>(all->size(), MAX_AWARD_ITEM));
  const float room = rewards_->makeRect().width(), width = cells_[0].node().makeRect().width();
  // The gap is the one that a full row would have. With a room of 340 and cells 70 wide it is (340
  // - 280) / 3 = 20. Two cells then move right by (340 - 140 - 20) / 2 = 90, and four by 0.
  const float gap = (room - MAX_AWARD_ITEM * width) / (MAX_AWARD_ITEM - 1);
  const float offset = (room - count * width - gap * (count - 1)) / 2;
  for (size_t i = 0; float(i) < count; i++) cells_[i].node().localPos(cellsAt_[i] + Vec3(offset, 0, 0));
}

void ConvoyAwardView::closePanel() { ExtensionUtil::Close(PanelName::Convoy); }

void ConvoyAwardView::OnClickConfirm() {
  SCRIPTED(OnClickConfirm);
  // If he may begin another escort, confirming leads back to the choice of a quality; otherwise it
  // closes the panel just as cancelling does.
  if (_pb && _pb->remainder_num != 0) {
    UIManager::Instance()->ShowMainUI();
    ExtensionUtil::Show(PanelName::ConvoyTask, GameData::function_helper::GetFunction(kEscort));
  }
  closePanel();
}

void ConvoyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ConvoyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto result = cast<PbEscortAccomplishInfo>(data.object());
  // Goes through the view's own Visible, which also moves the node and renews the picture.
  running_->Visible(!result);
  result_.show(bool(result));
  if (result) result_->SetData(result);
  BasePanel::SetData(data);
}

}  // namespace ModuleConvoy
