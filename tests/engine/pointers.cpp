/*
 * Feeds made-up mouse and finger input to a canvas of boxes and compares what the handlers write
 * with an expected text. Touchable builds the root and the event system, box() adds things to hit,
 * and small components append to pointerTrace, which pointersTraced() returns and empties. Input
 * waits for step(), whose frame finds the node under the pointer and calls its handlers. The early
 * tests cover routing, drawing order, hovering and dragging. The later ones turn on time: a tap on
 * something that has just appeared, changed or been paid for may be dropped, so their pauses and
 * places matter.
 */
#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/gestures.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Presses.h"
#include "engine/ui/Text.h"
#include "TestEngine.h"

namespace {
std::string pointerTrace;
std::string pointersTraced() { return std::exchange(pointerTrace, ""); }

// Each takes its own kinds of events and writes them down.
class Presses : public eng::Component {
  CLASS(Presses, eng::Component);
  void note(const char* what) { pointerTrace += node().name + "." + what + " "; }
  void pointerDown(eng::PointerEvent&) override { note("down"); }
  void pointerUp(eng::PointerEvent& e) override {
    note("up");
    // pointerUp comes before the click, so a handler can still take the click back here.
    if (refuses) e.clickable = false;
  }
  bool refuses = false;
};
class Clicks : public eng::Component {
  CLASS(Clicks, eng::Component);
  void pointerClick(eng::PointerEvent& e) override { pointerTrace += node().name + (e.dragging ? ".dragged " : ".click "); }
};
class Closes : public eng::Component {
  CLASS(Closes, eng::Component);
  void pointerClick(eng::PointerEvent&) override {
    pointerTrace += node().name + ".closed ";
    node().active(false);
  }
};
class Drags : public eng::Component {
  CLASS(Drags, eng::Component);
  void note(const char* what, eng::PointerEvent& e) {
    pointerTrace += node().name + "." + what + "(" + toText(e.movement.x) + ") ";
  }
  void beginDrag(eng::PointerEvent& e) override { note("begin", e); }
  void drag(eng::PointerEvent& e) override { note("drag", e); }
  // The expected texts say "end", so dragging must still be set while endDrag runs; "late end"
  // would show that it was cleared too early.
  void endDrag(eng::PointerEvent& e) override { note(e.dragging ? "end" : "late end", e); }
};
class Chosen : public eng::Component {
  CLASS(Chosen, eng::Component);
  void select(eng::PointerEvent* cause) override { pointerTrace += node().name + (cause ? ".select " : ".selectByCode "); }
  void deselect(eng::PointerEvent* cause) override {
    pointerTrace += node().name + (cause ? ".deselect " : ".deselectByCode ");
  }
  void pointerDown(eng::PointerEvent& e) override { eng::select(&node(), &e); }
  void submit() override { pointerTrace += node().name + ".submit "; }
};
class Hovers : public eng::Component {
  CLASS(Hovers, eng::Component);
  void pointerEnter(eng::PointerEvent&) override { pointerTrace += node().name + ".enter "; }
  void pointerExit(eng::PointerEvent&) override { pointerTrace += node().name + ".exit "; }
};
class Glass : public eng::Component {
  CLASS(Glass, eng::Component);
  // Refuses the hit at every point, so its node can't be hit while this component is enabled.
  bool letsHit(Vec2, const eng::Camera*) override { return false; }
};

// A canvas of 720 x 1440 pixels; boxes lie in it from its upper left corner.
struct Touchable : TestEngine {
  eng::Node* root = eng::create("root");
  eng::EventSystem* events = eng::create("EventSystem")->add<eng::EventSystem>();
  Touchable() {
    root->add<eng::Canvas>();
    root->add<eng::HitTester>();
    pointersTraced();
  }
  // place counts downward from the upper left, while input positions count upward from the lower
  // left. {100, 0, 100, 100} covers x from 100 to 200 and y from 1340 to 1440, so {150, 1400} lies
  // in it. Hits need the Graphic.
  eng::Node* box(const char* name, Rect place, eng::Node* parent = nullptr) {
    auto node = eng::create(name, parent ? parent : root);
    node->add<eng::Graphic>();
    node->rect()->hang(place.min(), place.size());
    return node;
  }
  int paid = 0;
  // The click itself marks the payment as final, with nextDiffers telling whether the next
  // purchase is a different one, and counts it in paid. The ten frames of a second let the button
  // grow old, so that the first tap isn't taken for one on something new.
  void sell(bool nextDiffers) {  // at the upper left
    box("buy", {0, 0, 100, 100})->add<eng::Button>()->clicked.add([=, this] {
      eng::presses().markFinal(nextDiffers);
      ++paid;
    });
    step(1, 10);
  }
  // Frames of no length bring in the press and the release without moving the clock, so the finger
  // rests for exactly the given time.
  void rest(double seconds, Vec2 place) {  // a tap that takes so long
    eng::input().pressButton(place);
    step(0);
    step(seconds);
    eng::input().releaseButton(place);
    step(0);
  }
  // The time passes before the tap, so in a chain of calls it is the pause since the last one. The
  // result also holds what was written earlier and not yet read.
  std::string tapAfter(double seconds, Vec2 place) {
    step(seconds);
    eng::tapAt(place.x, place.y);
    step(0);
    return pointersTraced();
  }
};
}  // namespace
DESCRIBE(Presses, Clicks, Closes, Drags, Chosen, Hovers, Glass)

