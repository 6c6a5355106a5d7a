// Widgets that many features share.
#include "core/Global.h"
#include "core/time/TimerHeap.h"
#include "events/MarketEvents.h"
#include "Replaced.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/kit/lists/nextPage.h"
#include "ui/Widgets.h"
#include "ui/widgets/growing/LevellingRun.h"
#include "ui/widgets/input/FilteredInput.h"
#include "ui/widgets/input/MarketNumberInputView.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/SecondsLeft.h"

namespace {

using Run = LevellingRun;

// Something that takes 3 pieces for each of its levels, up to the third.
class GrowingView : public KContainer {
  CLASS(GrowingView, KContainer);
  // The run goes by the answer: from level 1 the third piece brings fed to 3, which returns to 0
  // and raises the level. Level 3 is checked first, so nothing is counted there. held stays as it
  // is until send().
  Run::Step use(int32_t, int64_t pieces) {
    if (level == 3) return Run::Step::AtTop;
    fed += int32_t(pieces);
    if (fed < 3) return Run::Step::More;
    fed -= 3;
    level++;
    return Run::Step::LevelUp;
  }
  // Pieces leave held here and not in use(), and three pieces of item 7 are logged as "3x7 ".
  void send(int32_t itemId, int64_t pieces) {
    sent += fmt("{0}x{1} ", pieces, itemId);
    held -= pieces;
  }
  Run::Material feathers() const { return {.itemId = 7, .held = held}; }

