/*
 * Collects messages from the scripts and from the engine's console, and shows them as a list that
 * can be searched. All of them go through AppendMsg, which finds a name, drops unwanted names,
 * trims the store and then extends the newest group or opens another. Drawing only reads that
 * store: each pass picks the groups that fit the toggles and search words, and a tap hands the
 * content to an ObjectConsole. Pausing acts at the entrance, so what arrives meanwhile is lost,
 * not held back.
 */
#include "developer/menu/MsgPanel.h"

#include "developer/menu/ObjectConsole.h"
#include "developer/menu/screenScale.h"
#include "developer/menu/TypeUtil.h"
#include "engine/system/application.h"
#include "engine/system/preferences.h"

DESCRIBE(LogMsg, MsgGroup, MsgPanel)
OPEN_STATIC_GETTER(MsgPanel, instance, &MsgPanel::instance);
OPEN_STATIC(MsgPanel, Toggle, &MsgPanel::Toggle);
OPEN_METHOD(MsgPanel, AppendMsg, &MsgPanel::AppendMsg);

namespace gui = eng::gui;

std::string LogMsg::text() const {
  constexpr int32_t kMost = 25;
  // Length is counted in UTF-16 units, so a Chinese character does not weigh more than a Latin
  // letter. A text of 24 units stays whole; one of 30 keeps its first 25 and gets the dots.
  return u16len(msg) < kMost ? msg : u16sub(msg, 0, kMost) + "...";
}

MsgPanel* MsgPanel::instance() {
  if (!sInstance) {
    eng::Node* node = eng::create("MsgPanel");
    node->keep();
    sInstance = node->add<MsgPanel>();
    sInstance->enabled(false);
  }
  return sInstance.get();
}

void MsgPanel::Toggle() { instance()->enabled(!instance()->enabled()); }

void MsgPanel::made() { stopAppendMsg = eng::isPhone(); }
void MsgPanel::start() { mSearchInput = eng::preferences().getText(PrefKey_LastSearchInput); }

// ---- Messages

void MsgPanel::AppendMsg(const Value& msg, const Text& name, MsgType msgType) {
  if (stopAppendMsg) return;
  const auto line = msg.is<LogMsg>() ? msg.to<Ref<LogMsg>>() : nullptr;
  // A name from the caller wins, then the shortened text of a console line, and only then a text
  // made from the value itself.
  const std::string shown = name ? *name : line ? line->text() : TypeUtil::ToText(msg);
  if (!Fliter(shown)) return;
  // Trimming happens before the append: at 10001 groups the oldest 5000 go and 5001 remain.
  // Dropping half at once keeps this costly shift of the vector rare.
  if (mMsgGroups.size() > size_t(MaxMsgs))
    mMsgGroups.erase(mMsgGroups.begin(), mMsgGroups.begin() + ptrdiff_t(mMsgGroups.size() / 2));
  // Only the newest group is compared, which keeps the order of arrival: A, A, B, A becomes A with
  // two messages, B, and another A. A message that joins does not change the group's type.
  if (!mMsgGroups.empty() && mMsgGroups.back()->name == shown)
    mMsgGroups.back()->msgs.push_back(msg);
  else
    AppendMsgGroup(msg, shown, msgType);
}

void MsgPanel::appendLog(const std::string& msg, const std::string& stackTrace, eng::LineKind type) {
  if (type == eng::LineKind::Plain) return;
  const auto line = make<LogMsg>();
  line->type = int32_t(type);
  line->msg = msg;
  line->stackTrace = stackTrace;
  // Sent without a name and as Auto, so the line's own text names the group and AppendMsgGroup
  // marks it as Log.
  AppendMsg(line, {}, MsgType::Auto);
}

void MsgPanel::AppendMsgGroup(const Value& obj, const std::string& name, MsgType msgType) {
  const auto group = make<MsgGroup>();
  group->name = name;
  group->msgs.push_back(obj);
  group->msgType = msgType != MsgType::Auto ? msgType : obj.is<LogMsg>() ? MsgType::Log : MsgType::Other;
  mMsgGroups.push_back(group);
}

bool MsgPanel::Fliter(const std::string& name) {
  // The space in the first prefix counts: "1_0 x" is dropped while "1_01 x" passes.
  return !name.starts_with("1_0 ") && !name.starts_with("3_") && !name.starts_with("4_");
}

// ---- The window

void MsgPanel::gui() {
  constexpr int32_t kWindow = 1802011441;
  // A density of 160 means scale 1, so 480 gives 3. Below 1.1 the window keeps its plain size: 170
  // would give about 1.06.
  const float scale = ScreenUtil::density() / 160;
  if (scale >= 1.1f) gui::scale(scale);
  gui::window(kWindow, "消息流", mWinRect, [this] { drawContent(); });
}

void MsgPanel::drawContent() {
  gui::row([this] {
    gui::toggle(" Send", mShowSendMsgs);
    gui::toggle(" Recv", mShowRecvMsgs);
    gui::toggle(" Log", mShowLogMsgs);
    gui::toggle(" Other", mShowOtherMsgs);
  });
  if (gui::field("search", mSearchInput)) search();
  drawList();
  drawButtons();
}

void MsgPanel::search() {
  eng::preferences().setText(PrefKey_LastSearchInput, mSearchInput);
  mSearchTokens = splitNonEmpty(mSearchInput, " ");
}

bool MsgPanel::isListed(const MsgGroup& group) const {
  const bool isShown = group.msgType == MsgType::Log    ? mShowLogMsgs
                       : group.msgType == MsgType::Recv ? mShowRecvMsgs
                       : group.msgType == MsgType::Send ? mShowSendMsgs
                                                        : mShowOtherMsgs;
  // All words must occur in the name, in whatever order. Without words the test holds for each
  // group, so only the toggles decide.
  return isShown && std::ranges::all_of(mSearchTokens, [&](const std::string& t) { return contains(group.name, t); });
}

static Color colorOf(MsgType type) {
  if (type == MsgType::Recv) return {0, 1, 0};
  if (type == MsgType::Send) return {1, 235 / 255.f, 4 / 255.f};
  return type == MsgType::Log ? Color(1, 0, 0) : Color(0, 1, 1);
}

void MsgPanel::drawList() {
  // Built anew at each drawing and gone at its end, so the plain pointers do not outlive a later
  // clearing of the groups.
  std::vector<const MsgGroup*> listed;
  for (const auto& group : mMsgGroups)
    if (isListed(*group)) listed.push_back(group.get());
  gui::scroll(mAutoScrollToBottom, 2, [&] {
    gui::lines(listed.size(), [&](size_t line) {
      const MsgGroup& group = *listed[line];
      const size_t count = group.msgs.size();
      const std::string caption = group.name + (count > 1 ? " X" + std::to_string(count) : "");
      // A single message is opened directly; a group of several is opened as a whole, so that its
      // messages can be reached from there.
      if (gui::button(caption, colorOf(group.msgType)))
        ObjectConsole::CreateObjectConsole(count == 1 ? group.msgs[0] : Value(&group));
    });
  });
}

void MsgPanel::drawButtons() {
  gui::row([this] {
    if (gui::button("关闭")) enabled(false);
    if (gui::button("清除")) mMsgGroups.clear();
    if (gui::button(mOnlyAppendMyMsg ? "接收非主要消息" : "只接收主要消息")) mOnlyAppendMyMsg = !mOnlyAppendMyMsg;
    if (gui::button(stopAppendMsg ? "启动" : "暂停")) stopAppendMsg = !stopAppendMsg;
    if (gui::button("滚到底部")) mAutoScrollToBottom = true;
  });
}