TEST(Pointers, EachKindFindsItsOwnHandler) {
  Touchable e;
  auto list = e.box("list", {0, 0, 400, 400});
  auto item = e.box("item", {0, 0, 400, 100}, list);
  auto icon = e.box("icon", {10, 10, 80, 80}, item);
  list->add<Drags>();
  list->add<Clicks>();
  item->add<Presses>();
  icon->add<Clicks>();

  // The icon has no handler for presses, so these go up to the item, while the click stops at the
  // icon. A tap on the item beside the icon finds its click handler in the list.
  eng::tap("root/list/item/icon");
  e.step();
  EXPECT_EQ(pointersTraced(), "item.down item.up icon.click ");
  eng::tapAt(200, 1440 - 50);
  e.step();
  EXPECT_EQ(pointersTraced(), "item.down item.up list.click ");
  // The 300 pixels come as two moves of 150. beginDrag reports the first movement and drag repeats
  // it, and the drag takes the click away from the icon.
  eng::drag("root/list/item/icon", 300, 0);
  e.step();
  EXPECT_EQ(pointersTraced(), "item.down list.begin(150) list.drag(150) list.drag(150) list.end(0) item.up ");
  eng::drag("root/list/item/icon", 6, 0);
  e.step();
  EXPECT_EQ(pointersTraced(), "item.down item.up icon.click ") << "too short for a drag";

  icon->get<Clicks>()->enabled(false);
  eng::tap("root/list/item/icon");
  e.step();
  EXPECT_EQ(pointersTraced(), "item.down item.up list.click ") << "a disabled component handles nothing";
  item->get<Presses>()->refuses = true;
  eng::tap("root/list/item/icon");
  e.step();
  EXPECT_EQ(pointersTraced(), "item.down item.up ");
}

TEST(Pointers, AClickStaysOnOneHandler) {
  Touchable e;
  e.box("a", {0, 0, 100, 100})->add<Clicks>();
  e.box("b", {100, 0, 100, 100})->add<Clicks>();
  // Pressed on a and released on b, which makes a click on neither.
  eng::input().pressButton({50, 1400});
  eng::input().releaseButton({150, 1400});
  e.step();
  EXPECT_EQ(pointersTraced(), "");
  eng::input().touch(0, eng::TouchPhase::Began, {50, 1400});
  eng::input().touch(1, eng::TouchPhase::Began, {150, 1400});
  eng::input().touch(0, eng::TouchPhase::Ended, {60, 1390});
  e.step();
  eng::input().touch(1, eng::TouchPhase::Ended, {150, 1400});
  e.step();
  EXPECT_EQ(pointersTraced(), "a.click b.click ") << "each finger is a pointer of its own";
}