  int32_t level = 1, fed = 0;
  int64_t held = 20;
  std::string sent;
  Run run{this, {.use = bind(this, &GrowingView::use), .send = bind(this, &GrowingView::send)}};
};
DESCRIBE(GrowingView)

struct SharedWidgets : Widgets {
  void pass(int frames) {
    for (; frames > 0; frames--) {
      engine.step(1.0 / 60);
      FrameTimerHeap::Tick();
    }
  }
  GrowingView& growing() {
    show("\n  Container_wing 100x100");
    return *root->AddChildComponent<GrowingView>("Container_wing");
  }
};

TEST_F(SharedWidgets, AFieldWhoseStartFailedCanBeTyped) {
  show(R"(
  Container_name 400x60
    Container_inputHint 100x60 @300,0
      Label_txtinputHint 100x30
    Input_validateInput 300x60)");
  const Replaced slip(typeOf<FilteredInput>(), "ClearInputContent", [](auto) { throw Error("a slip"); });
  root->AddChildComponent<FilteredInput>("Container_name");
  engine.step();
  tap("Container_name/Input_validateInput");
  eng::type("Tom");
  engine.step();
  EXPECT_TRUE(contains(errors(), "FilteredInput.wake of ")) << "and nothing worse";
}

TEST_F(SharedWidgets, AButtonRestsUntilHeHasNoticed) {
  show("\n  Button_draw 100x40");
  KButton& draw = get<KButton>("Button_draw");
  const auto isUsableAfter = [&](int seconds) {
    // Ten steps of 0.1 for a second and one more: 1 gives 1.1 seconds, 0 a single step.
    engine.step(0.1, 10 * seconds + 1);
    return draw.interactable();
  };
  restUntilNoticed(draw);
  EXPECT_FALSE(isUsableAfter(1));
  draw.endRest();  // he has chosen another thing,
  EXPECT_TRUE(draw.interactable());
  restUntilNoticed(draw);  // which becomes dearer, too
  // The first rest began 2.2 seconds ago but the second only 1.1, so a timer left over from the
  // first would show here.
  EXPECT_FALSE(isUsableAfter(1)) << "the first rest has ended the second";
  root->Visible(false);
  engine.step(0.1, 10);
  root->Visible(true);
  EXPECT_TRUE(isUsableAfter(0)) << "he has closed the panel meanwhile";

  restUntilNoticed(draw);
  // False is what disables: the argument tells whether the button may be used.
  draw.SetButtonDisable(false);
  EXPECT_FALSE(isUsableAfter(3)) << "a script has disabled it meanwhile";
  restUntilNoticed(draw);
  draw.endRest();
  EXPECT_FALSE(isUsableAfter(3)) << "that was no rest";
}

TEST_F(SharedWidgets, SecondsThatAreLeftFollowTheirClock) {
  constexpr uint64_t kNow = 1'700'000'000;
  show("");
  SecondsLeft own(root.get()), untilRace(root.get());
  std::vector<int32_t> ownShown;
  int32_t untilRaceShown = 0, ends = 0;
  const auto play = [&](double seconds) {
    for (const double end = eng::realTimeD() + seconds; eng::realTimeD() < end;) {
      engine.step(1.0 / 30);
      TimerHeap::Tick();
    }
  };
  Global::serverTimeStamp(kNow * 1000);
  own.start(
      600, [&](int32_t left) { ownShown.push_back(left); }, [&] { ends++; });
  untilRace.startUntil(
      kNow + 900, [&](int32_t left) { untilRaceShown = left; }, [&] { ends++; });
  play(599.5);
  // One call for each second from 600 down to 1 makes 600 calls in 599.5 seconds, and the other
  // count stands at 900 - 599 = 301.
  EXPECT_EQ(ownShown.size(), 600u);
  EXPECT_EQ(ownShown.back(), 1);
  EXPECT_EQ(untilRaceShown, 301);
  play(0.6);
  EXPECT_EQ(ends, 1);
  Global::serverTimeStamp((kNow + 890) * 1000);
  play(1.1);
  EXPECT_EQ(untilRaceShown, 9);
  Global::serverTimeStamp((kNow + 950) * 1000);
  play(1);
  EXPECT_EQ(untilRaceShown, 0);
  EXPECT_EQ(ends, 2);
  root->Visible(false);  // they are members of their view, and never outlive it
}

TEST_F(SharedWidgets, ARunSendsWhatEachLevelTookAndWaitsForTheAnswer) {
  GrowingView& wing = growing();
  EXPECT_TRUE(wing.run.tap(wing.feathers()));
  pass(60);
  EXPECT_EQ(wing.sent, "3x7 ");
  EXPECT_EQ(wing.run.state(), Run::State::Waiting);
  wing.run.onAnswer(wing.feathers());
  pass(60);
  // The first answer let the run take its second level. This one finds level 3, where use() gives
  // AtTop, so there is no third send.
  wing.run.onAnswer(wing.feathers());
  pass(60);
  EXPECT_EQ(wing.sent, "3x7 3x7 ");
  EXPECT_EQ(wing.run.state(), Run::State::Idle) << "at the top nothing is used";
}

TEST_F(SharedWidgets, ARunTakesNoMoreThanTheLevelWhenTheServerTellsItAnew) {
  GrowingView& wing = growing();
  wing.run.tap(wing.feathers());
  for (int frame = 0; frame < 60 && wing.fed < 2; frame++) pass(1);
  wing.fed = 0;  // it doesn't know of them yet
  // Feeding on from the old count of 0 would use 2 + 3 = 5 pieces for a level of three. The run
  // sends its 2 and waits instead; with the answer fed is 2, and one more is enough.
  wing.run.onNews();
  pass(60);
  EXPECT_EQ(wing.sent, "2x7 ");
  wing.fed = 2;
  wing.run.onAnswer(wing.feathers());
  pass(60);
  EXPECT_EQ(wing.sent, "2x7 1x7 ");
}

TEST_F(SharedWidgets, ARunAwaitsTheAnswerToWhatWasFedBefore) {
  GrowingView& wing = growing();
  const auto stopAndStart = [&] {
    // The first tap stops the run and the second starts it again, which is accepted even while an
    // answer is due.
    for (int tap = 0; tap < 2; tap++) EXPECT_TRUE(wing.run.tap(wing.feathers()));
    pass(60);
  };
  wing.run.tap(wing.feathers());
  for (int frame = 0; frame < 60 && wing.fed == 0; frame++) pass(1);
  stopAndStart();
  EXPECT_EQ(wing.sent, "1x7 ") << "the server may count otherwise";
  stopAndStart();
  wing.run.onAnswer(wing.feathers());
  pass(60);
  EXPECT_EQ(wing.sent, "1x7 2x7 ");
  // This sends one piece without use(), so fed stays 0. Two answers are due now, for the 2x7 and
  // this 1x7, and the new run feeds after the second, taking the level's full 3.
  wing.run.feedOne(7);
  wing.run.tap(wing.feathers());
  wing.run.onAnswer(wing.feathers());
  pass(60);
  EXPECT_EQ(wing.sent, "1x7 2x7 1x7 ") << "that was the answer before";
  wing.run.onAnswer(wing.feathers());
  pass(60);
  EXPECT_EQ(wing.sent, "1x7 2x7 1x7 3x7 ");

  wing.run.tap(wing.feathers());
  // Six seconds without an answer, and the run no longer waits for it. The level goes back to 1
  // because level 3 would take nothing.
  engine.step(6);
  wing.level = 1;
  wing.run.tap(wing.feathers());
  pass(60);
  EXPECT_EQ(wing.sent, "1x7 2x7 1x7 3x7 3x7 ") << "an answer may be lost";
}

TEST_F(SharedWidgets, ARunEndsForGoodWhenItIsStoppedRefusedHiddenOrOutOfMaterial) {
  GrowingView& wing = growing();
  const auto begin = [&] {
    wing.level = 1;
    wing.fed = 0;
    wing.sent.clear();
    EXPECT_TRUE(wing.run.tap(wing.feathers()));
    for (int frame = 0; frame < 60 && wing.fed == 0; frame++) pass(1);
  };
  // Expects the run to stay idle and send nothing new, even after an answer. That answer also
  // settles what the stop has sent, or the next begin() would find the run still waiting.
  const auto ended = [&] {
    const std::string sent = wing.sent;
    wing.run.onAnswer(wing.feathers());
    pass(60);
    return wing.run.state() == Run::State::Idle && wing.sent == sent;
  };
  begin();
  wing.run.tap(wing.feathers());
  EXPECT_EQ(wing.sent, fmt("{0}x7 ", wing.fed)) << "what was used goes out";
  EXPECT_TRUE(ended());

  begin();
  wing.run.onRefused();
  EXPECT_EQ(wing.sent, "");
  EXPECT_TRUE(ended());

  begin();
  wing.Visible(false);
  EXPECT_TRUE(ended());
  wing.Visible(true);

  // Two pieces can't fill a level of 3: the run sends them, which brings held to 0, and a further
  // tap is turned down.
  wing.held = 2;
  begin();
  pass(60);
  EXPECT_EQ(wing.sent, "2x7 ");
  EXPECT_EQ(wing.held, 0);
  wing.run.onAnswer(wing.feathers());
  EXPECT_TRUE(ended());
  EXPECT_FALSE(wing.run.tap(wing.feathers()));
}

TEST_F(SharedWidgets, AKeypadKeepsItsNumberWithinItsBounds) {
  tables.param(1087, "5,300");
  show("grown");
  auto& pad = *root->AddChildComponent<ModuleMarket::MarketNumberInputView>("Container_pad");
  const auto tell = [this](int32_t value) { heard += fmt("{0} ", value); };
  // Bracketed numbers come from the event and bare ones from the callback given to SetInfo(), so
  // one log shows who spoke and in what order.
  const Callback<void(int32_t)> announce = [this](int32_t value) { heard += fmt("[{0}] ", value); };
  EventDispatcher::AddEventListener(MarketEvents::NUMBER_COMFIRM, announce);
  const auto type = [&](std::initializer_list<const char*> keys) {
    pad.Visible(true);
    pad.SetInfo(tell);
    for (const char* key : keys) ui.tap(pad, fmt("Container_content/Button_{0}", key));
    return news();
  };
  EXPECT_EQ(type({"shuzi0", "shuzi4", "shuzi2"}), "0 4 42 ");
  // SetInfo() begins a new number, so the first 9 doesn't follow the 42. The third would make 999
  // and is cut to 300.
  EXPECT_EQ(type({"shuzi9", "shuzi9", "shuzi9", "queding"}), "9 99 300 300 [300] ");
  EXPECT_EQ(type({"shuzi3", "queding"}), "3 5 [5] ") << "while he types only the upper bound holds";
  EXPECT_EQ(type({"shuzi3", "qingchu"}), "3 0 ");
  // Hiding the pad ends the input too: the cleared 0 is raised to 5 and goes out by the event
  // alone. When no key was pressed the event carries -1.
  pad.Visible(false);
  EXPECT_EQ(news(), "[5] ");
  type({});
  pad.Visible(false);
  EXPECT_EQ(news(), "[-1] ");
  EXPECT_EQ(type({"queding"}), "[-1] ") << "the number that he had stays";
}

TEST_F(SharedWidgets, AListAsksForItsNextPageWhenItIsPulledPastItsEnd) {
  show(R"(
  ScrollView_v 400x300
    mask fill
      content =List
        item 400x100 off c=ffffff)");
  auto& view = get<KScrollView>("ScrollView_v");
  KList& list = get<KList>("ScrollView_v/mask/content");
  list.SetColumns(1);
  list.Fill<KListItemBase>(std::vector<int32_t>{1, 2, 3, 4, 5, 6});
  view.ScrollRect()->inertia = false;  // it stays where the finger leaves it
  whenPulledPastEnd(view, [this] { heard += "more "; });
  // Six rows of 100 in a view of 300 leave 300 to scroll. This drag uses 50 of them, and the next,
  // of 280, goes 30 past the end.
  ui.drag(list, "item_1", 0, 50);
  EXPECT_EQ(news(), "") << "there is more to see";
  engine.step(0.1, 20);
  ui.drag(list, "item_2", 0, 280);
  engine.step(0.1, 20);
  news();
  ui.drag(list, "item_5", 0, 60);
  EXPECT_EQ(news(), "more ");
  engine.step(0.1, 20);
  ui.drag(list, "item_4", 0, -60);
  EXPECT_EQ(news(), "");

  // Two rows fill 200 of the 300, so the list is at its end from the start, and the length of the
  // drag alone decides.
  list.Fill<KListItemBase>(std::vector<int32_t>{1, 2});
  engine.step(1);
  ui.drag(list, "item_1", 0, 5);
  EXPECT_EQ(news(), "") << "it is a tap that slips: the rows stay";
  ui.drag(list, "item_1", 0, 60);
  EXPECT_EQ(news(), "more ");
}

}  // namespace
