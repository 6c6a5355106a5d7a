/*
 * Drives the list, page and tree widgets through a fake screen and compares short texts of what
 * they show and report. A test lays out nodes with scrolled() or paged(), fills the list with
 * numbers, steps the engine or drags and taps, and then reads shownBy() for the items and news()
 * for the events gathered in heard. Items report their redraws and disposals to one shared Counts,
 * so a test that counts redraws sets refreshed to 0 just before the action it measures. Engine
 * steps matter throughout: batches, destruction, dirty items and page movement take effect in a
 * step, not in the call that asks for them.
 */
#include <numeric>

#include "script/lua/Lua.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/kit/lists/centredLists.h"
#include "ui/kit/lists/KTree.h"
#include "ui/Widgets.h"
#include "ui/widgets/lists/DropDownList.h"

namespace {
struct Counts {
  int refreshed = 0, disposed = 0;
  bool hasNegative = false;  // until then a record below 0 has a fault
};

// A list item whose record is a plain number. It keeps its own count of redraws in drawn and adds
// to the shared one, so a test can ask about a single item or about the whole list.
class NumberItem : public ItemOf<int32_t> {
  CLASS(NumberItem, KListItemBase);
  void Refresh() override {
    // Throws before either counter rises, so a failed redraw isn't counted. Setting hasNegative
    // later lets the same record succeed.
    if (record() < 0 && !eng::single<Counts>().hasNegative) throw IndexError("there is no such number");
    eng::single<Counts>().refreshed++;
    drawn++;
  }
  void Dispose() override { eng::single<Counts>().disposed++; }
  void ShowSelected(bool selected) override { looksSelected = selected; }
  int drawn = 0;
  // Because it starts as true, an item that the list never tells about its state shows up in
  // brackets and fails the comparison.
  bool looksSelected = true;  // a template may show the frame of a selected item
};
class MenuItem : public KTreeMenuItem {
  CLASS(MenuItem, KTreeMenuItem);
};
class DetailItem : public KTreeDetailItem {
  CLASS(DetailItem, KTreeDetailItem);
};
DESCRIBE(NumberItem, MenuItem, DetailItem)

std::vector<int32_t> numbers(int count, int32_t first = 0) {
  std::vector<int32_t> all(count);
  std::iota(all.begin(), all.end(), first);
  return all;
}

// "0 1 [2]": the records of the active items, those that look selected in brackets.
std::string shownBy(const KList& list) {
  std::vector<std::string> shown;
  for (const NumberItem* item : list.Items<NumberItem>())
    if (item->Visible()) shown.push_back(fmt(item->looksSelected ? "[{0}]" : "{0}", item->record()));
  return join(shown, " ");
}

struct Lists : Widgets {
  static constexpr const char* kContent = "ScrollView_v/mask/content";
  // The window is 300 high and a row 100, so three rows fit at rest and a fourth comes into view
  // at a half-scrolled position. Selections and the end of a batched filling go to heard.
  KList& scrolled() {
    show(R"(
  ScrollView_v 400x300
    mask fill
      content =List
        item 400x100 off c=ffffff
          Button_buy 100x50
          Label_label
    arrow 10x10 @500,0
      Image_arrowNext
      Image_arrowPrev
    neirong 10x10
      Label_txtneirong)");
    KList& list = get<KList>(kContent);
    list.SetColumns(1);
    list.react([this](KList*, int32_t index) { heard += fmt("selected{0} ", index); });
    list.onAllItemCreated.AddListener([this] { heard += "all "; });
    return list;
  }
  KScrollPage& paged() {
    show(R"(
  ScrollPage_p 600x100
    mask fill
      content =List:pageable
        item 300x100 off c=ffffff
    pager 20x20 @0,-120 =List
      item 20x20 off
        Image_spotlight 20x20)");
    auto& pages = get<KScrollPage>("ScrollPage_p");
    // Two columns and one row make a page: two items of 300 fill the window of 600.
    pages.ContentList()->SetDirection(KList::LeftToRight, 2, 1);
    pages.ContentList()->onAllItemCreated.AddListener([this] { heard += "all "; });
    return pages;
  }
  void tapItem(KList& list, int32_t index) { ui.tap(list, fmt("item_{0}", index)); }
};
}  // namespace