TEST(Pointers, HitWhatIsDrawnLast) {
  Touchable e;
  auto under = e.box("under", {0, 0, 100, 100}), over = e.box("over", {0, 0, 100, 100});
  auto at = [] {
    auto node = eng::hitAt({50, 1400}).node;
    return node ? node->name : "";
  };
  EXPECT_EQ(at(), "over");
  // Later siblings are drawn in front, so last() brings this box forward, and first() below puts
  // the window behind the others.
  under->last();
  EXPECT_EQ(at(), "under");
  under->get<eng::Graphic>()->hit = false;
  EXPECT_EQ(at(), "over");
  auto window = eng::create("window", e.root);
  window->first();
  auto canvas = window->add<eng::Canvas>();
  auto inner = e.box("inner", {0, 0, 100, 100}, window);
  window->makeRect().hang({0, 0}, {100, 100});
  // With a sorting of its own the canvas leaves the order of siblings, and order 10 brings it
  // forward although the window is the first child.
  canvas->ownSorting = true;
  canvas->order = 10;
  EXPECT_EQ(at(), "over") << "a canvas without a hit tester takes no pointer events";
  window->add<eng::HitTester>();
  EXPECT_EQ(at(), "inner") << "the higher order is in front";
  canvas->ownSorting = false;
  EXPECT_EQ(at(), "over");
  over->active(false);
  EXPECT_EQ(at(), "inner");
  auto glass = inner->add<Glass>();
  EXPECT_EQ(at(), "");
  glass->enabled(false);
  EXPECT_EQ(at(), "inner");
  window->add<eng::Mask>();
  // The point lies 50 to the right and 40 down, so a window of 30 x 30 no longer contains it.
  window->rect()->hang({0, 0}, {30, 30});
  EXPECT_EQ(at(), "") << "outside of the mask";
  window->rect()->hang({0, 0}, {100, 100});
  canvas->enabled(false);
  EXPECT_EQ(at(), "");
}

TEST(Pointers, HitTurnedAndScaledGraphics) {
  Touchable e;
  auto camera = eng::create("camera")->add<eng::Camera>();
  e.root->get<eng::Canvas>()->camera(camera);  // a perspective one
  auto box = e.box("box", {360, 720, 100, 20});
  box->localEuler({0, 0, 90});
  box->localScale({2, 1, 1});
  // Takes a point in the box's own coordinates through the camera to the screen. The checks can so
  // be read in the unturned box, with x from 0 to 100 and y from 0 down to -20.
  auto hits = [&](Vec2 local) { return eng::hitAt(camera->toScreen(box->toWorld(Vec3(local))).xy()).node == box; };
  EXPECT_TRUE(hits({99, -19}));
  EXPECT_TRUE(hits({1, -1}));
  EXPECT_FALSE(hits({101, -10}));
  EXPECT_FALSE(hits({50, 1}));
  // Turned by 90 degrees, the doubled length of 200 runs up the screen from the corner at 360,
  // 720. 150 up is 75 along the box, and 2 to the right is 2 into its height of 20.
  EXPECT_EQ(eng::hitAt({362, 720 + 150}).node, box) << "it points upward";
}

TEST(Pointers, TellWhoIsUnderThem) {
  Touchable e;
  auto outer = e.box("outer", {0, 0, 400, 400});
  outer->add<Hovers>();
  e.box("button", {0, 0, 100, 100}, outer)->add<Hovers>();
  // The four moves are handled one by one within a single step. The second stays on the button and
  // tells nothing. While the pointer is on the button, outer isn't entered: the nearest handler
  // alone hears of it.
  eng::input().moveMouse({50, 1400});
  eng::input().moveMouse({60, 1400});
  eng::input().moveMouse({300, 1300});
  eng::input().moveMouse({700, 100});
  e.step();
  EXPECT_EQ(pointersTraced(), "button.enter button.exit outer.enter outer.exit ");
  eng::input().touch(3, eng::TouchPhase::Began, {50, 1400});
  e.step();
  EXPECT_EQ(pointersTraced(), "button.enter ");
  EXPECT_TRUE(eng::pointerOverUi(3));
  EXPECT_FALSE(eng::pointerOverUi(4));
  eng::input().touch(3, eng::TouchPhase::Ended, {50, 1400});
  e.step();
  EXPECT_EQ(pointersTraced(), "button.exit ");
  e.events->enabled(false);
  EXPECT_FALSE(eng::pointerOverUi());
  eng::tapAt(50, 1400);
}

