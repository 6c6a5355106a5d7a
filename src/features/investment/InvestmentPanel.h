/*
 * Lays out the investment panel from three sorts of parts: list cells, two views that own the
 * lists, and the panel that holds both views. A return's cell is split in two: the shared template
 * holds the texts, icons and button, while each subclass says whether the stake was paid and how
 * to draw. Widget members are constructed from a parent and a path below it. C++ initializes
 * members in the order of their declaration, so a member that serves as a parent has to stand
 * above the ones that name it.
 */
#pragma once
#include "features/investment/Investment.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/CurrencyItem.h"

namespace ModuleInvestment {

// A return, with the button that draws it.
template<class Record> class ReturnItem : public ItemOf<Record> {
 protected:
  // What showReturn is told to display. A cell starts at Waits, through the initializer of state_.
  enum class Button { Waits, Draw, DrawMore, Drawn };
  void OnCreate() override;
  void showReturn(Button state);
  // Left to the subclass, since the template takes any Record and can't ask it about a stake.
  virtual bool hasInvested() const = 0;
  virtual void draw() = 0;

 private:
  View<IconContainer> stakeIcon_{this, "Container_icon"};
  Child<eng::Text> condition_{this, "Label_txtxinxi"}, tips_{this, "Label_txtshouyi"};
  View<IconContainer> returnIcon_{this, "Container_huobi1/Container_icon"};
  Child<eng::Text> amount_{this, "Container_huobi1/Label_txtGold"};
  // The lambda calls the virtual draw at the time of the press, so the subclass's version runs. It
  // captures the cell itself, whose member the button is.
  Child<KButton> _drawButton{this, "Button_lingqu", [this] { draw(); }};
  Button state_ = Button::Waits;
};

class InvestmentPlanItem : public ReturnItem<Ref<InvestmentData>> {
  CLASS(InvestmentPlanItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;

 private:
  bool hasInvested() const override;
  void draw() override;
  void onUpdate(int32_t investmentIndex);
};

class MonthInvestmentItem : public ReturnItem<Ref<MonthInvestmentData>> {
  CLASS(MonthInvestmentItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;

 private:
  bool hasInvested() const override;
  void draw() override;
  void onUpdate(int32_t day);
};

class InvestmentLevelItem : public ItemOf<Ref<GameData::investment_plan>> {
  CLASS(InvestmentLevelItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> label_{this, "Label_label"};
};

// One kind of investment: the player chooses a plan, pays, and draws its returns.
class InvestmentPlanView : public KContainer {
  CLASS(InvestmentPlanView, KContainer);
  FIELD(0, int32_t, selectedInvestmentLevel);  // the plan that the button would buy
  void OnCreate() override;
  void OnEnable() override;
  void Show(const Ref<Investment>& investment);
  void Refresh();
  void OnInvest();

 private:
  using Plan = Ref<GameData::investment_plan>;
  Plan selected() const;
  Plan bought() const;  // may be none
  void choose(const Plan& plan);
  void showReturns();
  void showDiamonds();
  void openPlans();
  void closePlans();
  void onPlanChosen(KList*, KListItemBase* item);

  Child<KScrollView> scroll_{this, "ScrollView_wupinliebiao"};
  // Its path starts at scroll_ and not at the view, so scroll_ must stay declared before it.
  Child<KList> returns_{scroll_, "mask/content", {.columns = 1, .gapBelow = 5}};
  View<IconContainer> picture_{this, "Container_xuanchuan"};
  // Parent of the texts, currencies and buttons below, down to back_. Moving it beneath one of
  // them would hand that one a parent that isn't constructed yet.
  Child<eng::Node> bottom_{this, "Container_bottom"};
  Child<eng::Text> condition_{bottom_, "Label_txttouzishuoming"};
  View<AutoUpdateCurrencyItem> diamonds_{bottom_, "Container_huobi0"}, boundDiamonds_{bottom_, "Container_huobi1"};
  View<CurrencyItem> price_{bottom_, "Container_touzi"};
  Child<KButton> openPlans_{bottom_, "Button_xialacaidan", &InvestmentPlanView::openPlans};
  RulesButton rules_{bottom_, "Button_sharedwenhao", 22025, TipsDirection::TopRight};
  Child<KButton> invest_{bottom_, "Button_lijitouzi", &InvestmentPlanView::OnInvest};
  Child<eng::Text> status_{bottom_, "Label_txtwenxintishi1"}, back_{bottom_, "Label_txtwenxintishi2"};
  // The drop-down of plans: the shade, the background and the window hang below it, and planList_
  // hangs below the window. The button openPlans_ lies outside, in bottom_.
  View<KContainer> plans_{this, "Container_pinzhishaixuan"};
  // A press on the shade runs closePlans, the counterpart of the openPlans_ button.
  View<KDummyButton> shade_{plans_, "ScaleImage_sharedZhezhao", &InvestmentPlanView::closePlans};
  Child<eng::Node> planBackground_{plans_, "ScaleImage_sharedxialaliebiaobg"};
  Child<eng::Node> planWindow_{plans_, "ScrollView_scrollView/mask"};
  Child<KList> planList_{planWindow_, "content", {.columns = 1}};
  Ref<Investment> investment_;
};

// One stake, and a return for every day.
class MonthInvestmentView : public KContainer {
  CLASS(MonthInvestmentView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void Refresh();
  void OnInvest();

 private:
  Child<KList> days_{this, "ScrollView_wupinliebiao/mask/content", {.columns = 1, .gapBelow = 5}};
  View<IconContainer> picture_{this, "Container_xuanchuan"};
  // Has the same role as in InvestmentPlanView: the members from remark_ on take it as their
  // parent, except investLabel_, which sits in the button.
  Child<eng::Node> bottom_{this, "Container_bottom"};
  View<IconContainer> remark_{bottom_, "Container_tbangzuantishi"};
  Child<eng::Text> stake_{bottom_, "Label_txttouzishuoming"};
  Child<KButton> invest_{bottom_, "Button_touzishouyi", &MonthInvestmentView::OnInvest};
  // Takes invest_ as its parent, so the button has to be declared first.
  Caption investLabel_{invest_, "label", 22027};
  RulesButton rules_{bottom_, "Button_sharedwenhao", 22028, TipsDirection::TopRight};
  View<AutoUpdateCurrencyItem> diamonds_{bottom_, "Container_huobi0"}, boundDiamonds_{bottom_, "Container_huobi1"};
};

// Its tabs are functions: one for each kind, and one for the monthly investment.
class InvestmentPanel : public BasePanel {
  CLASS(InvestmentPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  View<PanelCloseButton> close_{this, "Container_top/Button_gunbi"};
  View<InvestmentPlanView> plan_{this, "Container_touzi"};
  View<MonthInvestmentView> month_{this, "Container_yuekatouzi"};
};

}  // namespace ModuleInvestment
