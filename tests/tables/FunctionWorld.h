#pragma once
#include <map>

#include "boot/EngineDriver.h"
#include "core/services.h"
#include "engine/Node.h"
#include "events/EventDispatcher.h"
#include "net/Entity.h"
#include "practice/TestTables.h"
#include "tables/function/features.h"
#include "tables/function/function_helper.h"
#include "TestEngine.h"
#include "core/ExtensionUtil.h"
#include "Replaced.h"

// A player with the data of his features, who sees panels, tips and events.
struct FunctionWorld : testing::Test {
  using Row = Ref<GameData::function>;
  using Ints = std::vector<int32_t>;
  struct Player : Entity, GameData::ICheckLimit {
    CLASS(Player, Entity);
    FIELD(0, uint16_t, level, 1);
    FIELD(0, uint8_t, vocation_level);
    std::map<int32_t, double> attributes;
    double GetAttribute(int32_t attrId) override { return attributes[attrId]; }
    int32_t CheckLimitWithIntIntDictionary(const Ref<IntIntDictionary>& conditions, bool tip) override;
    int32_t CheckOrLimit(const Ref<IntIntDictionary>& conditions, bool tip) override;
  };
  struct FunctionData : Object {
    CLASS(FunctionData, Object);
    std::map<int32_t, bool> notices;
    void UpdateFunctionNotice(int32_t id, bool isNotice);
  };
  struct Data : Object {  // what the player's data manager answers
    CLASS(Data, Object);
    FIELD(0, bool, isMainUIShow, true);
    FIELD(0, Ref<Object>, FunctionData);
    FIELD(0, Ref<Object>, GuildData);
    FIELD(0, Ref<Object>, RedEnvelopeData);
    FIELD(0, Ref<Object>, PetDataManager);
    FIELD(0, Ref<Object>, TaskData);
    FIELD(0, Ref<Object>, ActivityData);
    FIELD(0, Ref<Object>, LotteryData);
    FIELD(0, Ref<Object>, BagData);
    FIELD(0, Ref<Object>, InvestmentData);
    FIELD(0, Ref<Object>, ChargeActivityData);
    FIELD(0, Ref<Object>, StrengthenData);
    FIELD(0, Ref<Object>, ChatData);
    FIELD(0, Ref<Object>, CopyData);
  };

  FunctionWorld();
  void function(int32_t id, const std::string& cells) { tables.row("function", id, cells); }
  static void configure(const std::string& key, const std::string& value);
  static Row row(int32_t id) { return GameData::function_helper::GetFunction(id); }
  static bool isOpen(int32_t id, bool withEvents = false) {
    return GameData::function_helper::IsOpen(row(id), false, withEvents);
  }
  static Ints ids(const GameData::function_helper::Rows& rows);
  void hear(const char* event) {
    EventDispatcher::AddEventListener(event, Callback<void()>([=, this] { seen += std::string(event) + " "; }));
  }
  void hearId(const char* event) {
    EventDispatcher::AddEventListener(
        event, Callback<void(int32_t)>([=, this](int32_t id) { seen += event + (" " + toText(id)) + " "; }));
  }
  std::string news() { return std::exchange(seen, ""); }

  TestEngine engine;
  TestTables tables;
  Ref<Player> player = make<Player>();
  Ref<FunctionData> stored = make<FunctionData>();
  Ref<Data> data = make<Data>();
  std::string seen;
  int32_t shownPanel = 0;
  Value shownData;
  Replaced show{typeOf<ExtensionUtil>(), "Show", [this](auto arguments) {
                  shownPanel = arguments[0].template to<int32_t>();
                  shownData = arguments[1];
                }};
  int tips = 0;
};