TEST(Pointers, TwoDragAsTheLastOneWishes) {
  Touchable e;
  e.box("box", {0, 0, 400, 400})->add<Drags>();
  const auto touch = [](int finger, eng::TouchPhase phase, float x) { eng::input().touch(finger, phase, {x, 1300}); };
  using enum eng::TouchPhase;
  touch(0, Began, 50);
  touch(0, Moved, 70);
  touch(1, Began, 300);
  touch(1, Moved, 305);
  touch(0, Moved, 80);
  e.step();
  EXPECT_EQ(pointersTraced(), "box.begin(20) box.drag(20) box.drag(10) ");
  // Now 20 pixels from where it began, finger 1 takes the drag over. The drag of finger 0 ends,
  // begin(15) gives the way since 305, and what finger 0 still does is ignored.
  touch(1, Moved, 320);
  touch(0, Moved, 90);
  touch(0, Ended, 90);
  touch(1, Moved, 321);
  touch(1, Ended, 321);
  e.step();
  EXPECT_EQ(pointersTraced(), "box.end(0) box.begin(15) box.drag(15) box.drag(1) box.end(0) ");
}

TEST(Pointers, LeaveOtherTapsToTheWorld) {
  Touchable e;
  e.box("box", {0, 0, 100, 100});
  int taps = 0;
  eng::worldTaps().add([&](eng::PointerEvent*) { ++taps; });
  eng::tapAt(50, 1400);
  // A press on the box keeps this pointer from the world, even though it is released over an empty
  // place.
  eng::input().pressButton({50, 1400});
  eng::input().releaseButton({500, 400});
  e.step();
  EXPECT_EQ(taps, 0);
  eng::tapAt(500, 400);
  e.step();
  EXPECT_EQ(taps, 1);
}

// A question opens where he has tapped, and he taps there again: 0.2 s later he can't have read it.
TEST(Pointers, AnswerNothingUnread) {
  Touchable e;
  auto offer = e.box("offer", {0, 0, 100, 100}), question = e.box("question", {0, 0, 400, 400});
  offer->add<Clicks>();
  question->add<Clicks>();
  // Hides the question for ten seconds, so that the tap reaches the offer, and 0.1 s later opens
  // the question over the same place. The trace of that first tap is dropped.
  const auto askAfterTap = [&] {
    question->active(false);
    e.step(1, 10);
    eng::tap("root/offer");
    e.step(0.1);
    question->active(true);
    pointersTraced();
  };
  const auto tapAfter = [&](double seconds, float x = 60) { return e.tapAfter(seconds, {x, 1400}); };
  askAfterTap();
  EXPECT_EQ(tapAfter(0.2), "");
  EXPECT_EQ(tapAfter(0.1), "") << "nor is a third tap an answer";
  EXPECT_EQ(tapAfter(0.01, 300), "question.click ") << "his other hand has come there for it";
  EXPECT_EQ(tapAfter(0.1), "question.click ");

  askAfterTap();
  EXPECT_EQ(tapAfter(1), "") << "it is drawn at the end of this frame";
  EXPECT_EQ(tapAfter(0.1), "question.click ");

  askAfterTap();
  question->active(false);
  EXPECT_EQ(tapAfter(0.1), "offer.click ") << "what lay below was there before";

  question->renewed = true;  // the list has made it anew
  askAfterTap();
  EXPECT_EQ(tapAfter(0.1), "question.click ");
  question->renewed = false;

  // Uses the offer, taps at 600 beside both boxes after the given time, and then opens the
  // question. The pause between those two taps decides whether one hand has moved or two take
  // turns.
  const auto askAfterTapElsewhere = [&](double seconds) {
    askAfterTap();
    question->active(false);
    tapAfter(seconds, 600);
    question->active(true);
  };
  askAfterTapElsewhere(0.4);
  EXPECT_EQ(tapAfter(0.1), "question.click ") << "he has used a thing, tapped another, and comes back to use that, too";
  askAfterTapElsewhere(0.1);
  EXPECT_EQ(tapAfter(0.1), "") << "it was his other thumb: both tap on";
  askAfterTap();
  question->active(false);
  // The pause is the same 0.4 s as in the accepted case above, but this finger isn't lifted before
  // the question opens.
  eng::input().touch(0, eng::TouchPhase::Began, {600, 1400});
  e.step(0.4);
  question->active(true);
  EXPECT_EQ(tapAfter(0.1), "") << "his other thumb is still there";
  eng::input().touch(0, eng::TouchPhase::Ended, {600, 1400});
  e.step();

  question->add<Drags>();
  askAfterTap();
  eng::input().pressButton({60, 1400});
  eng::input().moveMouse({160, 1400});
  eng::input().releaseButton({160, 1400});
  e.step();
  EXPECT_EQ(pointersTraced(), "question.begin(100) question.drag(100) question.end(0) ") << "no second tap is a drag";
}

