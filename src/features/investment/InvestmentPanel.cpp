/*
 * Shows either one kind of investment with its plans and returns or the monthly one with its days.
 * InvestmentPanel::SetData picks the view by the function it is given. The plan view keeps the
 * plan chosen for buying in selectedInvestmentLevel and the plan whose returns are listed in the
 * investment's ShowInvestmentLevel; the two differ once something was bought. Presses send
 * requests through InvestmentManager and change nothing on the screen themselves. The answers
 * change the data, whose events make the items and views draw themselves again.
 */
#include "features/investment/InvestmentPanel.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/public_config.h"
#include "events/InvestmentEvents.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/investment/InvestmentDataManager.h"
#include "features/investment/InvestmentManager.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "storage/SystemConfig.h"
#include "tables/item/item_helper.h"
#include "tables/shop/investmentHelpers.h"
#include "tables/system/ParamCells.h"
#include "ui/dialogs/PopupView.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleInvestment {

using GameData::investment_plan_helper;
using GameData::ParamCells;

DESCRIBE(InvestmentPlanItem, MonthInvestmentItem, InvestmentLevelItem, InvestmentPlanView, MonthInvestmentView,
         InvestmentPanel)

constexpr int32_t kDiamonds = 2, kBoundDiamonds = 3;
constexpr int32_t kNotInvestedText = 22019;

// ---- A return

template<class Record> void ReturnItem<Record>::OnCreate() {
  // Decides on the tip for a press while the button rests: the milestone for a player who has
  // invested, otherwise that he hasn't yet.
  whileResting(*_drawButton, [this] {
    if (state_ != Button::Waits) return;  // its label says that it is drawn
    SystemInfoManager::Instance()->ShowInfo(
        SystemInfoType::FLOAT_TIPS,
        hasInvested() ? this->record()->condition() : ExtensionUtil::ToLanguage(kNotInvestedText));
  });
}

template<class Record> void ReturnItem<Record>::showReturn(Button state) {
  constexpr int32_t kDraw = 50006, kDrawMore = 22024, kDrawn = 53227;
  // Kept for the press on a resting button, which has to tell waiting from drawn.
  state_ = state;
  stakeIcon_->SetIcon(GameData::item_helper::GetIcon(kDiamonds));
  returnIcon_->SetIcon(GameData::item_helper::GetIcon(kBoundDiamonds));
  condition_->text(this->record()->condition());
  tips_->text(this->record()->tips());
  amount_->text(toText(this->record()->bindDiamond()));
  _drawButton->Label()->text(ExtensionUtil::ToLanguage(state == Button::Drawn      ? kDrawn
                                                       : state == Button::DrawMore ? kDrawMore
                                                                                   : kDraw));
  // Only these two states make the button usable; a waiting one carries the same label as a
  // drawable one but rests.
  const bool canDraw = state == Button::Draw || state == Button::DrawMore;
  setUsable(*_drawButton, canDraw);
}

void InvestmentPlanItem::OnEnable() { listen(InvestmentEvents::InvestmentUpdate, &InvestmentPlanItem::onUpdate); }

void InvestmentPlanItem::onUpdate(int32_t investmentIndex) {
  // The event names only the index, so an update of another kind with the same number redraws this
  // item too.
  if (record() && record()->InvestmentIndex == investmentIndex) Refresh();
}

void InvestmentPlanItem::Refresh() {
  // An item without a record is hidden, and nothing below may touch the record then.
  Visible(bool(record()));
  if (!record()) return;
  const int32_t level = record()->investment()->InvestmentLevel(), drawn = record()->DrawInvestmentLevel();
  // The order matters: not invested or not yet reached comes before any look at the last drawing.
  // With plan 3 bought and the return reached, a last drawing under 0 gives Draw, under 1 gives
  // DrawMore and under 3 gives Drawn.
  showReturn(level == 0 || record()->Status() == 1 ? Button::Waits
             : drawn == 0                          ? Button::Draw
             : drawn < level                       ? Button::DrawMore
                                                   : Button::Drawn);
}

bool InvestmentPlanItem::hasInvested() const { return record()->investment()->InvestmentLevel() != 0; }

void InvestmentPlanItem::draw() {
  InvestmentManager::Instance()->RequestDrawReward(record()->InvestmentIndex,
                                                   record()->investment()->InvestmentTypeId());
}

void MonthInvestmentItem::OnEnable() {
  listen(InvestmentEvents::MonthInvestmentUpdate, &MonthInvestmentItem::onUpdate);
}

