/*
 * Sells the player the rewards of runs he has missed, for gold or diamonds, one activity at a time
 * or all together. The view filters the missed activities by the chosen currency, fills the list
 * and then sends REWARD_FINDBACK_TYPE_CHANGED, on which the items draw their runs, price and
 * rewards. A single purchase goes from OnClickFindbackBtn through the number panel to findBack;
 * buying all goes from OnYiJianZhaohui through a question to ConfirmAction. Both hand atThisPrice
 * the price he was shown together with a function that works it out afresh, because the data can
 * change while a dialog is open.
 */
#include "features/daily/hall/RewardFindbackView.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "events/DailyActivityEvents.h"
#include "features/daily/DailyActivityData.h"
#include "features/daily/DailyActivityManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "tables/activity/daily_helper.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/system/system_info_helper.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleDailyActivity {

DESCRIBE(RewardFindbackItem, RewardFindbackView)

using GameData::daily_helper;

// Both parts are widened before the addition, so the sum is made in 64 bits.
static int64_t allDiamonds() {
  const auto player = PlayerAvatar::Player();
  return int64_t(player->money_bind_diamond) + int64_t(player->money_diamond());
}

// ---- an activity

void RewardFindbackItem::OnEnable() {
  listen(DailyActivityEvents::REWARD_FINDBACK_TYPE_CHANGED, &RewardFindbackItem::UpdateFindbackType);
}

// Sets just the name; runs, price and rewards wait for the event that the view sends after filling
// the list. Without a table row the name is emptied and _daliyCfg stays null, which the other
// methods test before they go on.
void RewardFindbackItem::Refresh() {
  _daliyCfg = record() ? daily_helper::GetCfgData(int32_t(record()->daily_id)) : nullptr;
  name_->text(_daliyCfg ? ExtensionUtil::ToLanguage(_daliyCfg->name()) : "");
}

// Gold buys the usual runs alone, so extra ones matter for diamonds only. It reads record()
// directly: callers make sure first that there is one.
bool RewardFindbackItem::hasExtraRuns() const {
  return _findbackType == FindbackType::Diamonds && record()->extra_time != 0;
}

// With 2 usual runs and 1 extra, diamonds give the text with both numbers, gold the one that names
// just the 2.
std::string RewardFindbackItem::textOfRuns() const {
  constexpr int32_t kRuns = 53606, kWithExtraRuns = 53605;
  const auto runs = int32_t(record()->base_time), extra = int32_t(record()->extra_time);
  return hasExtraRuns() ? ExtensionUtil::ToLanguage(kWithExtraRuns, runs, extra)
                        : ExtensionUtil::ToLanguage(kRuns, runs);
}

// The rewards stand in brackets of levels, each with its last one.
static int32_t rewardAtLevel(const IntIntDictionary& rewards) {
  // The sorted map lets lower_bound find the first bracket whose last level is not below the
  // player's. With keys 30 and 60, level 30 falls into the first, level 31 into the second, and
  // level 61 into none, which gives 0: no reward.
  std::map<int32_t, int32_t> brackets;
  for (size_t i = 0; i < rewards.keys.size(); i++) brackets[rewards.keys[i]] = rewards.values[i];
  const auto bracket = brackets.lower_bound(PlayerAvatar::Player()->level());
  return bracket == brackets.end() ? 0 : bracket->second;
}

