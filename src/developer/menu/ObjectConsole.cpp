/*
 * Opens a window of its own for each object it is given and lets an inspector draw the content;
 * closing it destroys the node made for it.
 */
#include "developer/menu/ObjectConsole.h"

DESCRIBE(ObjectConsole)
OPEN_STATIC(ObjectConsole, CreateObjectConsole, &ObjectConsole::CreateObjectConsole);

void ObjectConsole::CreateObjectConsole(const Value& target) {
  eng::create("ObjectConsole")->add<ObjectConsole>()->SetTarget(target);
}

int32_t ObjectConsole::nextWindow() {
  struct Windows {
    int32_t last = 1000;
  };
  // Counts up before it returns, so the first window gets 1001.
  return ++eng::single<Windows>().last;
}

void ObjectConsole::SetTarget(const Value& target) {
  mObjInspector.SetTarget(target);
  if (const TargetData* page = mObjInspector.GetTargetData()) mWinTitle = page->winTitle;
}

void ObjectConsole::gui() {
  eng::gui::window(mWinId, mWinTitle, mWinRect, [this] {
    eng::gui::scroll(1, [this] { mObjInspector.Draw(); });
    if (eng::gui::button("关闭")) eng::destroy(&node());
  });
}
