#pragma once
#include <functional>
#include <optional>
#include <string>

#include "kernel/Callback.h"
#include "kernel/List.h"

namespace eng {
class Node;
}
namespace TessikEngine::RPC {
class Entity;
}

namespace core {

struct FontStyle {
  Text color;
  int32_t size = 0;  // 0: unchanged
  bool bold = false;
};
struct Rgb {
  int32_t r, g, b;
};

// A change that goes on for a while, one step a frame.
class Fade : public Object {
 public:
  virtual void Update() = 0;
  virtual bool isEnd() const = 0;
  virtual void Dispose() = 0;
};

// What the core asks of services that are built on top of it. Each fills in its own part when it starts; until then the
// client has no configuration and its tables are empty.
struct Services {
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

  // The ids of a table of name parts, in the order of its file, and the part itself.
  std::function<Ref<List<int32_t>>(std::string_view table)> nameIds = [](auto) { return make<List<int32_t>>(); };
  std::function<std::string(std::string_view table, int32_t id)> namePart = [](auto, auto) { return ""; };

  // The scripts: what stands under a global path such as "LuaGlobal.New". A function is a Callable, a table an AnyMap.
  std::function<Value(std::string_view path)> script = [](auto) { return Value(); };

  // The interface and its input.
  std::function<Vec2()> canvasSize = [] { return Vec2(); };
  std::function<bool()> isHorizontalScreen = [] { return false; };
  std::function<void(bool on)> onlineKeyboard = [](auto) {};
  std::function<eng::Node*()> uiRoot = [] { return nullptr; };
  std::function<void(int32_t panel, const Value& data)> showPanel = [](auto, auto&) {};
  std::function<void(int32_t panel)> closePanel = [](auto) {};
  std::function<void(int32_t panel, const std::string& text, int32_t context)> showTip = [](auto, auto&, auto) {};
  std::function<void(const std::string& content, Callback<void()> confirm, Callback<void()> cancel)> confirmBox =
      [](auto&, auto, auto) {};

  // The world. The player is none before he entered it.
  std::function<Ref<TessikEngine::RPC::Entity>()> player = [] { return nullptr; };
  std::function<int32_t(int32_t position)> playerSkill = [](auto) { return 0; };     // at a position of the skill bar
  std::function<int32_t(int32_t skill)> skillPreviewRange = [](auto) { return 0; };  // in cm
  std::function<std::optional<Vec3>(Vec3 origin, Vec3 direction, float length, uint32_t layers)> rayHit =
      [](auto, auto, auto, auto) { return std::nullopt; };
  // A call for every frame, until the client quits.
  std::function<void(const std::string& name, Callback<void()> update)> registerUpdate = [](auto&, auto) {};
  // Fades the material of a model: 0 down, 1 up.
  std::function<Ref<Fade>(eng::Node* model, float alpha, float delay, float seconds, Color color, int32_t direction)>
      fadeModel = [](auto, auto, auto, auto, auto, auto) { return nullptr; };

  // Sends a report with its number to the error-report service, for the player who is logged in.
  std::function<void(int32_t code, const std::string& escapedMessage)> reportError = [](auto, auto&) {};
};
Services& services();

std::string globalParam(int32_t id);  // a missing row throws

}  // namespace core
