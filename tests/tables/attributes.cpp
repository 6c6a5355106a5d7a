/*
 * Checks how attribute rows get their slots, how one attribute is worked out from others, and how
 * values are worded for the player. Attribute rows must be written before
 * Battle::InitailGlobalID2IndexArray builds the slots from them; Battle::Calculate then leaves its
 * results in the values of creature 7. The Attributes fixture holds that creature, and
 * AttributeEffects adds four named attributes on which the effect, vocation and strengthening rows
 * build.
 */
#include "features/character/RoleAttributeData.h"
#include "features/seals/SealDataManager.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/comparisonHelpers.h"
#include "tables/combat/vocationHelpers.h"
#include "tables/item/upgradeHelpers.h"
#include "tables/RuleWorld.h"
#include "tests/shared/TestCreature.h"

using namespace GameData;
using Battle = battle_attrs_config_helper;
using Effects = attri_effect_helper;

namespace {
struct Attributes : RuleWorld {
  void attribute(int32_t id, const std::string& cells) { tables.row("battle_attrs_config", id, cells); }
  // Attribute 1 of a creature whose plain attributes are `base`.
  double calculated(const std::map<int32_t, double>& base) {
    // Slots are built anew on each call, so rows that a test has just added are taken in.
    Battle::InitailGlobalID2IndexArray();
    // Base values and results stay on the creature after the call; calculated({}) therefore goes
    // on from the state that the previous call left.
    for (auto& [id, value] : base) creature->base[id] = value;
    Battle::Calculate(1, 7);
    return creature->values[1];
  }
  Ref<TestCreature> creature = TestCreature::enter(7);
};

struct AttributeEffects : Attributes {
  AttributeEffects() {
    // name_id equals the attribute's own id, so the text row written beside it supplies the
    // displayed name.
    for (auto [id, name] : {std::pair(5, "hp"), {6, "def"}, {7, "dodge"}, {21, "atk_rate"}}) {
      attribute(id, fmt("name = '{0}', name_id = {1}", name, id));
      tables.text(id, name);
    }
    Battle::InitailGlobalID2IndexArray();
  }
  void effect(int32_t id, const std::string& ids, const std::string& values) {
    // The boundary is exclusive: 100000 still belongs to attri_effect, and 100001 is the first id
    // of attri_effect2.
    tables.row(id > 100000 ? "attri_effect2" : "attri_effect", id,
               fmt("attri_ids = '{0}', attri_values = '{1}'", ids, values));
  }
};
}  // namespace

