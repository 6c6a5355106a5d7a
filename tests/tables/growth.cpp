/*
 * Checks the lookups behind character growth: fight force, fashions, wings, rides, equipment,
 * handbook cards, rune slots, seals and hunter levels. The tests fill tables with a few rows, some
 * of them broken, doubled or out of order, and compare the answers for known and unknown keys. The
 * fixture gives a test its own engine, tables and player, while statics such as ownerDbid and
 * cfgList lie outside it and are set where needed. The last test leaves the fixture aside and
 * reads the installed tables after playing a login.
 */
#include "combat/skills/FightForceCalculate.h"
#include "core/GameOfTheSeasonManager.h"
#include "items/itemCreators.h"
#include "items/kinds/EquipItemInfo.h"
#include "items/kinds/mythEquipment.h"
#include "PracticeClient.h"
#include "tables/growth/artifactHelpers.h"
#include "tables/growth/fashion_helper.h"
#include "tables/growth/handbookHelpers.h"
#include "tables/growth/mythBeastHelpers.h"
#include "tables/growth/petHelpers.h"
#include "tables/growth/runeHelpers.h"
#include "tables/growth/sealHelpers.h"
#include "tables/growth/ultraHelpers.h"
#include "tables/growth/warSpiritHelpers.h"
#include "tables/growth/wingHelpers.h"
#include "tables/system/create_player_helper.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"

