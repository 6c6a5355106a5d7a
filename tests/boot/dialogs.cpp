/*
 * Tests the start dialogs of the first stage and those of the loader, which take over the same
 * skins. Answers are logged as a name with + or -, so a lost, doubled or misdirected click shows
 * in the text. Taps need an EventSystem and a step before their effect can be checked.
 */
#include "loading/ConfirmBox.h"
#include "loading/IOSUpdateMessageBox.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/gestures.h"
#include "engine/ui/Text.h"
#include "TestEngine.h"

namespace {

struct Dialogs : TestEngine {
  eng::EventSystem* events = eng::create("events")->add<eng::EventSystem>();
  std::string answers;
  StartBox::Answer note(const std::string& name) {
    return [this, name](bool isOk) { answers += name + (isOk ? "+" : "-"); };
  }
  void tap(StartBox& box, const std::string& button) {
    eng::tap(box.skin->path() + "/" + button);
    step();
  }
  std::string text(StartBox& box, const std::string& label) { return box.skin->find(label)->get<eng::Text>()->text(); }
};

}  // namespace

TEST(StartDialogs, AskOneQuestionAtATime) {
  Dialogs e;
  auto box = make<DefaultConfirmBox>();
  EXPECT_FALSE(box->skin->activeSelf());
  box->Show("first", e.note("a"), "", "", false);
  // An empty caption falls back to "OK". Without a cancel button the confirm button moves to the
  // middle, and with one it goes to -100.
  EXPECT_EQ(e.text(*box, "Canvas/btnConfirm/Text"), "OK");
  EXPECT_EQ(box->skin->find("Canvas/btnConfirm")->localPos().x, 0);
  EXPECT_FALSE(box->skin->find("Canvas/btnCancel")->activeSelf());

  // Replaces the first question, whose listener never hears anything.
  box->Show("second", e.note("b"), "again", "quit", true);
  EXPECT_EQ(e.text(*box, "Canvas/labTip") + e.text(*box, "Canvas/btnCancel/Text"), "secondquit");
  EXPECT_EQ(box->skin->find("Canvas/btnConfirm")->localPos().x, -100);
  e.tap(*box, "Canvas/btnCancel");
  EXPECT_EQ(e.answers, "b-");
  EXPECT_FALSE(box->skin->activeSelf());

  box->Show("forgotten", e.note("c"), "", "", true);
  box->Close();
  // Shown by hand so that the tap can reach the button. Close() must have dropped the listener, or
  // "c+" would follow.
  box->skin->active(true);
  e.tap(*box, "Canvas/btnConfirm");
  EXPECT_EQ(e.answers, "b-");
}

TEST(StartDialogs, MayAskAgainInTheAnswer) {
  Dialogs e;
  auto box = make<DefaultConfirmBox>();
  // The answer opens the next question on the same box, so the box must finish with the old one
  // before it calls the listener. Hiding itself afterwards would close the new question.
  box->Show(
      "retry?", [&](bool) { box->Show("retry?", e.note("second"), "", "", false); }, "", "", false);
  e.tap(*box, "Canvas/btnConfirm");
  EXPECT_TRUE(box->skin->activeSelf());
  e.tap(*box, "Canvas/btnConfirm");
  EXPECT_EQ(e.answers, "second+");
}

// The loader's box stands on the same buttons: a click must reach one of the two only.
TEST(StartDialogs, GoOverToTheLoader) {
  Dialogs e;
  auto first = make<DefaultConfirmBox>();
  first->Show("", e.note("first"), "", "", false);
  // Without this the tap would also log "first+".
  first->Dispose();
  auto box = make<ConfirmBox>(first->skin.get());
  box->Show("", e.note("loader"), "", "", false);
  e.tap(*box, "Canvas/btnConfirm");
  EXPECT_EQ(e.answers, "loader+");

  // A null skin is refused with a message, and the old one stays in use.
  box->UpdateSkin(nullptr);
  EXPECT_TRUE(eng::consoleHas("[ConfirmBox]皮肤为空，无法更换！"));
  EXPECT_TRUE(box->skin);
  // Unlike the first stage's box, this one takes its skin with it, gone after the next step. A
  // second Dispose() must do no harm.
  box->Dispose();
  e.step();
  EXPECT_FALSE(box->skin);
  EXPECT_NO_THROW(box->Dispose());
}

TEST(StartDialogs, UpdateBoxHasAHelpPanel) {
  Dialogs e;
  auto first = make<DefaultIosUpdateBox>();
  first->Dispose();
  auto box = make<IOSUpdateMessageBox>(first->skin.get());
  const float place = box->skin->find("Button_queding")->localPos().x;
  box->Show("new version", e.note("update"), "", "", true);
  EXPECT_EQ(e.text(*box, "Label_txtqinaide"), "new version");
  // This skin keeps its button in place even when a cancel button is asked for.
  EXPECT_EQ(box->skin->find("Button_queding")->localPos().x, place);
  eng::Node* help = box->skin->find("Container_tip");
  EXPECT_FALSE(help->activeSelf());
  e.tap(*box, "Button_bangzhu");
  EXPECT_TRUE(help->activeSelf());
  e.tap(*box, "Container_tip/Button_close");
  EXPECT_FALSE(help->activeSelf());
  // Opening and closing the help doesn't count as an answer.
  EXPECT_EQ(e.answers, "");
  e.tap(*box, "Button_queding");
  EXPECT_EQ(e.answers, "update+");
}
