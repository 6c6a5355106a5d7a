/*
 * Drives the cloud buying panel: the running turn with its prizes and targets, the broadcast of
 * wins, and the history of past turns. CloudBuyPanel finds the running activity, hands it to the
 * views and asks the server for counts and wins on two timers. Answers are not handled in the
 * panel: the views listen for ActivityEvents and redraw from the activity object they all share. A
 * view therefore needs its Show call before an event can draw anything.
 */
#include "features/activity/games/CloudBuyPanel.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/ActivityEvents.h"
#include "features/activity/rewardRows.h"
#include "features/character/playerNames.h"
#include "features/functions/FunctionIdEnum.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/activity/rewardHelpers.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/dialogs/UIUtils.h"
#include "ui/tips/SystemInfoUtil.h"

namespace ModuleActivity {

DESCRIBE(TmpCloudBuyRecordCell, TurnWinnerContentListItem, RewardHistoryContentListItem, RewardHistoryView,
         RewardPoolView, CloudBuyPanel)

// ---- The panel

void CloudBuyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Has to come first, as it finds the activity that the request below and the timers depend on.
  SetData(data);
  if (_activity) ActivityManager::Instance()->RequestCloudBuyRecordInfo(_activity->ActivityId());
  // The timers start even without an activity; their callbacks test for one on every call.
  startTimer(0, requestCloudBuyInfoTime, &CloudBuyPanel::askForCounts);
  startTimer(0, requestCloudBuyBroadcastInfoTime, &CloudBuyPanel::askForWins);
  BasePanel::OnShow(data);
}

void CloudBuyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Accepts an activity just when it is of the cloud buying kind and is open by its own account.
  const auto isRunning = [](Activity& activity) {
    const auto cloudBuy = cast<CloudBuyActivity>(&activity);
    return cloudBuy && cloudBuy->IsSelfOpening();
  };
  _activity = cast<CloudBuyActivity>(activityOf(FunctionIdEnum::CloudBuy, isRunning));
  // Without a running activity the pool view isn't given a new one.
  if (_activity) poolView_->Show(_activity);
  BasePanel::SetData(data);
}

// Sends nothing without an activity or while server_ is silent; askForWins keeps the same rule.
void CloudBuyPanel::askForCounts() {
  if (_activity && !server_.isSilent()) ActivityManager::Instance()->RequestCloudBuyNumInfo(_activity->ActivityId());
}
void CloudBuyPanel::askForWins() {
  if (!_activity || server_.isSilent()) return;
  ActivityManager::Instance()->RequestCloudBuyBroadCastRecordInfo(_activity->ActivityId());
}

void CloudBuyPanel::showHistory() {
  if (!_activity) return;
  // The view opens at once with the records already there, and fills itself again when the record
  // event comes.
  ActivityManager::Instance()->RequestCloudBuyRecordInfo(_activity->ActivityId());
  historyView_->Show(_activity);
}

// ---- The running turn

RewardPoolView::Target::Target(KContainer* view, int32_t number, std::string_view count)
    : item(view, "Container_wupin" + toText(number)),
      glow(item, "fx_ui_chongzhihuodong_kuang_02_01"),
      shares(view, count) {}

void RewardPoolView::OnCreate() {
  ringGlow_->Play(true);
  circle_->Play(true);
}

// Counts and wins arrive by separate events, so each redraws just its own part of the view.
void RewardPoolView::OnEnable() {
  listen(ActivityEvents::CLOUD_SHOPPING_BUY_TIMES_UPDATE, &RewardPoolView::RefreshRewards);
  listen(ActivityEvents::CLOUD_BUY_BROADCAST_INFO_UPDATE, &RewardPoolView::RefreshBroadcast);
}

void RewardPoolView::Show(const Ref<CloudBuyActivity>& activity) {
  SCRIPTED(Show, activity);
  _activity = activity;
  // Clears the earlier wins before those of the activity just given are shown.
  wins_.reset();
  RefreshRewards();
  RefreshBroadcast();
}

// The turn may have changed, and with it the price.
void RewardPoolView::RefreshRewards() {
  SCRIPTED(RefreshRewards);
  // The helpers below use the turn without testing it, so they must not be called unless this
  // check has passed.
  if (!_activity || !_activity->GetShowTurnReward()) return;
  showPrice();
  showPrizes();
  showTargets();
}

void RewardPoolView::showPrice() {
  constexpr int32_t kLimitEnds = 34508;
  int32_t item = 0, count = 0;
  // Fills both variables by reference.
  _activity->GetPriceInfo(item, count);
  currency_->SetIcon(GameData::item_helper::GetIcon(item));
  price_->text(toText(count));
  limitEnd_->text(ExtensionUtil::ToLanguage(kLimitEnds, _activity->GetUnlimitedTime().format("HH:mm")));
}

