/*
 * Plays the server's messages about bags to BagManager and checks what the bags hold and what the
 * client does about it. Events and gain notices are written in order into one text, so that a test
 * sees both what came and which came first. Notices, red dot checks and requests to the server are
 * replaced by recorders; an answer comes only when a test gives it.
 */
#include "core/action_config.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "events/BagEvents.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/pet/PetManager.h"
#include "items/ItemWorld.h"
#include "ui/tips/EquipWearNoticeManager.h"
#include "ui/tips/ItemGainNoticeManager.h"

namespace {

struct Bags : ItemWorld {
  Bags() {
    EventDispatcher::AddEventListener(BagEvents::Init, [this](int32_t type) { seen += fmt("init {0} ", type); });
    EventDispatcher::AddEventListener(
        BagEvents::Update, [this](int32_t type, uint32_t cell) { seen += fmt("cell {0}/{1} ", type, cell); });
  }
  void answer(action_config action, const Ref<Message>& message) {
    manager->OnItemResp(uint32_t(action), 0, TessikProtoUtils::BuildProto(message));
  }
  void snapshot(int32_t type, const Ref<PbPkgData>& cells) {
    cells->stype = uint32_t(type);
    answer(action_config::ACTION_PKG_DATAS_REQ, cells);
  }
  // Without a stack the message carries a cell that has a number but no item, as when a cell is
  // emptied.
  void change(int32_t how, int32_t type, uint32_t cell, std::optional<Stack> stack = {}) {
    const auto option = make<PbCellOption>();
    option->exec_type = uint32_t(how);
    option->pkg_type = uint32_t(type);
    // contents numbers the cells itself, so the wanted number is set after it.
    option->cell_item = stack ? contents({*stack})->items[0] : make<PbCellItem>();
    option->cell_item->cell_idx = cell;
    answer(action_config::ACTION_PKG_CELL_OPTION, option);
  }
  bool isMarked(int32_t function) const { return manager->stateDic->entries.get(function); }

  BagManager* manager = BagManager::Instance();
  Ref<BagData> bag = bags->GetItemBagData();
  Replaced gains{typeOf<ItemGainNoticeManager>(), "AddToItemBag", [this](auto) { seen += "gain "; }};
  int32_t offered = 0;
  Replaced offers{typeOf<EquipWearNoticeManager>(), "UpdateGrid", [this](auto) { offered++; }};
  // The check is passed on to checkDot, which a test can exchange while the replacement stays in
  // place.
  Replaced dots{typeOf<GameData::Function>(), "CheckNotice",
                [this](auto arguments) { checkDot(arguments[0].template to<int32_t>()); }};
  std::function<void(int32_t)> checkDot = [](int32_t) {};
};

// Each thing that comes is one too many, and the pet eats swords.
struct FullBags : Bags {
  FullBags() {
    tables.param(1009, "9,9");
    tables.param(5123, "9");
    ofPlayer<SettingData>()->SetSettingValue(SettingType::AutoDevour, SettingData::AUTO);
  }
  // Each item goes into a new cell, counted from 1, so the third one gained lies in cell 3.
  void gain(int32_t item) { change(CellExecType::Add, BagType::ItemBag, ++cells, Stack{item}); }
  void pass(double seconds) {
    engine.step(seconds);
    TimerHeap::Tick();
  }
  // Reading the count resets it, so each expectation sees only the requests since the last one.
  int32_t requests() { return std::exchange(sent, 0); }

  uint32_t cells = 0;
  int32_t sent = 0;
  // All equipment in the bag is on offer as food. With nothing but potions the list is empty, and
  // there is no reason to ask.
  Replaced spare{typeOf<BagManager>(), "GetAutoDevourEquipList",
                 Replaced::Answer{[this](auto) { return bag->GetTypeItemInfo(BagItemType::Equip); }}};
  Replaced sends{typeOf<Entity>(), "RpcCall", [this](auto) { sent++; }};
};

}  // namespace

