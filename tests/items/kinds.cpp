/*
 * Checks how an item's number and table rows become a kind and a stack of the fitting class, and
 * what these then tell: names, scores, levels and descriptions. Tests write just the rows they
 * need, make a stack from them and often change its record afterwards, since the values asked for
 * later must follow it. Items without a name in their row show their number instead, which is why
 * numbers turn up as names. An attack of 10 scores 100, and the expected scores rest on that.
 */
#include "core/Global.h"
#include "items/ItemWorld.h"
#include "items/kinds/commonItems.h"
#include "items/kinds/gems.h"
#include "items/kinds/HeartLockEquipItemInfo.h"
#include "items/kinds/mythEquipment.h"
#include "items/kinds/runes.h"
#include "items/kinds/seals.h"
#include "tests/shared/TestInterface.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ItemGainNoticeManager.h"

using ItemKinds = ItemWorld;

TEST_F(ItemKinds, AreChosenByTheTypeOfTheItem) {
  tables.row("item_common", 500, "type = 5");
  tables.row("rune_data", 10001, "");
  tables.row("item_equipment", 1000012, "subtype = 12");
  tables.row("heart_lock_promote", 0, "");
  // Each text names the class of the kind made alone, of the stack, and of the kind inside the
  // stack. They can differ: 13001 alone is a plain ItemData, but its stack holds a MythEquipData.
  for (auto [id, classes] : {std::pair(kPotion, "ItemData CommonItemInfo ItemData"),
                             {500, "GemData GemItemInfo GemData"},
                             {10001, "RuneData RuneItemInfo RuneData"},
                             {13001, "ItemData MythEquipItemInfo MythEquipData"},
                             {15001, "SealData SealItemInfo SealData"},
                             {kSword, "EquipData EquipItemInfo EquipData"},
                             {1000012, "EquipData HeartLockEquipItemInfo HeartLockEquipData"}})
    EXPECT_EQ(fmt("{0} {1} {2}", ItemDataCreator::Create(id)->type().name, stack(id)->type().name,
                  stack(id)->ItemData->type().name),
              classes);
  // Equipment without a row is refused with an error, while a cell without a record quietly gives
  // null.
  EXPECT_THROW(stack(kRowless), Error);
  EXPECT_FALSE(ItemInfoCreator::CreateItemInfoByPbCellItem(make<PbCellItem>()));
}

// Classes written in Lua take over single answers of a kind or stack. The Stack class makes a real
// kind for 101 only; for other items it returns 5, which is no kind.
TEST_F(ItemKinds, OfTheScriptsAnswerUntilTheyAreDisposed) {
  run(R"(Kind = { New = function()
           return { S_Assignment = function(kind) assigned = kind.Id end, S_Name = function() return "Elixir" end,
                    S_getStackCount = function() return 9 end, S_IsBind = function() return false end,
                    S_SellPrice = function() return { { 2, 1, 3 }, { 50, 7 } } end }
         end }
         Stack = { New = function()
           return { S_CreateItemData = function(id) return id == 101 and client.ItemDataCreator.Create(id) or 5 end }
         end })");
  ItemDataCreator::RegisterByLua(BagItemType::Prop, "Kind");
  ItemInfoCreator::RegisterByLua(BagItemType::Prop, "Stack");
  ItemInfoCreator::RegisterByLua(BagItemType::Equip, "Stack");
  // A type can be registered once; a second class for it is an error and doesn't replace the
  // first.
  EXPECT_THROW(ItemDataCreator::RegisterByLua(BagItemType::Prop, "Other"), DuplicateKey);

  const auto potion = stack(kPotion);
  const auto kind = potion->ItemData;
  // The 4 is kept, but the script's 9 is what is answered, until the stack is disposed and the 4
  // shows again.
  kind->StackCount(4);
  EXPECT_EQ(fmt("{0} {1} {2} {3} {4}", global<int32_t>("assigned"), potion->Name(), kind->StackCount(), kind->IsBind(),
                kind->IsForbid()),
            "101 Elixir 9 False True");
  EXPECT_EQ(potion->SellPrice()->size(), 2u);
  EXPECT_EQ(potion->SellPrice()->begin()->key, 2);
  potion->Dispose();
  EXPECT_EQ(fmt("'{0}' {1}", potion->Name(), kind->StackCount()), "'' 4");

  // With a class from the scripts even an item without a row gets a stack. Its kind is null, and
  // it must count as forbidden.
  const auto kindless = stack(kRowless);
  EXPECT_FALSE(kindless->ItemData);
  EXPECT_TRUE(kindless->IsForbid());
}