// He taps an X twice, and below it there is something to buy. It has been there all along, but he sees it only now,
// whether it has words or is an icon.
TEST(Pointers, BuyNothingBelowAnX) {
  for (const bool isIcon : {false, true}) {
    Touchable e;
    auto buy = e.box("buy", {0, 0, 100, 100}), over = e.box("over", {0, 0, 50, 50}), last = e.box("last", {0, 0, 50, 50});
    buy->add<Clicks>();
    buy->isIcon = isIcon;
    eng::create("label", buy)->add<eng::Text>()->text(isIcon ? "" : "Buy");
    over->add<Closes>();
    last->add<Closes>();
    e.step(1, 10);
    const auto tapAfter = [&](double seconds) { return e.tapAfter(seconds, {40, 1410}); };
    EXPECT_EQ(tapAfter(0.2), "last.closed ");
    EXPECT_EQ(tapAfter(0.2), "over.closed ") << "a stack of windows closes as fast as he taps";
    EXPECT_EQ(tapAfter(0.2), "");
    EXPECT_EQ(tapAfter(0.25), "buy.click ");
    EXPECT_EQ(tapAfter(0.1), "buy.click ");

    over->active(true);
    e.step(1, 10);
    // 60 is beside over, which is 50 wide, so this tap reaches buy. Its click stays unread, which
    // is why the check below expects two.
    eng::tapAt(60, 1410);
    e.step(0.1);
    over->active(false);  // by itself
    EXPECT_EQ(tapAfter(0.1), "buy.click buy.click ") << "he has meant this one before";
  }
}

// A tap beside a window, such as a tooltip, closes it. He taps on the next thing, which he has seen all along, and taps
// it again. What lay below the window's frame he sees only now.
TEST(Pointers, OpenWhatLiesBesideATooltip) {
  struct Case {
    bool isSold, isBelowFrame;
    const char* heard;
  };
  // If the thing isn't final and no frame has covered it, a second tap after 0.2 s counts. A final
  // purchase or a frame above the thing makes the same tap come too early.
  for (const auto& [isSold, isBelowFrame, heard] :
       {Case{false, false, "thing.click "}, Case{true, false, ""}, Case{false, true, ""}}) {
    Touchable e;
    auto thing = e.box("thing", {0, 0, 100, 100}), shade = e.box("shade", {0, 0, 720, 1440});
    thing->add<Clicks>();
    thing->isIcon = true;
    thing->isFinal = isSold;
    shade->add<Closes>();
    if (isBelowFrame) e.box("frame", {0, 0, 400, 400}, shade);
    e.step(1, 10);
    EXPECT_EQ(e.tapAfter(0.01, {40, 1410}), "shade.closed ");
    EXPECT_EQ(e.tapAfter(0.2, {40, 1410}), heard);
  }
}

