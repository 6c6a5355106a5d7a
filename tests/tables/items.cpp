/*
 * Fills small tables, parameters, bags and scripts by hand and checks what the static item helpers
 * answer from them. The fixture supplies the tables and the player; a test writes its rows first
 * and then asks, since some helpers keep what they have once read. Expected values are mostly
 * joined into one text or list, so that a failure shows all the parts together. Missing rows
 * matter as much as present ones: depending on the table they give a default, an empty result or
 * an exception.
 */
#include "features/chat/ChatData.h"
#include "items/kinds/EquipItemInfo.h"
#include "protocol/chat.h"
#include "tables/basic/icon_item_helper.h"
#include "tables/item/dropHelpers.h"
#include "tables/item/enchantHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/item/suitHelpers.h"
#include "tables/item/upgradeHelpers.h"
#include "tables/RuleWorld.h"

using namespace GameData;
using Item = item_helper;

namespace {
// Joins five answers into one line, so a case can state everything about an item in a single text.
// A missing name becomes "none", which keeps it apart from a name that falls back to the id.
struct Items : RuleWorld {
  // Name, quality, icon, drop model, drop range.
  static std::string looks(int32_t id) {
    const Text name = Item::GetItemName(id);
    return fmt("{0} {1} {2} {3} {4}", name.value_or("none"), Item::GetQuality(id), Item::GetIcon(id),
               Item::GetDropModelID(id, true), Item::GetDropRange(id));
  }
};
}  // namespace

TEST_F(Items, AreOfTheKindOfTheirRange) {
  // These two ids lie just outside the range 10000 to 10999, so their kind comes from the type
  // column of their row: 19 and 20.
  tables.row("item_common", 9999, "type = 19"), tables.row("item_common", 11000, "type = 20");
  const struct {
    Ints ids;
    int32_t kind, bag;
  } cases[] = {
      {{1000001, 2999999, 6000001, 9999999}, 2, 3},
      {{10000, 10999}, 4, 4},
      {{13001, 15000}, 8, 8},
      {{15001, 18000}, 9, 10},
      {{21001, 21999}, 12, 13},
      {{22001, 22999}, 13, 15},
      {{23000, 23998}, 14, 17},
      {{23999, 26000}, 15, 19},
      {{26001, 27500, 46000, 48000}, 16, 20},
      {{27501, 28000}, 17, 22},
      {{28501, 29500}, 18, 23},
      {{33001, 33012}, 21, 1},
      {{3000000, 3999999}, 22, 30},
      {{4000000, 4020000}, 23, 32},
      {{9999}, 19, 24},
      {{11000}, 20, 26},
      {{-1, 0, 13000, 18001, 21000, 22000, 28001, 28500, 33013, 48001, 1000000, 4020001, 6000000, 10000000}, 0, 1}};
  // The ids sit on the edges of the ranges, so a bound that is off by one shows up. For example
  // 23998 is still kind 14 while 23999 is already 15, and ids in the gaps give kind 0 with bag 1.
  for (auto& c : cases)
    for (int32_t id : c.ids)
      EXPECT_EQ((Ints{Item::GetItemType(id), Item::GetItemBagType(id)}), (Ints{c.kind, c.bag})) << id;
}

