#pragma once
#include "items/BaseItemInfo.h"
#include "ui/kit/kit.h"
#include "ui/widgets/items/IconContainer.h"

struct PBAttr;

// What the lists of the market show of an item that players trade.
namespace ModuleMarket {

constexpr int32_t kDiamonds = 2;
std::string nameOf(int32_t itemId);

// Its stage, or the level that it needs. Buy orders name the star of a holy scar, all other lists its stage.
enum class TierOf { Listing, BuyOrder };
std::string tierText(int32_t itemId, TierOf list = TierOf::Listing);
bool isPlainItem(int32_t itemId);  // it has neither a stage nor attributes of its own
int32_t bagOf(int32_t itemId);     // that it is sold from: equipment isn't sold while it is worn

// The very piece, with the attributes that the server has sent.
Ref<BaseItemInfo> tradedStack(uint32_t itemId, uint64_t count, const std::vector<Ref<PBAttr>>& attributes);
int64_t priceOfOne(uint32_t total, uint64_t count);  // rounded up; a count of 0 is 1
int32_t inMarketCurrency(int64_t price);             // what players see of a price of the base currency

// Two arrows, of which one tells whether a piece is better than what the player wears.
class UpgradeArrow {
 public:
  explicit UpgradeArrow(ChildOrigin from) : up_(from, "Image_shangshengicon"), down_(from, "Image_xiajiangicon") {}
  void hide() const;
  void compare(const Ref<BaseItemInfo>& stack) const;  // equipment and seals; others have no arrow

 private:
  void show(bool isBetter) const;
  Child<eng::Node> up_, down_;
};

// A currency and an amount of it.
class MarketMoneyItem : public KContainer {
  CLASS(MarketMoneyItem, KContainer);
  void SetInfo(int32_t itemID);
  void SetNum(int32_t num);
  void SetDefaultContent(const std::string& content);
  void showPrice(int64_t price);  // of the base currency

 private:
  View<IconContainer> _icon{this, "Container_icon"};
  Child<eng::Text> _numTxt{this, "Label_txtnum"};
  std::string _defaultContent;
};

}  // namespace ModuleMarket