TEST_F(ItemKinds, ReadTheirRowAndTheSeason) {
  tables.text(3033, "force {0}");
  tables.row("item_common", 60, "desc = '3:10', use_limit = '1:30', use_effect = '5:1'");
  tables.row("item_common_extent", 60, "season_use_limit = {{1}, {99}}");
  tables.row("avatar_level", 1, "exp_standard = 2000");
  // Experience is worth more with the level's exp_standard. The kind's 3 becomes 3 * 2000 = 6000;
  // the stack's 15000 becomes 15000 * 2000 / 10000 = 3000.
  const auto experience = stack(60, 15000);
  const auto kind = experience->ItemData;
  kind->StackCount(3);
  EXPECT_EQ(fmt("{0} {1} {2} {3} {4} {5}", kind->Name(), kind->MaxStackCount(), kind->UsageLevelRequired(),
                kind->UsageVipLevelRequired(), kind->StackCount(), experience->StackCount()),
            "60 1 30 1 6000 3000");
  EXPECT_FALSE(kind->BuyPrice());
  // The entry '3:10' leads to effect 10, an attack of 10, told once as a force of 100 and once as
  // the attribute.
  EXPECT_EQ(kind->AttriDescription(), "<color=#42ff00>force 100</color>\n<color=#42ff00>attack +10</color>");
  season(true);
  // The season's row overrides only what it names: the limit for key 1 rises from 30 to 99, the
  // effects stay.
  EXPECT_EQ(kind->UseLimit()->TryGetValue(1), 99);
  EXPECT_EQ(kind->UseEffect()->TryGetValue(5), 1) << "the season names no effects";
  // Such a count times 2000 is beyond int64_t, and must still not throw.
  EXPECT_NO_THROW(stack(60, INT64_MAX)->StackCount());
}

// The list that shows it may be long.
TEST_F(ItemKinds, GainedExperienceKeepsItsWorthAtTheNextLevel) {
  tables.row("item_common", 60, "type = 1");
  tables.row("avatar_level", 1, "exp_standard = 2000");
  tables.row("avatar_level", 2, "exp_standard = 9000");
  const auto notice = make<PbItemNotice>();
  notice->rwd_items = {stack(60, 15000)->CellItem->item_data};
  ItemGainNoticeManager::Instance()->PopupItemGainFloat(notice);
  // At level 2 the same 15000 would be worth 13500. The notice must go on showing the 3000 that
  // were gained, even if it is drawn after the level has changed.
  player->level(2);
  EXPECT_EQ(shownData.to<std::vector<Ref<BaseItemInfo>>>().at(0)->StackCount(), 3000);
}

TEST_F(ItemKinds, EquipmentScoresByWhatIsLeftOfIt) {
  tables.text(1150, "(broken)");
  tables.row("item_equipment", kSword, "type = 2, subtype = 1, strength_limit = 20");
  tables.row("equip_random", kSword,
             "base_attributes = '10', blue_rare_attributes = '31', pink_rare_attributes = '32'");
  tables.row("equip_random_extent", kSword, "base_damage_coefficient = {50}");
  tables.row("item_gem", 500, "attri_effect_id = 20");
  effect(31, "1", "12.3456789");
  const auto sword = stack<EquipItemInfo>(kSword);
  // Effect 31 is blue, 32 pink, and 5 neither. 32 has no row in attri_effect, so it is missing
  // from the values but still has its quality.
  for (uint32_t effectId : {31, 32, 5}) {
    const auto rolled = recordOf(sword).attries.emplace_back(make<PBAttr>());
    rolled->attr_id = effectId;
    rolled->attr_val = 20;
  }
  recordOf(sword).inlays.emplace_back(make<PblayGem>())->gem_id = 500;
  recordOf(sword).strenglevel = 25;
  // The base attack of 10 scores 100, and the gem's 20 adds 200 to make 300. Level 25 is shown as
  // 20, the row's strength_limit.
  EXPECT_EQ(fmt("{0} {1} {2}", sword->Score(), sword->SynthesizedScore(), sword->StrengthenLevelText()), "100 300 +20");
  EXPECT_EQ(sword->GetRarityAttributeValueList()->items, (Floats{12.34568f, 5}));
  EXPECT_EQ(sword->GetRarityPropertyQualityList()->items, (Ints{2, 6, 3}));

  recordOf(sword).extend = make<Map<std::string, Value>>();
  // A broken sword keeps half its score, by the coefficient of 50. Its rolled values fall to a
  // fifth, from 5 to 1, in line with their attr_val of 20.
  recordOf(sword).extend->set("break_state", 1);
  EXPECT_EQ(fmt("{0} {1}", sword->Name(), sword->Score()), "1000002(broken) 50");
  EXPECT_EQ(sword->GetRarityAttributeValueList()->items, (Floats{2.46914f, 1}));
}