TEST_F(Items, LookAsTheTableOfTheirKindSays) {
  tables.text(1, "Red"), tables.text(2, "Axe");
  // Here the lists are text to be split: name '1,2' joins texts 1 and 2 into "RedAxe", and look
  // '5,6' holds two drop models. The second form gives real script lists.
  const auto inFile = "name = '1,2', quality = 3, icon = 4, look = '5,6', drop_range = 7";
  const auto inScript = "name = {2}, quality = 2, icon = 8, look = {9}, drop_range = 10";
  for (auto [table, id] :
       {std::pair("item_common", 5), {"item_equipment", 1000001}, {"rune_data", 10000}, {"item_shengyin", 15001}})
    tables.row(table, id, inFile);
  for (auto [table, id] : {std::pair("mith_animals_equip", 13001),
                           {"pet_equip", 22001},
                           {"sz_equip", 23000},
                           {"castsoul_decorate", 24000},
                           {"item_holyscar", 26001},
                           {"lord_equip", 27501}})
    tables.row(table, id, inScript);
  // Item 24000 has rows in two tables. Its name and quality come from castsoul_decorate (Axe, 2),
  // while icon, model and range come from this one (4, 5, 7). Row 12345 is empty, so its name
  // falls back to the id.
  tables.row("item_common", 24000, inFile), tables.row("item_common", 12345, "");
  // Rows 10000 and 22001 do have a look and a range, yet answer 1 and 0, because their kinds don't
  // take these from the table. Likewise 27501 has a model but no range.
  const std::pair<int32_t, const char*> cases[] = {{5, "RedAxe 3 4 5 7"},
                                                   {1000001, "RedAxe 3 4 5 7"},
                                                   {10000, "RedAxe 3 4 1 0"},
                                                   {15001, "RedAxe 3 4 5 7"},
                                                   {13001, "Axe 2 8 9 10"},
                                                   {22001, "Axe 2 8 1 0"},
                                                   {23000, "Axe 2 8 9 10"},
                                                   {24000, "Axe 2 4 5 7"},
                                                   {26001, "Axe 2 8 9 10"},
                                                   {27501, "Axe 2 8 9 0"},
                                                   {12345, "12345 0 0 1 0"},
                                                   // newer than the tables
                                                   {10001, "10001 1 0 1 0"},
                                                   {15002, "15002 1 0 1 0"},
                                                   {21001, "21001 1 0 1 0"},
                                                   {23001, "none 0 0 1 0"},
                                                   {24001, "24001 1 0 1 0"},
                                                   {26002, "26002 1 0 1 0"},
                                                   {27502, "27502 1 0 1 0"}};
  for (auto& [id, expected] : cases) EXPECT_EQ(looks(id), expected) << id;
  EXPECT_TRUE(said("配置表 lord_equip.xml 未包含项 27502"));
  // These kinds have no fallback: an id without a row throws instead of answering with defaults.
  for (int32_t id : {6, 1000002, 13002}) EXPECT_THROW(looks(id), MissingKey) << id;
  // The flag picks the entry of look: true gives the first, false the second, so '5,6' answers 6
  // here. A list with one entry serves for both, hence 9.
  EXPECT_EQ((Ints{Item::GetDropModelID(5, false), Item::GetDropModelID(13001, false)}), (Ints{6, 9}));

  // The seasonal row counts only while a season runs. It then replaces name and icon, while
  // quality, model and range still come from the main row.
  tables.row("item_shengyin_extent", 15001, "season_name = {1}, season_icon = 40");
  EXPECT_EQ(looks(15001), "RedAxe 3 4 5 7");
  season(true);
  EXPECT_EQ(looks(15001), "Red 3 40 5 7");
}

TEST_F(Items, MayBeTheScriptsOwn) {
  tables.row("item_common", 5, "quality = 3, icon = 4, use_cost = '1:20', use_limit = '1:30'");
  tables.row("item_common", 21001, "use_cost = '1:20', use_limit = '1:30'");
  // Asked before the scripts define their helper, an unknown id gets the default quality 1. This
  // early call must not keep the helper from being found later.
  EXPECT_EQ(Item::GetQuality(900), 1);
  // The helper answers for ids of no known kind. S_GetUseCost returns a text on purpose, which
  // can't be turned into a cost map, and S_GetUseLimit is left out to show that a missing function
  // gives an empty result.
  run(R"(local function answer(value) return function() return value end end
         helper = { S_GetItemName = answer("Own"), S_GetQuality = answer(6), S_GetDropRange = answer(50),
                    S_GetIcon = function(id) return id + 1 end, S_GetUseCost = answer("free"),
                    S_GetDropModelID = function(_, canBePicked) return canBePicked and 2 or 3 end }
         XMLItemHelperManager = { New = function() return helper end }
         item_helper = { GetAutoFixRotaryItemId = function(id) return id == 901 and 5 or id end })");
  EXPECT_EQ(looks(900), "Own 6 901 2 50");
  // The icon is looked up under the id that GetAutoFixRotaryItemId returns: 901 becomes 5, whose
  // row has icon 4. The other answers still come from the script.
  EXPECT_EQ(looks(901), "Own 6 4 2 50");
  EXPECT_EQ(looks(5), "Own 3 4 1 0") << "only the name is theirs";
  EXPECT_THROW(Item::GetUseCost(900), CastError);
  EXPECT_FALSE(Item::GetUseLimit(900));
  EXPECT_EQ(Item::GetUseLimit(5)->TryGetValue(1), 30);
  // The row of 21001 fills both columns, but for this kind only the cost is read from it.
  EXPECT_TRUE(Item::GetUseCost(21001) && !Item::GetUseLimit(21001));
  run("helper.S_GetItemType = function() return 3 end");
  EXPECT_EQ(Item::GetItemType(900), 0) << "they are read once";
}

