/*
 * Checks the message box as a player meets it: a test fills one shared message, opens the panel,
 * taps its buttons and reads from done which actions ran and in which order. The fixture supplies
 * the texts and a template with the node names that the panel looks up. A box is a single panel,
 * so opening it again or calling one of the static Show methods replaces the question in place,
 * and nothing of the former one may remain. Two tests concern the way from a question to the box:
 * one has scripts take over the static methods, the other has an action ask again.
 */
#include "ui/dialogs/MessageBox.h"
#include "journeys/onScreen.h"
#include "script/lua/Lua.h"
#include "TestEngine.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestTables.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"

namespace {
struct MessageBoxes : testing::Test {
  TestEngine engine;
  TestTables tables;
  TestInterface ui;
  Ref<MessageBoxData> message = make<MessageBoxData>();
  std::string done;

  MessageBoxes() {
    tables.text(10, "OK");
    tables.text(11, "Cancel");
    // The title of a box that is given an empty one, as the test of the replaced question shows.
    tables.text(8034, "Note");
    // The box has to be closed before its action runs, or a question asked by the action would be
    // closed with it. This writes "too early " if the order is reversed.
    message->confirmAction = [this] { done += isOpen() ? "too early " : "yes "; };
    message->cancelAction = [this] { done += "no "; };
    ui.giveTemplate("Container_MessageBox", R"(Container_MessageBox 720x1440
  ScaleImage_sharedZhezhao fill c=000000
  Container_middleCenter 600x400 @60,-300
    Container_title 600x40
      Label_txtTitle 400x40
    Button_close 40x40 @560,0
    ScrollView_content 560x200 @20,-50
      mask fill
        content =Container 540x200
          Label_txtContent 540x200
    Container_buzaitishi 600x40 @0,-260
      Toggle_pingbi 40x40
      Label_txtpingbitaren 300x40 @50,0
    Button_queding 160x60 @340,-320
    Button_quxiao 160x60 @100,-320
)");
  }
  // Passes the same message object each time, so a test changes its fields first and then opens.
  // It may be called while the box is still open.
  MessageBox& open() { return ui.open<MessageBox>(PanelName::MessageBox, message); }
  static bool isOpen() { return PanelManager::Instance()->IsPanelShowing(PanelName::MessageBox); }
  static eng::Node& part(const std::string& path) {
    return TestInterface::part(*PanelManager::Instance()->GetPanel(PanelName::MessageBox),
                               "Container_middleCenter/" + path);
  }
  static std::string text(const std::string& path) { return part(path).get<eng::Text>()->text(); }
  // The step after the tap lets the box close and run its action before the caller looks at done.
  void tap(const std::string& path) {
    eng::tap(part(path).path());
    engine.step();
  }
};
}  // namespace

TEST_F(MessageBoxes, RunOneActionAfterClosing) {
  EventDispatcher::AddEventListener(MessageBox::MSG_BOX_EVENT_CLOSE_PANEL, [this] { done += "closed "; });
  // The closing event comes before the answer. The close button is no answer: it runs neither
  // action.
  for (auto [button, expected] :
       {std::pair("Button_queding", "closed yes "), {"Button_quxiao", "closed no "}, {"Button_close", "closed "}}) {
    open();
    tap(button);
    EXPECT_EQ(std::exchange(done, ""), expected);
  }
}