// The next one may be dearer, and the answer that says so comes together with his second tap.
TEST(Pointers, PayNothingTogetherWithALateAnswer) {
  Touchable e;
  e.box("buy", {0, 0, 100, 100})->add<Clicks>();
  e.step(1, 10);
  const auto tapAfter = [&](double seconds) { return e.tapAfter(seconds, {40, 1410}); };
  eng::Presses& taps = eng::presses();
  EXPECT_EQ(tapAfter(0), "buy.click ");
  // The returned value stands for this payment. A late answer hands it to nextDiffers(), which
  // makes the next purchase count as a different one from then on.
  double payment = taps.markFinal(true);
  e.step(0.3, 3);
  taps.nextDiffers(payment);
  EXPECT_EQ(tapAfter(0.1), "");
  EXPECT_EQ(tapAfter(0.15), "buy.click ") << "he has seen it";

  payment = taps.markFinal(true);
  // This click comes 0.32 s after the payment and before its answer, so it is still heard. The
  // answer that follows concerns the earlier payment, yet it must block the next tap, another 0.3
  // s on.
  EXPECT_EQ(tapAfter(0.32), "buy.click ") << "in vain";
  taps.nextDiffers(payment);
  EXPECT_EQ(tapAfter(0.3), "") << "he goes on in the same beat";
  EXPECT_EQ(tapAfter(0.15), "buy.click ");

  payment = taps.markFinal(true);
  e.step(0.5);
  // The answer arrives between this press and its release. No click may follow, although the
  // finger is lifted after the answer.
  eng::input().pressButton({40, 1410});
  e.step(0.1);
  taps.nextDiffers(payment);
  eng::input().releaseButton({40, 1410});
  e.step(0.1);
  EXPECT_EQ(pointersTraced(), "") << "he had pressed before it came";

  EXPECT_EQ(tapAfter(1), "buy.click ");
  payment = taps.markFinal(true);
  e.step(0.5);
  eng::tapAt(600, 1410);
  e.step(0.1);
  taps.nextDiffers(payment);
  EXPECT_EQ(tapAfter(0.1), "buy.click ") << "he has chosen something else to buy there";

  EXPECT_EQ(tapAfter(1), "buy.click ");
  payment = taps.markFinal(true);
  e.step(0.5);
  taps.nextDiffers(payment);
  eng::tapAt(600, 1410);
  EXPECT_EQ(tapAfter(0.1), "buy.click ") << "and so he has just now";

  e.step(1);
  eng::input().pressButton({40, 1410});
  e.step(0);
  eng::input().releaseButton({40, 1410});
  e.step(0.3);
  EXPECT_EQ(pointersTraced(), "buy.click ");
  payment = taps.markFinal(true);
  e.step(0.1);
  taps.nextDiffers(payment);
  EXPECT_EQ(tapAfter(0.1), "buy.click ") << "his finger has rested there, but the answer was quick";
}

// What his tap changes, it changes as he lifts his finger, which has rested there for 0.3 s.
TEST(Pointers, PayNoDearerStepUnread) {
  for (const bool isDearer : {true, false}) {
    Touchable e;
    e.sell(isDearer);
    e.rest(0.3, {40, 1410});
    // He presses again 0.12 s after the payment and lifts 0.3 s later. At a dearer price that is
    // too soon and paid stays 1; the next press, after a further 0.2 s, is heard.
    e.step(0.12);
    e.rest(0.3, {40, 1410});
    EXPECT_EQ(e.paid, isDearer ? 1 : 2) << "at the same price he goes on in his beat";
    e.step(0.2);
    e.rest(0.3, {40, 1410});
    EXPECT_EQ(e.paid, isDearer ? 2 : 3);
  }
}

// A double click pays once, also while his other thumb lies elsewhere.
TEST(Pointers, PayOnceBesideAnotherThumb) {
  Touchable e;
  e.sell(false);
  using enum eng::TouchPhase;
  eng::input().touch(0, Began, {40, 1410});
  e.step(0.05);
  // Touches down between the press and the release of the first finger and stays there. The second
  // tap must still be known as a repetition, though another pointer has acted in between.
  eng::input().touch(1, Began, {600, 200});
  e.step(0.05);
  eng::input().touch(0, Ended, {40, 1410});
  e.step(0.1);
  eng::tapAt(40, 1410);
  e.step();
  EXPECT_EQ(e.paid, 1);
}

// A button turns into another one under his finger, while a mere count goes on.
TEST(Pointers, PressNoButtonThatSaysSomethingElse) {
  Touchable e;
  auto button = e.box("button", {0, 0, 100, 100});
  auto label = eng::create("label", button)->add<eng::Text>();
  label->text("Free: 2");
  std::string pressed;
  button->add<eng::Button>()->clicked.add([&] {
    pressed += label->text() + ", ";
    // "Free: 2" and "Free: 1" differ just in a number, so the second tap counts. "Buy" is new
    // wording: the third tap, 0.25 s later, is dropped and the fourth is heard, so four taps leave
    // three entries.
    label->text(label->text() == "Free: 2" ? "Free: 1" : "Buy");
  });
  e.step(1, 10);
  for (int i = 0; i < 4; i++) {
    eng::tapAt(40, 1410);
    e.step(0.25);
  }
  EXPECT_EQ(pressed, "Free: 2, Free: 1, Buy, ") << "the third tap came too soon";
}

