/*
 * Checks how a creature's attributes come about from table defaults, the server's values and the
 * changes made by buffs. Messages are built as real protocol objects, turned into bytes and handed
 * to the creature, so decoding is tested along with the sums. The later tests cover the limit
 * below which life is not taken and the value tables that equal dummies share until one of them
 * changes.
 */
#include "events/EventDispatcher.h"
#include "events/TitleEvents.h"
#include "protocol/avatars.h"
#include "protocol/TessikProtoUtils.h"
#include "Replaced.h"
#include "world/entities/Crowd.h"
#include "world/entities/DummyValueManager.h"

namespace {
using CreatureAttributes = Crowd;

// Fills all three value fields because the kind of an attribute decides which one is read. Values
// must fit the integer types, since converting a float out of range is undefined.
Bytes attributes(std::initializer_list<std::pair<uint32_t, float>> values) {
  const auto message = make<PbAttrsObject>();
  for (const auto& [id, value] : values) {
    const auto data = make<PbAttrsData>();
    data->attr_id = id;
    data->value_float = value;
    data->value_int32 = int32_t(value);
    data->value_uint32 = uint32_t(value);
    message->attrs.push_back(data);
  }
  return TessikProtoUtils::BuildProto(message);
}

TEST_F(CreatureAttributes, CombineTheServersValueWithWhatBuffsAdd) {
  const auto avatar = crowd.avatar();
  avatar->SyncDefaultBaseAttri(30, true);
  EXPECT_EQ(avatar->GetAttriClientValue(30), 1.5);
  avatar->OnSyncOriginAttrsss(attributes({{30, 2}, {31, 100}}));
  avatar->SyncClientBaseAttri(30, 1.25);
  avatar->SyncClientBaseAttri(31, 10);
  avatar->SyncClientBaseAttri(31, 5);
  // Attribute 30 multiplies, 2 * 1.25 = 2.5, while 31 adds, 100 + 10 + 5 = 115.
  EXPECT_EQ(avatar->GetAttriClientValue(30), 2.5);
  EXPECT_EQ(avatar->GetAttriClientValue(31), 115);

  // What the server no longer names falls back to the table's value.
  avatar->OnSyncOriginAttrsss(attributes({{31, 100}}));
  EXPECT_EQ(avatar->GetAttriClientValue(30), 1.25 * 1.5);
  int changes = 0;
  const Replaced count(typeOf<EntityCreature>(), "OnAttributeChange", [&](auto) { changes++; });
  // The same message three times: the first two are still reported as changes, the third no
  // longer.
  for (const int expected : {1, 2, 2}) {
    avatar->OnSyncOriginAttrsss(attributes({{31, 100}}));
    EXPECT_EQ(changes, expected);
  }
}

TEST_F(CreatureAttributes, AnUnknownOneHidesNoneBehindIt) {
  const auto avatar = crowd.avatar();
  uint32_t titled = 0;
  EventDispatcher::AddEventListener(TitleEvents::TITLE_EQUIP_CHANGED2, [&](uint32_t id) { titled = id; });
  // Ids without a table row stand in front, one of them too large for a signed 32-bit number. They
  // must be skipped one by one, not end the reading.
  avatar->OnSyncAttrs(attributes({{9999, 1}, {4000000000u, 1}, {20000, 1}, {31, 7}, {11031, 4}}));
  EXPECT_EQ(avatar->GetAttribute(31), 7);
  EXPECT_EQ(avatar->GetAttribute(11031), 4);
  EXPECT_EQ(avatar->GetAttribute(9999), 0);
  EXPECT_EQ(avatar->GetAttribute2String(30, true), "150.00%");
  EXPECT_EQ(titled, avatar->id);
}

TEST_F(CreatureAttributes, ProtectedLifeIsKeptAndNotGivenBack) {
  const auto wolf = crowd.monster();
  wolf->max_hp = 1000;
  const struct {
    float protection;
    // A protection below 1 is a share of max_hp, 0.3 * 1000 = 300, and a larger one is a number of
    // points. The 120 left by the hit is raised to it, but never above the life before, so 200
    // stays 200 under a protection of 500.
    int64_t before, after;
  } cases[] = {{0.3f, 1000, 300}, {500, 1000, 500}, {0, 1000, 120}, {500, 200, 200}};
  for (const auto& c : cases) {
    wolf->lifeProtectValue = c.protection;
    wolf->cur_hp = c.before;
    EXPECT_EQ(wolf->GetLifeProtectValue(120), c.after) << c.protection;
  }
}

TEST_F(CreatureAttributes, DummiesShareThemOnlyWithTheirEquals) {
  crowd.tables.row("monster", 102, "monster_value_id = 1, attri_adj_ids = '345', attri_adj_values = '4000000'");
  const auto giant = crowd.dummy(102), first = crowd.dummy(), second = crowd.dummy();
  // 900 * 4000000 goes beyond a signed 32-bit number, so hit points need the wider type all along.
  EXPECT_EQ(giant->max_hp, 3'600'000'000);
  EXPECT_EQ(crowd.dummy(102)->cur_hp, 3'600'000'000);
  EXPECT_EQ(first->cur_hp, 900);
  EXPECT_EQ(second->level(), 3);
  EXPECT_EQ(second->GetAttributeClientDict(),
            DummyValueManager::GetInstance()->GetDummyValue(1)->layers[EntityCreature::Client]);

  // Writing has to give this dummy its own copy. If it wrote to the shared layer, the next dummy
  // would start with 1000 instead of 900.
  second->SyncClientBaseAttri(TestCrowd::kHitPoints, 100);
  EXPECT_EQ(second->max_hp, 1000);
  TessikWorld::DestroyEntity(second->id);
  EXPECT_EQ(crowd.dummy()->max_hp, 900);
  // A kind without a table row gets no hit points and does not fail.
  EXPECT_EQ(crowd.dummy(777)->max_hp, 0);
}
}  // namespace
