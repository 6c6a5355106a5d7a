/*
 * Turns table cells into dictionaries, lists and skill events. Each handler comes in two forms,
 * one for a text with separators and one, ending in ForLua, for a column of a script's row; both
 * end in the overloads of read, which pick the conversion by the target type. Texts are split
 * first, script lists are walked through Items. Empty cells share one empty object per type, so a
 * caller that changed it would change it for the other empty cells too.
 */
#include "tables/XMLPropertyHandlers.h"

#include "engine/Engine.h"
#include "kernel/crossing.h"
#include "kernel/text.h"

namespace {
// Held by the engine's single instance, so the shared objects are not made anew for each cell.
template<class Cell> struct Shared { Ref<Cell> empty = make<Cell>(); };
template<class Cell> const Ref<Cell>& empty() { return eng::single<Shared<Cell>>().empty; }

// One piece of a text.
void read(const std::string& piece, std::string& into) { into = piece; }
template<class T>
requires std::is_arithmetic_v<T>
void read(const std::string& piece, T& into) {
  // Nothing is rounded or cut here: a number too large for T throws just like text that is no
  // number.
  if (parseNumber(piece, into) != Parsed::Ok) throw FormatError("\"" + piece + "\" is no number for a table cell");
}
template<class T> void read(const std::string& piece, Ref<List<T>>& into) {
  // Empty pieces vanish, so "1,,2" gives a list of two.
  auto pieces = splitNonEmpty(piece, ",");
  into = make<List<T>>();
  into->items.resize(pieces.size());
  for (size_t i = 0; i < pieces.size(); i++) read(pieces[i], into->items[i]);
}

// A list of the scripts: a table with the keys 1 to n.
class Items {
 public:
  explicit Items(const Value& table) : table_(table.to<Ref<AnyMap>>()) {}
  size_t size() const {
    // A LooseTable is measured by its length, as only the keys from 1 upwards are read; a negative
    // length counts as 0.
    if (auto loose = cast<const LooseTable>(table_.get())) return size_t(std::max(loose->length(), 0));
    return table_ ? table_->size() : 0;
  }
  // Item 0 is key 1. Check size first: with no table behind it, table_ is null.
  Value operator[](size_t i) const { return table_->at(int32_t(i + 1)); }

