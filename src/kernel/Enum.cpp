/*
 * Reads the names and values of enumerations from the text of their declarations, and finds the
 * types through a table that the linker gathers. A list is parsed on its first use, together with
 * the entries that other types add to it, and then stays in memory unchanged. Entry pointers and
 * name views therefore remain valid, and lookups by name or value simply walk the list.
 */
#include "kernel/Enum.h"

#include <algorithm>
#include <atomic>
#include <charconv>
#include <memory>

#include "kernel/Error.h"
#include "kernel/text.h"

namespace {
int64_t number(std::string_view text) {
  int base = text.starts_with("0x") ? 16 : 10;
  if (base == 16) text.remove_prefix(2);
  int64_t value = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, base);
  while (end < text.data() + text.size() && (*end == 'u' || *end == 'U' || *end == 'l' || *end == 'L')) end++;
  if (error != std::errc() || end != text.data() + text.size())
    throw FormatError("an enumeration may hold plain numbers, 1 << n and earlier names, not " + std::string(text));
  return value;
}

int64_t valueOf(std::string_view text, const std::vector<EnumType::Entry>& earlier) {
  text = trimmed(text);
  // Splitting at | before << lets the shift bind tighter, as in C++: "1 << 2 | 1" is 4 | 1, so 5.
  if (size_t bar = text.find('|'); bar != text.npos)
    return valueOf(text.substr(0, bar), earlier) | valueOf(text.substr(bar + 1), earlier);
  if (size_t shift = text.find("<<"); shift != text.npos)
    return valueOf(text.substr(0, shift), earlier) << valueOf(text.substr(shift + 2), earlier);
  if (text.starts_with('-') || (!text.empty() && isDigit(text[0]))) return number(text);
  auto named = std::ranges::find(earlier, text, &EnumType::Entry::name);
  // An unknown name ends in number(), which throws FormatError.
  return named != earlier.end() ? named->value : number(text);
}
}  // namespace

const std::vector<EnumType::Entry>& EnumType::entries() const {
  const std::atomic_ref known(entries_);  // any thread may be the first
  if (auto read = known.load(std::memory_order_acquire)) return *read;
  auto all = std::make_unique<std::vector<Entry>>();
  int64_t next = 0;
  for (std::string_view rest = declaration_; !trimmed(rest).empty();) {
    size_t comma = std::min(rest.find(','), rest.size());
    std::string_view one = trimmed(rest.substr(0, comma));
    rest.remove_prefix(std::min(comma + 1, rest.size()));
    size_t equals = one.find('=');
    if (equals != one.npos) {
      next = valueOf(one.substr(equals + 1), *all);
      one = trimmed(one.substr(0, equals));
    }
    // An entry without a value continues from the one before: "World = 1, Guild" makes Guild 2.
    all->push_back({one, next++});
  }
  // Added entries come after the list's own, so nameOf() prefers an own name where values
  // coincide.
  for (const EnumType* more : EnumType::all())
    if (more->addsTo == name) all->insert(all->end(), more->entries().begin(), more->entries().end());
  const std::vector<Entry>* first = nullptr;
  // Several threads may parse at once, but only the first to store its list wins; the others drop
  // theirs and return the stored one. release() keeps the winner's list from being freed.
  return known.compare_exchange_strong(first, all.get()) ? *all.release() : *first;
}

std::string_view EnumType::nameOf(int64_t value) const {
  for (const Entry& e : entries())
    if (e.value == value) return e.name;
  return {};
}

const EnumType::Entry* EnumType::entry(std::string_view name) const {
  for (const Entry& e : entries())
    if (e.name == name) return &e;
  return nullptr;
}

// The linker defines these two symbols as the bounds of the section "enums", where the macros
// place their entries.
extern const EnumEntry __start_enums[];
extern const EnumEntry __stop_enums[];

std::vector<const EnumType*> EnumType::all() {
  std::vector<const EnumType*> types;
  for (auto entry = __start_enums; entry != __stop_enums; entry++) types.push_back(&(*entry)());
  return types;
}

const EnumType* EnumType::find(std::string_view name) {
  for (const EnumType* type : all())
    if (type->name == name) return type;
  return nullptr;
}