TEST_F(Attributes, GetTheirSlotsInTheOrderOfTheTables) {
  EXPECT_FALSE(Battle::IsContain(5, false)) << "before the start";
  // Slots follow the order of the rows, not the ids, and ids 0 and -3 get none, so 1 comes
  // directly behind 5.
  attribute(5, "name = 'hp', default_value = '2.5'"), attribute(0, ""), attribute(1, ""), attribute(-3, "");
  // This one takes slot 2 of the avatar list and is missing from the monster list.
  attribute(7, "only_avatar_use = 1");
  tables.row("extend_attrs", 10002, "name = 'luck', default_value = '1.5'"), tables.row("extend_attrs", 10001, "");
  attribute(INT32_MAX - 1, ""), tables.row("extend_attrs", INT32_MAX - 1, "");  // a list up to these would fill memory
  Battle::InitailGlobalID2IndexArray();
  EXPECT_EQ(Battle::indexToAttrId->items, (Ints{5, 1, 7, 10002, 10001}));
  EXPECT_EQ(Battle::indexToAttrIdMonster->items, (Ints{5, 1}));
  EXPECT_EQ((Ints{Battle::AVATAR_ATTR_MAX_COUNT, Battle::AVATAR_MAX_ATTR_ID_VALUE, Battle::MONSTER_ATTR_MAX_COUNT,
                  Battle::MONSTER_MAX_ATTR_ID_VALUE}),
            (Ints{5, 10002, 2, 5}));
  EXPECT_EQ(Battle::GetAttriIndexWithJudge(10001, false), 4);
  EXPECT_EQ(Battle::GetAttriIndexWithJudge(7, true), -1);
  // With true as the last argument slot 2 comes from the longer avatar list. With false the
  // monster list is asked, which ends at slot 1, so the answer is 0 and a message.
  EXPECT_EQ(Battle::GetAttrIdFromIndex(2, true, true), 7);
  EXPECT_EQ(Battle::GetAttrIdFromIndex(2, true, false), 0);
  EXPECT_TRUE(said("111========index:2   isMonster:True    Length:2"));
  EXPECT_EQ(attrs_helper::GetAttrName_S(5) + attrs_helper::GetAttrName_S(10002) + attrs_helper::GetAttrName_S(10003),
            "hpluck");
  EXPECT_EQ(attrs_helper::GetDefaultVaule(5) + attrs_helper::GetDefaultVaule(10002), 4);

  // None of these ids has a row: zero, negatives, two gaps below the greatest id 10002 and one far
  // above it. A lookup has to check the range before it indexes by id.
  for (int32_t fromServer : {0, -3, INT32_MIN, 2, 10000, INT32_MAX}) {
    EXPECT_EQ(Battle::GetAttriIndexDirect(fromServer, false), -1) << fromServer;
    EXPECT_FALSE(Battle::GetAttri(fromServer));
    EXPECT_TRUE(said(toText(fromServer)));
  }
}

TEST_F(Attributes, AreDerivedFromRoundedShares) {
  attribute(1, "");
  attribute(10, "target_id = 1, mul_rate_value = 0.25");
  attribute(11, "target_id = 1, add_rate_id = '20'");
  attribute(20, "");
  // a is the value of attribute 10, taken at 0.25, and b that of 11, multiplied by the rate in 20.
  // In the first case 2.5 becomes 2 and 7.5 becomes 8, which makes 10.
  const struct {
    double a, b, rate, sum;
  } cases[] = {{10, 3, 2.5, 2 + 8},                     // 2.5 and 7.5 go to the even neighbour
               {14, 1, 0.5, 4 + 0},                     // 3.5 and 0.5
               {-10, -3, 2.5, -2 - 8}, {1, 1, 0.4, 0},  // each is rounded, not their sum 0.65
               {8, 1e18, 100, 2},                       // beyond 64 bits: left out
               {8, NAN, 1, 2}};
  for (auto& c : cases) EXPECT_EQ(calculated({{10, c.a}, {11, c.b}, {20, c.rate}}), c.sum) << c.a << " " << c.b;
  EXPECT_TRUE(said("Calculate222  baseValue:NaN rateValue:1 mul_rate_value_f:1"));
}

TEST_F(Attributes, AreDerivedThroughChainsAndRates) {
  // is_mul makes 1 the product of its sources 2 and 3, where a plain attribute adds them up. The
  // rates 30 and 31 of attribute 2 are multiplied with each other, and 60.5 is rounded to the even
  // 60.
  attribute(1, "is_mul = 1");
  attribute(2, "target_id = 1, add_rate_id = '30,31'");
  attribute(3, "target_id = 1");
  attribute(10, "target_id = 2"), attribute(11, "target_id = 2, add_rate_id = '3'");
  attribute(30, ""), attribute(31, ""), attribute(40, "target_id = 30");
  // 2 = 100 + 7 * 3 = 121; 30 = 2; 1 = round(121 * 2 * 0.25) * 3 = 60 * 3
  EXPECT_EQ(calculated({{10, 100}, {11, 7}, {3, 3}, {40, 2.4}, {31, 0.25}}), 180);
  EXPECT_EQ(creature->values[2], 121);
  // The list names the end of the target chain: 3 is the rate of 11, which feeds 2, which feeds 1,
  // so 1 is listed and 2 is not. Rates are not followed further, so 40 stops at 30.
  const auto influenced = [](int32_t id) { return Battle::GetInfluenceAttriList(Battle::GetAttri(id))->items; };
  EXPECT_EQ(influenced(3), Ints{1}) << "once, though it is a source and a rate";
  EXPECT_EQ(influenced(31), Ints{1});
  EXPECT_EQ(influenced(40), Ints{30});
  EXPECT_EQ(influenced(1), Ints{});

  // Leaves out the step for 30, which shows that the inner steps go through the replaceable method
  // as well.
  run(R"(local own
         own = replace("GameData.battle_attrs_config_helper.Calculate", function(id, entity)
           if id ~= 30 then own(id, entity) end
         end))");
  // Without its step 30 keeps this 4 instead of returning to 2: round(121 * 4 * 0.25) * 3 = 363.
  creature->values[30] = 4;
  EXPECT_EQ(calculated({}), 363) << "scripts get every step";

  creature->values[10] = 5;
  // Attribute 10 has no sources and must keep its value, and creature 8 does not exist, which has
  // to pass without an error.
  Battle::Calculate(10, 7), Battle::Calculate(1, 8);
  EXPECT_EQ(creature->values[10], 5) << "it is not derived";
}

