#pragma once
#include "features/market/MarketData.h"
#include "features/market/selling/traded.h"
#include "tables/shop/marketTables.h"
#include "ui/widgets/lists/ListShade.h"
#include "ui/widgets/lists/PageableScrollView.h"

namespace ModuleMarket {

using FirstClass = Ref<GameData::firstclass_sort>;
using SecondClass = Ref<GameData::secondclass_sort>;
using MarketFilter = Ref<ById<int32_t>>;  // the wanted value by the type of filter; none: everything
using MarketNotice = Callback<void(bool isShown, const std::string& text)>;  // in place of an empty list

// `password`: 1 the offer has one, 2 it has none, 0 it can't have any.
bool passesFilter(const MarketFilter& filter, int32_t itemId, int32_t password);

// What the goods of a first class are shown on.
CONSTANTS(MarketPage, None = 0, OnSale = 1, Wanted = 2, Ordering = 3, Watched = 4);

// How offers are sorted; the server knows the numbers, too.
CONSTANTS(MarketSortType, NONE = 0, SINGLE_DESC = 1, TOTAL_DESC = 2, SINGLE_ASC = 3, TOTAL_ASC = 4);

// A page of players' offers: those of a class, or what a search by name has found. It shows at once what is known, and
// again when the server has answered. Pulled past its end it asks for more.
class MarketListView : public KContainer {
  CLASS(MarketListView, KContainer);
  FIELD(0, std::string, searchContent);  // empty: it shows a class
  int32_t SecondClassId() const { return _secondClassId; }
  void ShowInfoList(const FirstClass& firstClass, const SecondClass& secondClass, const MarketNotice& callback,
                    const MarketFilter& queryDict);
  void Search(const FirstClass& firstClass);
  // What the search box says. An empty text leads back: to the class, or to whoever chooses one.
  void searchFor(const std::string& text, const FirstClass& firstClass, const MarketNotice& notice,
                 const Callback<void()>& restore);
  virtual void UpdateList() {}

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 protected:
  static MarketData& market();
  virtual std::vector<eng::Text*> titles() { return {}; }  // of the columns
  virtual void resetOrder() {}                             // of those titles that sort
  virtual int32_t searchType() const { return 0; }
  virtual void askForClass();
  virtual void askForMore() {}

  template<class Item, class Offer> void showOffers(const std::vector<Ref<Offer>>& offers) {
    showRows(Item::classType(), make<List<Ref<Offer>>>(offers));
  }
  bool shows(int32_t firstClassId, int32_t secondClassId) const {
    return firstClassId == _firstClassId && secondClassId == _secondClassId;
  }
  void searchFrom(uint32_t page);
  void showFromTop();  // also when he has pulled for more
  void onOfferGone(int32_t firstClassId, int32_t secondClassId);

  int32_t _firstClassId = 0, _secondClassId = 0, _sortType = MarketSortType::NONE;
  uint32_t _page = 0;
  MarketFilter _filterDict;

 private:
  void begin(const FirstClass& firstClass);
  void showRows(const Type& itemType, const Ref<AnyList>& rows);
  void OnQueryInfoChange(int32_t firstClassId, int32_t secondClassId);
  void OnSearch(int32_t type);
  void onPulledPastEnd();
  void updateInPlace();  // the list doesn't jump
  bool hasMoreThanFits() const { return _length > 4; }

  Child<KScrollView> window_{this, "ScrollView_wupinliebiao"};
  View<PageableScrollView> _scrollView{this, "ScrollView_wupinliebiao", {.columns = 1, .items = 10, .gapBelow = 5}};
  ListShade _listBottomBg{this, "ScaleImage_sharedliebiaozhezao"};
  MarketNotice _callback;
  int32_t _length = 0;
  bool isSearching_ = false;  // its answer hasn't come yet
};

}  // namespace ModuleMarket
