/*
 * Checks the widgets by building a small node tree from indented text with show, putting a widget
 * on a node with add, and then tapping, moving or stepping time. Listeners append to heard, and
 * news() hands over what has gathered and empties it, so a call covers the time since the one
 * before. List tests bind plain numbers and read the visible rows back as one string through
 * rangeOf. The bind counter and the faulty record are static and outlive a test, so whoever uses
 * them must zero them or put them back.
 */
#include <numeric>

#include "engine/Input.h"
#include "engine/system/files.h"
#include "events/InputEvents.h"
#include "features/character/titles/TitleData.h"
#include "journeys/onScreen.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/Widgets.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/effects/maskItems.h"
#include "ui/widgets/input/halfScreenInput.h"
#include "ui/widgets/input/holdButtons.h"
#include "ui/widgets/items/FilterChoice.h"
#include "ui/widgets/layout/CenterAlignComponent.h"
#include "ui/widgets/layout/textHelpers.h"
#include "ui/widgets/lists/CategoryList.h"
#include "ui/widgets/lists/DropDownList.h"
#include "ui/widgets/lists/ListLayoutComponent.h"
#include "ui/widgets/lists/scrollPages.h"
#include "ui/widgets/people/TitleHolder.h"
#include "ui/widgets/tweens/TweenProgressBar.h"
#include "ui/widgets/widgets.h"

namespace widgetTests {

// The count goes up before the throw, so a bind that fails is counted as well.
class Numbered : public ItemOf<int32_t> {
  CLASS(Numbered, KListItemBase);
  void Refresh() override {
    binds++;
    if (record() == faulty) throw Error("this one can't be shown");
  }
  STATIC_FIELD(int32_t, binds);
  // -1 matches no record, since upTo starts at 0.
  STATIC_FIELD(int32_t, faulty, -1);
};

class Chooser : public KContainer {
  CLASS(Chooser, KContainer);
  std::string told;
  // told is declared before the stepper, so the string exists before the callback can write to it
  // and is destroyed after it. The space behind each number keeps "1 1 " apart from "11 ".
  NumberStepper count{this,
                      {.plus = "Button_more", .minus = "Button_less", .slider = "Slider_s", .label = "Label_n"},
                      [this](int64_t n) { told += toText(n) + " "; }};
};

class Filtered : public KContainer {
  CLASS(Filtered, KContainer);
  // The callback does nothing, so a choice can be seen in the widget's own label but leaves no
  // trace in heard.
  FilterChoice choice{this, "Container_filter", [](KList*, KListItemBase*) {}};
};
DESCRIBE(Numbered, Chooser, Filtered)

std::vector<int32_t> upTo(int count) {
  // Each record equals its index, so a row's record also tells its place in the data. A count of 0
  // gives an empty list.
  std::vector<int32_t> all(count);
  std::iota(all.begin(), all.end(), 0);
  return all;
}

// "4..23 [6]": the first and the last record that have an item, and the selected ones.
std::string rangeOf(const KList& list) {
  std::vector<int32_t> records;
  std::string selected;
  for (const Numbered* item : list.Items<Numbered>()) {
    // A pool can hold more items than there are records, so the hidden ones must not count.
    if (!item->Visible()) continue;
    // Neighbouring items must hold neighbouring records: 4, 5, 7 ends here at the 7, and so does a
    // record shown twice. That is why two numbers are enough to describe the whole range.
    if (!records.empty() && item->record() != records.back() + 1) return "out of order";
    records.push_back(item->record());
    if (item->IsSelected()) selected += fmt(" [{0}]", item->record());
  }
  // front() and back() need at least one record, so a list that shows nothing gives an empty
  // string.
  return records.empty() ? "" : fmt("{0}..{1}{2}", records.front(), records.back(), selected);
}

struct GameWidgets : Widgets {
  template<class T> T& add(std::string_view path) { return *node(path).add<T>(); }
  // Time passes in frames of 10 ms. Rounding matters because a product such as 0.29 * 100 lies
  // just below 29 and would lose a frame if it were cut off.
  void run(double seconds) { engine.step(0.01, int(std::lround(seconds * 100))); }
  // Five rows of 80 fill the window of 400 exactly, and the glow is as high as its row. The
  // scrolling expectations below are worked out from these sizes.
  static constexpr const char* kScrolled = R"(
  ScrollView_v 400x400
    mask fill
      content =List
        item 400x80 off c=ffffff
          Container_glow 80x80
            fx_glow +KParticle)";
};

