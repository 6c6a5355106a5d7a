#pragma once
#include <deque>

#include "assets/Loan.h"
#include "engine/assets/assets.h"
#include "features/chat/ChatData.h"
#include "ui/hud/hudBasics.h"
#include "ui/kit/lists/KList.h"

namespace ModuleMainUI {

// A strip with the latest messages of some channels. A new one rolls in from below, by one unit in each frame; those
// that come meanwhile wait. A tap opens the chat.
class ChatContentView : public KContainer {
  CLASS(ChatContentView, KContainer);
  using Message = Ref<PbChatInfoResp>;
  void begin() { hasFont_ = true; }  // until then all messages wait
  void SetChannelList(const Ref<List<int32_t>>& channels);  // none: all
  void ReadContent();
  void AddNewChatData(const Message& message);
  void OnReceiveContent(int32_t channel, const Message& message);
  void OnSeasonChange();  // empties it
  void OnClickDummy();
  void RecalculateItemPosition();
  Vec2 CalculateBottomPosition() const;  // of the content, with the newest message in view
  void SetContentY(float y);
  bool CheckCanMoveBottom() const;

  void OnCreate() override;
  void OnDisable() override { waiting_.clear(); }
  void OnDestroy() override;
  void update() override;

 private:
  eng::Rectangle& content() const { return list_.node().makeRect(); }
  float heightOfItems(size_t from = 0) const;
  void show(const Message& message);
  void limitKillNotices();

  View<KDummyButton> strip_{this, "ScaleImage_mask", &ChatContentView::OnClickDummy};
  Child<KList> list_{this, "List_content", {.columns = 1, .rows = 10}};
  Ref<List<int32_t>> channels_;
  std::deque<Message> waiting_;
  float stripHeight_ = 0;
  bool isRolling_ = false;
  bool hasFont_ = false;
};

// The two strips of the main interface.
class ChatView : public KContainer {
  CLASS(ChatView, KContainer);
  void WelcomToGame();
  void beginAnew();  // for another character
  void OnCreate() override;

 private:
  View<ChatContentView> left_{this, "Container_liaotian0"};
  View<ChatContentView> right_{this, "Container_liaotian1"};
  Loan<eng::Font> font_;  // chat lines need it loaded, and the welcome is the first of them
};

}  // namespace ModuleMainUI