TEST_F(ItemKinds, EquipmentIsComparedWithTheWornPiece) {
  using enum EquipItemInfo::Comparison;
  // With nothing worn, even the weakest piece is better.
  EXPECT_EQ(EquipItemInfo::compareWithWorn(stack(kWeak)), Better);
  own(BagType::EquipBag, {{kSword}});
  // The worn sword has an attack of 10, so 5 is worse and 20 better. An equal piece is neither,
  // and so is a potion, which can't be worn.
  for (auto [id, result] : {std::pair(kWeak, Worse), {kSword, Neither}, {kStrong, Better}, {kPotion, Neither}})
    EXPECT_EQ(EquipItemInfo::compareWithWorn(stack(id)), result) << id;

  // The clock counts milliseconds and outdate seconds, so both pieces run out at this very moment.
  // The equipment no longer counts as better, though it did above.
  Global::serverTimeStamp(5000'000);
  const auto expired = stack(kStrong), ofABeast = stack(13001);
  recordOf(expired).outdate = recordOf(ofABeast).outdate = 5000;
  EXPECT_EQ(EquipItemInfo::compareWithWorn(expired), Neither);
  EXPECT_FALSE(ofABeast->IsForbid()) << "its last second counts";
  // The same sword as before, but now bound to a vocation, is no longer offered as better.
  tables.row("item_equipment", kStrong, "type = 2, subtype = 1, vocation = 2");
  EXPECT_EQ(EquipItemInfo::compareWithWorn(stack(kStrong)), Neither);
}

TEST_F(ItemKinds, HeartLocksFollowTheirLevel) {
  tables.row("item_equipment", kSword, "subtype = 12");
  effect(40, "1,2", "3,4");
  // The material is a list of keys and a list of values: item 101 gives 5 experience, and the bag
  // holds 8 of it.
  tables.row("heart_lock_promote", 0, "level = 0, effect = 40, material = {{7, 101}, {1, 5}}");
  tables.row("heart_lock_promote", 1, "level = 1, effect = 10, quality = 6");
  own(BagType::ItemBag, {{kPotion, 8}});
  const auto lock = stack<HeartLockEquipItemInfo>(kSword);
  const auto attributes = [&] {
    std::string all;
    for (const auto& one : *lock->BasisAttributeDataList())
      all += fmt("{0}+{1} ", one->AttributeValue, one->NextAttriAddedValue);
    return all;
  };
  EXPECT_EQ(fmt("{0} {1} {2}", lock->MaterialAddExp(), lock->MaterialNum, attributes()), "5 8 3+7 4+-4 ");
  // Ten levels make a stair, counted from 1 to 10, so level 10 is still 0.10 and level 11 begins
  // the next one.
  for (auto [level, text] : {std::pair(9, "0.9"), {10, "0.10"}, {11, "1.1"}, {20, "1.10"}}) {
    lock->Level(level);
    EXPECT_EQ(fmt("{0}.{1}", lock->Stairs(), lock->SubLevel()), text);
  }
  EXPECT_EQ(fmt("{0} {1}", lock->Quality(), attributes()), "6 10+0 4+-4 ") << "beyond the top the last row counts";
}

TEST_F(ItemKinds, RunesKnowTheirNextLevel) {
  effect(41, "1,2", "3");
  tables.row("rune_data", 10001, "level_effect = '1:5,2:20,8:5,9:41', serum_need = '1:10,5:50,10:100'");
  const auto rune = [](int32_t level) {
    return cast<RuneItemInfo>(ItemInfoCreator::CreateItemInfoWithLevel(10001, level));
  };
  // Level 0 has no entry in level_effect, and is described by that of level 1.
  EXPECT_EQ(rune(0)->GetDesc(1), "attack: +5");
  // From effect 5 to effect 20 is a gain of 15. Level 3 has no entry, so level 2 gains 0 and has
  // no next level, although 8 and 9 follow in the row.
  EXPECT_EQ(rune(1)->NextAttributeAddedValueList->items, Floats{15});
  EXPECT_EQ(rune(2)->NextAttributeAddedValueList->items, Floats{0});
  EXPECT_TRUE(rune(1)->hasNextLevel());
  EXPECT_FALSE(rune(2)->hasNextLevel());
  EXPECT_EQ(rune(7)->GetDesc(1), "");
  // The need is that of the highest step not above the level: 7 takes the 50 of step 5, and 4 the
  // 10 of step 1.
  EXPECT_EQ((Floats{rune(7)->UpgradeNeedMatericlNum(), rune(10)->UpgradeNeedMatericlNum(),
                    rune(4)->UpgradeNeedMatericlNum()}),
            (Floats{50, 100, 10}));
  // The next level, 9, leads to effect 41, which names two attributes but one value. This already
  // shows when the rune is made, because the gain is worked out then.
  EXPECT_THROW(rune(8), Error);
}

TEST_F(ItemKinds, SealsChangeWithTheSeasonAndGemsNameTheirEffects) {
  tables.row("item_shengyin", 15001, "icon = 1, attr = 10, strength_limit = 10");
  tables.row("item_shengyin_extent", 15001, "season_name = {1}, season_icon = 2");
  const auto seal = stack<SealItemInfo>(15001);
  EXPECT_EQ(fmt("{0} {1} {2}", seal->Name(), seal->Icon(), seal->SynthesizedScore()), "15001 1 100");
  // Above the strength_limit of 10, so the text stops at +10. The season also changes the name and
  // icon of a seal that already exists.
  recordOf(seal).strenglevel = 15;
  season(true);
  EXPECT_EQ(fmt("{0} {1} {2}", seal->Name(), seal->Icon(), seal->StrengthenLevelText()), "attack 2 +10");

  tables.text(2, "gives {0}");
  tables.row("item_common", 500, "type = 5, desc = '1:2,3:2'");
  tables.row("item_gem", 500, "gem_type = 1, attri_effect_id = 20");
  // The text's place is filled with the gem's own effect, row 20, which is an attack of 20.
  EXPECT_EQ(stack(500)->Description(), "gives attack +20");
  EXPECT_EQ(stack(500)->GetDesc(3), "");
}

TEST_F(ItemKinds, APieceForAPetThatWasGainedShowsItsTooltip) {
  TestInterface ui;
  for (const Method* method : typeOf<ExtensionUtil>().methodsNamed("Show")) method->replaceBy(nullptr);
  tables.row("pet_equip", 21001, "quality = 3");
  tables.row("item_common", 21001, "type = 12");
  const auto gain = make<PbItemNotice>();
  gain->rwd_items.emplace_back(make<PbItem>())->item_id = 21001;
  auto& panel = ui.open(PanelName::ItemGainMultiple, gain);
  ui.tap(panel, "Container_gongxihuode/ScrollView_jiangli/mask/content/item_0");
  // The tooltip needs some frames to open before it can be looked for.
  ui.settle();
  ASSERT_TRUE(PanelManager::Instance()->IsPanelShowing(PanelName::MythEquipToolTips));
  const Ref tip = PanelManager::Instance()->GetPanel(PanelName::MythEquipToolTips);
  EXPECT_EQ(ui.text(*tip, "Container_zhuangbeitips/Container_jiben/Label_txtmingzi"), "21001");
}
