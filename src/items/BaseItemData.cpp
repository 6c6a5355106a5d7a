/*
 * Answers questions about a kind of item by passing them to an object of the scripts. made()
 * creates that object when asked to, and the getters then call its "S_" functions through
 * askScript, askPrice or askCell. Where the object or the function is missing, the caller gets the
 * neutral value that the getter hands over. Dispose drops the object, so from then on the same
 * getters give the neutral values.
 */
#include "items/BaseItemData.h"

#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "script/ScriptTable.h"
#include "tables/item/item_helper.h"

DESCRIBE(IBaseItem, IItem, BaseItemData)
OPEN_NEW(BaseItemData, int32_t, bool);
OPEN_GETTER(BaseItemData, Id, static_cast<int32_t (BaseItemData::*)() const>(&BaseItemData::Id));

// The script class is chosen by the item type of the id at this moment; setting another id later
// does not exchange the object. S_Assignment hands this item to the script before any getter asks
// it something.
void BaseItemData::made() {
  if (runLua_) {
    luaScritp = newScriptObject(ItemDataCreator::GetItemDataName(GameData::item_helper::GetItemType(id_)));
    if (const auto assign = luaScritp ? luaScritp->function("S_Assignment") : nullptr)
      assign->call(std::array{Value(this)});
  }
  SCRIPTED_MADE();
}

// Afterwards Name gives an empty text and CanBeUsed gives true, as for an item made without
// scripts. Clearing runLua_ also keeps made() from creating the object again.
void BaseItemData::Dispose() {
  SCRIPTED(Dispose);
  luaScritp = nullptr;
  runLua_ = false;
}

// R is deduced from the fallback, so 0 asks for an integer and true for a bool. The text getters
// must name std::string, or R would become a plain character pointer.
template<class R, class... A> R BaseItemData::askScript(const char* function, R otherwise, A... arguments) const {
  if (!luaScritp) return otherwise;
  const Callback<R(A...)> ask(luaScritp->function(function));
  return ask ? ask(arguments...) : otherwise;
}

// The scripts answer with two arrays, the keys and the values.
ItemPrice BaseItemData::askPrice(const char* function) const {
  // The result starts out empty and is returned so when the script has no answer, which means that
  // this class never returns a null price.
  const auto price = make<ById<int64_t>>();
  const auto answer = askScript<Ref<script::ScriptTable>>(function, nullptr);
  if (!answer) return price;
  const auto currencies = answer->get<std::vector<int32_t>>(1);
  const auto amounts = answer->get<std::vector<int64_t>>(2);
  // Pairs are made up to the shorter array: currencies 1 and 2 with the single amount 50 give one
  // entry, 1 to 50.
  for (size_t i = 0; i < currencies.size() && i < amounts.size(); i++) price->entries.set(currencies[i], amounts[i]);
  return price;
}

// Unlike askPrice this takes over both arrays whole, whatever their lengths. No answer gives a
// cell with no keys and no values.
Ref<IntIntDictionary> BaseItemData::askCell(const char* function) const {
  const auto cell = make<IntIntDictionary>();
  if (const auto answer = askScript<Ref<script::ScriptTable>>(function, nullptr)) {
    cell->keys = answer->get<std::vector<int32_t>>(1);
    cell->values = answer->get<std::vector<int32_t>>(2);
  }
  return cell;
}