namespace GameData {
namespace {
// Members are constructed in this order and destroyed in reverse, so the engine exists before the
// tables and the player and outlives both. Keep it first.
struct GrowthTables : testing::Test {
  using Ints = std::vector<int32_t>;
  using Floats = std::vector<float>;
  TestEngine engine;
  TestTables tables;
  Ref<PlayerAvatar> player = makeTestPlayer();
};

TEST_F(GrowthTables, FightForceIsHalfOfHarmAndSurvival) {
  tables.param(1052, "2");
  const auto force = [](std::vector<double> values) {
    return FightForceCalculate::FightForceCalculateFunctionByDoubleList(make<List<double>>(values));
  };
  EXPECT_EQ(force({0, 0, 0, 0, 2000, 0, 0, 0}), 100);
  // The fifth value counts a twentieth and the other seven count in full: 1 + 2 + 4 + 8 + 16 + 32
  // + 64 is 127, and 20 adds 1. The ninth value is ignored.
  EXPECT_EQ(force({1, 2, 4, 8, 20, 16, 32, 64, 999}), 128);
  // Half of 3 and 4 is 3.5, which is rounded up once more to 4.
  EXPECT_EQ(force({1.1, 0, 0, 0, 0, 2, 0, 0}), 4) << "3 and 4, each step rounded up";
  // 16777217 is 2 to the 24th plus 1, the first whole number that a float cannot hold, so it
  // becomes 16777216.
  EXPECT_EQ(force({16777217, 0, 0, 0, 0, 0, 0, 0}), 16777216) << "single precision";
  // Seven values are too few and give 0 instead of a partial sum; a null list is treated the same
  // way.
  EXPECT_EQ(force({1, 1, 1, 1, 1, 1, 1}), 0);
  EXPECT_EQ(FightForceCalculate::FightForceCalculateFunctionByFloatList(nullptr), 0);
}

TEST_F(GrowthTables, FashionsAnswerByVocation) {
  using F = fashion_helper;
  // The lists hold one entry per vocation, counted from 1. The height is in hundredths, so 175
  // gives 1.75, and '0:5,2' leads to item 5, whose name refers to text 50.
  tables.row("fashion", 1, "type = 3, model = '11,12', ui_controller = 'a,b', height = 175, material_need = '0:5,2'");
  // Type 7 takes its icons from the fashion row itself, while type 6 looks them up in head_picture
  // under the same id. That is why the 'never' of head_picture 2 must not show up for fashion 2.
  tables.row("fashion", 2, "type = 7, extra_icon = 21, big_icon = 22");
  tables.row("fashion", 3, "type = 6");
  tables.row("head_picture", 3, "extra_icon = { 31, 32 }, big_icon = { 33 }, fx = 'glow'");
  tables.row("head_picture", 2, "fx = 'never'");
  tables.row("item_common", 5, "name = '50'");
  tables.text(50, "Silk");
  // INT32_MIN is included because turning a vocation into an index by subtracting 1 would overflow
  // there. Vocations outside the list give 0.
  for (auto [vocation, model] : {std::pair{INT32_MIN, 0}, {0, 0}, {1, 11}, {2, 12}, {3, 0}})
    EXPECT_EQ(F::GetModel(1, vocation), model);
  EXPECT_EQ(F::GetUIControllerPath(1, 2) + F::GetCombatControllerPath(1, 2), "b");
  EXPECT_FLOAT_EQ(F::GetHeight(1), 1.75f);
  EXPECT_EQ(F::GetName(1) + F::GetName(2), "Silk");
  // Type 3 has no icon and gives 0 with a console message. Fashion 3 gives 32 for vocation 2 and
  // 33 for vocation 1, an index past the end gives 0, and the missing fashion 9 gives 0 and is
  // reported too.
  EXPECT_EQ((Ints{F::GetDressUpExtraIconId(1, 1), F::GetDressUpExtraIconId(2, 1), F::GetDressUpBigIconId(2, 1),
                  F::GetDressUpExtraIconId(3, 2), F::GetDressUpBigIconId(3, 1), F::GetDressUpBigIconId(3, UINT32_MAX),
                  F::GetDressUpBigIconId(9, 1)}),
            (Ints{0, 21, 22, 32, 33, 0, 0}));
  EXPECT_EQ(F::GetDressUpFx(3) + F::GetDressUpFx(2), "glow");
  EXPECT_TRUE(eng::consoleHas("fashion类型3未包含__extra_icon"));
  EXPECT_TRUE(eng::consoleHas("fashion.xml 找不到id:9"));
}

TEST_F(GrowthTables, ChangelingsStandInForWings) {
  using Either = wing_and_changeling_helper;
  // Wing and changeling share id 1. Vocation 1 finds model 11 in the wing, but vocation 2 finds 0
  // there and falls through to 22 in the changeling.
  tables.row("wing", 1,
             "type = 3, model = { 11, 0 }, exp_need = { { 1, 2 }, { 9, 0 } }, exp_need2 = { { 2 }, { 500 } }");
  tables.row("wing", 2, "type = 'broken'");
  tables.row("wing", 3, "type = 1");
  tables.row("changeling", 1, "type = 8, model = { 21, 22 }, show_params_in_ui = { { 2 }, { { 1.5 } } }");
  tables.row("changeling", 4, "type = 9");
  EXPECT_EQ((Ints{Either::GetModelId(1, 1), Either::GetModelId(1, 2), Either::GetModelId(7, 1)}), (Ints{11, 22, 0}));
  EXPECT_EQ((Ints{Either::GetEquipType(1), Either::GetEquipType(4), Either::GetEquipType(7)}), (Ints{3, 9, 0}));
  EXPECT_EQ(Either::GetShowParamInUI(1, 2)->items, Floats{1.5f});
  EXPECT_FALSE(Either::GetShowParamInUI(1, 1));
  // exp_need holds 9 for key 1 and 0 for key 2, where exp_need2 steps in with 500; the sum 509
  // proves both paths.
  EXPECT_EQ(wing_helper::GetUpgradeMaxExp(1, 1) + wing_helper::GetUpgradeMaxExp(1, 2), 509);
  EXPECT_EQ(wing_helper::GetWingTypeList()->items, (Ints{0, 1, 3})) << "the bad row takes no other with it";
}

TEST_F(GrowthTables, CapsRiseWithTheLevel) {
  tables.text(2382, "more at {0}");
  for (const char* table : {"plume", "pet_plume", "shengyin_soul"})
    tables.row(table, 7, "level_limit = { { 80, 40, 60 }, { 5, 2, 3 } }");
  // A threshold counts from its own level on: 60 already allows 3 and has 80 as its next step. At
  // 30 nothing is allowed yet, and at 90 no step is left.
  for (auto [level, cap, next] : {std::tuple{30, 0, 40}, {60, 3, 80}, {79, 3, 80}, {90, 5, 0}}) {
    player->level(uint16_t(level));
    for (auto ask :
         {pet_helper::GetPetSpecialMaterialLimitCondition, wing_helper::GetWingSpecialMaterialLimitCondition}) {
      // Both outputs start with marker values, since the call must leave number alone below the
      // first threshold and hint alone above the last one.
      int32_t number = -1;
      std::string hint = "as it was";
      ask(7, number, hint);
      EXPECT_EQ(number, cap ? cap : -1);
      EXPECT_EQ(hint, next ? fmt("more at {0}", next) : "as it was");
    }
    EXPECT_EQ(shengyin_soul_helper::GetCurLevelCanUseMaxSoulNum(7), cap);
    EXPECT_EQ(shengyin_soul_helper::GetAddUseSoulNumLevel(7), next);
  }
}

TEST_F(GrowthTables, RidesHaveModelsAndMeasures) {
  using P = pet_helper;
  tables.row("pet", 1, "model = { { 1 }, { 41 } }, box = { 200, 150, 300 }, fx_height = 250, fx_scale = -10000");
  tables.row("pet_changeling", 1, "fx_scale = 9");
  tables.row("pet_changeling", 8, "fx_height = -10000, fx_scale = 1.25");
  tables.row("appearance_basis", 5, "model = { { 1, 2, 3, 4 }, { { 7, 501 }, { 7, 502 }, { 8, 503 }, { 8 } } }");
  // Asking twice must give the same object, so the box is converted one time and kept. The
  // conversion to 1.5 has to work on a copy, because the row must still hold 150.
  EXPECT_EQ(P::GetBoxSize(1), P::GetBoxSize(1));
  EXPECT_FLOAT_EQ((*P::GetBoxSize(1))[1], 1.5f);
  EXPECT_EQ(P::GetConfig(1)->box()->items, (Floats{200, 150, 300})) << "the row stays as it is";
  EXPECT_FALSE(P::GetBoxSize(9));
  // A value of -10000 stands for unset and gives height 0 or scale 1. Ride 1 therefore has scale 1
  // and does not borrow the 9 of the changeling with the same id. Id 8 exists just among the
  // changelings, and 9 nowhere.
  EXPECT_EQ((Floats{P::GetHeight(1), P::GetHeight(8), P::GetScale(1), P::GetScale(8), P::GetScale(9)}),
            (Floats{2.5f, 0, 1, 1.25f, 1}));
  EXPECT_EQ(P::GetModelID(1, 1), 41);
  // In a season the model comes from appearance_basis instead of the pet row: the same call that
  // gave 41 now gives 502. Arguments without a match, INT32_MAX included, give 0.
  GameOfTheSeasonManager::ownerDbid = 1;
  EXPECT_EQ((Ints{P::GetModelID(1, 1), P::GetModelID(1, 2), P::GetModelID(1, 3), P::GetModelID(INT32_MAX, 1)}),
            (Ints{502, 0, 0, 0}));
}

TEST_F(GrowthTables, PetsDevourByTheFirstMatchingRow) {
  tables.row("item_equipment", 1000001, "type = 2, quality = 4, equ_star = 1, stairs = 5");
  tables.row("item_common", 5, "type = 6");
  tables.row("item_common", 6, "type = 3");
  // This row has the same quality, star and stairs as equipment 1000001 but also names item 5, so
  // the equipment passes it by and takes 20 from row 2. Its donate score of 7 comes from there as
  // well.
  tables.row("pet_equipment_devour", 1, "quality = 4, equ_star = 1, stairs = 5, item_id = 5, exp = 10");
  tables.row("pet_equipment_devour", 2, "quality = 4, equ_star = 1, stairs = 5, exp = 20, donate_score = 7");
  tables.row("pet_equipment_devour", 3, "item_id = 6, exp = 30");
  const auto stack = [](int32_t item) { return ItemInfoCreator::CreateItemInfo(item, 1); };
  for (auto [item, exp] : {std::pair{5, 10}, {1000001, 20}, {6, 0}})
    EXPECT_EQ(pet_equipment_devour_helper::GetItemDevourExpGeted(stack(item)), exp);
  EXPECT_EQ(pet_equipment_devour_helper::GetEquipmentDonateScore(cast<EquipItemInfo>(stack(1000001))), 7);
}

TEST_F(GrowthTables, MythBeastsAskForQualities) {
  using Equip = mith_animals_equip_helper;
  // Subtype 1 asks for quality 3 and subtype 2 for quality 4, so of two pieces with quality 3 the
  // first fits and the second does not. Subtype 6 is not listed, and the check lets it pass.
  tables.row("mith_animals", 1, "mith_equip_quality = { { 1, 2 }, { 3, 4 } }");
  tables.row("mith_animals", 2, "");
  tables.row("mith_animals_equip", 13001, "subtype = 1, level = 2, quality = 3");
  tables.row("mith_animals_equip", 13002, "subtype = 2, level = 1, quality = 3");
  tables.row("mith_animals_equip", 13003, "subtype = 6");
  for (auto [item, fits] : {std::pair{13001, true}, {13002, false}, {13003, true}})
    EXPECT_EQ(mith_animals_helper::CheckEquipQuality(cast<MythEquipItemInfo>(Equip::GetMythEquipItemInfoById(item)), 1),
              fits);
  EXPECT_EQ(mith_animals_helper::GetRequireQuality(1, 6), 3);
  EXPECT_EQ(mith_animals_helper::GetRequireQuality(2, 1), 0);
  // The key is made of subtype and level as digits: 12 means subtype 1 at level 2, which is item
  // 13001.
  EXPECT_EQ(Equip::GetResultItemId(12), 13001);
  EXPECT_EQ(Equip::GetResultItemId(1), 0);
}

TEST_F(GrowthTables, TheHandbookGroupsItsCards) {
  using Cards = handbook_cards_helper;
  for (auto [id, level] : {std::pair{1, 30}, {2, 10}, {3, 30}})
    tables.row(
        "handbook_cards", id,
        fmt("tabs = 2, active_level = {1}, number = 7, quality = {0}, item = 10{0}, attri = {{ {{ 1 }}, {{ 5{0} }} }}",
            id, level));
  tables.row("handbook_cards", 4, "tabs = 1, active_level = 50");
  tables.row("handbook_combine", 12, "combine_tabs = 5, active_condition = { 1, 9 }");
  const auto groups = Cards::GetCardByType(2);
  // Groups keep the order in which their levels were first met, so 30 stands before 10 and nothing
  // is sorted.
  EXPECT_EQ(groups->keys(), (std::vector<Value>{30, 10}));
  EXPECT_EQ(groups->entries[30]->size(), 2u);
  EXPECT_EQ(Cards::GetLowerQualityItemsByNumber(3, 7)->items, (Ints{101, 102}));
  EXPECT_EQ(Cards::GetCardIdByItemID(5), -1);
  // Two ids meet a single level. The mismatch is logged and just the first pair is used, so card 2
  // contributes 52 and card 1 nothing.
  EXPECT_EQ(Cards::GetOwnCardListAttrEffects(make<List<int32_t>>(Ints{2, 1}), make<List<int32_t>>(Ints{1}))->items,
            Ints{52});
  EXPECT_TRUE(eng::consoleHas("id数量与等级数量不匹配"));
  EXPECT_EQ(handbook_combine_helper::GetCombineByTab(5)->size(), 1u);
  EXPECT_FALSE(handbook_combine_helper::GetCombineByTab(6));
  // Combination 12 names cards 1 and 9, and 9 has no row, so the lookup throws instead of
  // returning a shorter list.
  EXPECT_THROW(handbook_combine_helper::GetCardsByCombineId(12), MissingKey);
  EXPECT_EQ(handbook_tabs_helper::GetFirstTab(), 0);
}

TEST_F(GrowthTables, TheTowerOpensTheNextRuneSlot) {
  for (auto [id, level] : {std::pair{1, 10}, {2, 5}, {3, 10}, {4, 0}})
    tables.row("rune_slot", id, fmt("unlock_tower_level = {0}", level));
  // The nearest slot is the one with the lowest level strictly above the given one. At -1 slot 4
  // with level 0 is passed over in favour of slot 2, and slot 1 wins the tie with slot 3.
  for (auto [level, slot] : {std::pair{-1, 2}, {5, 1}, {9, 1}})
    EXPECT_EQ(rune_slot_helper::GetNearRuneSlot(level)->id(), slot);
  EXPECT_FALSE(rune_slot_helper::GetNearRuneSlot(10));
}

TEST_F(GrowthTables, OfTwinRowsSealsTakeTheLastAndOthersTheFirst) {
  // This row comes in first with an unreadable star, and the lookups by star must still find the
  // good rows.
  tables.row("war_spirit_spell", 9, "war_spirit = 1, star = 'broken'");
  for (int32_t id : {1, 2}) {
    tables.row("shengyin_reinforced", id, fmt("subtype = 3, strengh_level = 4, attr = {0}", id));
    tables.row("war_spirit_spell", id, fmt("war_spirit = 1, star = 2, quality = 3, spirit_active_spell = {0}", id));
    tables.row("artifact_fuse", id, "artifact_id = 7, fuse_time = 2");
    // Id 2 is added before id 1 here. The expected 1 shows that the lower id decides and not the
    // order of adding.
    tables.row("ultra_gem_attr", 3 - id, fmt("type = 4, level = 2, attr = {0}", 3 - id));
  }
  EXPECT_EQ(shengyin_reinforced_helper::GetSealIntensifyEffectId(3, 4), 2);
  EXPECT_FALSE(shengyin_reinforced_helper::GetSealIntensifyMaterial(3, 5));
  EXPECT_EQ(war_spirit_spell_helper::GetActiveSpell(1, 2, 3), 1);
  EXPECT_FALSE(war_spirit_spell_helper::GetCommonSpell(1, 3, 3));
  EXPECT_EQ(artifact_fuse_helper::GetConfig(7, 2)->id(), 1);
  EXPECT_EQ(ultra_equipment_helper::GetUltraGemAttr(4, 2), 1);
  EXPECT_EQ(ultra_equipment_helper::GetUltraGemAttr(4, 1), -1);
}

TEST_F(GrowthTables, HunterLevelsFollowTheScore) {
  using H = hunter_level_helper;
  EXPECT_FALSE(H::GetCurrentHunterLevelCfg());
  EXPECT_EQ(H::GetNextLevelHunterScore(nullptr), 0);
  // The calls above ran while the table was empty, and the list is held in this static. Without
  // the reset the rows added next could go unseen.
  H::cfgList = nullptr;
  for (int32_t score : {300, 50, 100}) tables.row("hunter_level", score, fmt("hunt_lv_score = {0}", score));
  // Score 10 lies below the lowest row and still gets level 50, and 100 is reached exactly. The
  // highest level has no successor and names its own 300 as the next score.
  for (auto [score, level, next] : {std::tuple{10u, 50, 100}, {99u, 50, 100}, {100u, 100, 300}, {5000u, 300, 300}}) {
    player->hunt_score = score;
    EXPECT_EQ(H::GetCurrentHunterLevelCfg()->id(), level);
    EXPECT_EQ(H::GetNextLevelHunterScore(H::GetCurrentHunterLevelCfg()), next);
  }
}

TEST(PracticeLooks, ComeOutOfTheInstalledTables) {
  PracticeClient game;
  // ASSERT ends the test here if the login fails, since the lookups below need the tables it
  // brings.
  ASSERT_TRUE(game.play("lib/login"));
  for (int32_t vocation : {1, 2, 3}) {
    EXPECT_NE(create_player_helper::GetDefaultFashionModelId(vocation), 0);
    EXPECT_NE(create_player_helper::GetDefaultWeaponModelId(vocation), 0);
    EXPECT_NE(create_player_helper::GetDefaultCombatControllerPath(vocation), "");
    EXPECT_NE(wing_and_changeling_helper::GetModelId(1, vocation), 0);
  }
  EXPECT_NE(pet_helper::GetModelID(pet_helper::RIDE_CONFIG_ID, 1), 0);
  EXPECT_EQ(pet_helper::GetStairName(pet_helper::RIDE_CONFIG_ID, 1), "Pony");
}
}  // namespace
}  // namespace GameData