// A failed attempt to get the script helper must not be remembered. The first call finds no
// scripts, the second a New that raises an error, and the third succeeds. Taking math.abs as the
// function shows that argument and result really pass through the script: -5 comes back as 5.
TEST(ItemsBeforeTheScripts, FailOnlyUntilTheyRun) {
  TestEngine engine;
  EXPECT_THROW(Item::GetAutoFixRotaryItemId(5), Error);
  TestTables tables;
  script::lua().run("XMLItemHelperManager = { New = function() error('not yet') end }", "test");
  EXPECT_THROW(Item::GetAutoFixRotaryItemId(5), Error);
  script::lua().run("function XMLItemHelperManager.New() return { S_GetAutoFixRotaryItemId = math.abs } end", "test");
  EXPECT_EQ(Item::GetAutoFixRotaryItemId(-5), 5);
}

TEST_F(Items, AreCountedForThePlayer) {
  using Cost = Map<std::string, std::string>;
  owner->money_gold = 99;
  own(BagType::ItemBag, {{7, 3}, {8}, {7, 2, true}});
  own(BagType::RuneBag, {{7, 100}});
  // The amount is larger than 32 bits can hold, so it also checks that the count stays 64 bits
  // wide on its way from the script's player.
  run("player = { trade_ticket = 5000000000 }");
  owner->luaScritp = global<Ref<script::ScriptTable>>("player");
  EXPECT_EQ(Item::GetMyMoneyCountByItemId(21), 5000000000);
  // The 5 is 3 + 2 from the two stacks in the item bag. Neither the 100 in the rune bag nor the 99
  // gold under id 1 adds to it.
  EXPECT_EQ(Item::GetItemCount(make<Cost>(Cost{{"7", "1"}, {"1", "1"}})), 5);
  // Unlike the count above, this compares money too: id 1 is measured against money_gold, so 99 is
  // enough and 100 is not.
  EXPECT_TRUE(Item::IsItemEnough(make<Cost>(Cost{{"7", "5"}, {"1", "99"}})));
  EXPECT_FALSE(Item::IsItemEnough(make<Cost>(Cost{{"7", "5"}, {"1", "100"}})));
  EXPECT_THROW(Item::IsItemEnough(make<Cost>(Cost{{"gold", "1"}})), FormatError);
  // Without a player the count is 0 rather than a failure.
  losePlayer();
  EXPECT_EQ(Item::GetMyMoneyCountByItemId(1), 0);
}

TEST_F(Items, FillTheTimeAway) {
  // Parameter 1057 names the card's item id. The cap follows from 1058 as 20 * 60 = 1200, in the
  // unit of the effect and of the time already used.
  tables.param(1057, "7"), tables.param(1058, "20");
  const struct {
    const char* effect;
    int32_t used, owned, recommended;
    bool fits;
  } cases[] = {{"3:60", 0, 50, 20, true},  {"3:60", 0, 4, 4, true},     {"3:60", 0, 0, 0, true},
               {"3:60", 1140, 9, 1, true}, {"3:60", 1141, 9, 1, false}, {"3:-60", 1400, 9, 1, false},
               {"1:5", 0, 9, 1, false},    {"1:5,3:300", 1, 9, 3, true}};
  // The recommendation is the remaining time divided by the gain, rounded down and limited by the
  // cards owned: (1200 - 1) / 300 gives 3. At 1141 nothing fits, yet 1 is still recommended
  // because a card is owned; with none owned it is 0, although a card would fit.
  for (auto& c : cases) {
    tables.row("item_common", 7, fmt("use_effect = '{0}'", c.effect));
    owner->hang_up_time_ = c.used;
    own(BagType::ItemBag, {{7, c.owned}});
    EXPECT_EQ(Item::GetOfflineCardRecommendUseCount(), c.recommended) << c.effect << " " << c.used;
    EXPECT_EQ(Item::CanUseOfflineCard(), c.fits) << c.effect << " " << c.used;
  }
  EXPECT_TRUE(said("使用效果配置异常"));
}

