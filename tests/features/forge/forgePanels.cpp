// What happens in the open panels of the forge while the bags change. The main road is the journey "forge".
#include "features/forge/forgePanels.h"
#include "core/ExtensionUtil.h"
#include "events/BagEvents.h"
#include "features/character/FightForceTipManager.h"
#include "features/forge/EquipManager.h"
#include "features/forge/StrengthenData.h"
#include "features/forge/synthesis/CombinePanel.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "items/BagManager.h"
#include "items/itemCreators.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "script/lua/Lua.h"
#include "tables/item/enchantHelpers.h"
#include "tables/item/suitHelpers.h"
#include "tables/item/upgradeHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tests/shared/TestInterface.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace {

// Every test plays a real session against a practice server, with the sword 1000012 in place 1 and
// the helmet 1000021 in place 2. Changes are made on the server or by events, and the test then
// gives the game time to bring them into the open panel.
struct ForgePanels : testing::Test {
  void SetUp() override {
    game.server.run("command.nextTime(nil, 1, 1000)");  // no activity is announced over the panels
    ASSERT_TRUE(game.play("lib/enter"));
    // The tests look into the bag of worn pieces at once, so its first content has to be there.
    ASSERT_TRUE(game.until([] { return bag(BagType::EquipBag)->hasInitial; }));
    ProgressBar::Instance->CloseImmediate();
  }
  static Ref<BagData> bag(int32_t type) { return BagDataManager::ofPlayer(type); }
  // The tab picks the page of one and the same panel: "1" strengthens and "2" enchants. The extra
  // time after it shows lets the page settle before a part of it is looked up or tapped.
  BasePanel& open(int32_t function, const char* tab) {
    GameData::navigate(function, {tab});
    game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::StrengthenPanel); });
    game.run(0.4);
    return *PanelManager::Instance()->GetPanel(PanelName::StrengthenPanel);
  }
  // The offer to wear a better sword is closed first, so that it can't lie over the part to be
  // tapped. The game runs on afterwards, so the caller sees the result of the tap.
  void tap(const BasePanel& panel, const std::string& path) {
    ExtensionUtil::Close(PanelName::EquipWear);  // offers a better sword
    eng::tap(TestInterface::part(panel, path).path());
    game.run(0.2);
  }
  // The index counts the listed pieces from 0 and isn't the place in the bag. The sword is 0 and
  // the helmet 1, but once the sword is taken off the helmet is 0.
  static std::string piece(const char* tab, int32_t index) {
    return fmt("Container_middle/{0}/Container_strengthenbottom/ScrollView_zhuangbei/mask/content/item_{1}", tab,
               index);
  }
  PracticeClient game;
};

// The request is caught and only written down. The same button is tapped three times while the
// pieces are taken off one by one, so a panel that kept the old piece would send 1:1000012 again.
TEST_F(ForgePanels, ARequestGoesToThePieceThatIsShown) {
  std::string sent;
  const Replaced request(typeOf<EquipManager>(), "RequestStrengthen", [&](auto arguments) {
    // For a method, argument 0 is left to the object; the place and the item id follow it.
    sent += fmt("{0}:{1} ", arguments[1].template to<int32_t>(), arguments[2].template to<int32_t>());
  });
  game.server.run("give(player, 4701, 50)");
  auto& panel = open(107, "1");
  const char* once = "Container_middle/Container_strengthen/Container_detail/Button_qianghua";
  tap(panel, piece("Container_strengthen", 0));
  tap(panel, once);
  EquipManager::Instance()->RequestEquipPutOff(1, 1000012);
  // An empty place shows that the server has answered. The panel then needs a moment more to move
  // on to the next piece.
  game.until([] { return !bag(BagType::EquipBag)->GetItemInfo(1); });
  game.run(0.2);
  tap(panel, once);
  EquipManager::Instance()->RequestEquipPutOff(2, 1000021);
  game.until([] { return !bag(BagType::EquipBag)->GetItemInfo(2); });
  game.run(0.2);
  tap(panel, once);
  EXPECT_EQ(sent, "1:1000012 2:1000021 ") << "the sword, then the helmet, then none";
}