// The first cell of the ring shows the best prize.
void RewardPoolView::showPrizes() {
  constexpr int32_t kBest = 34506;
  const auto prizes = _activity->GetCommonAndBestRewards();
  const int32_t cells = ring_->childCount();
  // Too few prizes end the method here, so neither the ring nor the line about the best prize is
  // touched.
  if (int32_t(prizes->size()) < cells) return LoggerHelper::Error("寻宝的奖励配置少于" + toText(cells - 1));
  for (int32_t i = 0; i < cells; i++) ring_->child(i)->getOrAdd<ItemGrid>()->SetItemDataWithBaseItemInfo((*prizes)[i]);

  int32_t required = 0;
  // Also fills required, which the ordinary line at the end shows.
  const int32_t missing = _activity->GetBestRewardRemainBuyTimes(required);
  const auto& turn = _activity->GetShowTurnReward()->row();
  const auto special = turn.get_special_reward_time();
  // The count is tested before the first value is read. With a first value of 3, the special line
  // applies while get_great_reward_time is 0, 1 or 2.
  const bool isSpecial = special->Count() > 0 && _activity->get_great_reward_time < special->values[0];
  if (isSpecial && turn.special_reward_desc() != 0)
    return bestLine_->text(ExtensionUtil::ToLanguage(turn.special_reward_desc(), missing, special->values[0]));
  // Reached when the special case applies but its description is 0: the error is logged and the
  // ordinary line is shown instead.
  if (isSpecial) LoggerHelper::Error("yungou_active.special_reward_desc配置有误");
  bestLine_->text(ExtensionUtil::ToLanguage(kBest, missing, required));
}

// The bar rests a little at each target.
void RewardPoolView::showTargets() {
  constexpr int32_t kShares = 34523, kNext = 34505, kNoNext = 34509;
  // One stretch of the bar per target, with gaps from 0.25 to 0.38 and from 0.63 to 0.75 that the
  // bar jumps over. Both arrays hold three entries, so TARGET_REWARD_ITEM_COUNT must not exceed 3.
  constexpr float kFrom[] = {0, 0.38f, 0.75f}, kTo[] = {0.25f, 0.63f, 0.99f};
  const auto turn = _activity->GetShowTurnReward();
  const auto rewards = turn->TargetRewardList();
  const auto needs = turn->TargetRewardNeedTimesList();
  const int32_t own = _activity->selfBuyTimes;
  for (size_t i = 0; i < TARGET_REWARD_ITEM_COUNT; i++) {
    const Target& target = targets_[i];
    // A target needs an entry in both lists, which may differ in length; otherwise its item and
    // its shares are hidden. It is ahead as long as the player has bought fewer shares than it
    // needs.
    const bool exists = i < rewards->size() && i < needs->size(), isAhead = exists && own < (*needs)[i];
    target.item.show(exists);
    target.shares.show(exists);
    if (!exists) continue;
    target.item->SetItemDataWithBaseItemInfo((*rewards)[i], isAhead ? 0 : 1);
    target.shares->text(ExtensionUtil::ToLanguage(kShares, (*needs)[i]));
    // The glow marks targets still ahead and stops once they are reached.
    if (isAhead)
      target.glow->Play(true, true);
    else
      target.glow->Stop();
  }
  // Finds the stretch the player is on, stopping at the last target even when that is reached.
  // With needs of 10, 30 and 60 and 20 shares bought, next becomes 1.
  const size_t last = std::min<size_t>(needs->size(), TARGET_REWARD_ITEM_COUNT);
  size_t next = 0;
  while (next + 1 < last && own >= (*needs)[next]) next++;
  if (last > 0) {
    // Continuing that example, before is 10 and way is 20, so the bar stands at 0.38 + 0.5 * 0.25
    // = 0.505. The lower bound of 1 avoids dividing by zero when two targets need the same number.
    const int32_t before = next == 0 ? 0 : (*needs)[next - 1], way = std::max((*needs)[next] - before, 1);
    progress_->Value(kFrom[next] + float(own - before) / float(way) * (kTo[next] - kFrom[next]));
  }
  Ref<BaseItemInfo> reward;
  int32_t missing = 0;
  // The condition is evaluated first and fills missing, which the kNext text then uses.
  nextLine_->text(_activity->HasNextTargetReward(reward, missing) ? ExtensionUtil::ToLanguage(kNext, missing, own)
                                                                  : ExtensionUtil::ToLanguage(kNoNext, own));
}

