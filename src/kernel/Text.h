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