 private:
  Ref<AnyMap> table_;
};

template<class T> void read(const Value& item, T& into) { into = item.to<T>(); }
// Declared ahead so that the vector overload below chooses it for items that are lists themselves,
// and not the general one above.
template<class T> void read(const Value& item, Ref<List<T>>& into);
template<class T> void read(const Value& item, std::vector<T>& into) {
  Items items(item);
  into.resize(items.size());
  for (size_t i = 0; i < into.size(); i++) read(items[i], into[i]);
}
// The cast selects the vector overload; without it the call would come back here.
template<class T> void read(const Value& item, CellList<T>& into) { read(item, static_cast<std::vector<T>&>(into)); }
template<class T> void read(const Value& item, Ref<List<T>>& into) {
  into = make<List<T>>();
  read(item, into->items);
}

template<class Cell> Ref<Cell> finish(const Ref<Cell>& cell) {
  if constexpr (requires { cell->isAscend; }) {
    // Needs at least one key, which both forms of readMap make sure of. Only the two ends are
    // compared: 1, 3, 5, 7 is ascending with the middle key 5, and a single key is not ascending.
    cell->isAscend = cell->keys.back() > cell->keys.front();
    cell->middleKeyValue = cell->keys[cell->keys.size() / 2];
  }
  return cell;
}

// An entry that is not exactly a key and a value leaves its place empty.
template<class Cell>
Ref<Cell> readMap(const std::vector<std::string>& entries, const char* between, const char* ignored = "") {
  if (entries.empty()) return empty<Cell>();
  auto cell = make<Cell>();
  // Sized beforehand so that keys and values stay side by side: in "1:5,2,3:7" the place 1 is
  // skipped and 3 with 7 still lands in place 2.
  cell->keys.resize(entries.size());
  cell->values.resize(entries.size());
  for (size_t i = 0; i < entries.size(); i++) {
    auto pair = splitNonEmpty(entries[i], between);
    if (pair.size() != 2) continue;
    read(pair[0], cell->keys[i]);
    // For "a(x,y)" split at "(" the second part is "x,y)", and removing ")" leaves the list "x,y".
    read(*ignored ? replace(pair[1], ignored, "") : pair[1], cell->values[i]);
  }
  return finish(cell);
}
template<class Cell> Ref<Cell> readMap(const Ref<AnyMap>& row, const std::string& column) {
  Items lists(row->at(column));
  if (lists.size() == 0) return empty<Cell>();
  auto cell = make<Cell>();
  // A script's map is two lists, first the keys and then the values: {{1, 2}, {10, 20}} maps 1 to
  // 10 and 2 to 20.
  read(lists[0], cell->keys);
  read(lists[1], cell->values);
  // A text entry brings its own pair, but two separate lists can differ in length, and then keys
  // would be left without values.
  if (cell->keys.size() != cell->values.size())
    throw FormatError("the column " + column + " has " + toText(cell->keys.size()) + " keys but " +
                      toText(cell->values.size()) + " values");
  return cell->keys.empty() ? empty<Cell>() : finish(cell);
}

template<class T> Ref<List<T>> readList(std::string_view cell) {
  if (cell.empty()) return empty<List<T>>();
  Ref<List<T>> list;
  read(trim(cell), list);
  return list;
}
template<class T> Ref<List<T>> readList(const Ref<AnyMap>& row, const std::string& column) {
  Value cell = row->at(column);
  // Checked before reading, so that an empty script list gives the shared object and not a new
  // one.
  if (Items(cell).size() == 0) return empty<List<T>>();
  Ref<List<T>> list;
  read(cell, list);
  return list;
}

// Six numbers, or the first few of them; from a text or from a script's list.
template<class List> Ref<SkillEventDataConfig> readSkillEvent(const List& numbers) {
  auto event = make<SkillEventDataConfig>();
  auto take = [&](size_t i, auto& into) {
    // A short list is fine: fields beyond its end keep their defaults.
    if (i < numbers.size()) read(numbers[i], into);
  };
  take(0, event->mainID);
  take(1, event->eventIdx);
  take(2, event->delay);
  // Has to follow the take of the delay: 2000 in the cell becomes 2. It also runs when the number
  // is missing, then on the default.
  event->delay /= 1000;
  take(3, event->extend);
  take(4, event->duration);
  take(5, event->campFilterType);
  return event;
}
}  // namespace

using Handlers = XMLPropertyHandlers;
using Events = List<Ref<SkillEventDataConfig>>;

Ref<StringDictionary> Handlers::HandleTypeM(std::string_view cell) {
  return readMap<StringDictionary>(splitNonEmpty(cell, ","), ":");
}
Ref<StringDictionary> Handlers::HandleTypeMForLua(const Row& lt, const std::string& propName) {
  return readMap<StringDictionary>(lt, propName);
}
Ref<IntIntDictionary> Handlers::HandleTypeMInt(std::string_view cell) {
  return readMap<IntIntDictionary>(splitNonEmpty(cell, ","), ":");
}
Ref<IntIntDictionary> Handlers::HandleTypeMIntForLua(const Row& lt, const std::string& propName) {
  return readMap<IntIntDictionary>(lt, propName);
}
Ref<IntFloatDictionary> Handlers::HandleTypeMFloat(std::string_view cell) {
  return readMap<IntFloatDictionary>(splitNonEmpty(cell, ","), ":");
}
Ref<IntFloatDictionary> Handlers::HandleTypeMFloatForLua(const Row& lt, const std::string& propName) {
  return readMap<IntFloatDictionary>(lt, propName);
}
Ref<StringArrayDictionary> Handlers::HandleTypeN(std::string_view cell) {
  // The maps with lists as values separate entries by ";", since "," belongs to the lists: for
  // HandleTypeNInt "1:2,3;4:5" gives 1 with 2 and 3, and 4 with 5.
  return readMap<StringArrayDictionary>(splitNonEmpty(cell, ";"), ":");
}
Ref<StringArrayDictionary> Handlers::HandleTypeNForLua(const Row& lt, const std::string& propName) {
  return readMap<StringArrayDictionary>(lt, propName);
}
Ref<IntArrayDictionary> Handlers::HandleTypeNInt(std::string_view cell) {
  return readMap<IntArrayDictionary>(splitNonEmpty(cell, ";"), ":");
}
Ref<IntArrayDictionary> Handlers::HandleTypeNIntForLua(const Row& lt, const std::string& propName) {
  return readMap<IntArrayDictionary>(lt, propName);
}
Ref<FloatArrayDictionary> Handlers::HandleTypeNFloat(std::string_view cell) {
  return readMap<FloatArrayDictionary>(splitNonEmpty(cell, ";"), ":");
}
Ref<FloatArrayDictionary> Handlers::HandleTypeNFloatForLua(const Row& lt, const std::string& propName) {
  return readMap<FloatArrayDictionary>(lt, propName);
}