// Of six cells, 2 and 3 hold items without a row and 4 has no record. The count still tells of
// six, but only 1, 5 and 6 can be listed. The two potion stacks of INT64_MAX add up to more than
// an int64_t holds, and counting them must not throw.
TEST_F(Bags, ShowTheOtherCellsOfABadSnapshot) {
  const auto cells = contents({{kPotion, INT64_MAX}, {kRowless}, {4711}, {kPotion}, {kPotion, INT64_MAX}, {kSword}});
  cells->items[3]->item_data = nullptr;
  snapshot(BagType::ItemBag, cells);
  EXPECT_EQ(news(), "init 1 init 1 ");
  EXPECT_EQ(bag->GetAllItemCount(), 6);
  EXPECT_EQ(bag->GetAllItemInfo()->size(), 3u);
  EXPECT_EQ(bag->GetTypeItemInfo(BagItemType::Equip)->size(), 1u);
  EXPECT_NO_THROW(bag->GetItemNum(kPotion));

  // The sword in cell 6 turns into an unknown item: the cell is then empty, and the change is
  // still announced.
  change(CellExecType::Modify, BagType::ItemBag, 6, Stack{kRowless});
  EXPECT_EQ(news(), "cell 1/6 ");
  EXPECT_FALSE(bag->GetItemInfo(6));
  LoggerHelper::Release();
  EXPECT_TRUE(eng::consoleHas("cell 2 is left out") && eng::consoleHas("cell 3 is left out"));

  const auto twice = contents({{kPotion, 1}, {kPotion, 2}, {kPotion, 4}});
  // The third stack claims cell 1 again. The first two are in the bag by then and stay, hence 1 +
  // 2 = 3; the earlier snapshot is gone.
  twice->items[2]->cell_idx = 1;
  EXPECT_THROW(snapshot(BagType::ItemBag, twice), DuplicateKey);
  EXPECT_EQ(bag->GetItemNum(kPotion), 3);
  EXPECT_THROW(snapshot(BagType::StarVeinBag, contents({})), MissingKey);
}

// Neither 15001 nor 13001 has a row here, so only the potion, whose row sets no subtype, is found
// under subtype 0. The count of 3 covers the left out cells too.
TEST_F(Bags, LeaveOutSealsAndMythEquipmentWithoutARow) {
  snapshot(BagType::SealBag, contents({{15001}, {13001}, {kPotion}}));
  const auto seals = bags->GetBagData(BagType::SealBag);
  EXPECT_EQ(seals->GetAllItemCount(), 3);
  EXPECT_EQ(seals->GetSubTypeItems(0)->size(), 1u);
}

TEST_F(Bags, OfferNothingOfACellThatIsLeftOut) {
  change(CellExecType::Add, BagType::ItemBag, 1, Stack{kRowless});
  // A cell without any item is as little an offer as one with an unknown item, but the pet's red
  // dot is marked all the same.
  change(CellExecType::Add, BagType::ItemBag, 2);
  EXPECT_EQ(offered, 0);
  EXPECT_TRUE(isMarked(FunctionIdEnum::Pet));
  change(CellExecType::Add, BagType::ItemBag, 3, Stack{kSword});
  EXPECT_EQ(offered, 1);
}

TEST_F(Bags, TellOfGainsOnlyWhenAStackOfTheItemBagGrows) {
  // The steps build on each other in cell 4. From 5 to 8 potions is a gain, from 8 to 2 is not.
  // Three swords after two potions are no gain either, because the item is another one. In bag 2
  // even an added stack is only a change.
  const struct {
    int32_t how, type;
    std::optional<Stack> stack;
    const char* news;
  } steps[] = {{CellExecType::Add, 1, Stack{kPotion, 5}, "gain cell 1/4 "},
               {CellExecType::Modify, 1, Stack{kPotion, 8}, "gain cell 1/4 "},
               {CellExecType::Modify, 1, Stack{kPotion, 2}, "cell 1/4 "},
               {CellExecType::Modify, 1, Stack{kSword, 3}, "cell 1/4 "},
               {CellExecType::Delete, 1, Stack{kSword, 9}, "cell 1/4 "},
               {CellExecType::Add, 1, {}, "cell 1/4 "},
               {CellExecType::Add, 2, Stack{kPotion}, "cell 2/4 "}};
  for (const auto& step : steps) {
    change(step.how, step.type, 4, step.stack);
    // The number shown on failure is the index of the step.
    EXPECT_EQ(news(), step.news) << &step - steps;
  }
}

TEST_F(FullBags, AskForRoomOnceUntilTheAnswerWhileHisOwnRequestsGoOut) {
  for (int32_t i = 0; i < 3; i++) gain(kWeak);
  EXPECT_EQ(requests(), 1);
  // A request made for the player doesn't wait for the answer to the automatic one.
  PetManager::Instance()->RequirePetEquipmentDevour(1, make<List<Ref<BaseItemInfo>>>(std::vector{bag->GetItemInfo(3)}));
  EXPECT_EQ(requests(), 1);
}

