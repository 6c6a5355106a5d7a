#pragma once
#include "features/chat/rows/ChatItemView.h"
#include "ui/kit/KButton.h"
#include "ui/kit/KDummyButton.h"
#include "ui/widgets/people/PlayerHead.h"

// What players say: their own words on the right, those of others on the left. All kinds have a head, which opens the
// menu about its player. A kind is a row of offsets (BubbleLook) and one line below.

// What the panel for players of other servers gets; scripts supply it.
class CrossPanelData : public Object {
  CLASS(CrossPanelData, Object);
  CrossPanelData() = default;
  CrossPanelData(Handle<eng::Node> trans, const Ref<PbChatInfoResp>& data) : trans(trans), data(data) {}
  FIELD(0, Handle<eng::Node>, trans);
  FIELD(0, Ref<PbChatInfoResp>, data);
};

// On which side a message says how old it is. For scripts.
CONSTANTS(PassedTimeShowDirection, None = 0, Left = 1, Right = 2);

class ChatHeadView : public ChatItemView {
  CLASS(ChatHeadView, ChatItemView);
  static const Color PLAYER_NAME_COLOR;
  virtual void OnPlayerInfoClick() = 0;
  void RefreshIcon();
  void RefreshHeadTexts();  // the name

 protected:
  virtual void showHead() = 0;
  bool isMysterious() const { return Data()->extra("mysterious_state", 0) == 1; }
  void showPublicHead();
  void openMenu(int32_t context);
  void openPublicMenu();

  View<KDummyButton> headButton_{this, "Container_touxiang", &ChatHeadView::OnPlayerInfoClick};
  View<PlayerHead> head_{this, "Container_touxiang"};
  Child<eng::Node> headCover_{this, "Container_touxiang/Image_touxianggai", kOptional};
  Child<eng::Text> _nameTxt{this, "Label_txtwanjiamingzi", kOptional};
};

struct BubbleLook {
  bool isOwn;
  float nameY, bubbleY;
  float padding;    // the bubble is so much wider than the text
  Vec2 text;        // of the player's own: to the right of where the bubble begins
  float lowerEdge;  // of the picture, which isn't stretched
};

// Words in a bubble, whose picture comes a little later.
class ChatBubble : public ChatHeadView {
  CLASS(ChatBubble, ChatHeadView);
  void AddTextBlock();

 protected:
  void showMessage() override;
  virtual const BubbleLook& look() const = 0;
  virtual Color textColor() const;
  virtual void onBubble(eng::Node& /*bubble*/) {}  // its picture is there
  void RecalculateLayout();
  void InitBgImage();
  void AdjustLayout();  // once the picture is there
  Ref<ChatTextBlock> _block;
  View<IconContainer> _bgContainer{this, "Container_paopao"};

 private:
  void slice(eng::Image& image) const;
  Handle<eng::Node> bubble_;
  Handle<eng::Image> _bgImage;
  float _layoutHeight = 0;
};

class PublicBubble : public ChatBubble {
  CLASS(PublicBubble, ChatBubble);
  void OnPlayerInfoClick() override;

 protected:
  void showHead() override;
};

class PrivateBubble : public ChatBubble {
  CLASS(PrivateBubble, ChatBubble);
  void OnPlayerInfoClick() override;
  void OnGskfResp();
  void OnRefreshFriendOnlineHeadIcon(uint64_t playerdbId, uint32_t online);
  void OnEnable() override;

 protected:
  void showHead() override;

 private:
  bool isOffline_ = false;
};

// A bubble that plays a voice at a tap.
template<class Bubble> class Spoken : public Bubble {
 public:
  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;
  void StopPlayVoice() override;
  void PlayVoice();
  void OnEndPlayVoice(const std::string& path);

 protected:
  void showMessage() override;
  Color textColor() const override;

 private:
  View<KDummyButton> playButton_{this, "Container_paopao", &Spoken::PlayVoice};
  bool _isPlayingVoice = false;
};

struct LeftChatItemView : PublicBubble {
  CLASS(LeftChatItemView, PublicBubble);
  void OnCreate() override;
  void CheckToHideTranslateBtn();
  void OnClickTranslate();

 protected:
  void showMessage() override;
  const BubbleLook& look() const override;
  void onBubble(eng::Node& bubble) override;

 private:
  Child<KButton> _translateBtn{this, "Button_fanyi", &LeftChatItemView::OnClickTranslate, kOptional};
};
struct RightChatItemView : PublicBubble {
  CLASS(RightChatItemView, PublicBubble);
  const BubbleLook& look() const override;
};
struct LeftVoiceChatItemView : Spoken<PublicBubble> {
  CLASS(LeftVoiceChatItemView, PublicBubble);
  const BubbleLook& look() const override;
};
struct RightVoiceChatItemView : Spoken<PublicBubble> {
  CLASS(RightVoiceChatItemView, PublicBubble);
  const BubbleLook& look() const override;
};
struct LeftChatPrivateItemView : PrivateBubble {
  CLASS(LeftChatPrivateItemView, PrivateBubble);
  const BubbleLook& look() const override;
};
struct RightChatPrivateItemView : PrivateBubble {
  CLASS(RightChatPrivateItemView, PrivateBubble);
  const BubbleLook& look() const override;
};
// Here the heads are plain, with the VIP level in place of the realm.
struct SpokenInPrivate : Spoken<PrivateBubble> {
  void showHead() override;
};
struct LeftVoiceChatPrivateItemView : SpokenInPrivate {
  CLASS(LeftVoiceChatPrivateItemView, PrivateBubble);
  const BubbleLook& look() const override;
};
struct RightVoiceChatPrivateItemView : SpokenInPrivate {
  CLASS(RightVoiceChatPrivateItemView, PrivateBubble);
  const BubbleLook& look() const override;
};

// A red envelope, which the scripts hand out. The text of the message is its id.
class RedEnvelopeItemView : public ChatHeadView {
  CLASS(RedEnvelopeItemView, ChatHeadView);
  void OnCreate() override;
  void RefreshRedEnvelope();
  void OnClickRedEnvelope();
  void OnPlayerInfoClick() override;

 protected:
  explicit RedEnvelopeItemView(const std::string& side);
  void showMessage() override;
  void showHead() override;

 private:
  void show(bool isOpen);
  Child<eng::Node> envelope_{this, "Container_hongbao"};
  Child<eng::Text> _redEnvelopeDesc{envelope_, "Label_txtwenzi"};
  Child<eng::Text> _redEnvelopeTip{envelope_, "Label_txtchakanhongbao"};
  View<KDummyButton> _notOpenBg, _hasOpenBg;
};
struct LeftRedEnvelopeItemView : RedEnvelopeItemView {
  CLASS(LeftRedEnvelopeItemView, RedEnvelopeItemView);
  LeftRedEnvelopeItemView() : RedEnvelopeItemView("left") {}
};
struct RightRedEnvelopeItemView : RedEnvelopeItemView {
  CLASS(RightRedEnvelopeItemView, RedEnvelopeItemView);
  RightRedEnvelopeItemView() : RedEnvelopeItemView("right") {}
};