TEST_F(Lists, FillReplacesAndSetDataListAppends) {
  KList::emptyStr = "Nothing";
  KList& list = scrolled();
  list.Fill<NumberItem>(numbers(2));
  // Appends to the two items of Fill, so the record 7 gets index 2, which the next line selects.
  list.SetDataList<NumberItem>(numbers(1, 7));
  list.SelectedIndex(2);
  EXPECT_EQ(shownBy(list), "0 1 [7]");
  EXPECT_FALSE(node("ScrollView_v/neirong").activeSelf());
  list.Fill<NumberItem>(numbers(0));
  // An empty filling also drops the selection and brings up the node with the text of emptyStr.
  EXPECT_EQ(list.SelectedIndex(), -1);
  EXPECT_TRUE(node("ScrollView_v/neirong").activeSelf());
  EXPECT_EQ(ui.text(*root, "ScrollView_v/neirong/Label_txtneirong"), "Nothing");
  // Disposal is seen after a step. The three are the two items of Fill and the one that was
  // appended.
  engine.step();
  EXPECT_EQ(eng::single<Counts>().disposed, 3);

  // Neither removing from an empty list nor naming an unknown class throws. Each leaves one line
  // in the error log, hence two.
  list.RemoveItemAt(0);
  list.SetDataListByLua("Unknown", boxRecords(numbers(1)), 0);
  EXPECT_EQ(splitNonEmpty(errors(), "\n").size(), 2u);
}

TEST_F(Lists, RefillKeepsTheItemsThatAreThere) {
  KList& list = scrolled();
  list.Refill<NumberItem>(numbers(3));
  list.SelectedIndex(1);
  // The handle proves that the second Refill puts new records into the same item objects, and that
  // the selection stays at its index: 8 is in brackets where 1 was.
  const Handle kept = list.Item(1);
  list.Refill<NumberItem>(numbers(3, 7));
  engine.step();
  EXPECT_EQ(shownBy(list), "7 [8] 9");
  EXPECT_TRUE(kept == list.Item(1));
  list.Refill<NumberItem>(numbers(2));
  EXPECT_EQ(shownBy(list), "0 1");

  // Two of the four items exist at once, and the records 2 and 3 wait for a later step. Refill
  // must cancel them, or they would turn up behind 5 and 6 during the five steps.
  list.Fill<NumberItem>(numbers(4), 2);
  list.Refill<NumberItem>(numbers(2, 5));
  engine.step(0.03, 5);
  EXPECT_EQ(shownBy(list), "5 6") << "those that were still to come are outdated";
}

TEST_F(Lists, ARecordWithAFaultHidesOnlyItsItem) {
  KList& list = scrolled();
  // Refresh throws for -1. The list catches it, hides that item and goes on with the record 2.
  list.Fill<NumberItem>(std::vector{0, -1, 2});
  EXPECT_EQ(shownBy(list), "0 2");
  // The same fault in the windowed filling. The next FillLong reuses the items, so the one hidden
  // for -1 must become visible again.
  list.FillLong<NumberItem>(std::vector{-1, 1, 2});
  EXPECT_EQ(shownBy(list), "1 2");
  list.FillLong<NumberItem>(numbers(3));
  EXPECT_EQ(shownBy(list), "0 1 2");
  EXPECT_THROW(list.AddItem<NumberItem>(-1), IndexError) << "who adds a single one decides what becomes of it";
}

TEST_F(Lists, ARowWithAFaultKeepsItsPlaceAndComesBackWhenItCanBeShown) {
  KList& list = scrolled();
  list.Fill<NumberItem>(std::vector{0, -1, 2});
  // The hidden row still counts: the third record is item_2 and reports index 2, although it's the
  // second one to be seen.
  tapItem(list, 2);
  EXPECT_EQ(news() + shownBy(list), "selected2 0 [2]") << "the record before it is another one";
  eng::single<Counts>().hasNegative = true;
  // The redraw now succeeds and shows the item again. Its place was kept all the time: one row
  // down is y = -100.
  list.Item(1)->DoRefreshData();
  EXPECT_EQ(shownBy(list), "0 -1 [2]");
  EXPECT_EQ(list.GetItemPosition(1), Vec2(0, -100));
}