void MonthInvestmentItem::onUpdate(int32_t day) {
  if (record() && record()->Day() == day) Refresh();
}

void MonthInvestmentItem::Refresh() {
  Visible(bool(record()));
  if (!record()) return;
  const int32_t status = record()->Status();
  // Any status besides these two leaves the button waiting, including that of a day for which the
  // server has sent nothing.
  showReturn(status == public_config::MONTH_INVESTMENT_STATUS_ACCOMPLISH ? Button::Draw
             : status == public_config::MONTH_INVESTMENT_STATUS_REWARD   ? Button::Drawn
                                                                         : Button::Waits);
}

bool MonthInvestmentItem::hasInvested() const {
  // Judged by the day's own status, which is back at this value after the manager has cleared the
  // days.
  return record()->Status() != public_config::MONTH_INVESTMENT_STATUS_NO;
}

void MonthInvestmentItem::draw() { InvestmentManager::Instance()->RequestDrawMonthInvestment(record()->Day()); }

void InvestmentLevelItem::Refresh() { label_->text(toText(record()->scale())); }

// ---- One kind

static void showPicture(IconContainer& picture, int32_t icon) {
  // The picture is left out when the configuration sets this key to 1.
  if (SystemConfig::GetValueInCfg("IsHideOpenGirl") != "1") picture.SetIcon(icon);
}

void InvestmentPlanView::OnCreate() {
  planList_->onItemClicked.AddListener(bind(this, &InvestmentPlanView::onPlanChosen));
  showPicture(*picture_, 5011);
  diamonds_->SetInfo(kDiamonds);
  boundDiamonds_->SetInfo(kBoundDiamonds);
  price_->SetInfo(kDiamonds);
  plans_.show(false);
}

void InvestmentPlanView::OnEnable() {
  // A new level changes nearly everything in the view, so all is drawn again. A single return
  // changes only the sum here, as its item listens for itself.
  listen(InvestmentEvents::InvestmentLevelChanged, &InvestmentPlanView::Refresh);
  listen(InvestmentEvents::InvestmentUpdate, &InvestmentPlanView::showDiamonds);
}

void InvestmentPlanView::Show(const Ref<Investment>& investment) {
  SCRIPTED(Show, investment);
  investment_ = investment;
  // Opening the view counts as having seen the investment, which may put out its red dot.
  investment_->Look();
  Refresh();
}

InvestmentPlanView::Plan InvestmentPlanView::selected() const {
  return investment_plan_helper::GetConfig(selectedInvestmentLevel);
}

InvestmentPlanView::Plan InvestmentPlanView::bought() const {
  const int32_t level = investment_->InvestmentLevel();
  // Level 0 means that nothing was bought, and callers use the null for that.
  return level == 0 ? nullptr : investment_plan_helper::GetConfig(level);
}

void InvestmentPlanView::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kInvestedText = 22020;
  // The level's event may come before a kind was shown, and a kind may have no plans.
  if (!investment_ || !investment_->MaxInvestment) return;
  condition_->text(investment_->ConditionDescription());
  closePlans();
  // The highest plan is preselected for buying. For a player who has invested, choose() stops
  // before the returns, so they are set to his own plan just below.
  choose(investment_->MaxInvestment);
  if (bought()) {
    investment_->ShowInvestmentLevel = investment_->InvestmentLevel();
    showReturns();
  }
  status_->text(bought() ? ExtensionUtil::ToLanguage(kInvestedText, bought()->scale())
                         : ExtensionUtil::ToLanguage(kNotInvestedText));
  // With the highest plan bought there is nothing left to buy, so both the buying and the choice
  // of plans are shut off.
  const bool hasHigher = investment_->hasHigherPlan();
  hasHigher ? invest_->SetButtonActive() : invest_->SetButtonDisable(true);
  setUsable(*openPlans_, hasHigher);
}

// Who has invested goes on seeing the returns of his own plan.
void InvestmentPlanView::choose(const Plan& plan) {
  selectedInvestmentLevel = plan->id();
  price_->SetNum(plan->scale());
  showDiamonds();
  if (bought()) return;
  // Has to be set before the returns are filled, since their conditions and amounts are read from
  // this plan.
  investment_->ShowInvestmentLevel = plan->id();
  showReturns();
}

