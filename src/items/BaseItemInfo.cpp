/*
 * Joins the server's record of one stack with the description of its kind. Cell, count, binding
 * and expiry are read from CellItem, while name, type, prices and the like are forwarded to
 * ItemData through kind(). made() sets up the script object first and the kind after it, since the
 * script may supply the kind. The getters that read CellItem need it to be set, whereas a missing
 * kind is replaced by a neutral one.
 */
#include "items/BaseItemInfo.h"

#include "items/itemCreators.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "script/ScriptTable.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"

DESCRIBE(BaseItemInfo)
OPEN_GETTER(BaseItemInfo, Id, &BaseItemInfo::Id);

// The kind is not made here but in made(), because CreateItemData is virtual and a constructor
// would not reach the override of a derived class.
BaseItemInfo::BaseItemInfo(const Ref<PbCellItem>& pbCellItem, bool runLua) : CellItem(pbCellItem), runLua_(runLua) {}

// The script object must exist before CreateItemData runs, which asks it for the kind. With
// runLua_ set, CellItem must be there already, since Id() reads it.
void BaseItemInfo::made() {
  if (runLua_) {
    luaScritp = newScriptObject(ItemInfoCreator::GetItemInfoName(GameData::item_helper::GetItemType(Id())));
    if (const auto assign = luaScritp ? luaScritp->function("S_Assignment") : nullptr)
      assign->call(std::array{Value(this)});
  }
  // A stack made by the default constructor has no cell yet, so its class must supply the kind
  // itself.
  if (CellItem) ItemData = CreateItemData();
  SCRIPTED_MADE();
}

// CellItem stays, so the id and the count can still be read; only the script objects of the stack
// and of its kind are let go.
void BaseItemInfo::Dispose() {
  SCRIPTED(Dispose);
  luaScritp = nullptr;
  runLua_ = false;
  if (ItemData) ItemData->Dispose();
}

Ref<BaseItemInfo> BaseItemInfo::GetItemInfo() {
  SCRIPTED(GetItemInfo);
  return this;
}

// Without a script function the result is a plain BaseItemData that has the right id but gives
// neutral answers. The script may also return nothing, which kind() makes up for.
Ref<BaseItemData> BaseItemInfo::CreateItemData() {
  SCRIPTED(CreateItemData);
  const auto create = luaScritp ? luaScritp->function("S_CreateItemData") : nullptr;
  if (!create) return make<BaseItemData>(Id());
  return cast<BaseItemData>(create->call(std::array{Value(Id())}).object());
}

// ---- of this very stack

int32_t BaseItemInfo::GridPosition() const {
  GETTER(GridPosition);
  return int32_t(CellItem->cell_idx);
}

int64_t BaseItemInfo::StackCount() const {
  GETTER(StackCount);
  constexpr int64_t kPartsOfLevelUnit = 10000;
  // Any count from 0 up replaces the server's, so 0 is a real count and not a reset.
  if (stackCount_ >= 0) return stackCount_;
  const auto count = int64_t(item().item_cnt);
  // The division comes last and drops the remainder: if timesLevelUnit gives 25000, the stack
  // counts as 2.
  return itemRules::growsWithLevel(Id()) ? itemRules::timesLevelUnit(Id(), count) / kPartsOfLevelUnit : count;
}
void BaseItemInfo::StackCount(int64_t count) {
  SETTER(StackCount, count);
  stackCount_ = count;
}

bool BaseItemInfo::IsBind() const {
  GETTER(IsBind);
  return item().is_bind == 1;
}
uint32_t BaseItemInfo::OutDateTimeStamp() const {
  GETTER(OutDateTimeStamp);
  return item().outdate;
}

// A single item never qualifies, and the count tested is the replaced one if StackCount was set.
// The effect may stand anywhere in the list, also first, where IndexOf gives 0.
bool BaseItemInfo::isBatchUse() const {
  GETTER(isBatchUse);
  constexpr int32_t kBatchEffect = 5;
  return StackCount() > 1 && GameData::item_helper::GetItemConfig(Id())->use_effect()->IndexOf(kBatchEffect) >= 0;
}