TEST_F(Lists, ARowThatAScriptDestroysMakesRoomForTheNext) {
  KList& list = scrolled();
  // Tried with the list on screen and hidden, since the rest must close up in both cases.
  for (const bool isShown : {true, false}) {
    list.Fill<NumberItem>(numbers(3));
    root->Visible(isShown);
    // Two ways to lose an item: its whole node goes, or just the item component while its node is
    // left.
    eng::destroy(&list.Item(0)->node());
    eng::destroy(list.Item(1));
    engine.step();
    EXPECT_EQ(shownBy(list), "2");
    root->Visible(true);
    engine.step();
    // The survivor with the record 2 is now found under the name item_0, so names and indices have
    // moved up. It's tapped after root is visible again and a step has passed.
    tapItem(list, 0);
    EXPECT_EQ(shownBy(list), "[2]");
  }
}

TEST_F(Lists, BatchesEndWithTheirEventsOrWithRemoveAll) {
  KList& list = scrolled();
  // A second argument above 0 is the number of items made at a time: three at once, then three
  // more in each step.
  list.Fill<NumberItem>(numbers(10), 3);
  // Item 5 doesn't exist yet, so the jump has to be remembered until it does. It ends at 5 * 100 =
  // 500.
  get<KScrollView>("ScrollView_v").JumpToSelectedIndex(5);
  for (int count : {3, 6, 9, 10}) {
    // With heard in the text, the comparison also shows that the event hasn't come yet, even when
    // the tenth item is there. It follows in the step after that.
    EXPECT_EQ(toText(list.Count()) + heard, toText(count));
    engine.step();
  }
  EXPECT_EQ(news(), "all ");
  EXPECT_NEAR(list.node().rect()->at().y, 500, 0.01);

  // The second filling cancels the first, whose event is never heard. It has no batches itself and
  // so raises none.
  list.Fill<NumberItem>(numbers(10), 3);
  list.Fill<NumberItem>(numbers(2, 50));
  engine.step(0.03, 5);
  EXPECT_EQ(shownBy(list) + news(), "50 51");

  list.Fill<NumberItem>(numbers(10), 3);
  // Hiding ends the running batch without its event. A batched filling of a hidden list makes its
  // items at once and does raise it, so "all " is heard a single time.
  root->Visible(false);
  EXPECT_FALSE(list.IsExecutingBatch());
  list.Fill<NumberItem>(numbers(4), 1);
  EXPECT_EQ(shownBy(list) + news(), "0 1 2 3all ");
}

TEST_F(Lists, ClicksMoveTheSelection) {
  KList& list = scrolled();
  list.Fill<NumberItem>(numbers(3));
  list.onItemClicked.AddListener([this](KList*, KListItemBase*) { heard += "click "; });
  // The click is reported before the selection changes. A second tap on item 1 clicks again but
  // selects nothing new.
  for (int32_t index : {1, 1, 2}) tapItem(list, index);
  EXPECT_EQ(news() + shownBy(list), "click selected1 click click selected2 0 1 [2]");
  list.EnableMultiSelect = true;
  // Several can now be selected and a tap toggles: 0 goes on, 1 goes on and off again, and 2 keeps
  // its state from before.
  for (int32_t index : {0, 1, 1}) tapItem(list, index);
  EXPECT_EQ(shownBy(list), "[0] 1 [2]");

  // The handler refills the list in the middle of a click, so what follows the handlers mustn't
  // touch the clicked item or select its successor at the same index.
  list.onItemClicked.AddListener([&](KList*, KListItemBase*) { list.Fill<NumberItem>(numbers(2)); });
  list.SelectedIndex(-1);
  news();
  tapItem(list, 1);
  EXPECT_EQ(news() + shownBy(list), "click 0 1") << "the clicked item is gone";
}

