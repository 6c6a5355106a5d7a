#pragma once
#include <functional>
#include <optional>
#include <string>

#include "kernel/Text.h"

namespace core {

struct FontStyle {
  Text color;
  int32_t size = 0;  // 0: unchanged
  bool bold = false;
};
struct Rgb {
  int32_t r, g, b;
};

// What the core asks of services that are built on top of it. Each fills in its own part when it starts; until then the
// client has no configuration and its tables are empty.
struct Services {
  // SystemConfig
  std::function<std::string(std::string_view key)> webSetting = [](auto) { return ""; };  // "" for an absent key
  std::function<std::string_view()> localLanguage = [] { return ""; };

  // The tables. None: there is no such row.
  std::function<const std::string*(int32_t id)> languageText = [](auto) { return nullptr; };
  std::function<int32_t(int32_t id)> seasonTextId = [](int32_t id) { return id; };
  std::function<std::optional<FontStyle>(int32_t id)> fontStyle = [](auto) { return std::nullopt; };
  std::function<std::optional<Rgb>(int32_t id)> color = [](auto) { return std::nullopt; };
};
Services& services();

}  // namespace core