// Both pointers are tested before item() follows them, so a stack without a server record counts
// as not broken.
bool BaseItemInfo::isBroken() const {
  return CellItem && CellItem->item_data && item().extra<int32_t>("break_state") == 1;
}

// ---- of its kind

Ref<BaseItemData> BaseItemInfo::kind() const { return ItemData ? ItemData : make<BaseItemData>(0); }

// Without ItemData, kind() makes a fresh neutral kind for each call, so this gives an empty text
// and the numeric getters below give 0.
std::string BaseItemInfo::Name() const {
  GETTER(Name);
  return kind()->Name();
}
std::string BaseItemInfo::ColorName() const {
  GETTER(ColorName);
  return kind()->ColorName();
}
std::string BaseItemInfo::Description() const {
  GETTER(Description);
  return kind()->Description();
}
std::string BaseItemInfo::Story() const {
  GETTER(Story);
  return kind()->Story();
}
std::string BaseItemInfo::Channel() const {
  GETTER(Channel);
  return kind()->Channel();
}
std::string BaseItemInfo::AttriDescription() const {
  GETTER(AttriDescription);
  return kind()->AttriDescription();
}
std::string BaseItemInfo::ShortStackCount() const {
  GETTER(ShortStackCount);
  return kind()->ShortStackCount();
}
int32_t BaseItemInfo::Type() const {
  GETTER(Type);
  return kind()->Type();
}
int32_t BaseItemInfo::Icon() const {
  GETTER(Icon);
  return kind()->Icon();
}
int32_t BaseItemInfo::Quality() const {
  GETTER(Quality);
  return kind()->Quality();
}
int32_t BaseItemInfo::StarLevel() const {
  GETTER(StarLevel);
  return kind()->StarLevel();
}
int32_t BaseItemInfo::UseType() const {
  GETTER(UseType);
  return kind()->UseType();
}
int32_t BaseItemInfo::PreviewFunction() const {
  GETTER(PreviewFunction);
  return kind()->PreviewFunction();
}
int64_t BaseItemInfo::MaxStackCount() const {
  GETTER(MaxStackCount);
  return kind()->MaxStackCount();
}
ItemPrice BaseItemInfo::SellPrice() const {
  GETTER(SellPrice);
  return kind()->SellPrice();
}
ItemPrice BaseItemInfo::BuyPrice() const {
  GETTER(BuyPrice);
  return kind()->BuyPrice();
}
Ref<IntIntDictionary> BaseItemInfo::UseLimit() const {
  GETTER(UseLimit);
  return kind()->UseLimit();
}
Ref<IntIntDictionary> BaseItemInfo::UseEffect() const {
  GETTER(UseEffect);
  return kind()->UseEffect();
}
// True for a stack without a kind, as that is the neutral answer.
bool BaseItemInfo::IsForbid() const {
  GETTER(IsForbid);
  return kind()->IsForbid();
}
bool BaseItemInfo::CanBatch() const {
  GETTER(CanBatch);
  return kind()->CanBatch();
}
bool BaseItemInfo::CanGoonUse() const {
  GETTER(CanGoonUse);
  return kind()->CanGoonUse();
}
bool BaseItemInfo::CanInlay() const {
  GETTER(CanInlay);
  return kind()->CanInlay();
}
std::string BaseItemInfo::GetDesc(int32_t field) const {
  SCRIPTED(GetDesc, field);
  return kind()->GetDesc(field);
}
std::string BaseItemInfo::TypeName() const {
  GETTER(TypeName);
  return GameData::global_params_helper::GetItemTypeName(Type());
}

// Any other type leaves the table untouched. A price whose first entry is 50 of currency 1 sets
// "Key" to 1 and "Value" to 50; an empty price throws.
void BaseItemInfo::GetFirstElement(const std::string& type, const Ref<AnyMap>& table) const {
  SCRIPTED(GetFirstElement, type, table);
  if (type != "BuyPrice" && type != "SellPrice") return;
  const ItemPrice price = type == "BuyPrice" ? BuyPrice() : SellPrice();
  if (price->size() == 0) throw MissingKey(fmt("the item {0} has no {1}", Id(), type));
  const auto [currency, amount] = *price->begin();
  table->set("Key", currency);
  table->set("Value", amount);
}