TEST_F(Items, DropToTheGround) {
  // A box has at least three sizes: a shorter list is filled up with its last number, and a longer
  // one is kept whole.
  const std::pair<const char*, Ints> boxes[] = {
      {"40", {40, 40, 40}}, {"40, 20", {40, 20, 20}}, {"4, 3, 2, 1", {4, 3, 2, 1}}};
  for (auto& [cell, box] : boxes) {
    tables.row("drop_model", 1, "box = {" + std::string(cell) + "}");
    EXPECT_EQ(Item::GetDropItemBox(1)->items, box);
  }
  EXPECT_FALSE(Item::GetDropItemBox(2));
  tables.row("item_common", 5, "quality = 3"), tables.row("drop_model_effect", 3, "prefab = 'glow'");
  // The effect is found by the quality of the item: item 5 has quality 3, whose row holds "glow".
  // The sum matches only if both other paths are empty.
  EXPECT_EQ(Item::GetDropEffectPath(5) + Item::GetDropEffectPath(6) + Item::GetDropModelPath(2), "glow");

  using Drops = drop_item_helper;
  // All three parameters start out short or malformed: 1022 ends before the entry asked for, and
  // 1120 has an x as its third number.
  tables.param(1022, "0.2,0.05"), tables.param(1120, "1,2,x"), tables.param(1121, "0,1.5");
  EXPECT_THROW(Drops::GetThrowDelayTime(), IndexError);
  EXPECT_THROW(Drops::GetDropItemPickUpUpSpeed(), FormatError);
  EXPECT_EQ(Drops::GetClientDropItemFxID(), 0);
  tables.param(1022, "0.2,0.05,1.5,3,9.8,2.5,0.8,0.6"), tables.param(1120, "5,5,5,5,5"), tables.param(1121, "9,1.5");
  EXPECT_EQ((Floats{Drops::GetNearestDistance(), Drops::GetPickDelayTime()}), (Floats{0.8f, 0.6f}));
  // The new value of 1120 isn't picked up. The 2 is the number read before the x stopped the first
  // attempt, and the out speed was never reached and stays 0. The other two parameters do show
  // their new values.
  EXPECT_EQ((Floats{Drops::GetDropItemPickUpDownAcceleration(), Drops::GetDropItemPickUpOutSpeed()}), (Floats{2, 0}));
  EXPECT_EQ(Drops::GetClientDropItemFxID(), 9);
}

TEST_F(Items, HaveIcons) {
  using Icons = icon_item_helper;
  const auto sprites = [](int32_t id) {
    return fmt("{0} {1} {2} {3} {4}", Icons::GetIcon(id, 0), Icons::GetIcon(id, 1), Icons::GetIconBg(id, 0),
               Icons::GetIconBg(id, 1), Icons::GetIconColor(id));
  };
  tables.row("icon_item", 1, "icon = 'axe', bg = 'frame', color = 4");
  tables.row("icon_item", 2, "icon = 'axe', icon_grey = 'dull', bg = '0'"), tables.row("icon_item", 3, "icon = '0'");
  tables.row("season_icon_item", 1, "bg = 'snow'");
  EXPECT_EQ(sprites(1), "axe axe_grey frame frame_grey 4");
  season(true);
  // The seasonal row stands in for the whole icon and background. It has no icon, so item404
  // appears instead of the axe; the color still comes from the plain row.
  EXPECT_EQ(sprites(1), "item404 item404 snow snow_grey 4");
  // A background of '0' counts as none, which leaves two empty places between the spaces. The
  // color defaults to 1.
  EXPECT_EQ(sprites(2), "axe dull   1");
  EXPECT_EQ(sprites(3), sprites(4));
  EXPECT_TRUE(said("配置表icon_item.xml 未找到配置项： 4"));

  tables.param(1013, "1:10,11;3:30,31");
  // The second number of a group is the icon. Quality 9 isn't listed and falls back to quality 1,
  // hence 11.
  EXPECT_EQ((Ints{Item::GetQualityIcon(3), Item::GetQualityIcon(9)}), (Ints{31, 11}));
}

