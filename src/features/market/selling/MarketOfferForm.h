#pragma once
#include "features/market/selling/traded.h"
#include "tables/shop/marketTables.h"
#include "ui/kit/kit.h"

namespace ModuleMarket {

// A count of an item and a total price for it, which stays within the item's bounds. The form suggests a price until
// the player's own is refused, or where the item has none.
class MarketOfferForm : public KContainer {
  CLASS(MarketOfferForm, KContainer);
  using PriceTaker = Callback<void(int32_t)>;
  FIELD(0, int32_t, _count, 1);
  FIELD(0, int32_t, _totalPrice);  // 0: none yet
  FIELD(0, bool, alreadyClick);    // it suggests nothing any more

  // The total price was tapped: the host opens its keypad for this one.
  KComponentEvent<const PriceTaker&> onClick;
  void react(Callback<void(const PriceTaker&)> onPriceTapped) { onClick.AddListener(onPriceTapped); }

  void OnAdd();
  void OnSub();
  void ShowInput();  // a keypad for the count
  void OnClickTotalPrice();
  void RefreshInfo(double num);  // the count as typed
  virtual void OnTotalPriceChange(int32_t value) = 0;
  void OnNumberCommit(int32_t value);  // the keypad has closed: a price beyond the bounds is refused
  virtual void ResetPriceLabel();
  virtual void UpdateBtns();

  void OnEnable() override;
  void OnDisable() override { alreadyClick = false; }

 protected:
  struct UnitPrices {
    int32_t least = 0, most = 0;  // both 0: any price will do
  };
  MarketOfferForm(std::string_view body, std::string_view totalPrice);
  virtual int32_t itemId() const = 0;
  virtual UnitPrices boundsOf(const GameData::trade_price& row) const;
  virtual int32_t inCurrency(int64_t price) const;  // what _totalPrice counts
  void limitCount(int32_t most);                    // and begin with one
  void followStock(int32_t most);                   // while he is choosing: a price that he has typed stays
  void suggestPrices(bool on);
  // To be asked before the offer is sent: the keypad may still be open, or the count has changed since it closed. What
  // the form has suggested is sent as it is.
  bool keepsLimits();

  Child<eng::Node> body_;
  View<MarketMoneyItem> _totalPriceItem;

 private:
  void setCount(int64_t count);
  std::optional<int32_t> usualTotal() const;  // none: the item has no usual price
  bool hasTypedPrice() const { return _totalPrice != 0 && _totalPrice != usualTotal(); }
  void suggest();
  void refuse(int32_t tip, int64_t bound);

  int32_t mostCount_ = 1;
  View<KDummyButton> _totalPriceBtn;
  Child<KButton> _addBtn{body_, "Button_jia", &MarketOfferForm::OnAdd};
  Child<KButton> _subBtn{body_, "Button_jian", &MarketOfferForm::OnSub};
  Child<eng::Text> countTxt{body_, "Label_txtshuliang"};
  View<KDummyButton> countTxtBtn{body_, "Label_txtshuliang", &MarketOfferForm::ShowInput};
  View<KDummyButton> bgBtn{body_, "ScaleImage_sharedshurukuangbg", &MarketOfferForm::ShowInput};
  Child<eng::Text> clickDescTxt{body_, "Label_txtdianji"};
};

}  // namespace ModuleMarket