// The first return comes at once, the others with the milestones. A smaller plan may have fewer than the highest.
void InvestmentPlanView::showReturns() {
  const Plan plan = investment_plan_helper::GetConfig(investment_->ShowInvestmentLevel);
  // Each milestone needs both an event and a rate, so the shorter list counts; a missing plan
  // leaves just the first return. With 5 events and 6 rates, 5 milestones and so 6 returns are
  // shown.
  const size_t milestones = plan ? std::min(plan->event()->size(), plan->rewards_rat()->size()) : 0;
  // A copy, because cutting the investment's own list would lose returns that a higher plan needs.
  auto all = investment_->InvestmentDataList->items;
  if (all.size() > milestones + 1) all.resize(milestones + 1);
  returns_->Fill<InvestmentPlanItem>(all);
  // Scrolls to the first return that can be drawn, whether for the first time or again under a
  // higher plan. If there is none, the list starts at its top.
  const auto toDraw = std::ranges::find_if(all, [this](const Ref<InvestmentData>& one) {
    return one->Status() == 2 && one->DrawInvestmentLevel() < investment_->InvestmentLevel();
  });
  scroll_->JumpToSelectedIndex(toDraw == all.end() ? 0 : int32_t(toDraw - all.begin()));
}

void InvestmentPlanView::showDiamonds() {
  constexpr int32_t kPriceText = 22021, kCameBackText = 22061;
  if (!investment_ || !selected()) return;
  // Before the purchase this place shows the price of the selected plan, afterwards how many times
  // the stake has come back.
  if (!bought()) return back_->text(ExtensionUtil::ToLanguage(kPriceText, selected()->scale()));
  int64_t drawn = 0;
  // Each return is valued under the plan of its last drawing, which may be smaller than the
  // present one. With a stake of 200, a first return of 200 and a rate of 110, the sum is 200 +
  // 220 = 420, and 420 / 200 shows 2. The product is taken in 64 bits, so large stakes don't
  // overflow.
  for (const auto& one : *investment_->InvestmentDataList) {
    if (one->DrawInvestmentLevel() == 0) continue;
    const Plan plan = investment_plan_helper::GetConfig(one->DrawInvestmentLevel());
    if (!plan) continue;
    drawn += one->InvestmentIndex == 0
                 ? plan->first_reback()
                 : int64_t(elementOr(plan->rewards_rat(), size_t(one->InvestmentIndex) - 1)) * plan->scale() / 100;
  }
  // The whole division drops the fraction, and the lower bound of 1 avoids dividing by zero.
  back_->text(ExtensionUtil::ToLanguage(kCameBackText, drawn / std::max(bought()->scale(), 1)));
}

void InvestmentPlanView::openPlans() {
  constexpr float kFrame = 10;
  std::vector<Plan> higher;
  // Only plans above the bought one are offered; at level 0 that is the whole ladder.
  for (const Plan& plan : *investment_->InvestmentPlanList)
    if (plan->id() > investment_->InvestmentLevel()) higher.push_back(plan);
  answerBackKey(*plans_);
  // The button gives way to the open list and comes back however the list is closed, so
  // closePlans() needn't show it.
  plans_->whenHidden([this] { openPlans_.show(true); });  // by that key, too
  openPlans_.show(false);
  planList_->Fill<InvestmentLevelItem>(higher);
  // Measured after the filling, as the height follows the number of plans. Window and background
  // keep their widths and take this height with the frame added.
  const float height = planList_.node().rect()->size().y + kFrame;
  for (const auto* part : {&planWindow_, &planBackground_})
    part->node().rect()->size({part->node().rect()->size().x, height});
}

void InvestmentPlanView::closePlans() { plans_.show(false); }

void InvestmentPlanView::onPlanChosen(KList*, KListItemBase* item) {
  // The cast holds because this list is filled with InvestmentLevelItem alone. The record is taken
  // before the list closes.
  const Plan plan = static_cast<InvestmentLevelItem*>(item)->record();
  closePlans();
  choose(plan);
}