TEST_F(GameWidgets, ThePooledListRebindsOnlyWhatLeavesAndTheSelectionStaysWithItsRecord) {
  show(kScrolled);
  auto& view = add<PageableScrollView>("ScrollView_v");
  // Moves the content itself instead of dragging it; a positive y pushes the rows up. The list
  // rebinds during the step, so the counter is zeroed before it and then holds the binds of this
  // one move.
  auto scrollTo = [&](float y) {
    view.Content()->rect()->at({0, y});
    Numbered::binds = 0;
    engine.step();
    return rangeOf(*view.List());
  };
  view.LayOut({.columns = 1, .items = 20});
  // The last argument limits the first frame to 6 rows. The rest of the pool of 20 follows in the
  // next steps, while the content's height of 8000 comes from the 100 records of 80 each.
  view.SetDataList<Numbered>(upTo(100), true, 6);
  EXPECT_EQ(rangeOf(*view.List()), "0..5");
  engine.step(0.01, 3);
  EXPECT_EQ(view.Content()->rect()->height(), 8000);
  tap("ScrollView_v/mask/content/item_2");
  // At 400 the rows 0 to 4 have left the window, and one of them is kept as a margin. So 0 to 3
  // are reused for 20 to 23, which makes 4 binds. Record 2 has no item now, hence no "[2]", yet it
  // stays selected.
  EXPECT_EQ(scrollTo(400), "4..23");
  EXPECT_EQ(Numbered::binds, 4);
  EXPECT_EQ(view.SelectedIndex(), 2);
  EXPECT_EQ(node("ScrollView_v/mask/content/item_23").rect()->at().y, -23 * 80);
  // 7500 / 80 would start the range near row 93, but the pool of 20 has to end at record 99 and so
  // starts at 80. It shares nothing with 4..23, so all 20 items are bound anew.
  EXPECT_EQ(scrollTo(7500), "80..99");
  EXPECT_EQ(Numbered::binds, 20);
  view.SetDataList<Numbered>(upTo(30));
  EXPECT_EQ(rangeOf(*view.List()), "9..28");
  // The selection belongs to the record, so it has survived both the scrolling and the new data,
  // and shows again once record 2 gets an item.
  EXPECT_EQ(scrollTo(0), "0..19 [2]");
  view.SetDataList<Numbered>(upTo(15), 1, 3, true);
  EXPECT_EQ(rangeOf(*view.List()), "0..14");
  // The pool keeps its 20 items for 15 records; the five left over are hidden, which is why
  // rangeOf ends at 14.
  EXPECT_EQ(view.List()->Count(), 20);
}

TEST_F(GameWidgets, PooledPagesKeepTheNeighboursOfTheCurrentOne) {
  show("\n  ScrollPage_p 200x200\n    mask fill\n      content =List\n        item 100x100 off c=ffffff");
  auto& pages = add<PoolableScrollPage>("ScrollPage_p");
  // Two columns and two rows make pages of 4, so 18 records need 5 pages, the last with 2 records.
  // At most three pages have items: the current one and its neighbours.
  pages.List()->SetDirection(KList::LeftToRight, 2, 2);
  pages.SetDataList<Numbered>(upTo(18));
  EXPECT_EQ(rangeOf(*pages.List()), "0..7");
  // Each row holds a page, the range expected and the binds it costs. From page 3 to 4 the records
  // 4..15 become 8..17, and just 16 and 17 are new. Page 5 drops 8..11 without binding anything,
  // so going back to 4 costs 4 binds.
  for (auto [page, range, binds] : {std::tuple(2, "0..11", 4),
                                    {3, "4..15", 4},
                                    {4, "8..17", 2},
                                    {5, "12..17", 0},
                                    {4, "8..17", 4},
                                    {1, "0..7", 8}}) {
    Numbered::binds = 0;
    pages.UpdateContent(page, 5);
    EXPECT_EQ(rangeOf(*pages.List()), range);
    EXPECT_EQ(Numbered::binds, binds) << range;
  }
  // Record 7 is the last cell of the second page: 200 for the page before it plus 100 for the
  // column, and one row of 100 down.
  EXPECT_EQ(node("ScrollPage_p/mask/content/item_7").rect()->at(), Vec2(300, -100));
}

