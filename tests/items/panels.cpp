// The panels of items in the whole client. The main road is the journey "bag".
#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "features/chat/filter/BadWordFilter.h"
#include "features/forge/CastSoulManager.h"
#include "features/forge/EnchantManager.h"
#include "features/forge/EquipManager.h"
#include "items/bag/bagCells.h"
#include "items/bag/BagPanel.h"
#include "items/bag/ChangeRoleName.h"
#include "items/BagManager.h"
#include "items/gain/gainPopups.h"
#include "items/gain/ItemGainUseContinueDataWrapper.h"
#include "items/gain/rewardPanels.h"
#include "PanelClient.h"
#include "Replaced.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ItemGainNoticeManager.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/PlayerAvatar.h"

namespace {

// Logs a player in on the practice client and gathers what he would be told into one string. The
// three replacements write to told instead of showing anything, so a test compares the kind, order
// and number of messages at once, as in "tip 2701 tip 2701 ".
struct ItemPanels : testing::Test {
  static constexpr int32_t kPotion = 101, kKey = 103;
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    ASSERT_TRUE(game.until([] { return bag()->hasInitial; }));
    ProgressBar::Instance->CloseImmediate();
    // The welcome is awaited and then wiped. Cleared any earlier, it could still arrive in the
    // middle of a test and spoil an exact comparison of told.
    ASSERT_TRUE(game.until([this] { return !told.empty(); })) << "the main screen welcomes him";
    told.clear();
  }
  static Ref<BagData> bag() { return BagDataManager::ofPlayer(BagType::ItemBag); }
  // Waits for the message box, gives it a moment, then clicks the named button in it. A failed
  // wait leaves only this helper, and the test that called it goes on.
  void answerBox(const char* button) {
    ASSERT_TRUE(game.until([] { return isOpen(PanelName::MessageBox); }));
    game.run(0.1);
    game.click(*PanelManager::Instance()->GetPanel(PanelName::MessageBox), fmt("Container_middleCenter/{0}", button));
  }
  // The list holds count references to one and the same item, so a change to one entry shows in
  // the others.
  static std::vector<Ref<BaseItemInfo>> potions(size_t count) {
    return {count, ItemInfoCreator::CreateItemInfo(kPotion, 2)};
  }

  PanelClient game;
  std::string told;
  // The replacements are declared after told and game, so they end first. Moved above told, they
  // could write to a string that is already gone.
  Replaced tooltips{typeOf<ToolTipsManager>(), "ShowItemTip",
                    [this](auto arguments) { told += fmt("tooltip {0} ", arguments[2].template to<int32_t>()); }};
  Replaced tips{typeOf<SystemInfoManager>(), "Show",
                [this](auto arguments) { told += fmt("tip {0} ", arguments[1].template to<int32_t>()); }};
  Replaced codes{typeOf<SystemInfoManager>(), "ShowErrorCodeWithObjs",
                 [this](auto arguments) { told += fmt("code {0} ", arguments[1].template to<int32_t>()); }};
};

}  // namespace

TEST_F(ItemPanels, RequestsTravelInTheirOrderAndARefusalShowsOneTip) {
  // The paired numbers differ, so a swap would show: putting on sends 4 before 77, and taking
  // apart sends 77 before 4.
  EquipManager::Instance()->RequestEquipPutOn(4, 77);
  EquipManager::Instance()->RequestDisassembleEquip(77, 4);
  EnchantManager::Instance()->RequestUpdateSlotState(3, 2, 1);
  CastSoulManager::Instance()->RequestStairUp(3);
  // A sale whose entries are both null must not reach the server, hence the check below that no
  // 1007 was heard.
  BagManager::Instance()->RequestOneKeySell({nullptr, nullptr});
  game.run(0.5);
  for (const char* call : {"call equip_action_req 1024 {1=4,2=77}", "call equip_action_req 1030 {1=77,2=4}",
                           "call enchant_action_req 5103 {1=3,2=2,3=1}", "call cast_soul_action_req 5563 {1=3}"})
    EXPECT_TRUE(game.heard(call)) << call << "\n" << join(game.events(), "\n");
  EXPECT_FALSE(contains(join(game.events(), "\n"), "item_action_req 1007"));
  EXPECT_EQ(told, "tip 2701 tip 2701 ") << "one for each refusal";
}

