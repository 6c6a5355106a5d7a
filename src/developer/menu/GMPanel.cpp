/*
 * Runs the developers' command window: it files commands into a tree of GMMenus, draws the current
 * menu and runs what is chosen. A click goes from drawMenu to choose, which runs the item at once
 * through ExecuteCurItem or leaves it waiting for the button beside the input. A run splits the
 * input into mCurArgs, clears the old answer, calls the item and supplies a default answer if none
 * was given. mCurItemIndex counts within mCurMenu, so the two have to change together. Opening,
 * closing, shrinking or expanding must be followed by UpdateEventSys, which settles whether the
 * game receives taps.
 */
#include "developer/menu/GMPanel.h"

#include "developer/menu/DevTools.h"
#include "developer/menu/screenScale.h"
#include "engine/system/Console.h"
#include "engine/system/preferences.h"

DESCRIBE(GMPanel)
OPEN_STATIC_GETTER(GMPanel, instance, &GMPanel::instance);
OPEN_STATIC(GMPanel, Toggle, &GMPanel::Toggle);
OPEN_METHOD(GMPanel, AddGMItem, &GMPanel::AddGMItem);
OPEN_METHOD(GMPanel, ExecuteGMItem, &GMPanel::ExecuteGMItem);
OPEN_METHOD(GMPanel, SetCurResult, &GMPanel::SetCurResult);

namespace gui = eng::gui;

static constexpr const char *kPlaceX = "GMPanel_WinRect_X", *kPlaceY = "GMPanel_WinRect_Y";
// The shrunk form draws under this number plus one, so both numbers are taken.
static constexpr int32_t kWindow = 1801172109;

GMPanel* GMPanel::instance() {
  CreateInstanceIfNeed();
  return sInstance.get();
}

void GMPanel::CreateInstanceIfNeed() {
  if (sInstance) return;
  eng::Node& node = DevTools::makeNode("GMPanel");
  sInstance = node.add<GMPanel>();
  node.active(false);
}

void GMPanel::Toggle() {
  GMPanel& panel = *instance();
  // A panel that is open but shrunk is expanded and stays open; the next call closes it. The &&
  // stops early for a hidden panel, so mShrink keeps its value and the panel reopens in the form
  // it was closed in.
  const bool isShrunk = panel.node().activeInTree() && std::exchange(panel.mShrink, false);
  if (!isShrunk) panel.node().active(!panel.node().activeSelf());
  panel.UpdateEventSys();
}

// Shrunk counts like closed here: the small button leaves the game's interface usable.
bool GMPanel::enableInput() const { return !active() || mShrink; }
void GMPanel::UpdateEventSys() { letGameTakeTaps(enableInput()); }

void GMPanel::wake() {
  CreateGMItems();
  const Vec2 screen = gui::screen();
  mWinRect.x = std::clamp(eng::preferences().getFloat(kPlaceX, mWinRect.x), 0.f, screen.x);
  mWinRect.y = std::clamp(eng::preferences().getFloat(kPlaceY, mWinRect.y), 0.f, screen.y);
}

// ---- Items

void GMPanel::AddGMItem(const std::string& menuPath, const Action& executeFunc, const std::string& defaultInput,
                        const Action& guiFunc) {
  // "图形/GPU/反锯齿质量" makes or finds the menu 图形, then GPU within it, and files an item named 反锯齿质量
  // there. The full path goes along because the item's preference key is built from it.
  std::vector<std::string> names = split(menuPath, "/");
  const std::string itemName = names.back();
  names.pop_back();
  GMMenu* menu = &mRootMenu;
  for (const std::string& name : names) menu = &menu->AddChildMenuIfNeed(name);
  menu->AddGMItem(menuPath, itemName, executeFunc, defaultInput, guiFunc);
}

void GMPanel::addOwn(const std::vector<OwnItem>& items) {
  // The lambda copies the item, since the list is gone by the time a command runs.
  for (const OwnItem& item : items)
    AddGMItem(
        item.path, [this, item] { (this->*item.function)(); }, item.defaultInput, nullptr);
}

void GMPanel::addForKinds(const std::string& menu, std::initializer_list<const ObjectKind*> kinds,
                          void (GMPanel::*function)(const ObjectKind&), const std::string& behind) {
  // Here the lambda keeps a pointer to the kind, which therefore has to live as long as the
  // panel's items.
  for (const ObjectKind* kind : kinds)
    AddGMItem(
        menu + kind->name + behind, [this, kind, function] { (this->*function)(*kind); }, "", nullptr);
}

void GMPanel::CreateGMItems() {
  AddGMItems_Performance();
  AddGMItems_Stats();
  AddGMItems_Destroy();
  AddGMItems_Graphics();
  AddGMItems_Memory();
  AddGMItems_Other();
}

void GMPanel::SetCurResult(const std::string& val) {
  mCurResult.clear();
  // The number shows that a repeated command has answered anew: "0# ...", then "1# ...". Text
  // longer than 30 UTF-16 units starts on a line of its own below the number.
  if (!val.empty()) mCurResult = toText(mResultID++) + "# " + (u16len(val) > 30 ? "\n" : "") + val;
}

bool GMPanel::CheckArgsLen(size_t len) {
  // The command word counts as well: "SetFog 1 0 100" has four words, and its first argument is
  // mCurArgs[1].
  if (mCurArgs.size() >= len) return true;
  mCurResult = "指令错误参数错误";
  return false;
}

