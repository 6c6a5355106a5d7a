#pragma once
#include <functional>
#include <optional>
#include <string>

#include "kernel/Callback.h"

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
  std::function<Text(int32_t id)> globalParam = [](auto) { return Text(); };
  std::function<int32_t(int32_t instance)> chapterType = [](auto) { return 0; };  // an unknown instance throws

  // The number of the model that a vocation wears; 0: none.
  std::function<int32_t(int32_t vocation)> defaultFashionModel = [](auto) { return 0; };
  std::function<int32_t(int32_t fashion, int32_t vocation)> fashionModel = [](auto, auto) { return 0; };
  std::function<int32_t(int32_t wing, int32_t vocation)> wingModel = [](auto, auto) { return 0; };

  // The scripts: what stands under a global path such as "LuaGlobal.New". A function is a Callable, a table an AnyMap.
  std::function<Value(std::string_view path)> script = [](auto) { return Value(); };

  // The interface and its input.
  std::function<Vec2()> canvasSize = [] { return Vec2(); };
  std::function<bool()> isHorizontalScreen = [] { return false; };
  std::function<void(bool on)> onlineKeyboard = [](auto) {};

  // Sends a report with its number to the error-report service, for the player who is logged in.
  std::function<void(int32_t code, const std::string& escapedMessage)> reportError = [](auto, auto&) {};
};
Services& services();

}  // namespace core
