/*
 * Offers the scripts small static helpers: short texts for large numbers and levels, calls to
 * panels and the server, sizes of rectangles, and searching and sorting of lists. The number texts
 * share one path, which picks a unit by language and size and then writes the number in that unit
 * with two decimals. Most of the others stand alone and pass their arguments straight on. No state
 * is kept here between calls, except for a fixed set of languages.
 */
#include "core/ExtensionUtil.h"
#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "kernel/sort.h"
#include "net/entities/EntityMgr.h"
#include "storage/SystemConfig.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/UIManager.h"
#include "world/player/PlayerAvatar.h"

namespace {
using Params = GameData::global_params_helper;

// The sizes of the first, second and third unit in Western languages; "tl" has its own.
Ref<List<int32_t>> westernUnits() {
  // The list chosen must hold at least three sizes, in ascending order, because shortText reads
  // places 0 to 2 and tries the last one first.
  return Params::GetCurruncyUint()->entries[SystemConfig::LocalLanguage == "tl" ? 2 : 1];
}

bool isWestern() {
  static const OrderedSet<std::string> western{"en", "de", "ru", "sa"};
  // Both settings count: one of these four languages still gets the other units when the local
  // language is "cn".
  return western.has(SystemConfig::Language) && SystemConfig::LocalLanguage != "cn";
}

template<class T> std::string inUnits(T num, T limit) {
  // The limit has to be 100 or more, as a hundredth of it serves as a divisor below.
  const T whole = divide(num, limit), rest = modulo(num, limit);
  if (rest == 0) return toText(whole);
  // Decimals are cut, not rounded. With a limit of 10'000, 12'345 leaves 2'345, which is 23
  // hundredths and gives "1.23"; 10'500 gives 5 and needs the extra zero for "1.05". An exact
  // multiple has returned above, so 20'000 is plain "2", while 20'001 becomes "2.00".
  const T hundredths = divide(rest, divide(limit, 100));
  return toText(whole) + (hundredths > 9 ? "." : ".0") + toText(hundredths);
}

template<class T> std::string shortText(T num) {
  T units[]{10'000, 100'000'000, 1'000'000'000'000};
  if (isWestern())
    for (size_t i = 0; i < 3; i++) units[i] = T((*westernUnits())[i]);
  // The largest unit comes first, or every big number would stop at the smallest. With the default
  // sizes 150'000'000 takes the second unit and puts "1.50" into text 17. Negative numbers reach
  // no unit and are written out in full.
  for (int32_t i : {2, 1, 0})
    if (num >= units[i]) return fmt(ExtensionUtil::ToLanguage(16 + i), inUnits(num, units[i]));
  return toText(num);
}
}  // namespace

std::string ExtensionUtil::ToShort(int64_t num) {
  SCRIPTED_STATIC(ExtensionUtil, ToShort, num);
  return shortText(num);
}
// Has its own type all the way down, since values above the signed maximum would turn negative in
// ToShort.
std::string ExtensionUtil::ULongToShort(uint64_t num) {
  SCRIPTED_STATIC(ExtensionUtil, ULongToShort, num);
  return shortText(num);
}
std::string ExtensionUtil::formatter(int64_t num, int64_t limit) {
  SCRIPTED_STATIC(ExtensionUtil, formatter, num, limit);
  return inUnits(num, limit);
}
std::string ExtensionUtil::ulongformatter(uint64_t num, uint64_t limit) {
  SCRIPTED_STATIC(ExtensionUtil, ulongformatter, num, limit);
  return inUnits(num, limit);
}

std::string ExtensionUtil::ToTopLevelString(int32_t level, int32_t lvLangId) {
  SCRIPTED_STATIC(ExtensionUtil, ToTopLevelString, level, lvLangId);
  constexpr int32_t kUltraLevelText = 406231, kPeakLevelText = 28;
  // The ultra cap is tested before the top cap, which would otherwise also catch the levels above
  // both. The text gets only the excess: with a cap of 80, level 83 is shown as 3.
  if (int32_t cap = Params::GetUltraLevel(); level > cap) return ToLanguage(kUltraLevelText, level - cap);
  if (int32_t cap = Params::GetTopLevel(); level > cap) return ToLanguage(kPeakLevelText, level - cap);
  // A text id of 0 asks for the bare number. The overload with one argument passes 3002 instead.
  return lvLangId == 0 ? toText(level) : ToLanguage(lvLangId, level);
}
std::string ExtensionUtil::ToTopLevelString(uint32_t level) {
  SCRIPTED_STATIC(ExtensionUtil, ToTopLevelString, level);
  return ToTopLevelString(int32_t(level), 3002);
}
std::string ExtensionUtil::ToForbidString(const std::string& str) {
  SCRIPTED_STATIC(ExtensionUtil, ToForbidString, str);
  return TessikStringUtils::AppendColor("#FF0000", str);
}

void ExtensionUtil::Show(int32_t panelId, const Value& data) {
  SCRIPTED_STATIC(ExtensionUtil, Show, panelId, data);
  UIManager::Instance()->ShowPanel(panelId, data);
}
void ExtensionUtil::Close(int32_t panelId) {
  SCRIPTED_STATIC(ExtensionUtil, Close, panelId);
  UIManager::Instance()->ClosePanel(panelId);
}

void ExtensionUtil::Rpc(action_config actionConfig, const std::string& serverInterface, const Ref<AnyList>& params) {
  SCRIPTED_STATIC(ExtensionUtil, Rpc, actionConfig, serverInterface, params);
  PlayerAvatar::Player()->ActionRpcCall(serverInterface, int32_t(actionConfig), Value(params).to<std::vector<Value>>());
}
void ExtensionUtil::Register(action_config actionConfig) {
  SCRIPTED_STATIC(ExtensionUtil, Register, actionConfig);
  TessikEngine::Mgrs::EntityMgr::Instance()->CurrentEntity()->RegisterWait(int32_t(actionConfig));
}
int32_t ExtensionUtil::ToInt32(action_config actionId) {
  SCRIPTED_STATIC(ExtensionUtil, ToInt32, actionId);
  // The offset is added only here. An action of 5 becomes 60005, whereas Rpc and Register pass on
  // 5.
  return int32_t(actionId) + 60000;
}

std::string ExtensionUtil::ToIntString(int32_t limitEnumId) {
  SCRIPTED_STATIC(ExtensionUtil, ToIntString, limitEnumId);
  return toText(limitEnumId);
}

Ref<List<int32_t>> ExtensionUtil::ToBits(int32_t value) {
  SCRIPTED_STATIC(ExtensionUtil, ToBits, value);
  auto bits = make<List<int32_t>>(std::vector<int32_t>(32));
  // The lowest bit lands at the end: 6 gives ones at places 29 and 30. Division and remainder keep
  // the sign, so -6 gives -1 at these places and not the bits of its two's complement.
  for (size_t i = 32; i-- > 0; value /= 2) (*bits)[i] = value % 2;
  return bits;
}
int32_t ExtensionUtil::LuaEnumToInt(const Value& enumVale) {
  SCRIPTED_STATIC(ExtensionUtil, LuaEnumToInt, enumVale);
  return enumVale.to<int32_t>();
}
Ref<List<Value>> ExtensionUtil::CreateObjectArray(uint32_t size) {
  SCRIPTED_STATIC(ExtensionUtil, CreateObjectArray, size);
  constexpr uint32_t kLongest = 1'000'000;
  // Tested before any memory is taken, so that a wild size from a script ends in an exception.
  // Exactly a million is still allowed, and 0 gives an empty list.
  if (size > kLongest) throw Overflow(fmt("a list of {0} items is too long", size));
  return make<List<Value>>(std::vector<Value>(size));
}
void ExtensionUtil::LuaUserdataToCs(const Value& userdata) {
  SCRIPTED_STATIC(ExtensionUtil, LuaUserdataToCs, userdata);
}

// Setting and getting sizes both come through here, so a missing node or rectangle throws before
// anything is changed.
static eng::Rectangle& rectangleOf(eng::Node* node) {
  if (!node || !node->rect()) throw NullReference("there is no rectangle to measure");
  return *node->rect();
}
// `axes` tells which of the two sizes change.
static void resize(eng::Node* node, Vec2 size, Vec2 axes) {
  eng::Rectangle& rect = rectangleOf(node);
  rect.cornerHi(rect.cornerHi() + axes * (Vec2(1, 1) - rect.pivot()) * (size - rect.size()));
  rect.cornerLo(rect.cornerLo() + axes * rect.pivot() * (rect.size() - size));
}

void ExtensionUtil::SetSize(eng::Node* rect, float width, float height) {
  SCRIPTED_STATIC(ExtensionUtil, SetSize, rect, width, height);
  resize(rect, {width, height}, {1, 1});
}
void ExtensionUtil::SetWidth(eng::Node* rect, float width) {
  SCRIPTED_STATIC(ExtensionUtil, SetWidth, rect, width);
  // The 0 is no height; the second axis is multiplied by 0, which leaves it as it is. SetHeight
  // does the same with the first.
  resize(rect, {width, 0}, {1, 0});
}
void ExtensionUtil::SetHeight(eng::Node* rect, float height) {
  SCRIPTED_STATIC(ExtensionUtil, SetHeight, rect, height);
  resize(rect, {0, height}, {0, 1});
}
Vec2 ExtensionUtil::GetSize(eng::Node* rect) {
  SCRIPTED_STATIC(ExtensionUtil, GetSize, rect);
  return rectangleOf(rect).size();
}

// Whole numbers are equal in any width.
static bool areEqual(const Value& a, const Value& b) {
  return a.isInteger() && b.isInteger() ? a.rawInteger() == b.rawInteger() : a == b;
}
int32_t ExtensionUtil::IndexOf(const Ref<AnyList>& arr, const Value& item) {
  SCRIPTED_STATIC(ExtensionUtil, IndexOf, arr, item);
  // The first match wins and the place counts from 0. A missing item gives -1, on which Contains
  // relies.
  for (size_t i = 0, count = arr->size(); i < count; i++)
    if (areEqual(arr->at(i), item)) return int32_t(i);
  return -1;
}
bool ExtensionUtil::Contains(const Ref<AnyList>& arr, const Value& item) {
  SCRIPTED_STATIC(ExtensionUtil, Contains, arr, item);
  return IndexOf(arr, item) >= 0;
}
int32_t ExtensionUtil::Sum(const Ref<List<int32_t>>& arr, int32_t index, int32_t count) {
  SCRIPTED_STATIC(ExtensionUtil, Sum, arr, index, count);
  int32_t sum = 0;
  // The place is added up in 64 bits, so a large index can't overflow on the way. A count of 0 or
  // less gives 0; otherwise the whole range has to lie within the list.
  for (int32_t i = 0; i < count; i++) sum += (*arr)[size_t(int64_t(index) + i)];
  return sum;
}
int32_t ExtensionUtil::Remove(const Ref<AnyList>& arr, const std::string& item) {
  SCRIPTED_STATIC(ExtensionUtil, Remove, arr, item);
  // Searches from the end, so it is the last match that goes, and only that one: removing "a" from
  // a, b, a returns 2, where IndexOf would say 0.
  for (size_t i = arr->size(); i-- > 0;)
    if (arr->at(i) == Value(item)) {
      arr->removeAt(i);
      return int32_t(i);
    }
  return -1;
}

// Each value stays at the place of its key.
template<class Cell> static void sortCell(Cell& cell, bool isAscending) {
  using Item = typename decltype(cell.values)::value_type;
  // Tested before the first change, so a cell that fails keeps its old order.
  if (cell.keys.size() != cell.values.size()) throw IndexError("a cell to sort has other values than keys");
  std::vector<std::pair<int32_t, Item>> pairs;
  for (size_t i = 0; i < cell.keys.size(); i++) pairs.emplace_back(cell.keys[i], cell.values[i]);
  // Descending order swaps the comparison instead of reversing the result, so equal keys keep
  // their order both ways. Keys 3, 1, 3 with values a, b, c become b, a, c ascending and a, c, b
  // descending.
  sortStable(pairs, [=](auto& a, auto& b) { return isAscending ? a.first < b.first : a.first > b.first; });
  for (size_t i = 0; i < pairs.size(); i++) std::tie(cell.keys[i], cell.values[i]) = pairs[i];
}
void ExtensionUtil::SortIntIntDictionary(const Ref<IntIntDictionary>& dic, bool isAscending) {
  SCRIPTED_STATIC(ExtensionUtil, SortIntIntDictionary, dic, isAscending);
  sortCell(*dic, isAscending);
}
void ExtensionUtil::SortIntArrayDictionary(const Ref<IntArrayDictionary>& dic, bool isAscending) {
  SCRIPTED_STATIC(ExtensionUtil, SortIntArrayDictionary, dic, isAscending);
  sortCell(*dic, isAscending);
}

// Scripts know some of them by another name.
OPEN_STATIC(ExtensionUtil, LuaToShort, &ExtensionUtil::ToShort);
OPEN_STATIC(ExtensionUtil, LuaToForbidString, &ExtensionUtil::ToForbidString);
// The name has two overloads, so the cast is needed to pick the one with the text id.
OPEN_STATIC(ExtensionUtil, LuaToTopLevelString,
            static_cast<std::string (*)(int32_t, int32_t)>(&ExtensionUtil::ToTopLevelString));
OPEN_STATIC(ExtensionUtil, LuaSetWidth, &ExtensionUtil::SetWidth);
OPEN_STATIC(ExtensionUtil, LuaSetHeight, &ExtensionUtil::SetHeight);