TEST_F(Attributes, SurviveCircles) {
  attribute(1, "target_id = 2"), attribute(2, "target_id = 1"), attribute(3, "target_id = 2");
  attribute(4, "target_id = 99");
  // Inside a circle the value already present is used: 2 = 10 + 5 = 15, and 1 takes over that 15.
  creature->values[1] = 10;
  EXPECT_EQ(calculated({{3, 5}}), 15);
  EXPECT_TRUE(said("the attribute 1 is derived from itself"));
  // The second round starts from 15 and adds the 5 of attribute 3 again.
  EXPECT_EQ(calculated({}), 20);
  EXPECT_FALSE(said("derived from itself")) << "once is enough";
  // The walk along the targets has to end both inside a circle and at an id without a row, such as
  // 99.
  EXPECT_EQ(Battle::GetInfluenceTargetId(3), 2);
  EXPECT_EQ(Battle::GetInfluenceTargetId(4), 99);
}

TEST_F(Attributes, MakeUpFightPower) {
  attribute(21, "name = 'x_anti_crit', target_id = 1, system = 1000"), attribute(22, "target_id = 5, system = 999");
  attribute(23, "name = 'x_hp', target_id = 1, system = 1000");
  Battle::InitailGlobalID2IndexArray();
  const auto base = [](std::initializer_list<int32_t> ids, std::initializer_list<float> values) {
    return Battle::GetFullAttrValueListByArray(list(ids), list(values));
  };
  // The result has eight places, and attribute n from 1 to 8 stands at index n - 1. Attribute 21
  // adds nothing, although its target is 1.
  EXPECT_EQ(base({5, 21, 8}, {2000, 9, 3})->items, (Floats{0, 0, 0, 0, 2000, 0, 0, 3}));
  // 22 and 23 are entered under their targets, so 2000 lands in place 5 and 7 in place 1.
  EXPECT_EQ(base({21, 22, 23}, {100, 2000, 7})->items, (Floats{7, 0, 0, 0, 2000, 0, 0, 0}));
  // Lists of different lengths give null, not a partly filled result.
  EXPECT_FALSE(base({1}, {}));
  EXPECT_EQ(Battle::GetSysAttrIds(1000)->items, (Ints{21, 23}));
  EXPECT_FALSE(Battle::GetSysAttrIds(999));
  EXPECT_EQ(Battle::GetAttrNameSuffix(21) + Battle::GetAttrNameSuffix(22) + Battle::GetAttrNameSuffix(23),
            "_crit_anti_crit_hp");

  using Compare = player_combat_compare_helper;
  int32_t id = 0;
  // Ids run from 1 to 5 in this order. Row 4 has no number as its group and drops out without
  // taking the others with it.
  for (const char* cells : {"group = 2", "group = 1", "group = 2, season = 1", "group = 'x'", "group = 2"})
    tables.row("player_combat_compare", ++id, cells);
  EXPECT_EQ(Compare::GetSysFightDict()->begin()->key, 2);
  EXPECT_EQ(idsOf(Compare::GetSystemList(2)), (Ints{1, 5}));
  EXPECT_TRUE(said("the row 4 of the table player_combat_compare is left out"));
  // The switch must take effect on lists that have already been asked for; a group without season
  // rows then gives an empty list.
  season(true);
  EXPECT_EQ(idsOf(Compare::GetSystemList(2)), Ints{3});
  EXPECT_EQ(idsOf(Compare::GetSystemList(1)), Ints{});
}

