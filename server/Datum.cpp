/*
 * Converts a script value between its kinds and turns tables into text and back. text() writes a
 * table by calling itself for nested ones through inTable. TableReader goes over the same notation
 * from front to back, with value() and table() calling each other. Lookups compare the text of the
 * keys, so "1" finds the entry with the number 1.
 */
#include "server/Datum.h"

#include "kernel/format.h"
#include "kernel/text.h"

namespace practice {

namespace {

constexpr int kDeepestTable = 50;
// A failed lookup returns a reference to this, so lookups can be chained: a missing entry reads as
// an empty table for the next one.
const Datum kNothing;

// A text carries its length in bytes, always in three digits, hence the limit of 999: "Tom"
// becomes s003Tom. So it may hold commas and braces without being taken for the end of an entry.
// Other values go bare.
std::string inTable(const Datum& datum) {
  if (!datum.is<std::string>()) return datum.text();
  const std::string text = datum.text();
  if (text.size() > 999) throw FormatError("a text in a table has more than 999 bytes");
  return fmt("s{0:D3}", int32_t(text.size())) + text;
}

class TableReader {
 public:
  explicit TableReader(std::string_view text) : left_(text) {}

  Datum value(int depth = 0) {
    if (take('{')) return table(depth + 1);
    if (take('s')) return cut(parse<size_t>(cut(3)));
    // Without one of these ends the position is npos, more than is left, and cut() throws.
    const std::string plain = cut(left_.find_first_of("=,}"));
    // Whole numbers are tried first, so that 5 doesn't become a real number. One above the signed
    // range keeps its bits: 18446744073709551615 reads as -1. What fits no kind stays a text.
    if (const auto whole = tryParse<int64_t>(plain)) return *whole;
    if (const auto large = tryParse<uint64_t>(plain)) return int64_t(*large);
    if (const auto real = tryParse<double>(plain)) return Datum::Any(*real);
    if (const auto truth = tryParse<bool>(plain)) return Datum::Any(*truth);
    return plain;
  }

 private:
  Datum table(int depth) {
    if (depth > kDeepestTable) throw FormatError("tables are nested too deep");
    Datum::Table entries;
    while (!take('}')) {
      Datum key = value(depth);
      if (!take('=')) throw FormatError("a key of a table has no value");
      entries.push_back({std::move(key), value(depth)});
      take(',');
    }
    return Datum::Any(std::move(entries));
  }
  bool take(char c) {
    if (!left_.starts_with(c)) return false;
    left_.remove_prefix(1);
    return true;
  }
  std::string cut(size_t size) {
    if (size > left_.size()) throw FormatError("a table is cut off");
    const std::string part(left_.substr(0, size));
    left_.remove_prefix(size);
    return part;
  }

  std::string_view left_;
};

}  // namespace

Datum::Datum(Any any) : any(std::move(any)) {}
Datum::Datum(const std::string& text) : any(text) {}
Datum::Datum(int64_t number) : any(number) {}

Datum Datum::listOf(const std::vector<Datum>& items) {
  Table entries;
  for (const Datum& item : items) entries.push_back({int64_t(entries.size() + 1), item});
  return Any(std::move(entries));
}

// Whole numbers don't go through real(), which would round large ones.
int64_t Datum::integer() const { return is<int64_t>() ? std::get<int64_t>(any) : trunc64(real()); }

double Datum::real() const {
  if (isNothing()) return 0;
  if (is<bool>()) return std::get<bool>(any);
  if (is<int64_t>()) return double(std::get<int64_t>(any));
  if (is<double>()) return std::get<double>(any);
  throw CastError("\"" + text() + "\" is no number");
}

std::string Datum::text() const {
  if (isNothing()) return "";
  if (is<bool>()) return toText(std::get<bool>(any));
  if (is<int64_t>()) return toText(std::get<int64_t>(any));
  if (is<double>()) return toText(std::get<double>(any));
  if (is<std::string>()) return std::get<std::string>(any);
  std::vector<std::string> entries;
  for (const Entry& entry : table()) entries.push_back(inTable(entry.key) + "=" + inTable(entry.value));
  return "{" + join(entries, ",") + "}";
}

const Datum::Table& Datum::table() const {
  static const Table kEmpty;
  if (isNothing()) return kEmpty;
  if (!is<Table>()) throw CastError("\"" + text() + "\" is no table");
  return std::get<Table>(any);
}

const Datum& Datum::operator[](const std::string& key) const {
  for (const Entry& entry : table())
    if (entry.key.text() == key) return entry.value;
  return kNothing;
}

const Datum& Datum::item(size_t i) const { return (*this)[toText(i + 1)]; }

Datum Datum::parseTable(std::string_view text) { return TableReader(text).value(); }

}  // namespace practice
