/*
 * Gives entity tests an engine, a filled world and a few attribute rows, with helpers to let time
 * pass, to set a property as the server would and to count models. The rows are written while the
 * crowd is being built, before a test body can create an entity.
 */
#pragma once
#include "core/log/LoggerHelper.h"
#include "engine/Stage.h"
#include "TestEngine.h"
#include "tests/shared/TestCrowd.h"

// Whatever a hook throws fails the test.
struct Crowd : testing::Test {
  // Stands before the crowd, so it is built first and destroyed last.
  TestEngine engine;
  TestCrowd crowd{[](TestTables& tables) {
    tables.row("battle_attrs_config", 30, "name = 'rate', is_mul = 1, default_value = '1.5', value_type = 4");
    tables.row("battle_attrs_config", 31, "name = 'plain', default_value = '0'");
    tables.row("battle_attrs_config", 132, "name = 'ep_recover_rate', default_value = '0', value_type = 4");
    tables.row("extend_attrs", 11031, "name = 'title_id', default_value = '0', value_type = 1");
  }};

  // A derived fixture with its own TearDown must call this one, or exceptions written to the
  // console go unnoticed.
  void TearDown() override {
    for (const auto& line : eng::consoleLines()) EXPECT_NE(line.kind, eng::LineKind::Exception) << line.text;
  }
  static void run(double seconds) { TestCrowd::run(seconds); }
  static void set(const Ref<Entity>& entity, const std::string& property, const Value& value) {
    TessikWorld::SynEntityAttr(entity, property, value);
  }
  // With pooledToo the search below the scene's roots also takes in actors that wait in the pool.
  static size_t models(bool pooledToo) {
    size_t count = 0;
    for (const auto& root : eng::stage().startScene().roots) count += root->below<ACTActor>(pooledToo).size();
    return count;
  }
  static size_t shownModels() { return models(false); }
};