TEST_F(AttributeEffects, AreWrittenWithoutNoiseAndExponents) {
  tables.text(63171, "{0}%");
  tables.text(63172, "{0}");
  const auto text = [](int32_t attribute, float value) {
    return make<Modules::Data::SealAttrData>(attribute, value)->attrValueStr();
  };
  // 0.3f is slightly more than 0.3, so the product with 100 has to be rounded before it is
  // written.
  EXPECT_EQ(text(21, 0.3f), "30%");
  EXPECT_EQ(text(21, 0.12345f), "12.345%");
  EXPECT_EQ(text(5, 100000.1f), "100000.1");
  EXPECT_EQ(text(5, 1.2e7f), "12000000");
}

TEST_F(AttributeEffects, AreDescribed) {
  effect(100000, "5,0,21", "120,9,0.05");
  effect(100001, "6,5,6", "12.5,30,1234567.9");
  effect(3, "5,6,21", "3,5,0.05");
  effect(4, "5,6", "1");
  EXPECT_EQ(Effects::GetAttributeDescList(100000, "{0} +{1}")->items, (Lines{"hp +120", "atk_rate +5%"}));
  // A fraction is cut to seven digits, 1234567.9 to 1234568, whereas the whole number 12345678
  // below keeps all eight.
  EXPECT_EQ(Effects::GetAttributeDescList(100001, "{1}")->items, (Lines{"12.5", "30", "1234568"}));
  effect(100003, "5,6", "12345678,20000000");
  EXPECT_EQ(Effects::GetAttributeDescList(100003, "{1}")->items, (Lines{"12345678", "20000000"}));
  EXPECT_EQ(make<RoleAttributeData>(6, 0, 100003)->NextAttriAddedStrValue(), "20000000");
  // Effect 0 is passed over without a message. Repeated ids and attribute 0 stay in this list,
  // though the descriptions leave attribute 0 out.
  EXPECT_EQ(Effects::GetAttributeIdListByEffectList(list({100001, 0, 100000}))->items, (Ints{6, 5, 6, 5, 0, 21}));
  EXPECT_FALSE(said("未找到"));
  // Plain values are scaled by 150 percent and rounded to the even neighbour, 4.5 to 4 and 7.5 to
  // 8, while the rate keeps its fraction.
  EXPECT_EQ(Effects::GetAttributeDescListWithBroken(3, 150, "{1}")->items, (Lines{"4", "8", "7.5%"}));
  EXPECT_EQ(Effects::GetAttributeDescListWithBroken(3, 60, "{1}")->items, (Lines{"2", "3", "3%"}));
  // Equal attributes of several effects are added up: 3 + 120 = 123 and 5% + 5% = 10%.
  EXPECT_EQ(Effects::GetAttributeDescListByEffectList(list({3, 100000}), "{1}")->items, (Lines{"123", "5", "10%"}));
  // Within one effect the later entry for an id replaces the earlier, so def is 1234567.9 + 5
  // without the 12.5. The last argument puts the value into {0} and the name into {1}.
  EXPECT_EQ(Effects::CombineAttributeDesc(100001, 3, "{0} {1}", true)->items,
            (Lines{"1234573 def", "33 hp", "5% atk_rate"}));
  EXPECT_EQ(Effects::GetAttributeDescList(100002, "{0}")->items, Lines{});
  EXPECT_TRUE(said("配置表 attri_effect2.xml 未找到配置项: 100002"));
  // Two ids with a single value throw, whereas an effect without a row gives an empty list and a
  // message.
  EXPECT_THROW(Effects::GetAttributeDescList(4, "{0}"), Error);

  // Scripts count from 1, so lines[2] is the second description.
  run("lines = client.GameData.attri_effect_helper1.GetAttributeDescList(3, '{0}'); second = lines[2]");
  EXPECT_EQ(global<std::string>("second"), "def");
}