TEST_F(MessageBoxes, ANewQuestionReplacesTheOpenOne) {
  // Swaps the two buttons, so the one for yes moves from 340 to the other's place at 100.
  message->reverseBtn = true;
  message->param = make<MessageBoxCountdownWrapper>(1, 0, false);
  open();
  EXPECT_EQ(part("Button_queding").rect()->at().x, 100);
  MessageBox::ShowNoConfirm(false, "", "Done.");
  // Three seconds are more than the first question's count-down of one, so a timer that was still
  // running would have shown its effect by now.
  engine.step(0.5, 6);
  EXPECT_EQ(text("Container_title/Label_txtTitle") + text("Button_queding/label"), "NoteOK");
  EXPECT_FALSE(part("Button_quxiao").activeSelf());
  // A lone button is centred: (600 - 160) / 2 = 220. This also undoes the swap of the first
  // question.
  EXPECT_EQ(part("Button_queding").rect()->at().x, 220);
  tap("Button_queding");
  EXPECT_FALSE(isOpen()) << "the first one's count-down had locked the button";
  // The replaced question counts as unanswered, so neither of its actions is run.
  EXPECT_EQ(done, "");
}

TEST_F(MessageBoxes, EachLongTextBeginsAtItsTop) {
  for (int line = 0; line < 40; line++) message->content += "and so on\n";
  open();
  const eng::Rectangle& content = *part("ScrollView_content/mask/content").rect();
  const float top = content.at().y;
  ui.drag(*PanelManager::Instance()->GetPanel(PanelName::MessageBox), "Container_middleCenter/ScrollView_content", 0,
          150);
  EXPECT_GT(content.at().y, top + 100);
  // Opens over the box that is still showing, with the text scrolled up by more than 100. The
  // scroll position has to be reset on each opening, not just when the panel is created.
  open();
  EXPECT_NEAR(content.at().y, top, 1);
}

TEST_F(MessageBoxes, AnActionMayAskTheNextQuestion) {
  // The second box is opened from within the action of the first, so it mustn't be taken down by
  // the closing of the first. The second tap then answers it.
  MessageBox::ShowWithConfirm(true, "", "", [this] { MessageBox::Show(message); });
  ui.settle();
  tap("Button_queding");
  tap("Button_queding");
  EXPECT_EQ(done, "yes ");
}

// Each answer brings the next question under his finger. He need not read the same one twice.
TEST_F(MessageBoxes, OnlyAPriceThatHeHasReadIsPaidAtOnce) {
  int32_t price = 20, paid = 0;
  const std::function<void()> offer = [&] {
    // Keeps the price as it was when the question was asked. A later change of price affects the
    // next question, not the one on screen.
    const auto buy = [&, now = price] {
      paid += now;
      offer();
    };
    MessageBox::ShowWithConfirm(true, "", fmt("Spend {0}?", price), buy);
  };
  offer();
  ui.settle();
  engine.step(0.1, 5);
  // The place is found once and then tapped blindly, as by a finger that stays where it is while
  // the boxes change beneath it.
  const Vec2 place = onScreen::placeToTouch(part("Button_queding").path()).value();
  const auto tapAndPay = [&] {
    eng::tapAt(place.x, place.y);
    engine.step(0.1, 2);
    return std::exchange(paid, 0);
  };
  EXPECT_EQ(tapAndPay(), 20);
  EXPECT_EQ(tapAndPay(), 20);
  // The open box still says 20, so the next tap pays 20 and brings up the question for 30. The tap
  // after that comes too soon for a new text and is ignored. Another 0.2 seconds later the same
  // tap pays 30.
  price = 30;
  EXPECT_EQ(tapAndPay(), 20);
  EXPECT_EQ(tapAndPay(), 0) << "it asks for 30 now";
  engine.step(0.1, 2);
  EXPECT_EQ(tapAndPay(), 30);
}

