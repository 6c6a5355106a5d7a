#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace practice {

// A value of the server's scripts on its way to or from the wire: nothing, a truth value, a number, a text or a table.
// Asking for what it is not throws; nothing reads as 0, "" or an empty table.
struct Datum {
  struct Entry;
  using Table = std::vector<Entry>;  // numbers first, each kind of key in its order
  using Any = std::variant<std::monostate, bool, int64_t, double, std::string, Table>;

  Datum() = default;
  Datum(Any any);
  Datum(const std::string& text);
  Datum(int64_t number);
  static Datum listOf(const std::vector<Datum>& items);

  template<class T> bool is() const { return std::holds_alternative<T>(any); }
  bool isNothing() const { return is<std::monostate>(); }
  int64_t integer() const;  // cut toward zero
  double real() const;
  std::string text() const;  // a table as it travels: {1=5,s004name=s003Tom}
  const Table& table() const;
  const Datum& operator[](const std::string& key) const;
  const Datum& item(size_t i) const;  // of a list, from 0

  static Datum parseTable(std::string_view text);  // the inverse of text()

  Any any;
};

struct Datum::Entry {
  Datum key, value;
};

}  // namespace practice