TEST_F(Lists, ASlipCountsAsAClickWhereTheDeviceNeedsIt) {
  KScrollRect::IsNeedDragFix = true;
  KList& list = scrolled();
  list.Fill<NumberItem>(numbers(3));
  auto& buy = partOf<KButton>(list.node(), "item_0/Button_buy");
  buy.react([this] { heard += "bought "; });
  // A slip of 9 is a drag and selects nothing, while one of 5 counts as a click. On the button it
  // goes to the button and not to the row, and a button that can't be used swallows it.
  ui.drag(list, "item_2", 9, 0);
  ui.drag(list, "item_1", 5, 0);
  ui.drag(list, "item_0/Button_buy", 5, 0);
  buy.interactable(false);
  ui.drag(list, "item_0/Button_buy", 5, 0);
  EXPECT_EQ(news(), "selected1 bought ");
}

// His finger rests on a row of pages, and slips by some pixels.
TEST_F(Lists, ATapThatSlipsTurnsNoPage) {
  KScrollPage& pages = paged();
  pages.Fill<NumberItem>(numbers(6));
  pages.ContentList()->react([this](KList*, int32_t index) { heard += fmt("selected{0} ", index); });
  // The 30 steps let the page come to rest, so CurrentPage() is the final one. A pull of -5
  // selects and stays on page 0; one of -50 turns to page 1 and selects nothing.
  const auto pull = [&](float way) {
    ui.drag(*pages.ContentList(), "item_1", way, 0);
    engine.step(0.03, 30);
    return news() + toText(pages.CurrentPage());
  };
  news();
  EXPECT_EQ(pull(-5), "selected1 0");
  EXPECT_EQ(pull(-50), "1");
}

TEST_F(Lists, AWheelOfNumbersRestsOnOneAfterASlip) {
  show(R"(
  ScrollView_wheel 100x200
    mask fill
      content =List:pageable
        item 100x40 off c=ffffff
          Label_txtLevel)");
  auto& wheel = *node("ScrollView_wheel").add<ModuleCommonUI::NumberPicker>();
  wheel.InitPicker(1, 9);
  wheel.CurrentValue(5);
  engine.step();
  // The numbers begin at 1, so the value 5 is item_4. Six pixels are a small part of an item's 40,
  // and the wheel settles back on 5.
  ui.drag(wheel, "mask/content/item_4", 0, -6);
  engine.step(0.03, 30);
  EXPECT_EQ(wheel.CurrentValue(), 5);
}

TEST_F(Lists, Cells) {
  KList& list = scrolled();
  // The vertical gap comes first: 100 + 5 makes the step of 105 and 400 + 10 that of 410. Padding
  // goes top, right, bottom, left, so the first cell starts at (4, 1).
  list.SetGap(5, 10);
  list.SetPadding(1, 2, 3, 4);
  // A gap for wide screens, which has no effect until AspectChange reports a ratio of at least 8
  // to 5.
  list.SetGap(99, 99, KList::GreaterOrEqual8To5);
  const struct {
    KList::KListDirection direction;
    // With both limits set, columns times rows make a page. Index 6 of a 3x2 page opens the next
    // one at column 3. Downwards, index 7 of a 2x3 page is the second on its page, so row 3 + 1 =
    // 4. With 4 columns and no limit on rows, 9 is row 2, column 1.
    int32_t columns, rows, index;
    Vec2 cell;
  } cases[] = {{KList::LeftToRight, 3, 2, 5, {2, 1}},
               {KList::LeftToRight, 3, 2, 6, {3, 0}},
               {KList::TopToDown, 2, 3, 7, {0, 4}},
               {KList::LeftToRight, 4, KList::kUnlimited, 9, {1, 2}},
               {KList::LeftToRight, 0, -1, 2, {2, 0}}};
  for (const auto& c : cases) {
    list.SetDirection(c.direction, c.columns, c.rows);
    EXPECT_EQ(list.CalculateItemPosition(c.index), c.cell * Vec2(410, 105) + Vec2(4, 1)) << c.index;
  }
  list.SetColumns(1);
  list.Fill<NumberItem>(numbers(3));
  list.Item(1)->Visible(false);
  list.DoLayout();
  // A hidden item gives up its index and place in the layout. Two rows remain: 1 + 100 + 5 + 100 +
  // 3 = 209 high and 4 + 400 + 2 = 406 wide.
  EXPECT_EQ(list.Item(2)->Index, 1);
  EXPECT_EQ(list.node().rect()->size(), Vec2(406, 209));
  // 1600 to 1000 is exactly 8 to 5, so the limit itself already switches to the gap of 99.
  list.AspectChange(1600, 1000);
  EXPECT_EQ(list.TopToDownGap(), 99);
}

