#pragma once
#include "script/ScriptTable.h"
#include "tables/XMLPropertyHandlers.h"

namespace GameData {

// A row of a configuration table. Rows of the scripts give each column when it is first asked for; rows of a table file
// are read at once, and only cells with more than one value wait as text until they are asked for. What has been read
// is kept. Failures throw, and the next reader tries again.
class LuaConfigData : public Object {
  CLASS(LuaConfigData, Object);
  FIELD(0, Ref<script::ScriptTable>, lt);  // the row in the scripts; none for rows of a file
  int32_t mask() const;  // the columns with a single value that have been read, by their order among these
  static bool isStored(const Type& row);  // do the rows of this class stand in a file?

  // What a column may hold beside numbers and Text: LInt, MInt ...
#define KIND(Kind, Result) \
  struct Kind {            \
    using Cell = Result;   \
  };
  CELL_KINDS(KIND)
#undef KIND

 protected:
  template<class Kind> struct Column {  // a single value
    using Cell = Kind;
    using Stored = Kind;
    using Answer = std::conditional_t<std::is_same_v<Kind, Text>, const std::string&, Kind>;
    static constexpr bool single = true;
  };
  template<class Kind>
  requires requires { typename Kind::Cell; }
  struct Column<Kind> {
    using Cell = Ref<typename Kind::Cell>;
    struct Stored {
      Text text;  // until the cell is asked for
      Cell cell;
    };
    using Answer = const Cell&;
    static constexpr bool single = false;
  };

  template<class Kind> void readCell(int column, typename Column<Kind>::Cell& cell) const;
  template<class Kind> void unpackCell(int column, typename Column<Kind>::Stored& cell) const;

  template<class Kind> static const auto& cellValue(const Kind& cell) {
    if constexpr (std::is_same_v<Kind, Text>)
      return cell ? *cell : noText;
    else
      return cell;
  }
  template<class Kind> typename Column<Kind>::Answer storedCell(int column, typename Column<Kind>::Stored& cell) const {
    if constexpr (Column<Kind>::single)
      return cellValue(cell);
    else {
      if (!cell.cell) [[unlikely]]
        unpackCell<Kind>(column, cell);
      return cell.cell;
    }
  }

  // For the scripts.
  template<class Kind> static Value fetchRead(const Field& field, const Object& row);
  template<class Kind> static Value fetchStored(const Field& field, const Object& row);
  static void assignCell(const Field& field, Object& row, const Value& value);
  static void refuseCell(const Field& field, Object& row, const Value& value);

  template<class Kind> static constexpr Field describeCell(std::string_view name, size_t offset) {
    Field field = describeField<typename Column<Kind>::Cell>(0, originalName(name), offset);
    field.fetch = &fetchRead<Kind>;
    field.assign = Column<Kind>::single ? &assignCell : &refuseCell;
    return field;
  }
  template<class Kind> static constexpr Field describeCell(int number, std::string_view name, size_t offset) {
    if constexpr (Column<Kind>::single) return describeField<Kind>(number, originalName(name), offset);
    Field field = describeField<Text>(number, originalName(name), offset);
    field.fetch = &fetchStored<Kind>;
    field.assign = &refuseCell;
    return field;
  }
  static constexpr std::string_view originalName(std::string_view name) {
    return name.substr(0, name.size() - name.ends_with('_'));
  }

  mutable uint64_t read_ = 0;  // one bit for each column

 private:
  static const std::string noText;
};

// A column of a row of the scripts. A name that C++ doesn't allow gets an underscore behind it: default_.
#define COLUMN(Kind, name) COLUMN_(Kind, name, name##Cell_, __COUNTER__ - firstMember)
#define COLUMN_(Kind, name, cell, n)                                             \
  template<class = void> static constexpr ::Field fieldAt(::declared::At<(n)>) { \
    return describeCell<Kind>("__" #name, __builtin_offsetof(Self, cell));       \
  }                                                                              \
  Column<Kind>::Answer name() const {                                            \
    if (!(read_ >> (n)&1)) [[unlikely]]                                          \
      readCell<Kind>(n, cell);                                                   \
    return cellValue(cell);                                                      \
  }                                                                              \
  mutable Column<Kind>::Cell cell {}

// A column of a table file, with its number there.
#define STORED(number, Kind, name) STORED_(number, Kind, name, name##Cell_, __COUNTER__ - firstMember)
#define STORED_(number, Kind, name, cell, n)                                       \
  template<class = void> static constexpr ::Field fieldAt(::declared::At<(n)>) {   \
    return describeCell<Kind>(number, "__" #name, __builtin_offsetof(Self, cell)); \
  }                                                                                \
  Column<Kind>::Answer name() const { return storedCell<Kind>(n, cell); }          \
  mutable Column<Kind>::Stored cell {}

}  // namespace GameData
