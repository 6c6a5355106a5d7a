/*
 * Declares two pieces of the fireworks sale: a bubble that shows the effect of one reward, and the
 * panel that sells the fireworks and holds the bubbles' container. The panel's controls feed its
 * own methods: a change in the stepper runs showPrice, the label of the count runs OnInputBuyNum,
 * and the buy button runs OnBuyButton. The news of others' wins has its own pair of methods,
 * QueryBoardRecord and OnFireworksBoardResp.
 */
#pragma once
#include "assets/Loan.h"
#include "features/activity/kinds/lotteries/FireworksActivity.h"
#include "net/ServerWatch.h"
#include "protocol/luckyDraws.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/NewsBoard.h"
#include "ui/widgets/widgets.h"

namespace ModuleActivity {

// A bubble with the effect of what a firework may bring.
class FireworksRewardItem : public KContainer {
  CLASS(FireworksRewardItem, KContainer);
  void SetData(const Ref<FireworksReward>& reward);
  void GetFireworkRewardParticle();
  void OnShowTip();

 private:
  void place(eng::Node& effect);
  Ref<FireworksReward> _data;
  std::string resource_;  // of the effect that is shown, or on its way
  Loan<eng::Node> effect_;
  View<KDummyButton> _clickButton{this, "", &FireworksRewardItem::OnShowTip};
};

// Sells fireworks, and shows what they may bring.
class FireworksActivityPanel : public BasePanel {
  CLASS(FireworksActivityPanel, BasePanel);
  CONSTANT(int32_t, MAX_NUM, 999);
  CONSTANT(int32_t, kBubbles, 8);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void Reset();
  void OnInputBuyNum();
  void OnBuyButton();
  void OnFireworksBoardResp(const Ref<PbFireworkBoardList>& list);

 private:
  void QueryBoardRecord();
  void showGoods();
  int64_t priceNow() const;  // of one
  void takeOtherGoods();
  void showPrice();
  void chooseCount(double count);
  Ref<FireworksActivity> _activity;
  int64_t _price = 0;
  // Members are initialised in the order of their declaration, and the later widgets are handed
  // body_, counts_ or purchase_ as their parent. Keep the parents above the children that name
  // them.
  Child<eng::Node> body_{this, "Container_yanhuashengdain"}, counts_{body_, "Container_shuliang"},
      purchase_{body_, "Container_goumai"}, bubbles_{body_, "Container_jiangli"};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  NumberStepper count_{counts_,
                       {.plus = "Button_jia",
                        .plusTen = "Button_jiajia",
                        .minus = "Button_jian",
                        .label = "Label_txtgoumaishuliang",
                        .restsAtEnds = true},
                       &FireworksActivityPanel::showPrice};
  // This sits on the same label that count_ uses for its number, so a rename in the layout has to
  // be followed in both places.
  View<KDummyButton> typeCount_{counts_, "Label_txtgoumaishuliang", &FireworksActivityPanel::OnInputBuyNum};
  View<IconContainer> currency_{purchase_, "Container_jine/Container_icon"};
  Child<eng::Text> total_{purchase_, "Container_jine/Label_txtshuliang"};
  Child<KButton> buy_{purchase_, "Button_goumai", &FireworksActivityPanel::OnBuyButton};
  View<ItemGrid> firework_{body_, "Container_wupin"};
  NewsBoard wins_{body_, "ScrollView_wupinliebiao"};
  ServerWatch server_;
};

}  // namespace ModuleActivity
