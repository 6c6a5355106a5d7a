#pragma once
#include "assets/Loan.h"
#include "items/BaseItemInfo.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/widgets.h"

// The panels that show many gained items at once, until the player closes them.

namespace ModuleItemGain {

// A reward, which grows into view after those before it.
class ItemGainGrid : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(ItemGainGrid, KListItemBase);
  CONSTANT(int32_t, ITEM_SHOW_TIME, 300);  // ms from one to the next
  virtual void SetItemShowType(ItemGrid* cell, int32_t showTime);

  void OnCreate() override;
  void Refresh() override;

 private:
  void showTip();

  View<ItemGrid> cell_{this, "Container_wupin"};
  View<KDummyButton> button_{this, "", &ItemGainGrid::showTip};
};

class ItemGainGridFast : public ItemGainGrid {
  CLASS(ItemGainGridFast, ItemGainGrid);
  void SetItemShowType(ItemGrid* cell, int32_t showTime) override;
};

// What they share: the grid of rewards, and the firework for items that are one. A tap beside the buttons closes them.
class ItemGainRewardPanel : public BasePanel {
  CLASS(ItemGainRewardPanel, BasePanel);
  void OnCloseBtn();

  void OnCreate() override;
  void OnShow(const Value& data) override;

 protected:
  explicit ItemGainRewardPanel(int32_t columns) : columns_(columns) {}
  void prepareFor(int32_t usedItemId);  // before the list is filled; 0: no item was used

  Child<eng::Node> body_{this, "Container_gongxihuode"};
  Child<KScrollView> scrollView_{body_, "ScrollView_jiangli"};
  Child<KList> rewards_{scrollView_, "mask/content"};

 private:
  void placeFirework(eng::Node* effect);
  void showFirework();

  const int32_t columns_;
  View<KDummyButton> back_{this, "", &ItemGainRewardPanel::OnCloseBtn};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Child<eng::Node> fireworkPlace_{body_, "Container_baoxiang"};
  Loan<eng::Node> firework_;
  bool wantsFirework_ = false;
};

// Shows a PbItemNotice or a PbMissionReward.
class ItemGainMultiplePanel : public ItemGainRewardPanel {
  CLASS(ItemGainMultiplePanel, ItemGainRewardPanel);
  ItemGainMultiplePanel() : ItemGainRewardPanel(5) {}
  virtual void SetRewardList(KList* list, const ItemStacks& items);
  virtual void OnOKBtn();
  void OnOpenLotteryDepot();

  void OnCreate() override;
  void SetData(const Value& data) override;

 protected:
  Child<KButton> ok_{body_, "Button_queding", &ItemGainMultiplePanel::OnOKBtn};
  Caption okCaption_{ok_, "label", 17797};

 private:
  void showDepotButton(bool visible);

  Child<KButton> depot_{body_, "Button_linshicangku", &ItemGainMultiplePanel::OnOpenLotteryDepot};
  Caption depotCaption_{depot_, "label", 25687};
  Vec3 okPlace_;  // as the template has it
};

// For the draws of a lottery: its button draws again.
class ItemGainMultipleFastPanel : public ItemGainMultiplePanel {
  CLASS(ItemGainMultipleFastPanel, ItemGainMultiplePanel);
  void SetRewardList(KList* list, const ItemStacks& items) override;  // only the scripts give it a body
  void OnOKBtn() override;
  void OnCreate() override;
};

// Shows an ItemGainUseContinueDataWrapper.
class ItemGainUseContinuePanel : public ItemGainRewardPanel {
  CLASS(ItemGainUseContinuePanel, ItemGainRewardPanel);
  ItemGainUseContinuePanel() : ItemGainRewardPanel(4) {}
  void SetData(const Value& data) override;

 private:
  void useAgain();

  View<ItemGrid> cell_{body_, "Container_wupin"};
  Child<KButton> useAgain_{body_, "Button_jixushiyong", &ItemGainUseContinuePanel::useAgain};
  Caption useAgainCaption_{useAgain_, "label", 3021};
  Ref<BaseItemInfo> offered_;
};

}  // namespace ModuleItemGain