TEST_F(Items, FormSuits) {
  using Suits = equip_suit_helper;
  // The first list holds the numbers of pieces and the second the effects at the same places. The
  // steps needn't be sorted: 3 worn pieces reach step 2 and give 20, and the suit's size is the
  // largest step, 6.
  tables.row("equip_suit", 1, "attrs = {{4, 2, 6}, {40, 20, 60}}"), tables.row("equip_suit", 2, "");
  tables.row("equip_suit_scroll", 70, "suit_id = 1");
  tables.row("item_equipment", 1000001, "suit_id = '1:70'");
  Ints effects;
  for (int32_t worn = 1; worn <= 7; worn++) effects.push_back(Suits::GetEffectId(1, worn));
  EXPECT_EQ(effects, (Ints{-1, 20, 20, 40, 40, 60, 60}));
  EXPECT_EQ((Ints{Suits::GetSuitCount(1), Suits::GetSuitCount(2), Suits::GetEffectId(2, 9)}), (Ints{6, 0, -1}));
  EXPECT_THROW(Suits::GetSuitName(3), MissingKey);

  // The equipment's cell '1:70' leads from suit level 1 to scroll 70 and on to suit 1. A plain
  // piece has no suit level and therefore doesn't count.
  const Stack piece{.id = 1000001, .suitLevel = 1}, plain{1000001};
  const auto isActive = [&](size_t place) {
    return Suits::IsActivateSuitEffect(
        cast<EquipItemInfo>((*bags->GetBagData(BagType::EquipBag)->GetAllItemList())[place]));
  };
  own(BagType::EquipBag, {piece, piece, piece, plain});
  EXPECT_FALSE(isActive(0)) << "the first step of the cell counts, not the smallest";
  own(BagType::EquipBag, {piece, piece, piece, plain, piece});
  EXPECT_TRUE(isActive(0) && !isActive(3));

  const auto chat = data->ChatData;
  chat->pbChatAvatarInfo = make<PbChatAvatarInfo>();
  EXPECT_EQ(Suits::GetChatEquipedSuitPartCount(1), 0);
  chat->pbChatAvatarInfo->bag = contents({piece, {7}, plain, piece});
  // A cell without an item must be passed over, as are the item 7 and the plain piece, which
  // leaves 2.
  chat->pbChatAvatarInfo->bag->items.push_back(make<PbCellItem>());
  EXPECT_EQ(Suits::GetChatEquipedSuitPartCount(1), 2);
}

TEST_F(Items, AreRecommended) {
  using Sets = equipment_recommend_helper;
  // The two sort values lie 4000000000 apart, more than an int32_t holds, so an order computed by
  // subtracting them would come out wrong. Higher values come first, and of the two defaults the
  // one earlier in that order wins.
  tables.row("equip_recommand", 1, "hero_id = 1, display_sort = -2000000000, is_default = 1");
  tables.row("equip_recommand", 2, "hero_id = 1, display_sort = 2000000000");
  tables.row("equip_recommand", 3, "hero_id = 1, display_sort = 5, is_default = 1");
  EXPECT_EQ(Sets::GetRecommendIdListByHeroId(1)->items, (Ints{2, 3, 1}));
  EXPECT_EQ((Ints{Sets::GetDefaultRecommendIdByHeroId(1), Sets::GetDefaultRecommendIdByHeroId(2)}), (Ints{3, 0}));
}