TEST_F(ForgePanels, AFinishedPieceHandsTheWorkToTheNext) {
  // The sword begins close to its end, so that the run soon has to leave it.
  game.server.run(
      "give(player, 4701, 50) rework(player, 1, 1000012, function(sword) sword.strenglevel, sword.strengexp = 9, 9999 end)");
  auto& panel = open(107, "1");
  tap(panel, piece("Container_strengthen", 0));
  tap(panel, "Container_middle/Container_strengthen/Container_detail/Button_zidongqianghua");
  const auto& helmet = TestInterface::part(panel, piece("Container_strengthen", 1) + "/ScaleImage_sharedwupinliebiaodixuanzhong");
  // The mark has to move to the helmet without a tap, and the run must not go on with it.
  EXPECT_TRUE(game.until([&] { return helmet.activeSelf(); }));
  EXPECT_FALSE(ofPlayer<FightForceTipManager>()->IsInAutoStrengthen) << "the run has ended";
}

TEST_F(ForgePanels, ARunEndsWithTheGoldThatItTakes) {
  constexpr int32_t kGold = 1;
  // Every step costs 100 gold, whatever the tables say. With 1000 the run can go on, and with 99
  // it can't pay for another step, so it has to stop by itself.
  const Replaced cost(typeOf<GameData::strengthen_helper>(), "GetStrengthenNeedMaterial",
                      Replaced::Answer{[](auto) {
                        const auto materials = make<List<Ref<BaseItemData>>>();
                        materials->items.emplace_back(ItemDataCreator::Create(kGold))->StackCount(100);
                        return materials;
                      }});
  game.server.run("player.entity.money_gold = 1000");
  auto& panel = open(107, "1");
  tap(panel, "Container_middle/Container_strengthen/Container_detail/Button_zidongqianghua");
  EXPECT_TRUE(ofPlayer<FightForceTipManager>()->IsInAutoStrengthen);
  game.server.run("player.entity.money_gold = 99");
  EXPECT_TRUE(game.until([] { return !ofPlayer<FightForceTipManager>()->IsInAutoStrengthen; }));
}

// The sword is taken off so that the helmet is the only choice from the start. The page stays open
// while the level rises, so the button must become usable through the change alone, without the
// page being opened again.
TEST_F(ForgePanels, APlaceThatOpensWithHisLevelCanBeChosenAtOnce) {
  EquipManager::Instance()->RequestEquipPutOff(1, 1000012);
  ASSERT_TRUE(game.until([] { return !bag(BagType::EquipBag)->GetItemInfo(1); }));
  auto& panel = open(107, "2");
  const auto& roll =
      TestInterface::part(panel, "Container_middle/Container_enchant/Container_middle/Button_fumo");
  const auto isUsable = [&] { return roll.get<KButton>()->interactable(); };
  EXPECT_FALSE(isUsable()) << "the helmet needs level 50";
  game.server.run("player.entity.level = 50");
  EXPECT_TRUE(game.until(isUsable));
  // Index 0 is now the helmet, which is place 2 in the bag.
  tap(panel, piece("Container_enchant", 0));
  EXPECT_TRUE(game.until([] { return cast<EquipItemInfo>(bag(BagType::EquipBag)->GetItemInfo(2))->IsEnchantPartUnlocked(); }));
}

// Every place asks for level 99, so none can be chosen. Gold renews the page, and a renewal that
// scrolled to a chosen piece would throw the strip back from where the player left it.
TEST_F(ForgePanels, GoldMovesNoStripInWhichNothingCanBeChosen) {
  // Both answers have to stand before the page is opened, since it builds its strip from them. Ten
  // places make the strip long enough to scroll.
  const Replaced places(typeOf<GameData::global_params_helper>(), "EnchantPositionList", Replaced::Answer{[](auto) {
                          return make<List<int32_t>>(std::vector{1, 2, 3, 4, 5, 6, 7, 8, 9, 10});
                        }});
  const Replaced levels(typeOf<GameData::enchant_data_helper>(), "GetPartUnlockLevel",
                        Replaced::Answer{[](auto) { return 99; }});
  const auto strip =
      TestInterface::part(open(107, "2"), "Container_middle/Container_enchant/Container_strengthenbottom/ScrollView_zhuangbei")
          .get<KScrollView>();
  // Moves the strip away from its start, where a jump back could not be seen.
  strip->ScrollRect()->horizontalPosition(1);
  game.server.run("player.entity.money_gold = 5");
  game.run(0.5);
  EXPECT_EQ(strip->ScrollRect()->position().x, 1);
}

