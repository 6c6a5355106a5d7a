// The welfare hall with its pages, and the treasure hunt.
#include "features/welfare/hall/codePanels.h"
#include "features/welfare/hunt/LotteryRunButton.h"
#include "features/welfare/WelfareWorld.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tests/shared/TestInterface.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/panels/PanelName.h"

namespace {

using Id = PanelName;

struct WelfarePanels : WelfareWorld {
  WelfarePanels() {
    for (const Method* method : typeOf<ExtensionUtil>().methodsNamed("Show")) method->replaceBy(nullptr);
    LocalCacheHelper::Init(1);
    PlatformSdkMgr::Instance = eng::create("sdk")->add<PlatformSdkMgr>();
    player->isInWorld = true;
    // 22 is the hall itself. The others name it as `em` and are its pages, in the order of `tab`.
    function(22, "panel = 49");
    function(23, "panel = 710, em = 22, tab = 1");
    function(24, "panel = 711, em = 22, tab = 2");
    function(105, "panel = 712, em = 22, tab = 3");
    function(160, "panel = 714, em = 22, tab = 4");
    function(234, "panel = 716, em = 22, tab = 5");
  }
  static bool isSeen(int32_t panel) { return PanelManager::Instance()->IsPanelCanvasEnable(panel); }
  // The panel must exist, and the reference is good only as long as the manager keeps the panel.
  static BasePanel& panel(int32_t id) { return *Ref(PanelManager::Instance()->GetPanel(id)); }
  // A part has one of two kinds of button, and the cast gives both branches the same type.
  // Settling afterwards lets the panels finish opening and closing before the test looks at them.
  void click(const eng::Component& view, std::string_view path) {
    eng::Node& part = ui.part(view, path);
    (part.get<KButton>() ? static_cast<eng::Component*>(part.get<KButton>().get()) : part.get<KDummyButton>().get())
        ->pointerClick(*make<eng::PointerEvent>());
    ui.settle();
  }
  TestInterface ui;
};

// The hall and one page are seen at a time. A tab swaps the page, closing the page takes the hall
// with it, and opening a page on its own opens the hall too.
TEST_F(WelfarePanels, TheHallAndItsPagesComeAndGoTogether) {
  configure("isShowBindMobile", "");
  ui.open(Id::WelfareTab, row(22));
  const auto tabs = ui.part(panel(Id::WelfareTab), "Container_caidan/ScrollView_liebiao/mask/content").get<KList>();
  EXPECT_EQ(tabs->Count(), 4) << "phones aren't offered";
  EXPECT_TRUE(isSeen(Id::LevelReward));
  tabs->Item(1)->Click();
  ui.settle();
  EXPECT_TRUE(isSeen(Id::SignIn));
  EXPECT_TRUE(isSeen(Id::WelfareTab));
  ui.open(Id::Pray, row(105));  // as by the "+" beside his gold
  EXPECT_FALSE(isSeen(Id::SignIn));
  // It is the tab he tapped last, yet the page has changed since by another way. The tap must
  // still count.
  tabs->Item(1)->Click();
  ui.settle();
  EXPECT_TRUE(isSeen(Id::SignIn)) << "the way back";
  panel(Id::SignIn).ClosePanel();
  ui.settle();
  for (const int32_t id : {Id::WelfareTab, Id::LevelReward, Id::SignIn}) EXPECT_FALSE(isSeen(id)) << id;
  ui.open(Id::Pray, row(105));
  EXPECT_TRUE(isSeen(Id::WelfareTab)) << "a page brings the hall";
}

// The script hands over an image that belongs to its own page. The hall has to hide it while
// another page is open and show it once that page's tab is chosen.
TEST_F(WelfarePanels, TheTitleOfTheScriptsPageStandsAboveThatPageOnly) {
  function(399, "em = 22, tab = 6");
  eng::Node* const title = eng::create("vow");
  title->add<eng::Image>();
  script::lua().globals().set("vow", Ref<eng::Image>(title->get<eng::Image>().get()));
  // Lua looks into package.preload before it looks for files, so requiring 'hall' runs this
  // function and no script is needed on disk. It has to be in place before the hall opens.
  run("UIPanelClassDef2 = { Hall = 'hall' }\n"
      "package.preload.hall = function() Hall = { New = function() return { _vowNameImage = vow } end } end");
  BasePanel::luaExtendBasePanelDict().add("ModuleWelfare.WelfareTabPanel", "Hall");
  ui.open(Id::WelfareTab, row(24));
  EXPECT_FALSE(title->activeSelf());
  // Counted from 0, this comes after the pages 23, 24, 105 and 160, so it is the one of 399.
  ui.part(panel(Id::WelfareTab), "Container_caidan/ScrollView_liebiao/mask/content").get<KList>()->Item(4)->Click();
  EXPECT_TRUE(title->activeSelf());
}

// Each cell shows the reward times its factor, with the fraction dropped: 10 times 1.3 is 13, and
// 10 times 2.25 is 22.5, shown as 22.
TEST_F(WelfarePanels, ABlessingShowsWhatEachOutcomeBrings) {
  tables.row("item_common", 7, "");
  tables.row("item_reward", 5, "indicate = 0, item1 = '7', item_value = '10'");
  tables.row("bless_data", 1,
             "bless_reward = { { 1 }, { 5 } }, gold_bless_critical_strike = { 1.3, 1.5, 2.25 }, "
             "gold_bless_price = { { 1 }, { 4 } }");
  const auto shown = [&](int32_t cell) {
    return ui.text(panel(Id::Pray), fmt("Container_jinbiqidao/Container_wupin{0}/Label_txtshuliang", cell));
  };
  ui.open(Id::Pray, row(105));
  for (const auto& [cell, count] : {std::pair(0, "13"), {1, "15"}, {2, "22"}}) EXPECT_EQ(shown(cell), count);

  // Of experience the reward gives a share in ten-thousandths of the level's standard: 1000 of
  // 10000 is a tenth, and a tenth of 2000 is 200. The factor 1.5 comes on top and makes 300.
  constexpr int32_t kExperience = 60;
  tables.row("item_common", kExperience, "");
  tables.row("avatar_level", 1, "exp_standard = 2000");
  tables.row("item_reward", 6, fmt("indicate = 0, item1 = '{0}', item_value = '1000'", kExperience));
  tables.row("bless_data", 1, "bless_reward = { { 1 }, { 6 } }, gold_bless_critical_strike = { 1, 1.5 }");
  // The rows have changed under an open page, so it is opened again to read them.
  ui.open(Id::Pray, row(105));
  EXPECT_EQ(shown(0), "200") << "what it is worth at his level";
  EXPECT_EQ(shown(1), "300");
}

// Blanks alone aren't a code and send nothing. Anything else goes out unchanged, with its trailing
// blank and its letters beyond ASCII, since the server compares what it gets.
TEST_F(WelfarePanels, CodesGoOutAsTheyWereTyped) {
  tables.param(1566, "1");
  configure("isshowActivateIndex", "1");
  const Replaced shown(typeOf<SystemInfoManager>(), "Show", [this](auto a) { seen += fmt("tip {0};", a[1]); });
  auto& page = ui.open(Id::ActivateCode, row(160));
  const std::string scroll = "Container_jihuoma/Container_jihuomajuanzhou/";
  const auto type = [&](const char* code) {
    run(2);
    ui.part(page, scroll + "Container_shurukuang/Input_validateInput").get<KInputField>()->text(code);
    // Drops whatever happened up to here, so that what is returned comes from the tap alone.
    news();
    click(page, scroll + "Button_lingqujiangli");
    return news();
  };
  EXPECT_EQ(type("  "), "");
  EXPECT_EQ(type("ABC-礼 "), "new_active_code_req 7140 ABC-礼 ;");
}

// The number is checked before anything is sent: an empty field gives one tip, ten digits another,
// and only eleven digits go out. Then the button counts down from 30 seconds.
TEST_F(WelfarePanels, APhoneIsAskedForItsCodeTwiceAMinute) {
  tables.param(1305, "7,8");
  tables.row("item_common", 5, "type = 3");
  // Both entries are item 5, and they are shown as one gift: 1 and 2 make 3, and taken 2 times
  // that is 6.
  tables.row("item_reward", 7, "random_time = 2, item1 = '5,5', item_value = '1,2'");
  configure("isShowBindMobile", "1");
  auto& page = ui.open<ModuleWelfare::BindMobilePanel>(Id::BindMobile, row(234));
  EXPECT_FALSE(welfare.ShowBindPhoneTip());
  // Having seen the page is remembered for each character, so another id starts afresh.
  LocalCacheHelper::_dbId++;
  EXPECT_TRUE(welfare.ShowBindPhoneTip()) << "the next character has not seen the page";
  const auto number = ui.part(page, "Container_gengxingongao/Input_haoma").get<KInputField>();
  news();
  page.OnClickGetCode();
  number->text("1234567890");
  page.OnClickGetCode();
  EXPECT_EQ(news(), "tip 33795;tip 33797;");
  number->text("01234567890");
  page.OnClickGetCode();
  EXPECT_EQ(news(), "bind_mobile_action_req 2551 01234567890;");
  const std::string caption = ui.text(page, "Container_gengxingongao/Button_huoquyanzhengma/label");
  // A second may already have passed while the page settled, so both captions are right.
  EXPECT_TRUE(caption == "30s" || caption == "29s") << caption;
  const auto info = make<PbBindMobileInfo>();
  // As a number the phone loses its leading zero and has ten digits left. The field must go on
  // showing all eleven. With a phone bound, there is nothing more to submit.
  info->mobile_id = 1234567890;
  EventDispatcher::TriggerEvent("WelfareEvent_BIND_MOBILE_INFO_UPDATE", info);
  EXPECT_FALSE(ui.part(page, "Container_gengxingongao/Button_tijiao").get<KButton>()->interactable());
  EXPECT_EQ(number->text(), "01234567890");
  const auto gifts = ui.part(page, "Container_gengxingongao/ScrollView_wupin/mask/content").get<KList>();
  ASSERT_EQ(gifts->Count(), 1);
  EXPECT_EQ(gifts->Item(0)->Data().to<Ref<ModuleWelfare::PhoneItemWrapper>>()->item->StackCount(), 6);
}

// The run button stands alone here, without the panel around it. Its view has just the parts made
// below, and the button is added last, when they are all there. Ten draws cost 9 keys and fifty
// cost 40.
struct TreasureHunt : WelfarePanels {
  TreasureHunt() {
    tables.row("lottery_type", 3,
               "function_id = 115, item_id = 50, item_num = { { 1, 10, 50 }, { 1, 9, 40 } }, max_time = 100");
    tables.row("item_common", 50, "");
    function(114, ""), function(115, "panel = 88, em = 114, tab = 1"), function(116, "panel = 88, em = 114, tab = 2");
    data->Register();
    data->BagData = bags;
    hunt = data->LotteryData->GetLotteryData(3);
    eng::Node* const view = eng::create("view");
    eng::create("Button_goumai", view)->add<KButton>();
    eng::create("Image_sharedtishi", view)->add<eng::Image>();
    eng::Node* const cost = eng::create("Container_zhiyuanbi", view);
    eng::create("Container_icon", cost);
    eng::create("Label_txtGold", cost)->add<eng::Text>();
    button = view->add<ModuleLottery::LotteryRunButton>();
  }
  // Sets the button up as the panel would, forgets what that caused, and returns only what the tap
  // leads to: a request, a panel, or nothing.
  std::string draw(int32_t times, bool isFree = false) {
    button->SetData(hunt, times, isFree);
    news();
    button->OnRunButtonClick();
    return news();
  }
  Ref<Lottery> hunt;
  Handle<ModuleLottery::LotteryRunButton> button;
  Replaced shows{typeOf<ExtensionUtil>(), "Show",
                 [this](std::span<const Value> a) { seen += fmt("panel {0};", a[0]); }};
  // The last question asked. It stays here until a test takes it out, so an old one can be
  // mistaken for a new one.
  Ref<MessageBoxData> box;
  Replaced asks{typeOf<MessageBox>(), "Show",
                [this](std::span<const Value> a) { box = a.back().to<Ref<MessageBoxData>>(); }};
};

// He has 9 keys, just enough for ten draws. A free draw needs none and goes out in spite of the
// draw before it. Fifty need 40, so the panel for the missing 31 opens, or a box once he has
// chosen that, but no box can ask without a price.
TEST_F(TreasureHunt, MissingKeysAreOfferedFirst) {
  using ModuleLottery::LotteryRunButton;
  own(BagType::ItemBag, {{50, 9}});
  EXPECT_EQ(draw(10), "lottery_req 4101 3 10 0;");
  EXPECT_EQ(draw(1), "") << "the first draw may take all keys";
  EXPECT_EQ(draw(1, true), "lottery_req 4101 3 1 1;");
  EXPECT_EQ(draw(50), "panel 814;");
  LotteryRunButton::asksByBox(true);
  EXPECT_EQ(draw(50), "") << "the key has no price";
  EXPECT_FALSE(box);
  EXPECT_TRUE(LotteryRunButton::asksByBox());
  // The choice between box and panel is stored for each character, so with another one it is back
  // at the panel.
  LocalCacheHelper::Init(2);
  EXPECT_FALSE(LotteryRunButton::asksByBox()) << "another character";
  EventDispatcher::TriggerEvent("LotteryEvents_LOTTERY_AGAIN", 10, true);
}

// After a free draw the page may show another hunt. There the free button takes the place of the first one.
TEST_F(TreasureHunt, AnotherDrawIsThatOfTheButtonInView) {
  own(BagType::ItemBag, {{50, 9}});
  // The event reaches a button whether it is seen or not. If a hidden one answered it, a draw
  // would be made that he can't see.
  const auto again = [&](bool isFree, bool isInView) {
    button->SetData(hunt, 1, isFree);
    button->button().node().active(isInView);
    news();
    EventDispatcher::TriggerEvent("LotteryEvents_LOTTERY_AGAIN", 1, true);
    return news();
  };
  EXPECT_EQ(again(false, false) + again(true, false), "");
  EXPECT_EQ(again(true, true), "lottery_req 4101 3 1 1;");
}

// He says yes to a price for the hunt he sees. If the button has passed to another hunt by then,
// or more keys are missing than before, that yes is worth nothing.
TEST_F(TreasureHunt, AYesToThePriceOfOneHuntPaysForNoOther) {
  const Replaced keys(typeOf<BaseItemInfo>(), "BuyPrice", Replaced::Answer{[](auto) {
                        const auto price = make<ById<int64_t>>();
                        // A key costs 5 of item 2, so the 40 keys of fifty draws cost 200, and he
                        // has 9999.
                        price->entries.set(2, 5);
                        return Value(price);
                      }});
  tables.row("lottery_type", 4, "function_id = 116, item_id = 50, item_num = { { 50 }, { 40 } }, max_time = 100");
  tables.row("item_common", 2, "");
  const auto other = make<Lottery>(*GameData::lottery_type::table[4]);
  ModuleLottery::LotteryRunButton::asksByBox(true);
  player->vip_right_level(1);  // nothing else is asked
  player->money_diamond(9999);
  for (const bool staysThere : {true, false}) {
    draw(50);
    ASSERT_TRUE(box);
    if (!staysThere) button->SetData(other, 50, false);
    // The box is emptied before the action runs, so that the ASSERT of the next turn can't be met
    // by the old question. The exchanged value lives until the end of the statement, and so does
    // its action.
    std::exchange(box, nullptr)->confirmAction();
    EXPECT_EQ(news(), staysThere ? "lottery_req 4101 3 50 0;" : "");
  }
  own(BagType::ItemBag, {{50, 15}});
  // With 15 keys the question is about 25. When he says yes there are none, so 40 would have to be
  // bought, and instead of a request he gets a tip.
  draw(50);
  own(BagType::ItemBag, {});  // an earlier draw has taken them
  box->confirmAction();
  EXPECT_EQ(news(), "tip 34700;") << "more keys are missing than the price was for";
}

// Cells are counted from 0, so cell 2 is the third one. It lies beyond the bag's two open cells
// but well within the depot's, and taps on it must work as they do on cell 1.
TEST_F(TreasureHunt, APrizeBeyondTheBagsOpenCellsCanBeTakenOutOfTheDepot) {
  tables.param(1009, "200,2"), tables.param(1148, "60,60");  // cells of the bag, two of them open, and of the depot
  own(BagType::LotteryDepot, {{7}, {7}, {7}});
  auto& depot = ui.open(Id::LotteryDepot);
  // No time passes between the two clicks, so they make a double tap. What came before is dropped
  // first.
  const auto doubleTap = [&](int32_t cell) {
    const std::string cells = "Container_lingshicangku/ScrollView_zhuangbeiliebiao/mask/content/item_";
    news();
    for (int i = 0; i < 2; i++)
      ui.part(depot, cells + toText(cell)).get<KListItemBase>()->OnPointerClick(make<eng::PointerEvent>().get());
    return news();
  };
  EXPECT_NE(doubleTap(1), "");
  EXPECT_NE(doubleTap(2), "");
}

}  // namespace