void RewardFindbackItem::UpdateFindbackType(int32_t findbackType) {
  SCRIPTED(UpdateFindbackType, findbackType);
  using GameData::item_reward_helper;
  constexpr int32_t kGold = 1, kDiamond = 3;
  // The event reaches whatever items are listening, so one that has no record or no table row
  // ignores it.
  if (!record() || !_daliyCfg) return;
  _findbackType = findbackType;
  const bool forGold = findbackType == FindbackType::Gold;
  currency_->SetIcon(GameData::item_helper::GetIcon(forGold ? kGold : kDiamond));
  runs_->text(textOfRuns());
  // A reward of 0 means that nothing is offered at this level: the price is blanked and the strip
  // gets an empty list instead of a null one.
  const int32_t reward = rewardAtLevel(*(forGold ? _daliyCfg->cost_gold_reward() : _daliyCfg->cost_dia_reward()));
  price_->text(reward == 0 ? "" : toText(forGold ? _daliyCfg->base_time_cost_gold() : _daliyCfg->base_time_cost_dia()));
  const auto row = reward == 0 ? nullptr : item_reward_helper::GetItemRewardDataCfg(reward);
  rewards_.show(row ? item_reward_helper::GetItemInfoList(row, int32_t(PlayerAvatar::Player()->vocation))
                    : make<List<Ref<BaseItemInfo>>>());
}

// Up to which run each price holds: those beyond the usual ones are dearer.
static std::pair<std::vector<int32_t>, std::vector<int32_t>> pricesOf(const GameData::daily& row,
                                                                      const PbRetrieveData& missed, int32_t type) {
  // The counts are running totals, not sizes: 2 usual runs and 1 extra give the stages 2 and 3, so
  // the third run falls under the dearer price. Gold, or no extra runs, leaves a single stage.
  const auto runs = int32_t(missed.base_time), extra = int32_t(missed.extra_time);
  if (type == FindbackType::Gold) return {{runs}, {row.base_time_cost_gold()}};
  if (extra == 0) return {{runs}, {row.base_time_cost_dia()}};
  return {{runs, runs + extra}, {row.base_time_cost_dia(), row.extra_time_cost_dia()}};
}

// An earlier purchase may be answered while he chooses.
static int64_t priceNow(int32_t daily, int32_t type, int32_t count) {
  // Works the total out as the number panel does, from the same stages, but with the data of this
  // moment. If the activity is no longer among the missed ones, or has no table row, the price is
  // 0 and so differs from what he agreed to.
  const auto row = daily_helper::GetCfgData(daily);
  const auto missed = ofPlayer<DailyActivityData>()->RewardFindbackDict->entries.get(daily);
  if (!row || !missed) return 0;
  const auto [runs, prices] = pricesOf(*row, *missed, type);
  return ModuleCommonUI::NumberSelectPanel::CalculatePrice(count, runs, prices);
}

// What is left of his bound diamonds once the purchases that are on their way are paid.
struct BoundDiamonds {
  int64_t left = 0;
};
// Returns a reference so that findBack can deduct from it. While a request is unanswered the
// balance may not show its cost yet, so the lowered figure is kept; otherwise it starts again from
// the balance. With 100 bound diamonds and a purchase of 60 on its way, 40 are left, and a second
// one of 60 leads to the question about other diamonds.
static int64_t& boundDiamondsLeft() {
  int64_t& left = eng::single<BoundDiamonds>().left;
  if (!isStillPaying(ACTION_DAILY_RETRIEVE_REWARD_REQ)) left = PlayerAvatar::Player()->money_bind_diamond;
  return left;
}

// By the time of the choice the list may have other rows: it means the activity and the currency that were asked for.
static void findBack(int32_t daily, int32_t type, int32_t count, int32_t price) {
  constexpr int32_t kUseOtherDiamonds = 53616, kTooPoor = 34608;
  const bool forGold = type == FindbackType::Gold;
  const int64_t bound = boundDiamondsLeft();  // also before gold pays: the next purchase counts on from here
  // Captures by value, because it may run long after this function has returned, when the question
  // is answered.
  const auto send = [=] {
    // Fetched anew at the moment of sending, since earlier purchases may have been settled while
    // he was thinking. The figure drops below zero when other diamonds cover part of the price: 40
    // left and a price of 60 make -20.
    if (!forGold) boundDiamondsLeft() -= price;
    DailyActivityManager::Instance()->FindbackReward(daily, type, count);
  };
  if (forGold || bound >= price) return send();
  // The total is checked when he agrees, not when he is asked, as he may have spent some
  // meanwhile. Here exactly the price is enough.
  const auto sendIfRich = [=] {
    if (allDiamonds() >= price)
      send();
    else
      SystemInfoManager::Instance()->Show(kTooPoor, {});
  };
  const auto costNow = [=] { return priceNow(daily, type, count); };
  ask({.title = kUsualTitle, .text = kUseOtherDiamonds, .onSure = atThisPrice(price, costNow, sendIfRich)});
}