// The dialog keeps the stack that it was opened with. Arranging the bag makes that out of date,
// and confirming must then send nothing. Opened again with the stack as it lies now, the same
// button sends one request, which shows that the first refusal came from the move.
TEST_F(ForgePanels, APieceThatHasBeenMovedIsNotTakenApart) {
  int sent = 0;
  const Replaced request(typeOf<EquipManager>(), "RequestDisassembleEquip", [&](auto) { sent++; });
  game.server.run("give(player, 1000015, 1)");
  // Looked up anew at each call, because the stack may lie elsewhere after the bag is arranged.
  const auto stack = [] { return bag(BagType::ItemBag)->GetItemInfoByItemId(1000015); };
  game.until([&] { return bool(stack()); });
  const auto confirm = [&] {
    game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::DisassembleEquip); });
    game.run(0.3);
    tap(*PanelManager::Instance()->GetPanel(PanelName::DisassembleEquip), "Container_middle/Button_queren");
  };
  ExtensionUtil::Show(PanelName::DisassembleEquip, stack());
  BagManager::Instance()->RequestArrangeBag(BagType::ItemBag);
  // The answer to the arranging has to arrive before the dialog is confirmed.
  game.run(0.3);
  confirm();
  EXPECT_EQ(sent, 0);
  ExtensionUtil::Show(PanelName::DisassembleEquip, stack());
  confirm();
  EXPECT_EQ(sent, 1);
}

TEST_F(ForgePanels, AChangeOfTheBagComputesEachRedDotOnce) {
  auto& panel = open(107, "1");
  std::map<int32_t, int32_t> computed;
  // Replaced only after the page is open, so what was computed for opening it isn't counted.
  const Replaced question(typeOf<StrengthenData>(), "CanStrengthen", Replaced::Answer{[&](auto arguments) {
                            computed[arguments[1].template to<Ref<EquipItemInfo>>()->Id()]++;
                            return true;
                          }});
  // The counts are read right after the event, without running the game, so the dots have to be
  // computed while it is handled. A piece asked about twice would show a 2.
  EventDispatcher::TriggerEvent(BagEvents::ModifyItem, int32_t(BagType::ItemBag), 1u);
  EXPECT_EQ(computed, (std::map<int32_t, int32_t>{{1000012, 1}, {1000021, 1}}));
  EXPECT_TRUE(TestInterface::part(panel, piece("Container_strengthen", 1) + "/Image_sharedtishi").activeSelf());
}

// The page for strengthening is open while the notice of the suits is asked for. A suit costs 500
// gold, so 400, 600 and 400 must turn the notice on and also off again.
TEST_F(ForgePanels, APageFollowsTheRedDotsOfTheOthers) {
  const Replaced costs(typeOf<GameData::equip_suit_scroll_helper>(), "GetSuitMaterialsDict", Replaced::Answer{[](auto) {
                         const auto gold = make<ById<int32_t>>();
                         gold->entries.add(1, 500);
                         return gold;
                       }});
  open(107, "1");
  for (const bool canPay : {false, true, false}) {
    game.server.run(fmt("player.entity.money_gold = {0}", canPay ? 600 : 400));
    game.run(1);
    EXPECT_EQ(GameData::Function::IsNotice(FunctionIdEnum::Suit), canPay);
  }
}

