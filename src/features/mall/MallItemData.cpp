/*
 * Makes an offer of the mall look like an ordinary item. Price, stock, order and condition come
 * from the offer's row in the table; name, icon, quality and other traits are passed on from the
 * item sold. Row and item are fetched at first use and then kept, so an offer stays with the row
 * it began with even after the table was renewed, which is what isOf detects. The tooltip's stack
 * reads the row for itself and wraps the item as if it lay in a cell.
 */
#include "features/mall/MallItemData.h"

#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/shop/mall_helper.h"

DESCRIBE(MallItemData, MallDataInfo, MallCacheData)
OPEN_NEW(MallItemData, int32_t);
OPEN_NEW(MallDataInfo, int32_t);

using GameData::market_type;

// Copies the prices out of the row. Calling row() here also ties the offer to the row of this
// moment, with which isOf compares later.
void MallItemData::made() {
  const auto fill = [](const ItemPrice& price, const Ref<IntIntDictionary>& cell) {
    for (const auto& [currency, amount] : *cell) price->entries.set(currency, amount);
  };
  const auto normal = row().price(), reduced = row().onsale_price();
  const bool isReduced = reduced->Count() > 0;
  // An empty reduced price means that there is no reduction, and the normal one is paid.
  fill(_buyPrice, isReduced ? reduced : normal);
  fill(_discountPrice, reduced);
  fill(_originalPrice, normal);
  // A ratio needs two amounts of one currency, and the normal one mustn't be 0, as it is the
  // divisor. 70 instead of 90 gives about 0.78, times 10 and rounded 8, so 0.8. In other cases
  // Discount keeps its initial value, even if the price is reduced.
  if (isReduced && reduced->Count() == 1 && normal->Count() == 1 && reduced->keys[0] == normal->keys[0] &&
      normal->values[0] != 0)
    Discount = std::nearbyint(double(reduced->values[0]) / normal->values[0] * 10) / 10;
}

const GameData::market_data& MallItemData::row() const {
  // The id must have a row, since the result is dereferenced at once.
  if (!_mallConfig) _mallConfig = GameData::mall_helper::GetConfig(Id());
  return *_mallConfig;
}

BaseItemData& MallItemData::kind() const {
  if (!_itemConfig) _itemConfig = ItemDataCreator::Create(ItemID());
  return *_itemConfig;
}

// ---- Of its row

int32_t MallItemData::MallType() const {
  GETTER(MallType);
  return row().type();
}
int32_t MallItemData::MallSubType() const {
  GETTER(MallSubType);
  return row().item_page();
}
int32_t MallItemData::Version() const {
  GETTER(Version);
  return row().market_version();
}
int32_t MallItemData::ItemID() const {
  GETTER(ItemID);
  return row().item_id();
}
Ref<IntIntDictionary> MallItemData::Condition() const {
  GETTER(Condition);
  return row().condition();
}
int32_t MallItemData::Order() const {
  GETTER(Order);
  return row().item_sort();
}
int32_t MallItemData::StockNum() const {
  GETTER(StockNum);
  return row().stock();
}
Ref<List<int32_t>> MallItemData::OpenLevelRange() const {
  GETTER(OpenLevelRange);
  return row().level_limit();
}
// Reads the same column as OpenLevelRange, so the two ranges can't differ.
Ref<List<int32_t>> MallItemData::LevelRangeCanBuy() const {
  GETTER(LevelRangeCanBuy);
  return row().level_limit();
}
bool MallItemData::IsShowMaxBtn() const {
  GETTER(IsShowMaxBtn);
  const auto type = market_type::table[MallType()];
  // A mall type without a row has no such button.
  return type && type->max() == 1;
}
int32_t MallItemData::QualityIconId() const {
  GETTER(QualityIconId);
  return GameData::item_helper::GetQualityIcon(Quality());
}
int64_t MallItemData::SingleBuyMaxNum() const {
  // The stack limit of the item sold; neither the stock nor what he has bought enters here.
  GETTER(SingleBuyMaxNum);
  return MaxStackCount();
}
ItemPrice MallItemData::BuyPrice() const {
  GETTER(BuyPrice);
  // Hands out the offer's own container, not a copy: who changes it changes the offer.
  return _buyPrice;
}
ItemPrice MallItemData::OriginalPrice() const {
  GETTER(OriginalPrice);
  return _originalPrice;
}
ItemPrice MallItemData::DiscountPrice() const {
  GETTER(DiscountPrice);
  return _discountPrice;
}
bool MallItemData::IsBind() const {
  GETTER(IsBind);
  // The column says the opposite: 0 means bound.
  return row().is_unbind() == 0;
}
bool MallItemData::IsForbid() const {
  GETTER(IsForbid);
  return false;
}