TEST_F(Lists, ACentredRowStaysOneRowWhereItDoesNotFit) {
  show(R"(
  ScrollView_v 400x100
    mask fill
      content =List
        item 100x100 off)");
  KList& list = get<KList>(kContent);
  layOutCentredRow(list, get<KScrollView>("ScrollView_v"), 10);
  const auto places = [&](int32_t count) {
    list.Fill<NumberItem>(numbers(count));
    std::vector<std::string> corners;
    for (const auto& item : list.ItemList()) {
      const Rect box = item->node().makeRect().boxIn(node("ScrollView_v/mask"));
      corners.push_back(fmt("{0},{1}", box.x, box.y));
    }
    return join(corners, " ");
  };
  // Three items with gaps of 10 take 320 of 400, which leaves 40 on either side. Five need 540:
  // they start at the left edge and run out on the right, in the same row. Both results carry an
  // extra half pixel.
  EXPECT_EQ(places(3), "40.5,-100 150.5,-100 260.5,-100");
  EXPECT_EQ(places(5), "0.5,-100 110.5,-100 220.5,-100 330.5,-100 440.5,-100");
}

TEST_F(Lists, ScriptsRedrawTheItemsOfOneClass) {
  script::lua().run(R"(
    texts = ''
    own = replace('DropDownItem.DoRefreshData', function(item) own(item) texts = texts .. item.Data.name end)
    replace('ModuleCommonUI.PickerItem.Data.set', function(item, data) texts = texts .. data end))",
                    "test");
  KList& list = scrolled();
  list.Fill<NumberItem>(numbers(2));
  // The scripts replace methods of two other item classes, so this one is drawn by its own code,
  // and once.
  EXPECT_EQ(list.Items<NumberItem>()[1]->drawn, 1);
  list.Fill<DropDownItem>(std::vector{make<DropDownItemData>("Gems", 0, 0)});
  // The replacement calls the original through own, so the label is filled as well as texts.
  EXPECT_EQ(get<eng::Text>("ScrollView_v/mask/content/item_0/Label_label").text(), "Gems");
  list.Fill<ModuleCommonUI::PickerItem>(std::vector<std::string>{" and more"});
  EXPECT_EQ(script::lua().globals().get<std::string>("texts"), "Gems and more");
}

TEST_F(Lists, ItemsOutsideTheWindowWait) {
  KList& list = scrolled();
  list.Fill<NumberItem>(numbers(9));
  // Index 3 starts at 300, just below the window. Its first drawing came with Fill; marked dirty,
  // it waits, and its image has no mesh either.
  NumberItem& fourth = *list.Items<NumberItem>()[3];
  fourth.SetDataDirty();
  engine.step(0.03, 2);
  auto arrows = [&] {
    return fmt("{0}{1}", get<eng::Image>("ScrollView_v/arrow/Image_arrowPrev").alpha(),
               get<eng::Image>("ScrollView_v/arrow/Image_arrowNext").alpha());
  };
  EXPECT_EQ(fourth.drawn, 1);
  EXPECT_TRUE(fourth.node().get<eng::Image>()->mesh().vertices.empty());
  EXPECT_EQ(arrows(), "01");
  // Pulling the list up by 100 brings the item into the window, which triggers the pending redraw
  // and shows the arrow for going back.
  ui.drag(list, "item_2", 0, 100);
  engine.step(0.03, 2);
  EXPECT_EQ(fourth.drawn, 2);
  EXPECT_FALSE(fourth.node().get<eng::Image>()->mesh().vertices.empty());
  EXPECT_EQ(arrows()[0], '1');
}

