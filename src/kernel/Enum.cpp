#include "kernel/Enum.h"

#include <algorithm>
#include <charconv>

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
}  // namespace

const std::vector<EnumType::Entry>& EnumType::entries() const {
  if (entries_) return *entries_;
  auto all = new std::vector<Entry>;
  int64_t next = 0;
  for (std::string_view rest = declaration_; !trimmed(rest).empty();) {
    size_t comma = std::min(rest.find(','), rest.size());
    std::string_view one = trimmed(rest.substr(0, comma));
    rest.remove_prefix(std::min(comma + 1, rest.size()));
    size_t equals = one.find('=');
    if (equals != one.npos) {
      std::string_view value = trimmed(one.substr(equals + 1));
      auto earlier = std::find_if(all->begin(), all->end(), [&](const Entry& e) { return e.name == value; });
      size_t shift = value.find("<<");
      if (earlier != all->end()) next = earlier->value;
      else if (shift != value.npos) next = number(trimmed(value.substr(0, shift))) << number(trimmed(value.substr(shift + 2)));
      else next = number(value);
      one = trimmed(one.substr(0, equals));
    }
    all->push_back({one, next++});
  }
  entries_ = all;
  return *all;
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

[[gnu::weak]] extern const EnumEntry __start_enums[];  // none when no enumeration is open
[[gnu::weak]] extern const EnumEntry __stop_enums[];

const EnumType* EnumType::find(std::string_view name) {
  for (auto entry = __start_enums; entry != __stop_enums; entry++)
    if ((*entry)().name == name) return &(*entry)();
  return nullptr;
}
