#pragma once
#include <optional>
#include <string>
#include <string_view>

// Text that may be missing: missing and empty are two states. Where text is never missing, std::string does.
class Text : public std::optional<std::string> {
 public:
  using optional::optional;
  Text(const char* text) { emplace(text); }
  Text(std::string_view text) { emplace(text); }
  std::string_view view() const { return *this ? std::string_view(**this) : std::string_view(); }
  std::string str() const { return std::string(view()); }
  bool isEmpty() const { return view().empty(); }  // missing counts as empty
};

// Raw bytes that may be missing.
class Bytes : public std::optional<std::string> {
 public:
  using optional::optional;
  Bytes(std::string_view bytes) { emplace(bytes); }
  std::string_view view() const { return *this ? std::string_view(**this) : std::string_view(); }
};

// Missing equals missing only, never the empty text.
template<class T, class U>
  requires((std::is_same_v<T, Text> || std::is_same_v<T, Bytes>) &&
           (std::is_same_v<T, U> || std::is_convertible_v<const U&, std::string_view>))
bool operator==(const T& a, const U& b) {
  if constexpr (std::is_same_v<T, U>) return a.has_value() == b.has_value() && a.view() == b.view();
  else return a.has_value() && a.view() == std::string_view(b);
}