void GMPanel::PerExecute() {
  mCurArgs = split(mCurInput, " ");
  // Must be empty before the item runs, because PostExecute takes an empty result to mean that the
  // item said nothing.
  mCurResult.clear();
}
void GMPanel::PostExecute() {
  if (mCurResult.empty()) SetCurResult("执行完毕");
}

void GMPanel::ExecuteCurItem(int32_t index) {
  PerExecute();
  // A negative index keeps the earlier choice; the execute button passes -1 for this.
  if (index >= 0) mCurItemIndex = index;
  if (mCurItem)
    mCurItem->itemFunc();
  else if (mCurItemIndex < 0)
    SetCurResult("执行失败：mCurItemIndex == -1");
  else
    mCurMenu->ExecuteGMItem(mCurItemIndex, mCurInput);
  PostExecute();
}

void GMPanel::ExecuteGMItem(const std::string& menuPath, const std::string& input) {
  mCurInput = input;
  PerExecute();
  mCurResult = mRootMenu.ExecuteGMItemByPath(menuPath);
  if (!mCurResult.empty()) eng::error(mCurResult);
  PostExecute();
}

void GMPanel::SendNetMsg() {
  if (mCurInput.empty())
    mCurResult = "请输入 GM 指令";
  else
    SetCurResult("未实现网络消息发送命令，详见 GMPanel.SendNetMsg");
}

// ---- The window

void GMPanel::gui() {
  GUIUtil::ScaleOnMobile();
  if (mShrink) {
    gui::part(kWindow + 1, mShrinkRect, [this] {
      if (!gui::button("展开", Color::white, mShrinkRect.size())) return;
      mShrink = false;
      UpdateEventSys();
    });
  } else {
    // Preferences are written only in a pass that has moved the window, not each time it is drawn.
    const Vec2 before = mWinRect.min();
    gui::window(kWindow, "GM 面板", mWinRect, [this] { drawContent(); });
    if (mWinRect.min() != before) {
      eng::preferences().setFloat(kPlaceX, mWinRect.x);
      eng::preferences().setFloat(kPlaceY, mWinRect.y);
    }
  }
  GUIUtil::ResetScaleOnMobile();
}

void GMPanel::drawContent() {
  drawInput();
  gui::scroll(1, [this] { drawMenu(); });
  drawButtons();
}

void GMPanel::drawInput() {
  gui::row([this] {
    gui::area("input", mCurInput, {-gui::widthOf("执行"), 40});
    if (!gui::button("执行")) return;
    if (mCurItem || mCurItemIndex >= 0)
      ExecuteCurItem(-1);
    else
      SendNetMsg();
  });
}

void GMPanel::drawMenu() {
  if (!mCurResult.empty()) gui::label(mCurResult);
  if (mCurItem) return mCurItem->guiFunc();
  // A reference to the menu this pass began with: enter() may change mCurMenu in mid-loop, and the
  // rest of the list is still drawn from the old one.
  const GMMenu& menu = *mCurMenu;
  for (const auto& child : menu.childMenus)
    if (gui::button(child->menuName + "/...")) enter(*child);
  for (size_t i = 0; i < menu.gmItems.size(); i++)
    if (gui::button(menu.gmItems[i]->itemName)) choose(int32_t(i));
}

void GMPanel::choose(int32_t index) {
  const std::shared_ptr<GMItem> item = mCurMenu->gmItems[size_t(index)];
  // Filled in before the item can run, because ExecuteCurItem splits this very text into
  // arguments.
  mCurInput = item->defaultInput;
  if (item->guiFunc) mCurItem = item;
  if (item->type == GMItemType::ExecuteImmediately) return ExecuteCurItem(index);
  mCurItemIndex = index;
  SetCurResult("");
}

// The choice belongs to its menu: in another one its number would name another item.
void GMPanel::enter(GMMenu& menu) {
  mMenuStack.push_back(mCurMenu);
  mCurMenu = &menu;
  mCurItemIndex = -1;
}

void GMPanel::goBack() {
  // Goes back one step at a time: first out of an item's own controls, then to the menu above. At
  // the root it just drops the choice, the input and the answer.
  if (mCurItem) {
    mCurItem = nullptr;
  } else if (!mMenuStack.empty()) {
    mCurMenu = mMenuStack.back();
    mMenuStack.pop_back();
  }
  mCurItemIndex = -1;
  mCurInput.clear();
  mCurResult.clear();
}

void GMPanel::drawButtons() {
  gui::row([this] {
    if (gui::button("收起")) shrink();
    if (gui::button(mFullScreen ? "小屏" : "全屏")) toggleFullScreen();
    if (gui::button("关闭")) {
      // Has to come before UpdateEventSys, which reads whether the panel is active.
      node().active(false);
      UpdateEventSys();
    }
    if (gui::button("返回")) goBack();
  });
}

void GMPanel::shrink() {
  mShrink = true;
  mShrinkRect.x = mWinRect.x;
  mShrinkRect.y = mWinRect.y;
  UpdateEventSys();
}

void GMPanel::toggleFullScreen() {
  mFullScreen = !mFullScreen;
  // Leaving full screen keeps the current corner and returns to the default 300 by 300.
  if (mFullScreen)
    mWinRect = {{}, gui::screen()};
  else
    mWinRect = {mWinRect.min(), {DefaultWinWidth, DefaultWinHeight}};
}