TEST_F(GameWidgets, ARowThatCantBeShownStaysHiddenWhateverItsListDoes) {
  Numbered::faulty = 5;
  show(
      "\n  ScrollPage_p 200x100\n    mask fill\n      content =List\n        item 100x100 off c=ffffff"
      "\n  ScrollPage_served 200x100\n    mask fill\n      content =List\n        item 100x100 off c=ffffff"
      "\n  List_drum 300x1440 +CategoryList\n    item 200x60 off grown");
  auto& pages = add<PoolableScrollPage>("ScrollPage_p");
  pages.List()->SetDirection(KList::LeftToRight, 2, 1);
  pages.SetPageCapacity(2);
  pages.SetDataList<Numbered>(upTo(8));
  auto& served = add<PageableScrollPage>("ScrollPage_served");
  served.SetDataList<Numbered>(upTo(6), 1, 2);
  auto& drum = get<CategoryList>("List_drum");
  // Looks for the record and not for an item's index, since a pooled item changes its record. It
  // is also false when no item holds record 5, so the checks at the end prove that the row can
  // appear at all.
  const auto isShown = [](const KList& list) {
    return std::ranges::any_of(list.Items<Numbered>(),
                               [](const Numbered* item) { return item->record() == 5 && item->Visible(); });
  };
  // With 2 records a page, record 5 is on page 3. The walk brings it in as a neighbour, makes it
  // current, then a neighbour and current again, and none of these moves may turn it visible.
  for (int32_t page : {2, 3, 4, 3}) {
    pages.UpdateContent(page, 4);
    EXPECT_FALSE(isShown(*pages.List())) << page;
  }
  // Record 5 is the last of 6 but not of 7, and selecting entry 4 puts it right beside the chosen
  // one in both cases.
  for (int32_t count : {6, 7}) {
    drum.SetDataList<Numbered>(upTo(count));
    drum.SelectedIndex(4);
    EXPECT_FALSE(isShown(drum)) << count;
  }
  EXPECT_FALSE(isShown(*served.List()));
  // Once the record can be shown, a new bind must bring the row back: through new data for the two
  // pages, and through a refresh of the single item for the drum.
  Numbered::faulty = -1;
  pages.SetDataList<Numbered>(upTo(8));
  pages.UpdateContent(2, 4);
  EXPECT_TRUE(isShown(*pages.List()));
  served.SetDataList<Numbered>(upTo(6), 2, 2);
  EXPECT_TRUE(isShown(*served.List()));
  drum.Item(5)->DoRefreshData();
  EXPECT_TRUE(isShown(drum));
}

TEST_F(GameWidgets, ASwipeBeyondAServerPageAsksOnceForTheNext) {
  show("\n  ScrollPage_p 200x200\n    mask fill\n      content =List\n        item 100x100 off c=ffffff");
  auto& pages = add<PageableScrollPage>("ScrollPage_p");
  pages.onRequestPage.AddListener([&](ScrollPageCompanion*, int32_t page) { heard += toText(page); });
  // These records are page 1 of 2, so the page asked for is 2, while CurrentPage starts at 0.
  pages.SetDataList<Numbered>(upTo(7), 1, 2);
  EXPECT_EQ(rangeOf(*pages.List()), "0..6");
  EXPECT_EQ(pages.ScrollPage()->CurrentPage(), 0);
  // Raises the event directly in place of a swipe. Dragging is off afterwards, so a second swipe
  // can't repeat the request.
  pages.ScrollPage()->onRequestNextPage.Invoke(pages.ScrollPage());
  EXPECT_EQ(news(), "2");
  EXPECT_FALSE(pages.ScrollPage()->Dragable);
}