Ref<List<std::string>> Handlers::HandleTypeL(std::string_view cell) { return readList<std::string>(cell); }
Ref<List<std::string>> Handlers::HandleTypeLForLua(const Row& lt, const std::string& propName) {
  return readList<std::string>(lt, propName);
}
Ref<List<std::string>> Handlers::HandleTypeK(std::string_view cell) { return readList<std::string>(cell); }
Ref<List<std::string>> Handlers::HandleTypeKForLua(const Row& lt, const std::string& propName) {
  return readList<std::string>(lt, propName);
}
Ref<List<int32_t>> Handlers::HandleTypeLInt(std::string_view cell) { return readList<int32_t>(cell); }
Ref<List<int32_t>> Handlers::HandleTypeLIntForLua(const Row& lt, const std::string& propName) {
  return readList<int32_t>(lt, propName);
}
Ref<List<float>> Handlers::HandleTypeLFloat(std::string_view cell) { return readList<float>(cell); }
Ref<List<float>> Handlers::HandleTypeLFloatForLua(const Row& lt, const std::string& propName) {
  return readList<float>(lt, propName);
}

Ref<StringArrayDictionary> Handlers::HandleTypeNSF(std::string_view cell) {
  // Entries look like "a(x,y);b(z)".
  return readMap<StringArrayDictionary>(splitNonEmpty(cell, ";"), "(", ")");
}
Ref<StringArrayDictionary> Handlers::HandleTypeNSFForLua(const Row& lt, const std::string& propName) {
  std::vector<std::string> entries;
  // Unlike the other maps of the scripts, this column is one list of texts such as "a(x,y)", so it
  // takes the path of the text form.
  read(lt->at(propName), entries);
  return readMap<StringArrayDictionary>(entries, "(", ")");
}

Ref<Events> Handlers::HandleTypeLSkill(std::string_view cell) {
  if (cell.empty()) return empty<Events>();
  auto events = make<Events>();
  // "1,0,500;2,1" gives two events, the second with only its first two fields set. Numbers are
  // split without dropping blanks, so each keeps its position.
  for (const std::string& entry : splitNonEmpty(trim(cell), ";"))
    if (!trimmed(entry).empty()) events->items.push_back(readSkillEvent(split(entry, ",")));
  return events;
}
Ref<Events> Handlers::HandleTypeLSkillForLua(const Row& lt, const std::string& propName) {
  Items cell(lt->at(propName));
  if (cell.size() == 0) return empty<Events>();
  auto events = make<Events>();
  for (size_t i = 0; i < cell.size(); i++) {
    Items numbers(cell[i]);
    // An empty inner list gives no event, as a blank entry does in the text form.
    if (numbers.size() > 0) events->items.push_back(readSkillEvent(numbers));
  }
  return events;
}