TEST_F(AttributeEffects, AreCompared) {
  effect(1, "5,6", "100,20"), effect(2, "7,6", "1,30"), effect(3, "5", "");
  Lines lines;
  for (const auto changes = Effects::GetAttributeChangeList(1, 2); const auto& line : *changes)
    lines.push_back(line->Name + " " + line->CurValue + ">" + line->ChangedValue);
  // The order is that of the first effect, followed by what the second one adds. The side that
  // lacks an attribute stays blank.
  EXPECT_EQ(lines, (Lines{"hp 100>", "def 20>30", "dodge >1"}));
  EXPECT_FALSE(Effects::GetAttributeChangeList(1, 3));
  EXPECT_TRUE(said("changedAttriIds"));

  const auto ids = list({1, 2, 2}), values = list({10, 20, 30});
  Effects::RemoveSameAttribute(ids, values, 3, 2);
  Effects::RemoveSameAttribute(ids, values, 1, 2);
  EXPECT_EQ(values->items, (Ints{10, 30}));
}

TEST_F(AttributeEffects, GrowWithTheVocation) {
  effect(1, "6,5,7,5", "4,100,9,1"), effect(2, "5,21,6,5", "150,0.1,10,3");
  tables.row("vocation_level", 1, "vocation = 1, vocation_level = 1, effect_id = 1");
  tables.row("vocation_level", 2, "vocation = 1, vocation_level = 2, effect_id = 2");
  // Repeated ids are paired by occurrence: the first hp grows from 100 to 150, the second from 1
  // to 3. Attribute 7 is gone at the second level and gets no line.
  EXPECT_EQ(vocation_level_helper::GetAddedAttributeList(1, 2)->items,
            (Lines{"hp: +50", "atk_rate: +10%", "def: +6", "hp: +2"}));
  // The first level has nothing before it, so its whole effect is listed.
  EXPECT_EQ(vocation_level_helper::GetAddedAttributeList(1, 1)->size(), 4u);
  EXPECT_EQ(vocation_level_helper::GetAddedAttributeList(1, 3)->items, Lines{});
}

TEST_F(AttributeEffects, ComeFromStrengthening) {
  effect(1, "5,6,5", "10,2,1"), effect(2, "5", "");
  // The row id joins part and level: 5 * 10000 + 12.
  tables.row("strengthen", 50012, "attribute_id = 1, material = '7:3,1:500'");
  tables.row("strengthen", 50013, "attribute_id = 2");
  const auto sums = strengthen_helper::GetStrengthenAttribute(5, 12);
  // The two entries for attribute 5 are added here, 10 + 1 = 11.
  EXPECT_EQ((Floats{sums->entries[5], sums->entries[6]}), (Floats{11, 2}));
  // Level 0 means not strengthened yet: the result is empty and no missing row is reported.
  EXPECT_EQ(strengthen_helper::GetStrengthenAttribute(5, 0)->size(), 0u);
  EXPECT_FALSE(said("strengthen.xml"));
  EXPECT_THROW(strengthen_helper::GetStrengthenAttribute(5, 13), Error);
  const auto materials = strengthen_helper::GetStrengthenNeedMaterial(5, 12);
  EXPECT_EQ(fmt("{0} {1} {2}", materials->size(), (*materials)[1]->Id(), (*materials)[1]->StackCount()), "2 1 500");
}