TEST_F(GameWidgets, TheDrumGlidesOverHiddenEntries) {
  show("\n  List_drum 300x1440 +CategoryList\n    item 200x60 off grown");
  auto& drum = get<CategoryList>("List_drum");
  drum.react([&](KList*, int32_t index) { heard += toText(index); });
  drum.SetDataList<Numbered>(upTo(5));
  drum.SetHiddenList({2});
  // The second click falls into the glide that the first one started and is dropped. The choice is
  // told after the glide, so nothing is heard at 0.1 s and a single "3" at 0.3 s.
  drum.Item(3)->Click();
  drum.Item(1)->Click();
  run(0.1);
  EXPECT_EQ(news(), "");
  run(0.2);
  EXPECT_EQ(news(), "3");
  EXPECT_EQ(drum.Item(3)->node().localPos(), Vec3(39, -319));
  // Entry 1 lies one step of 72 above entry 3 and not two, since the hidden entry 2 takes up no
  // room.
  EXPECT_EQ(drum.Item(1)->node().localPos().y, -319 + 72);
  // The selected entry is now hidden itself, so the selection moves to 1, the first entry still
  // visible, without telling the listener.
  drum.SetHiddenList({0, 3});
  EXPECT_EQ(drum.SelectedIndex(), 1);
  EXPECT_EQ(news(), "");
}

TEST_F(GameWidgets, OneDropDownIsOpenAndTabsKeepTheirIndex) {
  show(R"(
  Container_a use=Widgets/DropDown.prefab
  Container_b use=Widgets/DropDown.prefab @300,0
  List_tabs 600x60 @0,-600
    item 120x48 off
      Toggle_tab fill)");
  auto &a = add<DropDownList>("Container_a"), &b = add<DropDownList>("Container_b");
  b.react([&](int32_t index) { heard += toText(index); });
  a.SetNames({"x"}, 0);
  // -1 selects nothing, and the label has "choose" to show instead of a name.
  b.SetNames({"one", "two"}, -1, "choose");
  tap("Container_a/Button_xialacaidan");
  tap("Container_b/Button_xialacaidan");
  EXPECT_FALSE(node("Container_a/ScrollView_scrollView").activeSelf());
  EXPECT_EQ(node("Container_b/ScrollView_scrollView/mask").rect()->height(), 88);
  tap("Container_b/ScrollView_scrollView/mask/content/item_1");
  EXPECT_EQ(news() + ui.text(b, "Label_txtSelected"), "1two");

  // News come while he is choosing: he has aimed at the row that lay there.
  tap("Container_b/Button_xialacaidan");
  run(1);
  // The place is measured before the names change, because it is the spot he aimed at and not
  // where the row may lie later.
  const Vec2 place = onScreen::placeToTouch("Container_b/ScrollView_scrollView/mask/content/item_0").value();
  b.RenewNames({"none", "one", "two"}, 2);
  // A tap 0.15 s after the change is ignored, since it was meant for the old row. The next one,
  // about 0.3 s after it, counts and chooses what lies there now.
  for (const char* heardThen : {"", "0"}) {
    run(0.15);
    eng::tapAt(place.x, place.y);
    run(0.02);
    EXPECT_EQ(news(), heardThen);
  }

  auto& tabs = add<ListToggleGroup>("List_tabs");
  tabs.react([&](ListToggleGroup*, int32_t index) { heard += toText(index); });
  tabs.SetDataList<ListToggleItem>(upTo(4));
  tap("List_tabs/item_3/Toggle_tab");
  EXPECT_FALSE(tabs.GetToggleList()[0]->on());
  // Index 3 is gone with the fourth tab, so the first tab is turned on. The listener hears nothing
  // of that: the "3" below comes from the tap.
  tabs.SetDataList<ListToggleItem>(upTo(3));
  EXPECT_TRUE(tabs.GetToggleList()[0]->on());
  EXPECT_EQ(news(), "3");
  // Turning a toggle on is told even when code does it, whereas SelectIndex moves the selection
  // silently; hence "1" and no "2".
  tabs.GetToggleList()[1]->on(true);
  tabs.SelectIndex(2);
  EXPECT_EQ(news(), "1") << "a toggle may also be turned on by code";
}

