/*
 * Spawns two built-in dialogs on three screen shapes, each time in a fresh engine, and taps their
 * buttons by path to see that every tap arrives exactly once.
 */
#include "engine/assets/AssetLibrary.h"
#include "engine/templates/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/gestures.h"
#include "TestEngine.h"

// The dialogs of the start come without any content; each of their buttons must be within reach.
TEST(BuiltInDialogs, TakeClicks) {
  for (Vec2 screen : {Vec2(720, 1440), Vec2(1080, 2340), Vec2(1080, 1920)})
    for (const char* name : {"Dialog/ConfirmBox", "Dialog/Container_UpdateMessageBox"}) {
      eng::Options options;
      options.screen = screen;
      TestEngine e(options);
      eng::Node* dialog = eng::spawn(eng::resources().load(name));
      auto buttons = dialog->below<eng::Button>();
      // Without this check a dialog that came without buttons would pass, as the loop below would
      // do nothing.
      EXPECT_GE(buttons.size(), 2u);
      for (eng::Button* button : buttons) {
        SCOPED_TRACE(button->node().path());
        int clicks = 0;
        button->clicked.add([&] { ++clicks; });
        EXPECT_NO_THROW(eng::tap(button->node().path()));
        e.step();
        EXPECT_EQ(clicks, 1);
      }
    }
}