// In a full bag nothing arrives any more that would ask again.
TEST_F(FullBags, AskAgainForWhatCameBeforeTheAnswer) {
  // The potion sends nothing and so must not start a wait, or the swords after it would never be
  // asked for. The second sword comes while the first request is open; it is asked for only after
  // the answer, within 1.5 seconds. Leaving the world ends this, so the last sword brings no
  // request even after 10 seconds.
  manager->OnEnterWorld();
  gain(kPotion);
  EXPECT_EQ(requests(), 0) << "there is nothing to eat, and no answer to wait for";
  gain(kWeak);
  gain(kWeak);
  EXPECT_EQ(requests(), 1);
  pass(1.5);
  EXPECT_EQ(requests(), 0) << "the first answer isn't there yet";
  owner->RpcCallResp("", *make<List<Value>>(std::vector{Value(uint32_t(action_config::ACTION_PET_DEVOUR_REQ))}));
  pass(1.5);
  EXPECT_EQ(requests(), 1);
  gain(kWeak);
  manager->OnLeaveWorld();
  pass(10);
  EXPECT_EQ(requests(), 0);
}

TEST_F(Bags, CountAndListWhatMayBeSpent) {
  // The potions add up to 3 + 4 = 7, of which the bound 4 don't count in GetNoBindItemNum. Item 2
  // is money: its number is the 7 of the owner, not the 50 in the bag.
  own(BagType::ItemBag, {{kPotion, 3}, {kPotion, 4, true}, {kSword}, {2, 50}});
  owner->money_diamond_ = 7;
  EXPECT_EQ((std::vector{bag->GetNum(kPotion), bag->GetNoBindItemNum(kPotion), bag->GetNum(2)}),
            (std::vector<int64_t>{7, 3, 7}));
  EXPECT_EQ(bag->GetItemInfoList(kPotion)->size(), 1u);
  // Naming subtype 1 twice must not list the sword twice.
  EXPECT_EQ(bag->GetSubTypeItemsBySubTypes({1, 1})->size(), 1u);
  EXPECT_EQ(bag->GetSubTypeItemsBySubTypes({0, 1})->size(), 4u);
}

// Three deleted runes mark the same two dots, and each is checked once. The error from the first
// check must not keep the second from running. Gem is marked while the checks are under way, and
// must come in a later round and not get lost.
TEST_F(Bags, CheckEachMarkedRedDotOnceEvenWhenOneFails) {
  Ints checked;
  checkDot = [&](int32_t function) {
    checked.push_back(function);
    if (function == FunctionIdEnum::Inlay) throw Error("a faulty check");
    if (function == FunctionIdEnum::RuneDecompose) manager->stateDic->entries.set(FunctionIdEnum::Gem, true);
  };
  manager->OnEnterWorld();
  for (uint32_t cell = 1; cell <= 3; cell++) change(CellExecType::Delete, BagType::RuneBag, cell);
  engine.step(0.1, 15);
  EXPECT_EQ(checked, (Ints{FunctionIdEnum::Inlay, FunctionIdEnum::RuneDecompose}));
  engine.step(0.1, 30);
  EXPECT_EQ(checked, (Ints{FunctionIdEnum::Inlay, FunctionIdEnum::RuneDecompose, FunctionIdEnum::Gem}));

  manager->OnLeaveWorld();
  // Once the world is left, a change leads to no more checks.
  change(CellExecType::Delete, BagType::RuneBag, 1);
  engine.step(0.1, 30);
  EXPECT_EQ(checked.size(), 3u);
}

TEST_F(Bags, AskForTheSynthesisCheckOnceForEachCharacter) {
  for (int32_t character = 0; character < 2; character++) {
    // A new registration forgets what has arrived, so the second character must go through the
    // same steps.
    data->Register();
    for (auto [type, asks] : {std::pair(1, false), {10, false}, {3, true}, {1, false}}) {
      // Cleared before each snapshot, so that a mark can only stem from the one that follows.
      manager->stateDic->entries.clear();
      snapshot(type, contents({}));
      EXPECT_EQ(isMarked(BagManager::RedPointType_CheckAllNotices), asks) << character << " " << type;
    }
  }
}