// "Go" turns into "Stop" and back. He taps without a pause, and each of his taps comes too soon after the last one.
TEST(Pointers, HearWhoTapsOnAndOn) {
  Touchable e;
  auto button = e.box("button", {0, 0, 100, 100});
  auto label = eng::create("label", button)->add<eng::Text>();
  label->text("Go");
  button->add<eng::Button>()->clicked.add([&] { label->text(label->text() == "Go" ? "Stop" : "Go"); });
  e.step(1, 10);
  e.rest(0.1, {40, 1410});
  EXPECT_EQ(label->text(), "Stop");
  // The label flips with each click that is heard. Ending at "Go" after "Stop" means that exactly
  // one of these two taps got through: none would leave "Stop", and so would both.
  for (int i = 0; i < 2; i++) {
    e.step(0.15);
    e.rest(0.1, {40, 1410});
  }
  EXPECT_EQ(label->text(), "Go");
}

// Hardly a finger lifts where it was pressed. Who pulls the list away and back means no row.
TEST(Pointers, HearATapThatSlips) {
  using enum eng::TouchPhase;
  // Positions relative to the press, and whether the row is clicked. The greatest distance from
  // the press decides, not the length of the way or its end: -7 and then 7 passes, 30 and back to
  // 1 doesn't. The limit lies between 7 and 8.
  for (const auto& [way, isHeard] : std::vector<std::pair<std::vector<float>, bool>>{
           {{1}, true}, {{3, 7, 2}, true}, {{-7, 7}, true}, {{8}, false}, {{5, 30, 1}, false}}) {
    Touchable e;
    // At this threshold a way of 1 pixel already drags the list, so the click has to be given in
    // addition to a drag.
    e.events->dragThreshold = 1;
    auto list = e.box("list", {0, 0, 400, 400});
    list->add<Drags>();
    e.box("row", {0, 0, 400, 100}, list)->add<Clicks>();
    e.step(1, 10);
    for (const bool isMouse : {true, false}) {
      isMouse ? eng::input().pressButton({40, 1410}) : eng::input().touch(0, Began, {40, 1410});
      for (const float x : way) {
        isMouse ? eng::input().moveMouse({40 + x, 1410}) : eng::input().touch(0, Moved, {40 + x, 1410});
        e.step(0.02);
      }
      const Vec2 lifted(40 + way.back(), 1410);
      isMouse ? eng::input().releaseButton(lifted) : eng::input().touch(0, Ended, lifted);
      e.step(1);
      const std::string heard = pointersTraced();
      EXPECT_NE(heard.find("list.end"), std::string::npos) << "the list has followed the finger";
      EXPECT_EQ(heard.find("row.click") != std::string::npos, isHeard) << heard;
    }
  }
}

// Two fingers that pull a map apart tap nothing, though the second has taken the drag from the first. One of them may
// hardly move.
TEST(Pointers, TapNothingWithTwoThatPull) {
  using enum eng::TouchPhase;
  struct Case {
    float one, other;  // where they are in each step
  };
  // One finger may move by 2 pixels or less, which would pass for a tap if it were alone. The
  // other one's pull has to rule that out.
  for (const auto& steps : std::vector<std::vector<Case>>{
           {{-3, 3}, {-100, 100}}, {{2, 0}, {2, 20}, {2, 100}}, {{0, 20}, {0, 100}, {2, 100}}}) {
    Touchable e;
    e.events->dragThreshold = 1;
    auto map = e.box("map", {0, 0, 720, 1440});
    map->add<Drags>();
    map->add<Clicks>();
    e.step(1, 10);
    const auto both = [&](eng::TouchPhase phase, Case at) {
      eng::input().touch(0, phase, {310 + at.one, 700});
      eng::input().touch(1, phase, {410 + at.other, 700});
      e.step(0.02);
    };
    both(Began, {});
    for (const Case& at : steps) both(Moved, at);
    both(Ended, steps.back());
    const std::string heard = pointersTraced();
    EXPECT_FALSE(contains(heard, "click") || contains(heard, "dragged")) << heard;
  }
}

// He walks, and an invitation opens under his thumb.
TEST(Pointers, AgreeToNothingThatHasJustOpenedByItself) {
  Touchable e;
  auto below = e.box("below", {0, 0, 720, 1440}), invitation = e.box("invitation", {0, 0, 400, 400});
  below->add<Clicks>();
  invitation->add<Clicks>();
  const auto open = [&] {
    pointersTraced();
    invitation->active(true);
  };
  const auto close = [&] {
    invitation->active(false);
    e.step(1, 10);
  };
  close();
  open();
  EXPECT_EQ(e.tapAfter(0.15, {40, 1410}), "");
  EXPECT_EQ(e.tapAfter(0.1, {40, 1410}), "invitation.click ");

  close();
  // This tap falls on below, 0.1 s before the invitation opens, so it can be the cause. In the
  // case above nothing had been tapped for ten seconds.
  e.rest(0.5, {600, 100});
  e.step(0.1);
  open();
  EXPECT_EQ(e.tapAfter(0.1, {40, 1410}), "invitation.click ") << "his other thumb has opened it, and he knows it";

  close();
  open();
  // Names its target by path instead of by place and is heard at once, where a tap by place 0.15 s
  // after the opening was not.
  eng::tap("root/invitation");
  e.step();
  EXPECT_EQ(pointersTraced(), "invitation.click ") << "a tool has seen it";
}