// The events name place 11, which has no row in the strip, and nothing in the bag really changes.
// The helmet is chosen first because a choice that was reset would fall back to the sword at index
// 0.
TEST_F(ForgePanels, APieceThatTheStripDoesntListLeavesTheChoice) {
  constexpr uint32_t kHeartLock = 11;
  auto& panel = open(107, "1");
  const auto isChosen = [&](int32_t index) {
    return TestInterface::part(panel, piece("Container_strengthen", index) + "/ScaleImage_sharedwupinliebiaodixuanzhong")
        .activeSelf();
  };
  tap(panel, piece("Container_strengthen", 1));
  ASSERT_TRUE(isChosen(1));
  for (const auto& change : {BagEvents::ModifyItem, BagEvents::DelItem})
    EventDispatcher::TriggerEvent(change, int32_t(BagType::EquipBag), kHeartLock);
  EXPECT_TRUE(isChosen(1) && !isChosen(0));
}

TEST_F(ForgePanels, ARefusedTapLeavesTheMarkOnThePieceBefore) {
  // At level 8 the sword can be enchanted and the helmet can't. The client has to know the level
  // before the page is opened.
  game.server.run("player.entity.level = 8");
  ASSERT_TRUE(game.until([] { return PlayerAvatar::Player()->level() == 8; }));
  auto& panel = open(107, "2");
  const auto mark = [&](int32_t index) {
    return TestInterface::part(panel, piece("Container_enchant", index) + "/ScaleImage_sharedwupinliebiaodixuanzhong")
        .activeSelf();
  };
  // Both marks are checked, since a refused tap could move the mark or leave two of them.
  EXPECT_TRUE(mark(0) && !mark(1));
  tap(panel, piece("Container_enchant", 1));
  EXPECT_TRUE(mark(0) && !mark(1)) << "the helmet needs level 50";
}

// The first visit builds the panel with its tabs. Dropping the table makes the next reading create
// new rows, so a search that compared them with the kept ones as objects would find nothing. The
// link has to lead to recipe 3 all the same.
TEST_F(ForgePanels, ALinkToARecipeFindsItAlsoAfterItsTabsWereRenewed) {
  constexpr int32_t kSynthesis = 81, kRecipe = 3;
  GameData::navigate(kSynthesis);
  game.run(0.5);
  script::lua().run("client.GameData.XMLManager.combine_tabs = nil", "test");
  GameData::navigate(kSynthesis, {"11002"});
  game.run(0.5);
  const Ref panel = PanelManager::Instance()->GetPanel(PanelName::Combine);
  std::vector<int32_t> chosen;
  // Tabs and recipes use the same kind of row, so the cast picks out the recipes. Exactly one may
  // be selected.
  for (const auto* row : panel->node().below<ModuleCombine::CombineOtherItem>())
    if (const auto recipe = cast<GameData::combine_items>(row->Data().object()); recipe && row->IsSelected())
      chosen.push_back(recipe->id());
  EXPECT_EQ(chosen, std::vector{kRecipe});
}

TEST_F(ForgePanels, ATabWithoutARecipeForHisLevelOffersNone) {
  constexpr int32_t kSynthesis = 81, kRubies = 4703;
  using Recipes = List<Ref<GameData::combine_items>>;
  // Only the tab whose recipes have type 4703 loses them; the other lists pass through unchanged.
  // The first recipe is looked at, so the list handed in must not be empty.
  const Replaced known(typeOf<GameData::combine_helper>(), "GetCombineItemListAfterLevelLimit",
                       Replaced::Answer{[](auto arguments) {
                         // The helper has no object, so its list is argument 0.
                         const auto recipes = arguments[0].template to<Ref<Recipes>>();
                         return (*recipes)[0]->type() == kRubies ? make<Recipes>() : recipes;
                       }});
  GameData::navigate(kSynthesis);
  game.run(0.5);
  const Ref panel = PanelManager::Instance()->GetPanel(PanelName::Combine);
  const auto& offer = TestInterface::part(*panel, "Container_hechengjiemian/Container_combineItem");
  // The offer is visible for the tab chosen at first, which makes its absence after the tap mean
  // something. The whole tree above it counts, so it may also be hidden by a parent.
  EXPECT_TRUE(offer.activeInTree());
  for (const auto* row : panel->node().below<ModuleCombine::CombineOtherItem>())
    if (const auto tab = cast<GameData::combine_tabs>(row->Data().object()); tab && tab->id() == kRubies)
      eng::tap(row->node().path());
  game.run(0.2);
  EXPECT_FALSE(offer.activeInTree());
}

}  // namespace