void RewardFindbackItem::OnClickFindbackBtn() {
  SCRIPTED(OnClickFindbackBtn);
  constexpr int32_t kTitle = 53609, kGoldPrice = 53614, kPrice = 53613, kTwoPrices = 53612;
  if (!record() || !_daliyCfg) return;
  const auto runs = int32_t(record()->base_time), extra = int32_t(record()->extra_time);
  const bool forGold = _findbackType == FindbackType::Gold;
  const int32_t price = forGold ? _daliyCfg->base_time_cost_gold() : _daliyCfg->base_time_cost_dia();
  const auto question = make<NumberSelectDataWrapper>();
  question->SelectMode = DefaultSelectMode::AppointNum;
  question->title = ExtensionUtil::ToLanguage(kTitle);
  question->des = ExtensionUtil::ToLanguage(_daliyCfg->name()) + textOfRuns();
  // Counts and prices belong together by position, so both are taken from one call.
  std::tie(question->countStage, question->priceStage) = pricesOf(*_daliyCfg, *record(), _findbackType);
  // The literal {0} is passed as the first argument, so the finished text still holds a
  // placeholder for a number to be filled in later.
  if (hasExtraRuns())
    question->costText = ExtensionUtil::ToLanguage(kTwoPrices, "{0}", price, _daliyCfg->extra_time_cost_dia());
  else
    question->costText = ExtensionUtil::ToLanguage(forGold ? kGoldPrice : kPrice, "{0}", price);
  // Suggests the usual runs and leaves the dearer ones to his own choice. When diamonds are chosen
  // and no usual run is left, it suggests the extra ones: 0 usual and 2 extra give 2.
  question->defaultSelectNum = !forGold && runs == 0 ? extra : runs;
  // Keeps the id and the currency by value: the item may show another activity or currency by the
  // time the panel answers.
  question->callback = [daily = _daliyCfg->id(), type = _findbackType](int32_t count, int32_t total) {
    const auto buy = [=] { findBack(daily, type, count, total); };
    // atThisPrice returns a function; the last pair of brackets runs it at once, and without them
    // nothing would be bought.
    atThisPrice(total, [=] { return priceNow(daily, type, count); }, buy)();
  };
  ExtensionUtil::Show(PanelName::NumberSelect, question);
}

// ---- all of them

void RewardFindbackView::OnEnable() {
  listen(DailyActivityEvents::REWARD_FINDBACK_UPDATE, &RewardFindbackView::showNews);
  // The level picks the reward bracket, so the items must be drawn again when it changes.
  keepCurrent(this, {"level"}, &RewardFindbackView::UpdateItemList);
  ofPlayer<DailyActivityData>()->hasOpenRewardFindbackView(true);
  // Each time the view is enabled it starts with diamonds, whatever was chosen before; this also
  // fills the list.
  choose(FindbackType::Diamonds);
}

// After midnight, too, he has seen them.
void RewardFindbackView::showNews() {
  ofPlayer<DailyActivityData>()->hasOpenRewardFindbackView(true);
  UpdateItemList();
}

// One of the two stays chosen.
void RewardFindbackView::OnToggleChanged(KToggle* toggle, bool state) {
  SCRIPTED(OnToggleChanged, toggle, state);
  // Tapping the chosen toggle would switch it off and leave none on, so it is switched back on.
  if (!state) return toggle->on(true);
  choose(toggle == gold_.get() ? FindbackType::Gold : FindbackType::Diamonds);
}

