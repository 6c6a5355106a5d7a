/*
 * Fills the cells of configuration rows when they are asked for and describes them to the scripts.
 * In rows of the scripts a bit in read_ tells whether a cell is filled; readCell converts the
 * column from lt and sets that bit. In rows of a file a cell with several values starts as text,
 * and unpackCell replaces it with the finished object. Conversion errors from both are thrown
 * again with the row's class and the column in front.
 */
#include "tables/LuaConfigData.h"

#include <set>

#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(GameData::LuaConfigData)

namespace GameData {
OPEN_GETTER(LuaConfigData, mask, &LuaConfigData::mask);

// Text columns answer with a reference, so a cell without text needs a string that outlives the
// call.
const std::string LuaConfigData::noText;

namespace {
// The pointer is never read; its type alone picks the overload. Kinds with several values have
// plain functions below, which win over this template.
template<class Kind> Kind readRow(Kind*, const Ref<script::ScriptTable>& row, const char* column) {
  if constexpr (!std::is_same_v<Kind, Text>) {
    // Whole numbers travel as int64_t and not as double, which would lose digits above 2^53.
    std::conditional_t<std::is_integral_v<Kind>, int64_t, double> number;
    if (row->number(column, number)) return Value(number).to<Kind>();
  }
  const Value value = row->member(column);
  // An absent column is no error: it gives 0 or an empty Text.
  return value.isNone() ? Kind() : value.to<Kind>();
}
#define READERS(Kind, Result)                                                                   \
  auto readRow(LuaConfigData::Kind*, const Ref<script::ScriptTable>& row, const char* column) { \
    return XMLPropertyHandlers::HandleType##Kind##ForLua(row, column);                          \
  }                                                                                             \
  auto readText(LuaConfigData::Kind*, const Text& text) { return XMLPropertyHandlers::HandleType##Kind(text.view()); }
CELL_KINDS(READERS)

// The column's name in the data of a row. "function" is a word of the scripts' own.
const char* columnOf(const Object& row, int column) {
  // Drops the "__" that the column macros put in front: "__price" becomes "price".
  const std::string_view name = row.ownType().fields[column].name.substr(2);
  if (name == "function") return "func";
  if (!name.data()[name.size()]) return name.data();
  // For default_ the view ends before the underscore, so its data isn't terminated there and a
  // copy is needed. Nodes of a std::set never move, which keeps the returned pointer valid.
  static std::set<std::string, std::less<>> cut;  // C++ has an underscore behind these
  return cut.emplace(name).first->c_str();
}
// Works by pointer distance, so the column must be the element in the row's own field list, not a
// copy of it.
int placeOf(const Field& column, const Object& row) { return int(&column - row.ownType().fields.data()); }

[[noreturn]] void throwUnreadable(const Object& row, const char* column, const Error& why) {
  throw FormatError(fmt("{0}.{1}: {2}", row.ownType().shortName(), column, why.message()));
}
}  // namespace

// Only files have numbers for their columns.
bool LuaConfigData::isStored(const Type& row) {
  return std::any_of(row.fields.begin(), row.fields.end(), [](const Field& column) { return column.number; });
}

int32_t LuaConfigData::mask() const {
  int32_t mask = 0;
  int single = 0;
  // Bits are packed without the Object columns: if columns 0 and 2 are read and column 1 is an
  // Object, read_ is 101 in binary and the mask is 11.
  for (const Field& column : ownType().fields)
    if (column.kind != Kind::Object) mask |= int32_t(read_ >> placeOf(column, *this) & 1) << single++;
  return mask;
}

template<class Kind> void LuaConfigData::readCell(int column, typename Column<Kind>::Cell& cell) const {
  const char* name = columnOf(*this, column);
  if (!lt) throwNullReference("a row of a configuration table stands without its data");
  try {
    cell = readRow(static_cast<Kind*>(nullptr), lt, name);
  } catch (const Error& e) {
    throwUnreadable(*this, name, e);
  }
  // Set only after the conversion worked; an exception leaves the bit clear and so the column
  // unread. One bit for each column limits such a row to 64 columns.
  read_ |= uint64_t(1) << column;
}

template<class Kind> void LuaConfigData::unpackCell(int column, typename Column<Kind>::Stored& cell) const {
  try {
    cell.cell = readText(static_cast<Kind*>(nullptr), cell.text);
  } catch (const Error& e) {
    throwUnreadable(*this, columnOf(*this, column), e);
  }
  // Given up only now, since a failed conversion needs the text again for the next try.
  cell.text = {};
}

template<class Kind> Value LuaConfigData::fetchRead(const Field& field, const Object& object) {
  auto& row = static_cast<const LuaConfigData&>(object);
  auto& cell = *static_cast<typename Column<Kind>::Cell*>(field.at(row));
  const int column = placeOf(field, row);
  // The same test as in the accessor that COLUMN makes, so scripts and C++ share one cell and one
  // conversion.
  if (!(row.read_ >> column & 1)) row.readCell<Kind>(column, cell);
  return Value(cell);
}

template<class Kind> Value LuaConfigData::fetchStored(const Field& field, const Object& object) {
  auto& row = static_cast<const LuaConfigData&>(object);
  return Value(row.storedCell<Kind>(placeOf(field, row), *static_cast<typename Column<Kind>::Stored*>(field.at(row))));
}

void LuaConfigData::assignCell(const Field& field, Object& row, const Value& value) {
  field.write(field.at(row), value);
  // Marks the cell as read; otherwise the next reader would overwrite the assigned value with the
  // one from lt.
  static_cast<LuaConfigData&>(row).read_ |= uint64_t(1) << placeOf(field, row);
}

void LuaConfigData::refuseCell(const Field& field, Object& row, const Value&) {
  throw Error(fmt("{0}.{1} never changes", row.ownType().shortName(), field.name));
}

#define SINGLE(Kind)                                             \
  template void LuaConfigData::readCell<Kind>(int, Kind&) const; \
  template Value LuaConfigData::fetchRead<Kind>(const Field&, const Object&);
// The templates are defined here but used by the column macros in other files, so each kind of
// column must be instantiated here or the program won't link.
SINGLE(int32_t)
SINGLE(int64_t)
SINGLE(float)
SINGLE(Text)

#define SEVERAL(Kind, Result)                                                                     \
  template void LuaConfigData::readCell<LuaConfigData::Kind>(int, Column<Kind>::Cell&) const;     \
  template void LuaConfigData::unpackCell<LuaConfigData::Kind>(int, Column<Kind>::Stored&) const; \
  template Value LuaConfigData::fetchRead<LuaConfigData::Kind>(const Field&, const Object&);      \
  template Value LuaConfigData::fetchStored<LuaConfigData::Kind>(const Field&, const Object&);
CELL_KINDS(SEVERAL)

}  // namespace GameData
