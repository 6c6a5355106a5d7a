/*
 * Gives feature tests an engine, tables and a player, and records what the features do. Replaced
 * functions write their arguments into plain fields, while heard events are appended to one string
 * that news() hands out. A test therefore acts first and then reads these fields.
 */
#pragma once
#include <map>

#include "boot/EngineDriver.h"
#include "core/ExtensionUtil.h"
#include "engine/Node.h"
#include "events/EventDispatcher.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionData.h"
#include "net/entities/Entity.h"
#include "Replaced.h"
#include "TestEngine.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/PlayerDataManager.h"

// A player with the data of his features, who sees panels, tips and events.
struct FunctionWorld : testing::Test {
  using Row = Ref<GameData::function>;
  using Ints = std::vector<int32_t>;
  struct Player : PlayerAvatar {
    std::map<int32_t, double> attributes;
    // An attribute that no test has set reads as 0.
    double GetAttribute(int32_t attrId) override { return attributes[attrId]; }
  };

  explicit FunctionWorld(eng::Options options = {});
  static void losePlayer() { EntityMgr::Instance()->CurrentEntity(nullptr); }
  void loseData();  // as before the first entry into the world; data->Register() brings them
  void function(int32_t id, const std::string& cells) { tables.row("function", id, cells); }
  static void configure(const std::string& key, const std::string& value);
  static Row row(int32_t id) { return GameData::function_helper::GetFunction(id); }
  static bool isOpen(int32_t id, bool withEvents = false) {
    return GameData::function_helper::IsOpen(row(id), false, withEvents);
  }
  static Ints ids(const GameData::function_helper::Rows& rows);
  void hear(const char* event) {
    // Events line up in the order they came, each followed by a space; hearId adds the number. An
    // event A and then B with 5 give "A B 5 ".
    EventDispatcher::AddEventListener(event, Callback<void()>([=, this] { seen += std::string(event) + " "; }));
  }
  void hearId(const char* event) {
    EventDispatcher::AddEventListener(
        event, Callback<void(int32_t)>([=, this](int32_t id) { seen += event + (" " + toText(id)) + " "; }));
  }
  // Reading also empties the record, so the next call tells only what came after this one.
  std::string news() { return std::exchange(seen, ""); }

  // Must stay the first member: tables, player and replacements are built after it and destroyed
  // before it.
  TestEngine engine;
  TestTables tables;
  Ref<Player> player = makeTestPlayer<Player>();
  PlayerDataManager* data = PlayerDataManager::Instance();
  std::map<int32_t, bool> notices;  // as they were stored in his data
  // A second notice for the same id overwrites the first.
  Replaced store{typeOf<FunctionData>(), "UpdateFunctionNotice", [this](std::span<const Value> arguments) {
                   notices[arguments[1].to<int32_t>()] = arguments[2].to<bool>();
                 }};
  std::string seen;
  int32_t shownPanel = 0;
  Value shownData;
  // Keeps the latest call only; a test that shows two panels sees the second.
  Replaced show{typeOf<ExtensionUtil>(), "Show", [this](auto arguments) {
                  shownPanel = arguments[0].template to<int32_t>();
                  shownData = arguments[1];
                }};
  int tips = 0;
  Replaced countsTips{typeOf<ToolTipsManager>(), "ShowTip", [this](auto) { tips++; }};
};