TEST_F(ItemPanels, MissingItemsAreBoughtOnlyAfterAQuestion) {
  // The price is fixed at 50 of currency 2, so the sum in the question doesn't depend on the
  // tables.
  const Replaced price(*Type::find("ItemData"), "BuyPrice", Replaced::Answer{[](auto) {
    return make<ById<int64_t>>(ById<int64_t>{{2, 50}});
  }});
  int32_t done = 0;
  const auto use = [&] {
    BagManager::Instance()->RequestUseItem(0, kPotion, 18, BagManager::kAnyOrBought, [&] { done++; });
  };
  use();
  answerBox("Button_quxiao");
  // The box is already answered here, but its panel can still be fetched and its text read.
  const auto box = PanelManager::Instance()->GetPanel(PanelName::MessageBox);
  // Eighteen are wanted, and 300 at 50 each means that six are missing, so the bag holds twelve.
  EXPECT_EQ(TestInterface::text(*box, "Container_middleCenter/ScrollView_content/mask/content/Label_txtContent"),
            "Buy the missing Healing potion for 300 Diamonds?");
  // The joined string is told followed by done. A plain "1" means that no tip came and that the
  // callback ran although he declined.
  EXPECT_EQ(fmt("{0}{1}", told, done), "1");
  use();
  answerBox("Button_queding");
  game.run(0.3);
  // The callback runs again when the purchase fails: "tip 2703 " is the message, and the 2 after
  // it counts both calls.
  EXPECT_EQ(fmt("{0}{1}", told, done), "tip 2703 2") << "the practice server sells nothing";
}

TEST_F(ItemPanels, TheQuestionBeforeTheUseNamesTheCostOfAll) {
  // The answer is the cost of a single use, with keys and values as parallel lists. Three uses at
  // 50 make the 150 in the question.
  const Replaced cost(typeOf<GameData::item_helper>(), "GetUseCost", Replaced::Answer{[](auto) {
    const auto diamonds = make<IntIntDictionary>();
    diamonds->keys = {2};
    diamonds->values = {50};
    return diamonds;
  }});
  BagManager::Instance()->RequestUseItem(1, kPotion, 3, 0);
  answerBox("Button_quxiao");
  const auto box = PanelManager::Instance()->GetPanel(PanelName::MessageBox);
  EXPECT_EQ(TestInterface::text(*box, "Container_middleCenter/ScrollView_content/mask/content/Label_txtContent"),
            "Using it costs 150 Diamonds. Go on?");
}

TEST_F(ItemPanels, ABadSnapshotLeavesTheOtherCellsInView) {
  auto& panel = game.open(PanelName::Bag);
  // Cells 1, 2 and 0 must drop out without taking the rest along. Item 102 does show in cell 5, so
  // in cell 0 it is the index that bars it and not the item. The largest possible count in cell 4
  // must not hide that cell either.
  game.server.run(R"(command.snapshot(player, {
    { cell_idx = 1, item_data = { item_id = 4711, item_cnt = 1 } }, { cell_idx = 2, item_data = { item_id = 1000099, item_cnt = 1 } },
    { cell_idx = 3, item_data = { item_id = 1000001, item_cnt = 1 } }, { cell_idx = 0, item_data = { item_id = 102, item_cnt = 1 } },
    { cell_idx = 4, item_data = { item_id = 101, item_cnt = math.maxinteger } }, { cell_idx = 5, item_data = { item_id = 102, item_cnt = 5 } } }))");
  game.run(0.5);
  std::string shown;
  // An item id of 0 marks an empty cell, which is left out of the text.
  for (const auto* cell : panel.node().below<ModuleBag::BagItemGrid>())
    if (const int32_t id = cell->node().below<ItemGrid>(true)[0]->ItemID())
      shown += fmt("{0}:{1} ", cell->GetGridPosition(), id);
  EXPECT_EQ(shown, "3:1000001 4:101 5:102 ");
}

