#pragma once
#include "engine/gui.h"
#include "engine/system/Console.h"
#include "kernel/Callback.h"
#include "kernel/List.h"

ENUM(MsgType, int32_t, Auto = 0, Other = 1, Send = 2, Recv = 3, Log = 4);  // Auto: the message decides

// A line of the engine's console, as a message.
struct LogMsg : Object {
  CLASS(LogMsg, Object);
  FIELD(0, int32_t, type);
  FIELD(0, std::string, msg);
  FIELD(0, std::string, stackTrace);
  std::string text() const;  // a long one is cut
};

// Messages of one name that came one after the other.
struct MsgGroup : Object {
  CLASS(MsgGroup, Object);
  FIELD(0, std::string, name);
  FIELD(0, std::vector<Value>, msgs);
  FIELD(0, MsgType, msgType);
};

// A window with the messages that others append, in the order of their arrival. A tap opens one in an ObjectConsole.
class MsgPanel : public eng::Overlay {
  CLASS(MsgPanel, eng::Overlay);
  TEXT_CONSTANT(PrefKey_LastSearchInput, "MsgPanel_LastSearchInput");
  CONSTANT(int32_t, MaxMsgs, 10000);  // groups; beyond it the older half goes
  STATIC_FIELD(Handle<MsgPanel>, sInstance);
  static MsgPanel* instance();  // made at its first use, and closed
  static void Toggle();

  FIELD(0, bool, stopAppendMsg);  // drops all messages; so it begins on phones
  void AppendMsg(const Value& msg, const Text& name, MsgType msgType);
  void appendLog(const std::string& msg, const std::string& stackTrace, eng::LineKind type);
  const std::vector<Ref<MsgGroup>>& groups() const { return mMsgGroups; }

  void made() override;
  void start() override;
  void gui() override;

 private:
  void AppendMsgGroup(const Value& obj, const std::string& name, MsgType msgType);
  static bool Fliter(const std::string& name);  // false: nobody wants to see it
  void search();
  bool isListed(const MsgGroup& group) const;
  void drawContent();
  void drawList();
  void drawButtons();

  Rect mWinRect{0, 0, 300, 300};
  bool mAutoScrollToBottom = true;        // follows new messages until the player scrolls up
  std::vector<Ref<MsgGroup>> mMsgGroups;  // oldest first
  bool mOnlyAppendMyMsg = true;
  bool mShowSendMsgs = true, mShowRecvMsgs = true, mShowLogMsgs = true, mShowOtherMsgs = true;
  std::string mSearchInput;
  std::vector<std::string> mSearchTokens;
};