std::string BaseItemData::Name() const {
  GETTER(Name);
  return askScript<std::string>("S_Name", "");
}
// Quality and Name are virtual, so a derived kind that overrides either one changes the coloured
// name too.
std::string BaseItemData::ColorName() const {
  GETTER(ColorName);
  return ColorDefine::GetColorHtmlStringByColorId(Quality(), Name());
}
int32_t BaseItemData::Type() const {
  GETTER(Type);
  return askScript("S_Type", 0);
}
int32_t BaseItemData::SubType() const {
  GETTER(SubType);
  return askScript("S_SubType", 0);
}
int32_t BaseItemData::Icon() const {
  GETTER(Icon);
  return askScript("S_Icon", 0);
}
int32_t BaseItemData::Quality() const {
  GETTER(Quality);
  return askScript("S_Quality", 0);
}
int32_t BaseItemData::StarLevel() const {
  GETTER(StarLevel);
  return askScript("S_StarLevel", 0);
}
std::string BaseItemData::Description() const {
  GETTER(Description);
  return askScript<std::string>("S_Description", "");
}
// The only question that passes an argument on to its script function.
std::string BaseItemData::GetDesc(int32_t field) const {
  SCRIPTED(GetDesc, field);
  return askScript<std::string>("S_GetDesc", "", field);
}
std::string BaseItemData::Story() const {
  GETTER(Story);
  return askScript<std::string>("S_Story", "");
}
std::string BaseItemData::AttriDescription() const {
  GETTER(AttriDescription);
  return askScript<std::string>("S_AttriDescription", "");
}
std::string BaseItemData::Channel() const {
  GETTER(Channel);
  return askScript<std::string>("S_Channel", "");
}
int32_t BaseItemData::PreviewFunction() const {
  GETTER(PreviewFunction);
  return askScript("S_PreviewFunction", 0);
}

ItemPrice BaseItemData::SellPrice() const {
  GETTER(SellPrice);
  return askPrice("S_SellPrice");
}
// Empty rather than null when unpriced, but a derived kind may return null, so callers such as
// BagManager::offersToBuy test for both.
ItemPrice BaseItemData::BuyPrice() const {
  GETTER(BuyPrice);
  return askPrice("S_BuyPrice");
}
Ref<IntIntDictionary> BaseItemData::UseLimit() const {
  GETTER(UseLimit);
  return askCell("S_UseLimit");
}
Ref<IntIntDictionary> BaseItemData::UseEffect() const {
  GETTER(UseEffect);
  return askCell("S_UseEffect");
}

// The script's count comes first; the own field answers only where there is no script or no
// S_getStackCount.
int64_t BaseItemData::StackCount() const {
  GETTER(StackCount);
  return askScript("S_getStackCount", stackCount_);
}
// The count is kept in both places: the script needs it because StackCount asks there first, and
// the field answers once Dispose has dropped the script.
void BaseItemData::StackCount(int64_t count) {
  SETTER(StackCount, count);
  if (const auto tell = luaScritp ? luaScritp->function("S_setStackCount") : nullptr)
    tell->call(std::array{Value(float(count))});
  stackCount_ = count;
}
int64_t BaseItemData::MaxStackCount() const {
  GETTER(MaxStackCount);
  return askScript("S_MaxStackCount", 0);
}
std::string BaseItemData::ShortStackCount() const {
  GETTER(ShortStackCount);
  return ExtensionUtil::ToShort(StackCount());
}

int32_t BaseItemData::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  return askScript("S_UsageLevelRequired", 0);
}
int32_t BaseItemData::UsageVipLevelRequired() const {
  GETTER(UsageVipLevelRequired);
  return askScript("S_UsageVipLevelRequired", 0);
}
int32_t BaseItemData::UseType() const {
  GETTER(UseType);
  return askScript("S_UseType", 0);
}
// The neutral answers differ: without a script a kind can be used and counts as bound and
// forbidden, while CanBatch, CanGoonUse, CanInlay and IsBroadcast are false.
bool BaseItemData::CanBeUsed() const {
  GETTER(CanBeUsed);
  return askScript("S_CanBeUsed", true);
}
bool BaseItemData::CanBatch() const {
  GETTER(CanBatch);
  return askScript("S_CanBatch", false);
}
bool BaseItemData::CanGoonUse() const {
  GETTER(CanGoonUse);
  return askScript("S_CanGoonUse", false);
}
bool BaseItemData::CanInlay() const {
  GETTER(CanInlay);
  return askScript("S_CanInlay", false);
}
bool BaseItemData::IsBind() const {
  GETTER(IsBind);
  return askScript("S_IsBind", true);
}
bool BaseItemData::IsForbid() const {
  GETTER(IsForbid);
  return askScript("S_IsForbid", true);
}
bool BaseItemData::IsBroadcast() const {
  GETTER(IsBroadcast);
  return askScript("S_IsBroadcast", false);
}

std::string BaseItemData::ToString() const {
  SCRIPTED(ToString);
  return fmt("id:{0}    num:{1}", Id(), StackCount());
}
