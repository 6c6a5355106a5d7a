#pragma once
#include <set>

#include "events/Event.h"
#include "kernel/List.h"
#include "protocol/market.h"

namespace Modules::Data {

// What players offer each other, as far as the server has told it: a list for each category, named by its first and
// second class. Four pairs are no categories: (0, 0) the player's own listings, (0, 1) his history, (1, 1) all buy
// orders, (2, 1) his own. A list comes in pages; an anchor other than 0 says where the next one begins. One whose
// version is still ours isn't sent again. Readers get the living records.
class MarketData : public Object {
  CLASS(MarketData, Object);
  using Query = Ref<PbTradeQueryInfo>;
  using Counts = Ref<PbTradeQueryCountInfo>;
  void made() override;
  FIELD(0, Ref<ById<Ref<ById<Query>>>>, marketQueryInfoDict, make<ById<Ref<ById<Query>>>>());
  FIELD(0, Ref<ById<Counts>>, marketQueryCountInfoDict, make<ById<Counts>>());  // by first class
  FIELD(0, Ref<ById<Ref<ById<int32_t>>>>, marketSecondClassCountDict, make<ById<Ref<ById<int32_t>>>>());
  FIELD(0, Ref<ById<Ref<PbSearchInfo>>>, searchDict, make<ById<Ref<PbSearchInfo>>>());  // 0 listings, 1 buy orders

  // ---- Reading: an unknown list is made, and is empty
  Query GetMarketQueryInfo(int32_t firstClassId, int32_t secondClassId);
  std::vector<Ref<PbTradeBuyInfo>>& GetMyOnSaleInfo();
  std::vector<Ref<PbSaleRecord>>& GetMyHistory();
  std::vector<Ref<PbTradeWishInfo>>& GetIWantToBuyInfo();
  uint32_t GetMarketQueryInfoVersionNo(int32_t firstClassId, int32_t secondClassId) const;  // 0: nothing is cached
  int32_t GetMarketSecondClassCount(int32_t firstClassId, int32_t secondClassId) const;
  Ref<PbSearchInfo> GetSearchInfo(int32_t type);

  // ---- Before a first page is asked for
  void CheckVersionChange(int32_t firstClassId, int32_t secondClassId);
  void ClearSearchInfo(int32_t type);
  void beginSearch(int32_t type, const std::string& text);  // from now on answers to other texts are too late

  // ---- What the server says
  void UpdateMarketQueryInfo(const Query& info);
  void UpdateMarketQueryCountInfo(const Counts& info);
  void UpdateSearchInfo(const Ref<PbSearchInfo>& info);

  // They leave all lists and search results, each of which is announced.
  bool removeListing(uint32_t tradeId);  // did it have a password?
  void removeBuyOrder(uint32_t wishId);

 private:
  Query cached(int32_t firstClassId, int32_t secondClassId) const;  // none when unknown
  void store(const Query& info);
  void AfterUpdateMarketQueryInfo(const Query& info) const;
  void RequestNextPage(const Query& info) const;
  void UpdateSecondClassCountInfo(int32_t firstClassId, const std::vector<Ref<PbTradeCountInfo>>& counts);
  using TwoClassesEvent = TessikEngine::Events::Event<int32_t, int32_t>;
  template<class Erase> void removeOffer(const TwoClassesEvent& event, const Erase& erase);

  std::set<std::pair<int32_t, int32_t>> _versionChangeDict;  // lists whose pages are of two versions
  std::map<int32_t, std::string> searchTexts_;               // the newest, by type
};

}  // namespace Modules::Data

using Modules::Data::MarketData;