TEST_F(ItemPanels, TheDepotTellsSingleClicksFromDoubleOnesAndSharesTheCoolDown) {
  game.click(game.open(PanelName::Bag), "Container_beibao/Container_button/Button_zhenglibeibao", 1.5);
  auto& depot = game.open(PanelName::Depot);
  // Sorting in the bag also holds back the bag's sort button in the depot, while the depot's own
  // button stays free.
  EXPECT_EQ(TestInterface::text(depot, "Container_cangku/Container_button/Button_zhenglibeibao/txtshijian"), "3s");
  EXPECT_EQ(TestInterface::text(depot, "Container_cangku/Container_button/Button_zhenglicangku/txtshijian"), "");

  const std::string first = "Container_cangku/ScrollView_beibao/mask/content/item_0",
                    locked = "Container_cangku/ScrollView_cangku/mask/content/item_18";
  // With 0.4 between them these count as two single clicks, and each brings a tooltip.
  game.click(depot, first, 0.4);
  game.click(depot, first, 0.4);
  // No pause lies between these two, so they count as a double click, and the popup of a single
  // click must not open.
  game.click(depot, locked);
  game.click(depot, locked, 0.4);
  EXPECT_FALSE(isOpen(PanelName::BagUnlockPopup));
  game.click(depot, first);
  ExtensionUtil::Close(PanelName::Depot);
  // Three seconds serve two checks: the click left waiting at the close would have shown a third
  // tooltip by now, and the cool-down has run out before the depot opens again.
  game.run(3);
  EXPECT_EQ(told, "tooltip 680 tooltip 680 ") << "a click that waits ends with the panel";

  game.open(PanelName::Depot);
  EXPECT_EQ(TestInterface::text(depot, "Container_cangku/Container_button/Button_zhenglibeibao/txtshijian"), "");
  game.click(depot, locked, 1);
  game.click(*PanelManager::Instance()->GetPanel(PanelName::BagUnlockPopup),
             "Container_kuozhanbeibao/Button_mashangkaiqi", 0.5);
  // Counted from item_0, item_18 is the nineteenth cell, which fits the 19 free ones after it is
  // unlocked.
  EXPECT_EQ(BagManager::Instance()->GetDepotFreeCellCount(), 19);
}

TEST_F(ItemPanels, ARenameSendsTheNameThatWasChecked) {
  // The replaced check keeps its callback here instead of answering, so the test decides when the
  // verdict arrives. A name must be submitted before this is called.
  Callback<void(bool)> answerCheck;
  const Replaced check(typeOf<BadWordFilter>(), "IsExsitBadWord",
                       [&](auto arguments) { answerCheck = arguments[1].template to<Callback<void(bool)>>(); });
  auto& panel = game.open<ModuleBag::ChangeRoleName>(PanelName::ChangeRoleName);
  const Handle input = panel.GetChildComponent<KInputField>("Container_middleCenter/Input_input");
  const auto submit = [&](const char* name) {
    input->text(name);
    panel.OnSureButtonClick();
  };
  // Only the first name is banned. The others pass the filter and are refused for their form, each
  // with its own message.
  for (auto [name, isBanned, tip] : {std::tuple("Rude", true, "code 29 "),
                                     {"Q", false, "code 3 "},
                                     {"一二三四五六七", false, "code 4 "},
                                     {"a_b.c_", false, "tip 30010 "}}) {
    submit(name);
    answerCheck(isBanned);
    // Taking told and emptying it in one step lets each name be judged by its own message.
    EXPECT_EQ(std::exchange(told, ""), tip);
  }

  // A verdict for a panel that was closed meanwhile must not bring up the question, even though
  // the panel is open again. The steps after this go on using panel and input, so they rely on the
  // same objects coming back.
  submit("Late");
  ExtensionUtil::Close(PanelName::ChangeRoleName);
  game.open(PanelName::ChangeRoleName);
  answerCheck(false);
  game.run(0.3);
  EXPECT_FALSE(isOpen(PanelName::MessageBox));

  submit("Checked");
  // The field changes while the check is pending. Reading it again after the verdict would send a
  // name that nobody checked.
  input->text("Unchecked");
  answerCheck(false);
  answerBox("Button_queding");
  EXPECT_TRUE(game.until([] { return PlayerAvatar::Player()->name() == "Checked"; }));
}

