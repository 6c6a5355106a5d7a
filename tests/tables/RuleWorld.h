#pragma once
#include "core/GameOfTheSeasonManager.h"
#include "items/BagData.h"
#include "tables/FunctionWorld.h"

// A player with money and bags, and dice that fall as the test says.
struct RuleWorld : FunctionWorld {
  using Floats = std::vector<float>;
  using Lines = std::vector<std::string>;
  using Counts = std::map<int32_t, int32_t>;
  struct Stack {
    int32_t id;
    int64_t count = 1;
    bool isBound = false;
    uint32_t suitLevel = 0;
  };

  RuleWorld();
  static Ref<PbPkgData> contents(const std::vector<Stack>& stacks);
  void own(int32_t bag, const std::vector<Stack>& stacks);
  static void season(bool on) { GameOfTheSeasonManager::ownerDbid = on; }
  static void run(const std::string& script) { script::lua().run(script, "test"); }
  template<class T> static T global(const char* name) { return script::lua().globals().get<T>(name); }
  // The next draws, "3, 0, 7". One too many, or one outside the range that is asked for, throws.
  static void dice(const std::string& draws);
  static bool said(std::string_view part);  // since the last time that this was asked
  template<class T> static Ref<List<T>> list(std::initializer_list<T> items) { return make<List<T>>(items); }
  template<class Row> static Ints idsOf(const GameData::RowList<Row>& rows) {
    Ints found;
    for (const auto& one : *rows) found.push_back(one->id());
    return found;
  }

  Ref<Player> owner = player;
  Ref<BagDataManager> bags = make<BagDataManager>();
};