// The way that says just what the question names, so that none of it is lost.
TEST_F(MessageBoxes, ScriptsReplaceTheClientsOwnQuestions) {
  script::lua().run(R"(
    for box, ways in pairs { MessageBox = "Show ShowCompleteVersion ShowWithoutLabel ShowWithConfirm ShowNoConfirm",
                             SystemAlert = "ShowCompleteVersion ShowWithoutLabel ShowWithConfirm ShowNoComfirm" } do
      for way in ways:gmatch("%w+") do
        replace("ModuleCommonUI." .. box .. "." .. way, function() asked = box .. "." .. way end)
      end
    end)",
                    "test");
  const auto sure = [] {};
  const auto asked = [] { return script::lua().globals().get<std::string>("asked"); };
  const Words title = std::string("Title"), go = std::string("Go");
  // From the plainest to the fullest: without an action for yes, a notice is enough; an own label
  // for the button or a text alignment needs the complete version. A check box fits none of the
  // short ways, so the whole message goes through Show.
  const std::pair<std::string, Question> cases[] = {
      {"ShowNoConfirm", Question{.title = title, .onCancel = nullptr}},
      {"ShowWithConfirm", Question{.title = title, .onSure = sure, .onCancel = nullptr}},
      {"ShowWithoutLabel", Question{.onSure = sure, .onCancel = nullptr}},  // it has no title
      {"ShowWithoutLabel", Question{.title = title, .onSure = sure}},
      {"ShowCompleteVersion", Question{.title = title, .sure = go, .onSure = sure}},
      {"ShowCompleteVersion", Question{.title = title, .param = TextAlignment::UpperLeft}},
      {"Show", Question{.title = title, .onTick = [](bool) {}}}};
  for (const auto& [way, question] : cases) {
    ask(question);
    EXPECT_EQ(asked(), "MessageBox." + way);
  }
  tell({.text = title});
  EXPECT_EQ(asked(), "MessageBox.ShowNoConfirm");
  // The panel chooses the class that is called, and its method has a different spelling there.
  tell({.text = title, .panel = PanelName::SystemAlert});
  EXPECT_EQ(asked(), "SystemAlert.ShowNoComfirm");
}

TEST_F(MessageBoxes, CountDown) {
  message->confirmLabel = "Go {0}";
  // The single brace at the end is no placeholder and has to come through the formatting
  // unchanged.
  message->content = "in {0} {";
  for (int32_t clickType : {0, 1}) {
    message->param = make<MessageBoxCountdownWrapper>(3, clickType, false);
    open();
    // The button is locked while the count-down runs: this tap leaves the box open and adds no
    // "yes " to done.
    tap("Button_queding");
    std::string seen;
    for (int second = 0; second < 3; second++) {
      seen += text("Button_queding/label") + " " + text("ScrollView_content/mask/content/Label_txtContent") + ",";
      engine.step(0.25, 4);
    }
    EXPECT_EQ(seen, "Go 3 in 3 {,Go 2 in 2 {,Go 1 in 1 {,");
    // With 0 the box answers yes by itself when the time is up. With 1 it merely unlocks the
    // button and waits for a tap. In both cases the action runs once.
    EXPECT_EQ(isOpen(), clickType == 1);
    if (isOpen()) tap("Button_queding");
    EXPECT_EQ(std::exchange(done, ""), "yes ");
  }
}

TEST_F(MessageBoxes, TheMaskClosesOnlyAModalBoxThatAllowsIt) {
  message->hasBackground = true;
  for (auto [isModal, canCancel] : {std::pair(false, true), {true, false}, {true, true}}) {
    message->isModal = isModal;
    message->modelCanCancel = canCancel;
    open();
    engine.step(0.3);  // nobody taps on what has just opened by itself
    // A point outside the container, so the tap lands on the mask. Closing this way is no answer,
    // and done stays empty.
    eng::tapAt(10, 10);
    engine.step();
    EXPECT_EQ(isOpen(), !(isModal && canCancel));
  }
  EXPECT_EQ(done, "");
}

TEST_F(MessageBoxes, TheCheckBoxTellsOfThePlayersChoice) {
  message->showCheckBox = message->defaultCheckBoxValue = true;
  // Called on the tap with the new state. Opening with the box already ticked doesn't call it, or
  // done would begin with "True".
  message->checkBoxAction = [this](bool isOn) { done += toText(isOn); };
  open();
  tap("Container_buzaitishi/Toggle_pingbi");
  EXPECT_EQ(done, "False");
}
