#pragma once
#include "features/chat/chatRecords.h"
#include "storage/remembered/PerCharacter.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/widgets/lists/ListLayoutComponent.h"

// The messages of one channel, the newest at the bottom. It takes what waits in the channel's list of ChatData, which is
// empty afterwards; what it shows stays until it is too much. A hidden view takes nothing.
class ChatChannelView : public KContainer {
  CLASS(ChatChannelView, KContainer);
  NESTED_ENUM(ReadContentType, int32_t, OnEnable = 1, EventDispatcher = 2);  // it came into view; a message came
  FIELD(0, int32_t, MAX_ITEM_COUNT, 30);
  FIELD(0, int32_t, Channel);
  FIELD(0, bool, IsForceContentMoveBottom);
  int32_t NewMsgCount() const { return newMsgCount_; }  // that had waited when it was shown
  void NewMsgCount(int32_t value);

  void OnCreate() override;
  void OnEnable() override;
  void OnDestroy() override;

  virtual void ReadContent(ReadContentType readContentType);
  virtual void ShowContent(const Ref<ChatMessages>& chatInfoList, ReadContentType readContentType);
  virtual void ProcessReadNewMsgFlag();  // for scripts
  void CheckMsgShow();                   // for scripts
  void SlideToAppointPoint();            // to the first of the new messages

  bool IsForceMoveBottom();  // once after it was shown
  bool IsContentBottom() const;
  Vec2 CalculateBottomPosition() const;
  void MoveContentToBottom(Vec2 bottomPos);
  bool CheckCanMoveBottom(const Ref<ChatMessages>& chatInfoList, Vec2& bottomPos) const;
  void SetContentY(float value);
  void ResetContentPostion();
  void RemoveBottomItem();
  void RecalculateItemPosition();

 protected:
  virtual const Type& itemType() const;
  virtual eng::Node* findTemplate() const;  // of the scroll view
  void addRows(const ChatMessages& messages);
  void markNew(const ChatMessages& messages);
  KList& list() const { return *list_; }
  eng::Rectangle& content() const { return list_->node().makeRect(); }
  void emptyForOtherPlayer();
  void OnReceiveContent();

 private:
  void OnSeasonChange();
  void onResize();
  void RefreshChannelContent(const ChatMessages& messages);
  void limitSystemTips();
  void SlideToRegressionRedEnvelope();
  float windowHeight() const;
  eng::Node* lastRowInView() const;  // none while it is empty

  Handle<KScrollView> scrollView_;
  Handle<KList> list_;
  Handle<ListLayoutComponent> layout_;
  std::vector<uint32_t> newSeqIds_;
  int32_t newMsgCount_ = 0;
  CharacterMark character_;  // whose messages it shows
};