TEST_F(Items, AreEnchanted) {
  using Parts = enchant_data_helper;
  using Costs = enchant_cost_helper;
  tables.row("enchant_data", 1, R"(open_cost_id = {7, 8}, open_cost_num = {1, 5},
                                   enchanted_advance_score = {{10, 20, 30}, {100, 300, 600}})");
  tables.row("enchant_data", 2, "enchanted_advance_score = {{10}, {77}}");
  Ints scores;
  // The score belongs to the first stair strictly above the given one: 9 still leads to 10 and its
  // 100, while 10 leads to 20 and its 300. Past the last stair it is 0.
  for (int32_t stair : {0, 9, 10, 29, 30}) scores.push_back(Parts::GetNextLevelScore(1, stair));
  EXPECT_EQ(scores, (Ints{100, 100, 300, 600, 0}));
  EXPECT_EQ(Parts::GetNextLevelScore(2, 0), 77) << "each part has its own";
  EXPECT_EQ(Parts::GetNextLevelEquipStair(1, 0), -1);
  EXPECT_TRUE(said("[en] enchanted_advance_equip dict is empty !!!!!"));
  EXPECT_EQ(Parts::GetSlotUnlockCostBySlotId(1, 2)->items, (Ints{8, 5}));
  // Slots count from 1, so 0 is as invalid as a slot past the end of the list.
  for (int32_t slot : {-1, 0, 3}) EXPECT_FALSE(Parts::GetSlotUnlockCostBySlotId(1, slot));

  tables.row("enchant_cost", 32, "enchant_common = {{1}, {50}}, enchant_advance = {{1, 2}, {9, 30}}");
  // The row id is the first argument times ten plus the second: 3 and 2 give 32. Row 2 is what 0
  // and 2 would reach, and the call must still give nothing.
  tables.row("enchant_cost", 2, "enchant_common = {{1}, {50}}");
  EXPECT_EQ(Costs::GetCostInfoByEnchantType(3, 2, 1)->values, Ints{50});
  EXPECT_FALSE(Costs::GetCostInfoByEnchantType(0, 2, 1) || Costs::GetCostInfoByEnchantType(3, 2, 5));
  EXPECT_EQ((Ints{Costs::GetDiamondCostByAdavancedEnchant(3, 2), Costs::GetDiamondCostByAdavancedEnchant(3, 1)}),
            (Ints{30, 0}));
}

TEST_F(Items, ClimbTheStairsOfTheirSoul) {
  using Stairs = cast_soul_stair_helper;
  tables.row("item_equipment", 1000001, "subtype = 3");
  // The open limits become 0, 10 and 20. A level's id is the stair's id times 100 plus the level,
  // so 1030207 below is level 7 of stair 10302.
  for (int32_t stair : {0, 1, 2})
    tables.row("cast_soul_stair", 10300 + stair,
               fmt("subtype = 3, cast_soul_open_limit = {0}0, level_limit = 7", stair));
  tables.row("cast_soul_level", 1030207, "cast_soul_attr = 55, upon_level_costs = '205:9'");
  const auto piece = cast<EquipItemInfo>(ItemInfoCreator::CreateItemInfo(1000001, 1));
  // The test keeps this reference to change the state in place; the piece sees the new values
  // without being built again.
  const auto soul = piece->CellItem->item_data->cast_soul = make<PbCastSoul>();
  const struct {
    uint32_t state, stair, level;
    int32_t nextLimit, effect, costs;
    bool isTop;
  } cases[] = {{0, 2, 7, 10, 0, 0, false},
               {1, 1, 7, 20, 0, 0, false},
               {1, 2, 6, INT32_MAX, 0, 0, false},
               {1, 2, 7, INT32_MAX, 55, 1, true},
               {1, 3, 0, INT32_MAX, 0, 0, true}};
  // State 0 ignores the stored stair, so the next limit is that of stair 1. The top needs both the
  // last stair and its level 7, but a stair beyond the last one counts as the top even at level 0.
  for (auto& c : cases) {
    soul->cur_state = c.state, soul->cur_stair = c.stair, soul->cur_level = c.level;
    EXPECT_EQ((Ints{Stairs::GetStairLevelUpLimit(piece), cast_soul_level_helper::GetAttrIdByEquipItemInfo(piece),
                    cast_soul_level_helper::GetLevelUpCost(piece)->Count(), Stairs::IsMeetMaxStairAndLevel(piece)}),
              (Ints{c.nextLimit, c.effect, c.costs, c.isTop}))
        << c.stair << " " << c.level;
  }
  EXPECT_FALSE(Stairs::GetStairsByPart(4));
  EXPECT_TRUE(said("cast_soul_stair  StairDict not contain key:4"));
}