// What lay below the entry is a picture, whose new place he can't have read.
TEST_F(GameWidgets, ADoubleTapOnAnEntryIsForNothingBelowIt) {
  show(R"(
  Button_piece 700x700 c=ffffff
    label off
  Container_names use=Widgets/DropDown.prefab
  Container_filter 250x52 @0,-300
    Label_txtxuanzetiaojian 190x52
    Button_shanglacaidan 48x48 @200,0
    ScrollView_tiaojianliebiao 250x220 @0,-54 off
      mask fill
        content
          item 250x52 off c=ffffff
            Label_txttiaojian 220x52)");
  get<KButton>("Button_piece").react([this] { heard += "piece "; });
  auto& names = add<DropDownList>("Container_names");
  names.SetNames({"one", "two"}, 0);
  names.react([this](int32_t index) { heard += fmt("name {0} ", index); });
  auto& filter = *root->node().add<Filtered>();
  filter.choice.show({"one", "two"}, "one");
  const auto doubleTap = [&](const char* opener, const char* entry) {
    // A full second on either side of the opening tap keeps it apart from other taps, so that just
    // the pair below is a double tap.
    run(1);
    tap(opener);
    run(1);
    // The place must be read while the list is open, because the first tap closes it and the
    // second has to hit the same spot.
    const Vec2 place = onScreen::placeToTouch(entry).value();
    for (int i = 0; i < 2; i++) {
      eng::tapAt(place.x, place.y);
      run(0.15);
    }
    return news();
  };
  EXPECT_EQ(doubleTap("Container_names/Button_xialacaidan", "ScrollView_scrollView/mask/content/item_1"), "name 1 ");
  // The filter's callback tells nothing, so an empty string means that the picture below was not
  // tapped; the label then proves that the entry was chosen.
  EXPECT_EQ(doubleTap("Container_filter/Button_shanglacaidan", "ScrollView_tiaojianliebiao/mask/content/item_1"), "");
  EXPECT_EQ(ui.text(filter, "Container_filter/Label_txtxuanzetiaojian"), "two");
}

TEST_F(GameWidgets, TheStepperStaysWithinItsEndsAndTellsOnlyThePlayersChoices) {
  show("grown");
  auto& chooser = *root->node().add<Chooser>();
  // 9 is beyond the upper end of 2 and is cut to 2. The first tap therefore tells 2 again, the
  // next gives 1, and the last stays at 1, the lower end.
  chooser.count.reset(9, 2);
  for (const char* button : {"Button_more", "Button_less", "Button_less"}) tap(button);
  chooser.count.reset(1, 10);
  // Setting the slider raises its change event as a player's drag would, so it is told. The two
  // numbers given to reset are not.
  get<KSlider>("Slider_s").value(0.25f);
  EXPECT_EQ(chooser.told, "2 1 1 2 ");
  EXPECT_EQ(ui.text(chooser, "Label_n"), "2");
  // With an upper end of 0 there is no range to divide by, and the slider must rest at 0.
  chooser.count.reset(5, 0);
  EXPECT_EQ(get<KSlider>("Slider_s").value(), 0);
}

TEST_F(GameWidgets, HeldButtonsStopWhenHiddenOrWhenNothingIsLeft) {
  show("\n  Button_timer +TimerButton\n  Button_steps +EventTriggerButton");
  const auto event = make<eng::PointerEvent>();
  auto& timer = get<TimerButton>("Button_timer");
  timer.react([&] { heard += "click "; });
  timer.pointerDown(*event);
  run(1.2);
  // No release is sent, so hiding the button is what ends the hold; the two seconds after it bring
  // no further click.
  timer.Visible(false);
  run(2);
  EXPECT_EQ(news(), "click click ");

  auto& steps = get<EventTriggerButton>("Button_steps");
  int32_t left = 100;
  steps.Init("done", [&] { return left; });
  steps.ResponseEvent.AddListener([&](int32_t count) { heard += toText(count) + " "; });
  steps.pointerDown(*event);
  run(0.3);
  // left is read through a reference and so must be set before the event. The amounts double, 2,
  // 4, 8, and then stop at 9 instead of 16. The 0 ends the hold, so the last event is not answered
  // although 100 are left again.
  for (const int32_t next : {100, 100, 100, 0, 100}) {
    left = next;
    EventDispatcher::TriggerEvent("done");
  }
  EXPECT_EQ(news(), "2 4 8 9 ");
}

