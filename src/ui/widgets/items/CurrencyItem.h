#pragma once
#include "engine/ui/Text.h"
#include "ui/kit/KButton.h"
#include "ui/widgets/items/IconContainer.h"

// The icon of a currency and an amount. A template takes its parts by use=Widgets/CurrencyItem.prefab.
class CurrencyItem : public KContainer {
  CLASS(CurrencyItem, KContainer);
  virtual void SetInfo(int32_t id);  // of the currency's item
  void SetNum(int64_t num);

  void made() override { eng::furnishGrown(node(), "Widgets/CurrencyItem"); }

 protected:
  int32_t id_ = 0;

 private:
  Child<eng::Text> count_{this, "Label_txtGold"};
  View<IconContainer> icon_{this, "Container_icon"};
};

// Shows what the player has of it, for as long as it is seen. Its button leads to where more is to be had.
//   View<AutoUpdateCurrencyItem> gold_{this, "Container_jinbi"};
//   gold_->SetInfo(1);
class AutoUpdateCurrencyItem : public CurrencyItem {
  CLASS(AutoUpdateCurrencyItem, CurrencyItem);
  void SetInfo(int32_t id) override;

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { stopWatching(); }

 private:
  void watch();
  void stopWatching();
  void RefreshMoneyNum();
  void OnClickAdd();

  Child<KButton> add_{this, "Button_tianjia", &AutoUpdateCurrencyItem::OnClickAdd, kOptional};
  std::function<void()> unwatch_;
};