TEST_F(ItemPanels, GainedItemsPassByAndCloseTheirPanels) {
  auto& list = game.open(PanelName::ItemGainFloat, potions(30));
  size_t mostSeen = 0;
  EXPECT_TRUE(game.until([&] {
    // The rows are counted at each look while the list runs, because the peak can't be known once
    // the panel has closed.
    mostSeen = std::max(mostSeen, list.node().below<ModuleItemGain::ItemGainFloatGrid>().size());
    return !isOpen(PanelName::ItemGainFloat);
  }));
  EXPECT_EQ(mostSeen, 10u);
  // Thirty items pass through eleven rows in all, so a row that has finished must be cleared well
  // enough to carry another item.
  EXPECT_EQ(list.node().below<ModuleItemGain::ItemGainFloatGrid>(true).size(), 11u) << "rows are used again";

  game.open(PanelName::ItemGainCurrency, potions(30));
  // The panel is open after four seconds and closed after five, too soon for thirty items to have
  // had their turn.
  game.run(4);
  EXPECT_TRUE(isOpen(PanelName::ItemGainCurrency));
  game.run(1);
  EXPECT_FALSE(isOpen(PanelName::ItemGainCurrency)) << "only the newest five are kept";

  const auto bought = make<PbItemNotice>();
  bought->reason = 100023;
  bought->rwd_items = {potions(1)[0]->CellItem->item_data, bag()->GetItemInfoByItemId(kKey)->CellItem->item_data};
  // The empty notices on both sides must be passed over without opening a blank panel or ending
  // the queue early.
  ItemGainNoticeManager::Instance()->ItemGainSingleCacheQueue = {make<PbItemNotice>(), bought, make<PbItemNotice>()};
  auto& single = game.open(PanelName::ItemGainSingle);
  for (const char* name : {"Healing potion", "Bag key"}) {
    // The panel is already open in the first round, and showing it again must not skip the potion.
    // After 2.5 seconds the next round finds the key.
    ExtensionUtil::Show(PanelName::ItemGainSingle);
    EXPECT_TRUE(contains(TestInterface::text(single, "Container_gongxihuode/Label_txtdaojumingzi"), name));
    game.run(2.5);
  }
  EXPECT_FALSE(isOpen(PanelName::ItemGainSingle));

  ItemGainNoticeManager::Instance()->ItemGainSingleCacheQueue = {bought};
  // Closing after the first item leaves the key waiting, so there is something to discard when
  // _dbId changes.
  game.open(PanelName::ItemGainSingle).ClosePanel();
  game.run(0.3);
  LocalCacheHelper::_dbId++;
  ExtensionUtil::Show(PanelName::ItemGainSingle);
  EXPECT_FALSE(isOpen(PanelName::ItemGainSingle)) << "what is left belongs to another character";
}

TEST_F(ItemPanels, RewardsReplaceTheOnesBeforeAndGrowInTurn) {
  const auto gain = make<ItemGainUseContinueDataWrapper>();
  gain->itemUseData = bag()->GetItemInfoByItemId(kPotion);
  gain->rewardList = potions(5);
  game.open(PanelName::ItemGainUseContinue, gain);
  // The same wrapper is opened again with fewer rewards. Three cells must remain, neither five nor
  // eight.
  gain->rewardList = potions(3);
  auto& panel = game.open(PanelName::ItemGainUseContinue, gain);
  const auto cells = panel.node().below<ModuleItemGain::ItemGainGrid>();
  ASSERT_EQ(cells.size(), 3u);
  // Right after opening, the first cell has its full size and the third still has none, since they
  // grow one after the other.
  EXPECT_EQ(TestInterface::part(*cells[0], "Container_wupin").localScale().x, 1);
  EXPECT_EQ(TestInterface::part(*cells[2], "Container_wupin").localScale().x, 0);

  game.click(panel, "Container_gongxihuode/Button_jixushiyong", 0.3);
  EXPECT_TRUE(isOpen(PanelName::ItemGainUseContinue));
  // With a single one left, the next use is the last, and the panel closes instead of offering
  // another.
  gain->itemUseData->StackCount(1);
  game.click(panel, "Container_gongxihuode/Button_jixushiyong", 0.3);
  EXPECT_FALSE(isOpen(PanelName::ItemGainUseContinue));
  // Two uses out of twelve leave ten, although the stack was set to 1 by hand.
  EXPECT_EQ(bag()->GetItemNum(kPotion), 10);
}