TEST_F(Lists, ALongOneHasItemsOnlyForItsWindow) {
  KList& list = scrolled();
  auto& view = get<KScrollView>("ScrollView_v");
  list.FillLong<NumberItem>(numbers(10'000));
  tapItem(list, 1);
  EXPECT_EQ(shownBy(list), "0 [1] 2");
  EXPECT_EQ(list.node().rect()->height(), 1'000'000);

  eng::single<Counts>().refreshed = 0;
  // At 150 the window covers 150 to 450, so rows 1 to 4. Rows 1 and 2 already have items, and just
  // 3 and 4 are drawn.
  list.node().rect()->at({0, 150});
  engine.step();
  EXPECT_EQ(shownBy(list), "[1] 2 3 4");
  EXPECT_EQ(eng::single<Counts>().refreshed, 2);
  view.JumpToSelectedIndex(9'999);
  EXPECT_EQ(shownBy(list), "9997 9998 9999");
  // The selection belongs to the record, not to the item: it survives while the record 1 has no
  // item and shows again on the way back.
  EXPECT_EQ(list.SelectedIndex(), 1);
  view.ResetContentPosition();
  EXPECT_EQ(shownBy(list), "0 [1] 2");
  // Three rows are shown, but the fourth item, needed at the half-scrolled position, is kept for
  // later use.
  EXPECT_EQ(list.Count(), 4);
  list.FillLong<NumberItem>(numbers(2, 5));
  EXPECT_EQ(shownBy(list), "5 6");
}

TEST_F(Lists, PagesReuseTheirItemsAndKeepTheSelectedRecord) {
  KPageableList& list = *paged().ContentList();
  list.Fill<NumberItem>(numbers(19));
  list.SelectedIndex(1);
  // Items exist for the page, the one before and the one after, six in all. At page 2 these are
  // the records 2 to 7, of which 6 and 7 are new. Page 9 holds the last record alone, so five are
  // shown. Page 0 has none before it and takes two after it.
  const struct {
    int32_t page, refreshed;
    const char* shown;
  } steps[] = {{1, 0, "0 [1] 2 3 4 5"},
               {2, 2, "2 3 4 5 6 7"},
               {9, 5, "14 15 16 17 18"},
               {7, 2, "12 13 14 15 16 17"},
               {0, 6, "0 [1] 2 3 4 5"}};
  for (const auto& step : steps) {
    eng::single<Counts>().refreshed = 0;
    list.CurrentPage(step.page);
    EXPECT_EQ(shownBy(list), step.shown);
    EXPECT_EQ(eng::single<Counts>().refreshed, step.refreshed) << step.page;
    EXPECT_EQ(list.SelectedIndex(), 1);
  }
  list.CurrentPage(5);
  list.SelectedIndex(10);
  EXPECT_EQ(shownBy(list), "8 9 [10] 11 12 13");
  EXPECT_EQ(list.GetItemPosition(10).x, 3000);
  list.SetDataList<NumberItem>(numbers(0));
  // An empty list hides the six items but keeps them for reuse.
  EXPECT_EQ(toText(list.Count()) + shownBy(list), "6");
}

TEST_F(Lists, TurningThePageCompletesTheFirstFilling) {
  KPageableList& list = *paged().ContentList();
  list.SetDataList<NumberItem>(numbers(20), 1);
  // The page is turned while items are still being made one at a time. The filling has to finish
  // with the six for pages 0 to 2 and raise its event once.
  list.CurrentPage(1);
  engine.step(0.03, 8);
  EXPECT_EQ(news() + shownBy(list), "all 0 1 2 3 4 5");
}

TEST_F(Lists, SwipesTurnPagesAndAskForMoreAtTheEnds) {
  KScrollPage& pages = paged();
  pages.Fill<NumberItem>(numbers(5));
  pages.react([this](KScrollPage*, int32_t page) { heard += fmt("page{0} ", page); });
  pages.onRequestPrePage.AddListener([this](KScrollPage*) { heard += "before "; });
  pages.onRequestNextPage.AddListener([this](KScrollPage*) { heard += "more "; });
  news();
  // Five records make pages 0 to 2. Pulling right on the first page or left on the last one turns
  // nothing and asks for more instead.
  for (float way : {50, -50, -50, -50, 50, 50}) {
    ui.drag(pages, "mask", way, 0);
    engine.step(0.03, 12);
  }
  EXPECT_EQ(news(), "before page1 page2 more page1 page0 ");
  eng::input().touch(0, eng::TouchPhase::Began, {300, 1390});
  eng::input().touch(0, eng::TouchPhase::Moved, {350, 1390});
  // The finger ends at (-1, -1), far to the left. Taken as movement, that would turn to the next
  // page; the 50 to the right before it is what counts.
  eng::input().touch(0, eng::TouchPhase::Ended, {-1, -1});
  engine.step(0.03, 12);
  EXPECT_EQ(news(), "before ") << "a finger that is taken away has swiped no farther";
  ui.drag(pages, "mask", 0, 30);
  // The number is limited to the last page, 2, so the content rests at -2 * 600. A page set by
  // code isn't reported to the listener, nor does a vertical drag turn one.
  pages.CurrentPage(7);
  engine.step(0.03, 12);
  EXPECT_EQ(news(), "");
  EXPECT_EQ(node("ScrollPage_p/mask/content").rect()->at().x, -1200);
  EXPECT_TRUE(node("ScrollPage_p/pager/item_2/Image_spotlight").activeSelf());
  EXPECT_EQ(node("ScrollPage_p/pager").rect()->at().x, 260);
  pages.Fill<NumberItem>(numbers(1));
  EXPECT_EQ(errors(), "");
}

TEST_F(Lists, ATreeFoldsAndSelects) {
  show(R"(
  Tree_t 300x600
    menu 300x40 off c=ffffff
    detail 280x30 @20,0 off c=ffffff)");
  auto& tree = get<KTree>("Tree_t");
  auto toggleDetails = [&] { tree.SetDetailList(typeOf<DetailItem>(), 1, boxRecords(numbers(2)), 0, true); };
  auto lastMenuAt = [&] { return -node("Tree_t/menu_2").rect()->at().y; };
  tree.onSelectedDetailIndexChanged.AddListener(
      [this](KTree*, KTreeDetailItem* item) { heard += toText(item->Index); });
  tree.SetPadding(10, 0, 0, 0);
  // The second list replaces the first while that is still being built one menu at a time. The
  // three steps would bring up any left over.
  tree.SetMenuList(typeOf<MenuItem>(), boxRecords(numbers(9)), 1, true);
  tree.SetMenuList(typeOf<MenuItem>(), boxRecords(numbers(3)), 0, true);
  engine.step(0.03, 3);
  toggleDetails();
  // Below the padding of 10, the menu at index 1 spans 53 to 93, and its second detail starts at
  // 126. The last menu then begins at 162 and ends at 202, the height of the tree.
  EXPECT_EQ(node("Tree_t/detail_1_1").rect()->at(), Vec2(20, -126));
  EXPECT_EQ(tree.node().rect()->height(), 202);
  for (int i = 0; i < 3; i++) tap("Tree_t/detail_1_1");
  EXPECT_EQ(news(), "11") << "on, off, on";
  // The same call on an open menu folds it, and the last menu moves from 162 back to 96.
  toggleDetails();
  EXPECT_EQ(lastMenuAt(), 96);
  // Removing the details of the menu must leave it able to unfold again with both of them.
  tree.RemoveDetailItemIndex(1, true);
  toggleDetails();
  EXPECT_EQ(lastMenuAt(), 162);
}