// The one place where the toggles and the field change together. The field must be set before
// UpdateItemList, which filters by it.
void RewardFindbackView::choose(int32_t findbackType) {
  gold_->on(findbackType == FindbackType::Gold);
  diamonds_->on(findbackType == FindbackType::Diamonds);
  _findbackType = findbackType;
  UpdateItemList();
}

// For gold, activities with nothing but extra runs are left out, since gold cannot buy those.
// Activities without a table row are left out for either currency, having neither name nor price.
void RewardFindbackView::UpdateItemList() {
  SCRIPTED(UpdateItemList);
  std::vector<Ref<PbRetrieveData>> missed;
  for (const auto& activity : *ofPlayer<DailyActivityData>()->RewardFindbackList)
    if ((_findbackType == FindbackType::Diamonds || activity->base_time != 0) &&
        daily_helper::GetCfgData(int32_t(activity->daily_id)))
      missed.push_back(activity);
  list_->Fill<RewardFindbackItem>(missed);
  // Must follow the Fill: new items begin with diamonds and have drawn only their names, and this
  // event brings them the currency and everything that depends on it.
  EventDispatcher::TriggerEvent(DailyActivityEvents::REWARD_FINDBACK_TYPE_CHANGED, _findbackType);
}

// Activities without a table row are skipped, as in the list. For gold the extra runs don't count:
// at 100 a run, 2 usual and 1 extra add 200.
static int32_t priceOfAll(int32_t findbackType) {
  int32_t sum = 0;
  for (const auto& activity : *ofPlayer<DailyActivityData>()->RewardFindbackList) {
    const auto row = daily_helper::GetCfgData(int32_t(activity->daily_id));
    if (!row) continue;
    const auto runs = int32_t(activity->base_time), extra = int32_t(activity->extra_time);
    sum += findbackType == FindbackType::Gold ? row->base_time_cost_gold() * runs
                                              : row->base_time_cost_dia() * (runs + extra);
  }
  return sum;
}

static void tellTip(int32_t tip) {
  ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, GameData::system_info_helper::GetContent(tip));
}

void RewardFindbackView::OnYiJianZhaohui() {
  SCRIPTED(OnYiJianZhaohui);
  constexpr int32_t kNothingMissed = 34630, kTitle = 53242, kForDiamonds = 53243, kForGold = 53244, kNo = 53245,
                    kYes = 53246;
  // Kept in a field because ConfirmAction takes no arguments. A sum below 1 also covers an empty
  // list.
  _onceCost = priceOfAll(_findbackType);
  if (_onceCost < 1) return tellTip(kNothingMissed);
  // Fixes the currency that the question names, so that a toggle changed meanwhile cannot turn a
  // yes for gold into a purchase for diamonds.
  askedType_ = _findbackType;
  const int32_t question = _findbackType == FindbackType::Gold ? kForGold : kForDiamonds;
  const auto costNow = [type = _findbackType] { return priceOfAll(type); };  // midnight brings others
  ask({.title = kTitle,
       .text = ExtensionUtil::ToLanguage(question, _onceCost),
       .sure = kYes,
       .onSure = atThisPrice(_onceCost, costNow, bind(this, &RewardFindbackView::ConfirmAction)),
       .cancel = kNo});
}

// Something must be left: who has exactly the price is refused, too.
void RewardFindbackView::ConfirmAction() {
  SCRIPTED(ConfirmAction);
  constexpr int32_t kTooFewDiamonds = 34628, kTooLittleGold = 34629;
  // Falls back to the chosen currency if no question from OnYiJianZhaohui has set one.
  const int32_t type = askedType_.value_or(_findbackType);
  const bool forGold = type == FindbackType::Gold;
  const int64_t owned = forGold ? int64_t(PlayerAvatar::Player()->money_gold) : allDiamonds();
  if (_onceCost >= owned) return tellTip(forGold ? kTooLittleGold : kTooFewDiamonds);
  DailyActivityManager::Instance()->OnceFindBackReward(type);
}

}  // namespace ModuleDailyActivity