TEST_F(GameWidgets, RunsPlaysAndCountdownsEndOnce) {
  show("\n  ProgressBar_p\n  fx_once off +ParticleSystemWrapper lifeTime=1.5\n  Label_clock");
  auto& bar = add<TweenProgressBar>("ProgressBar_p");
  const KProgressBar& fill = get<KProgressBar>("ProgressBar_p");
  bar.SetProgress(80, 100);
  // 30 of 120 is less than the 80 of 100 before, but the bar doesn't run back: it fills to its end
  // first, which is why it is above 0.85 for a while, and then rises to 0.25.
  bar.SetProgress(30, 120);
  run(0.3);
  EXPECT_GT(fill.Value(), 0.85f);
  run(3);
  EXPECT_EQ(fill.Value(), 0.25f);
  int steps = 0;
  bar.onProgress.AddListener([&](float, float) { steps++; });
  bar.SetProgressWithLevel(500, 130, 0);  // beyond its end
  run(5);
  // Five seconds are 500 frames, so fewer than 45 reports show that the run has ended and doesn't
  // go on every frame.
  EXPECT_LT(steps, 45);

  auto& effect = add<KParticle>("fx_once");
  auto& clock = add<Countdown>("Label_clock");
  effect.react([&] { heard += "played "; });
  clock.react([&] { heard += "up "; });
  clock.SetTemplate("{0}s");
  effect.Play();
  clock.StartCountdown(3);
  // At 1.4 s the effect with its lifetime of 1.5 s is still playing, and the clock shows 2 with
  // 1.6 s left. Both end during the next run, each is told once, and the label is empty at the
  // end.
  run(1.4);
  EXPECT_EQ(news() + ui.text(*root, "Label_clock"), "2s");
  run(4);
  EXPECT_EQ(news() + ui.text(*root, "Label_clock"), "played up ");
}

TEST_F(GameWidgets, AnEffectThatWakesUnderACoveredPanelIsNotDrawn) {
  show(R"(
  Container_panel 100x100
    fx_late off)");
  // The disabled canvas is what makes the panel count as covered. The effect is off until Play, so
  // it has to find this out when it wakes; it stays active but goes to a layer that isn't drawn.
  eng::Canvas* canvas = node("Container_panel").add<eng::Canvas>();
  canvas->enabled(false);
  auto& effect = add<KParticle>("Container_panel/fx_late");
  effect.Play();
  EXPECT_EQ(effect.node().layer, UIManager::Nothing_LAYER);
}

TEST_F(GameWidgets, AnEffectIsSeenOnlyWhollyWithinItsWindow) {
  show(kScrolled);
  auto& list = get<KList>("ScrollView_v/mask/content");
  list.SetColumns(1);
  list.Fill<Numbered>(upTo(10));
  for (Numbered* item : list.Items<Numbered>())
    item->node().add<MaskEffectItem>()->Init(item->GetChild("Container_glow"), nullptr, true);
  auto seen = [&] {
    engine.step(0.01, 2);
    std::string indexes;
    for (Numbered* item : list.Items<Numbered>())
      if (item->GetChild("Container_glow/fx_glow")->activeSelf()) indexes += toText(item->Index);
    return indexes;
  };
  EXPECT_EQ(seen(), "01234");
  // Moved up by 90, row n reaches from 80n - 90 to 80n - 10. Row 1 starts at -10 and row 6 ends at
  // 470, so both are cut by the window of 0 to 400 and lose their effect; 2 to 5 fit.
  list.node().rect()->at({0, 90});
  EXPECT_EQ(seen(), "2345");
}