// The box buys what it names, whatever the view shows by then.
void InvestmentPlanView::OnInvest() {
  SCRIPTED(OnInvest);
  constexpr int32_t kMoveUpText = 22023, kInvestText = 22022, kHighestPlanTip = 22057;
  // Checked again here in spite of the disabled button, since the purchase must not rest on how
  // the button looks.
  if (!investment_->hasHigherPlan()) return TessikUtils::FloatTips(kHighestPlanTip);
  if (PlayerAvatar::Player()->CheckLimitWithIntIntDictionary(investment_->Condition(), true) != 0) return;
  const Plan plan = selected();
  // Moving up costs only the difference: from a stake of 200 to one of 500 the box names 300. A
  // first purchase names the whole stake and what comes back at once.
  const std::string question = bought() ? ExtensionUtil::ToLanguage(kMoveUpText, plan->scale() - bought()->scale())
                                        : ExtensionUtil::ToLanguage(kInvestText, plan->scale(), plan->first_reback());
  ask({.text = question, .onSure = [level = plan->id(), type = investment_->InvestmentTypeId()] {
         InvestmentManager::Instance()->RequestInvestment(level, type);
       }});
}

// ---- The monthly one

static int32_t monthlyStake() { return ParamCells::number(GlobalParamId::investment_month_need_diamond_i); }

void MonthInvestmentView::OnCreate() {
  constexpr int32_t kMonthlyText = 22026;
  showPicture(*picture_, 5012);
  remark_->SetIcon(5013);
  stake_->text(ExtensionUtil::ToLanguage(kMonthlyText, monthlyStake()));
  diamonds_->SetInfo(kDiamonds);
  boundDiamonds_->SetInfo(kBoundDiamonds);
}

void MonthInvestmentView::OnEnable() {
  listen(InvestmentEvents::MonthInvestmentStatusChanged, &MonthInvestmentView::Refresh);
  // Nobody hands this view its data, so it fills itself whenever it is enabled, besides on a
  // changed status.
  Refresh();
}

// What can be drawn stands first.
void MonthInvestmentView::Refresh() {
  SCRIPTED(Refresh);
  // A copy is sorted, because the manager's list must stay in the order of the days: messages and
  // tips use the day as a position in it.
  auto days = ofPlayer<InvestmentDataManager>()->MonthInvestmentDataList->items;
  // Days to be drawn get rank 0, the others rank by the number of their status, and equal ranks by
  // day. So of days 2, 5 and 7 with only 5 drawable and the rest of one status, the order is 5, 2,
  // 7.
  const auto rank = [](const Ref<MonthInvestmentData>& day) {
    const int32_t status = day->Status();
    return std::pair(status == public_config::MONTH_INVESTMENT_STATUS_ACCOMPLISH ? 0 : status, day->Day());
  };
  sortStable(days, [&](const auto& a, const auto& b) { return rank(a) < rank(b); });
  days_->Fill<MonthInvestmentItem>(days);
  // Status 1 means not invested, which is the only state in which the stake can be paid.
  ofPlayer<InvestmentDataManager>()->MonthInvestmentStatus() == 1 ? invest_->SetButtonActive()
                                                                  : invest_->SetButtonDisable(true);
}

void MonthInvestmentView::OnInvest() {
  SCRIPTED(OnInvest);
  constexpr int32_t kInvestMonthlyText = 22060, kHasInvestedTip = 35505;
  if (ofPlayer<InvestmentDataManager>()->MonthInvestmentStatus() != 1)
    return SystemInfoManager::Instance()->Show(kHasInvestedTip);
  const auto days = int32_t(ofPlayer<InvestmentDataManager>()->MonthInvestmentDataList->size());
  // Day 0 is the part that comes at once and is named by its amount, so the count of the following
  // days is one less than the list: 31 entries are announced as 30 days.
  ask({.text = ExtensionUtil::ToLanguage(kInvestMonthlyText, monthlyStake(),
                                         GameData::month_investment_helper::GetRebackImmediateBindDiamond(), days - 1),
       .onSure = [] { InvestmentManager::Instance()->RequestMonthInvestment(); }});
}

// ---- The panel

void InvestmentPanel::OnCreate() { close_->setFeature(FunctionIdEnum::ChargeEntry); }

void InvestmentPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void InvestmentPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // The panel is opened with a row of the function table. With anything else both views are
  // hidden.
  const auto function = cast<GameData::function>(data.object());
  const auto investment =
      function ? ofPlayer<InvestmentDataManager>()->InvestmentDic->entries.get(function->id()) : nullptr;
  // The monthly investment has a fixed function of its own, while the other kinds are found by
  // theirs in the dictionary.
  month_.show(function && function->id() == FunctionIdEnum::MonthInvestment);
  plan_.show(bool(investment));
  // Shown by its node first and then given its investment, which also records the look.
  if (investment) plan_->Show(investment);
  BasePanel::SetData(data);
}

}  // namespace ModuleInvestment