// ---- Of the item sold

std::string MallItemData::Name() const {
  GETTER(Name);
  return kind().Name();
}
int32_t MallItemData::Type() const {
  GETTER(Type);
  return kind().Type();
}
int32_t MallItemData::SubType() const {
  GETTER(SubType);
  return kind().SubType();
}
int32_t MallItemData::Icon() const {
  GETTER(Icon);
  return kind().Icon();
}
int32_t MallItemData::Quality() const {
  GETTER(Quality);
  return kind().Quality();
}
int32_t MallItemData::StarLevel() const {
  GETTER(StarLevel);
  return kind().StarLevel();
}
std::string MallItemData::Description() const {
  GETTER(Description);
  return kind().Description();
}
std::string MallItemData::Story() const {
  GETTER(Story);
  return kind().Story();
}
std::string MallItemData::Channel() const {
  GETTER(Channel);
  return kind().Channel();
}
ItemPrice MallItemData::SellPrice() const {
  GETTER(SellPrice);
  return kind().SellPrice();
}
Ref<IntIntDictionary> MallItemData::UseLimit() const {
  GETTER(UseLimit);
  return kind().UseLimit();
}
Ref<IntIntDictionary> MallItemData::UseEffect() const {
  GETTER(UseEffect);
  return kind().UseEffect();
}
int64_t MallItemData::MaxStackCount() const {
  GETTER(MaxStackCount);
  return kind().MaxStackCount();
}
int32_t MallItemData::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  return kind().UsageLevelRequired();
}
int32_t MallItemData::UsageVipLevelRequired() const {
  GETTER(UsageVipLevelRequired);
  return kind().UsageVipLevelRequired();
}
bool MallItemData::CanBeUsed() const {
  GETTER(CanBeUsed);
  return kind().CanBeUsed();
}
int64_t MallItemData::StackCount() const {
  GETTER(StackCount);
  return kind().StackCount();
}
void MallItemData::StackCount(int64_t count) {
  SETTER(StackCount, count);
  // Goes to the item sold, where the getter reads it, too; BoughtNum and WannaBuyNum aren't
  // touched.
  kind().StackCount(count);
}
std::string MallItemData::GetDesc(int32_t field) const {
  SCRIPTED(GetDesc, field);
  return kind().GetDesc(field);
}

// ---- The stack of the tooltip

MallDataInfo::MallDataInfo(int32_t mallId) : MallId(mallId) {
  const auto row = GameData::mall_helper::GetConfig(mallId);
  CellItem = make<PbCellItem>();
  CellItem->item_data = make<PbItem>();
  CellItem->item_data->item_id = uint32_t(row->item_id());
  // Turns "unbound" into "bound": 1 becomes 0, and 0 becomes 1. The column may hold no other
  // value, as a 2 would wrap round to 4294967295.
  CellItem->item_data->is_bind = uint32_t(1 - row->is_unbind());
  CellItem->item_data->heart_lock_level = 1;
  _baseItemInfo = ItemInfoCreator::CreateItemInfoByPbCellItem(CellItem);
  // Shared with the wrapped info, so both describe the same item.
  ItemData = _baseItemInfo->ItemData;
}

Ref<BaseItemInfo> MallDataInfo::GetItemInfo() {
  SCRIPTED(GetItemInfo);
  return _baseItemInfo;
}
Ref<BaseItemData> MallDataInfo::CreateItemData() {
  SCRIPTED(CreateItemData);
  return ItemData;
}
std::string MallDataInfo::GetDesc(int32_t field) const {
  SCRIPTED(GetDesc, field);
  return _baseItemInfo->GetDesc(field);
}