TEST_F(GameWidgets, TheNewestTitleOfARowIsTheOneThatIsHiddenBesideTheWindow) {
  for (const char* name : {"knight", "king"})
    eng::replaceFile(eng::packagedDir() + "/Resources/" + fmt(TitleData::PATH_FORMAT_WITH_LANGUAGE, name),
                     "node 1\nroot 80x80\n");
  show(kScrolled);
  auto& list = get<KList>("ScrollView_v/mask/content");
  list.SetColumns(1);
  list.Fill<Numbered>(upTo(10));
  auto& title = *list.Item(0)->GetChild("Container_glow")->add<TitleHolder>();
  title.isClipped = true;
  // The layout's own particle must go first, or the search below might find it in place of the
  // title's.
  eng::destroyNow(title.node().find("fx_glow"));
  // "knight" is asked for again after "king", so it is a new title and no mere repeat of the one
  // on show. Settling lets each effect arrive before the next is wanted.
  for (const char* name : {"knight", "king", "knight"}) {
    title.ShowEffect(name);
    ui.settle();
  }
  const Handle shown = title.node().below<KParticle>().at(0);
  EXPECT_TRUE(shown->node().activeSelf());
  // Row 0 now lies from -90 to -10, wholly outside of the window.
  list.node().rect()->at({0, 90});
  engine.step();
  EXPECT_FALSE(shown->node().activeSelf());

  title.ShowEffect("");
  list.node().rect()->at({});
  engine.step(0.01, 2);
  EXPECT_EQ(errors(), "") << "a row without a title has nothing to hide";
}

TEST_F(GameWidgets, OnlyTheFieldThatOpenedTheKeyboardTakesItsText) {
  show("\n  Input_name +HalfScreenInputAgent\n  Input_password @0,-100 +HalfScreenInputAgent");
  tap("Input_name");
  // Both fields share this one driver, so it has to remember which of them was tapped.
  UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIMain)->get<HalfScreenInputDriver>()->CommitInput("Ann");
  EXPECT_EQ(get<KInputField>("Input_name").text() + "|" + get<KInputField>("Input_password").text(), "Ann|");
}

TEST_F(GameWidgets, TextsAreCutWithTheirTagsWhole) {
  const TextFitWidthHelper fit(eng::TextSettings{});  // 10 units a letter
  // Tags take no width, so 25 units hold two letters. A tag that is open at a cut is closed there
  // and opened again in the next piece.
  EXPECT_EQ(join(fit.GetFitSplitContentList("a<b>bcd</b>e", 25), "|"), "a<b>b</b>|<b>cd</b>|e");
  // No letter fits into 5 units, yet each piece takes one, or the split would never get on. The
  // emoji's bytes stay together.
  EXPECT_EQ(join(fit.GetFitSplitContentList("好😀a", 5), "|"), "好|😀|a");
  EXPECT_EQ(fit.GetFitContent("<i>abc</i>", 20), "<i>ab</i>");
}

TEST_F(GameWidgets, RowsAndDigitsFindTheirPlaces) {
  show(R"(
  Container_row 400x50
    Image_a 100x50
    Image_b 100x50
    Image_c 100x50
  Container_number
    Container_num0 use=Widgets/DigitPlace.prefab
    Container_num1 use=Widgets/DigitPlace.prefab
    Container_num2 use=Widgets/DigitPlace.prefab)");
  eng::Node &row = node("Container_row"), &b = *row.child(1), &c = *row.child(2);
  auto& centre = add<CenterAlignComponent>("Container_row");
  centre.Init({row.child(0), &b, &c}, &row, &row, nullptr);
  centre.SetGap(10, 0);
  // Three cells of 100 with two gaps of 10 take 320 of 400, so they start at 40 and the last is at
  // 260. Two take 210, start at 95 and end with one at 205; a hidden cell leaves no gap.
  for (auto [showB, showC, last, x] :
       {std::tuple(true, true, &c, 260), {true, false, &b, 205}, {false, true, &c, 205}}) {
    b.active(showB);
    c.active(showC);
    centre.DoLayout();
    EXPECT_NEAR(last->rect()->at().x, x, 0.1);
  }

  auto& number = add<ArtisticNumberList>("Container_number");
  number.Init("Container_num", "Image_shuzi");
  // There are three places. Padding fills them with zeros, backwards order starts at the last
  // digit, a number too long keeps its first three digits, and a negative one shows as 0.
  for (auto [value, pads, forward, shown] : {std::tuple(7, false, true, "7"),
                                             {7, true, true, "007"},
                                             {123, false, false, "321"},
                                             {12345, false, true, "123"},
                                             {-4, false, true, "0"}}) {
    number.Refresh(value, pads, forward);
    std::string digits;
    // A digit is read from the last character of its image's name, so places without an image add
    // nothing.
    for (eng::Image* image : number.node().below<eng::Image>()) digits += image->node().name.back();
    EXPECT_EQ(digits, shown);
  }
}

}  // namespace widgetTests