// Turns each win into a line by its type. Wins of the best prize use a text with four values,
// common and accumulated ones a text with two.
void RewardPoolView::RefreshBroadcast() {
  SCRIPTED(RefreshBroadcast);
  constexpr int32_t kCommon = 33758, kBest = 50004, kTarget = 50003, kBestWord = 1236;
  if (!_activity) return;
  std::vector<std::string> lines;
  for (const auto& win : _activity->broadcastRecordList) {
    const std::string winner = plainName(win->name.str());
    std::vector<Value> values{winner, win->item_id};
    int32_t text = kCommon;
    if (win->type == CloudBuyRewardType::Best) {
      text = kBest;
      values = {winner, kBestWord, win->item_id, win->item_count};
    } else if (win->type == CloudBuyRewardType::Accumulate) {
      text = kTarget;
    } else if (win->type != CloudBuyRewardType::Common) {
      // A win of an unknown type is left out, since there is no text for it.
      continue;
    }
    lines.push_back(SystemInfoUtil::GenerateContentBySystemInfoId(text, values).str());
  }
  wins_.show(lines);
}

void RewardPoolView::OnBuyBtnClick() {
  SCRIPTED(OnBuyBtnClick);
  if (_activity) ActivityManager::Instance()->RequestCloudBuy(_activity->ActivityId());
}

void RewardPoolView::showTips() {
  constexpr int32_t kRules = 34503;
  showRules(&rules_.node(), ExtensionUtil::ToLanguageNew(kRules), TipsDirection::BottomLeft);
}

// ---- The turns before

void RewardHistoryView::OnCreate() { turns_->updateItemListLayout = bind(this, &RewardHistoryView::placeTurns); }

void RewardHistoryView::OnEnable() {
  listen(ActivityEvents::CLOUD_SHOPPING_RECORD_UPDATE, &RewardHistoryView::RefreshList);
}

// Made visible first, then filled with the records at hand; later ones come by the event.
void RewardHistoryView::Show(const Ref<CloudBuyActivity>& activity) {
  SCRIPTED(Show, activity);
  Visible(true);
  _activity = activity;
  RefreshList();
}

void RewardHistoryView::RefreshList() {
  SCRIPTED(RefreshList);
  if (_activity) turns_->Fill<RewardHistoryContentListItem>(_activity->recordList);
}

// Stacks the turns by hand, because their heights differ with the number of winners. Heights of
// 100 and 140 put the turns at y = 0 and y = -100 and make the list 240 high.
void RewardHistoryView::placeTurns() {
  float height = 0;
  for (const auto* turn : turns_->Items<RewardHistoryContentListItem>()) {
    turn->node().makeRect().at({0, -height});
    height += turn->RealHeight();
  }
  turns_.node().makeRect().setHeight(height);
}

// A turn whose prize nobody has won says so in place of a winner.
void RewardHistoryContentListItem::Refresh() {
  constexpr int32_t kTurn = 34514;
  constexpr float kMargins = 40;
  const auto row = record() ? GameData::yungou_active_helper::GetConfig(int32_t(record()->cloud_buy_id)) : nullptr;
  // Without a record or a config row the item stays as it was.
  if (!row) return;
  turnNumText->text(ExtensionUtil::ToLanguage(kTurn, row->turn()));
  // The first key of best_reward is taken as the prize, so the table has to name at least one.
  const int32_t bestPrize = row->best_reward()->keys[0];
  std::vector<Ref<TmpCloudBuyRecordCell>> winners;
  // Pairs a winner with a single piece of the item, as the cells below expect.
  auto add = [&](const Ref<PbCloudBuyRecordCell>& winner, int32_t item) {
    const auto cell = winners.emplace_back(make<TmpCloudBuyRecordCell>());
    cell->_pbCloudBuyRecordcell = winner;
    cell->bestRewardItemInfo = ItemInfoCreator::CreateItemInfo(item, 1);
  };
  for (const auto& winner : record()->record_per_turn) {
    const int32_t item = winner->extra<int32_t>("item_id");  // 0: the scripts know no such field
    add(winner, item == 0 ? bestPrize : item);
  }
  // One made-up record stands in for the winner, with the message as its name, so the list and the
  // height below need no special case.
  if (winners.empty()) {
    const auto nobody = make<PbCloudBuyRecordCell>();
    nobody->name = "未达到开奖份数";
    add(nobody, bestPrize);
  }
  _turnWinnerList->SetColumns(1);
  _turnWinnerList->Fill<TurnWinnerContentListItem>(winners);
  // Grows with the winners: three cells 50 high give 150 + 40 = 190. Set after the list is filled,
  // and used when placeTurns stacks the turns.
  node().makeRect().setHeight(_turnWinnerList->ItemSize().y * float(winners.size()) + kMargins);
}

void TurnWinnerContentListItem::Refresh() {
  if (!record()) return;
  // The name passes through AdjustName before it is shown; the made-up record for a turn without a
  // winner takes the same way.
  nameText->text(UIUtils::AdjustName(record()->_pbCloudBuyRecordcell->name).str());
  numText->text(toText(record()->_pbCloudBuyRecordcell->person_buy_num));
  reward->SetItemDataWithBaseItemInfo(record()->bestRewardItemInfo);
}

}  // namespace ModuleActivity