// He scrolls to a row and taps on it at once. It stands in the place of the one on which his finger began.
TEST(Pointers, TakeNoDragForATap) {
  Touchable e;
  auto row = e.box("row", {0, 0, 400, 100});
  auto label = eng::create("label", row)->add<eng::Text>();
  label->text("Sword");
  row->add<Drags>();
  std::string chosen;
  row->add<eng::Button>()->clicked.add([&] { chosen = label->text(); });
  e.step(1, 10);
  eng::input().pressButton({40, 1410});
  e.step(0.2);
  // 20 pixels make this a drag, so the release gives no click. The words change while the finger
  // is down, 0.4 s before the next tap, which must count although the finger had begun on other
  // words.
  eng::input().moveMouse({60, 1410});
  label->text("Shield");
  e.step(0.3);
  eng::input().releaseButton({60, 1410});
  e.step(0.1);
  eng::tapAt(60, 1410);
  e.step();
  EXPECT_EQ(chosen, "Shield");
}

TEST(Selection, MovesWithPressesAndByCode) {
  Touchable e;
  auto a = e.box("a", {0, 0, 100, 100}), b = e.box("b", {100, 0, 100, 100});
  a->add<Chosen>();
  b->add<Chosen>();
  // The second tap on a finds it selected already and tells it nothing.
  eng::tap("root/a");
  eng::tap("root/a");
  e.step();
  EXPECT_EQ(pointersTraced(), "a.select ");
  eng::tap("root/b");
  e.step();
  EXPECT_EQ(pointersTraced(), "a.deselect b.select ");
  eng::key(eng::KeyCode::Return);
  e.step();
  EXPECT_EQ(pointersTraced(), "b.submit ");
  eng::select(a);
  EXPECT_EQ(pointersTraced(), "b.deselectByCode a.selectByCode ");
  eng::tapAt(600, 100);
  e.step();
  EXPECT_EQ(pointersTraced(), "a.deselect ");
  EXPECT_EQ(eng::selected(), nullptr);
}

namespace {
class Closer : public eng::Component {
  CLASS(Closer, eng::Component);
  void pointerUp(eng::PointerEvent&) override {
    // The node is gone before the handler leaves by an exception. Its Clicks must get no click,
    // and the tap on the next box, already waiting in the same step, must still arrive.
    eng::destroyNow(&node());
    throw Error("closed");
  }
};
}  // namespace
DESCRIBE(Closer)

TEST(Pointers, BearHandlersThatEndTheirNode) {
  Touchable e;
  auto box = e.box("box", {0, 0, 100, 100});
  box->add<Closer>();
  box->add<Clicks>();
  e.box("next", {100, 0, 100, 100})->add<Clicks>();
  eng::tap("root/box");
  eng::tap("root/next");
  e.step();
  EXPECT_EQ(pointersTraced(), "next.click ");
  EXPECT_TRUE(eng::consoleHas("closed"));
}

TEST(Gestures, RefuseWhatAPlayerCannotReach) {
  Touchable e;
  e.box("covered", {0, 0, 100, 100});
  e.box("cover", {0, 0, 200, 200});
  e.box("far", {5000, 0, 100, 100});
  auto failure = [](const char* path) -> std::string {
    try {
      // The gesture fails in the call itself, without a step, and the message names what is in the
      // way.
      eng::tap(path);
    } catch (const Error& error) {
      return error.message();
    }
    return "";
  };
  EXPECT_EQ(failure("root/covered"), "root/covered is covered by root/cover");
  EXPECT_NE(failure("root/far").find("outside of the screen"), std::string::npos);
  EXPECT_EQ(failure("root/nothing"), "there is no active node root/nothing");
}
