/*
 * Draws the messages of players: head, name and a bubble or a red envelope, for both sides and for
 * public and private chats. A text bubble is built in two steps: the text and the height at once,
 * the width and the mirrored side when the background picture has arrived. The look() of each view
 * supplies the numbers for both steps. Voice views add playing and stopping on top of a text
 * bubble, while envelopes have no text block and ask the scripts for their state.
 */
#include "features/chat/rows/bubbles.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "events/CustomerServiceEvents.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/chat/ChatManager.h"
#include "features/chat/text/voiceElements.h"
#include "features/social/service/CustomerServiceData.h"
#include "kernel/Method.h"
#include "login/servers/ServerListManager.h"
#include "platform/PlatformSdkMgr.h"
#include "script/callOn.h"
#include "storage/SystemConfig.h"
#include "tables/growth/fashion_helper.h"
#include "ui/dialogs/InteractionManager.h"
#include "ui/dialogs/UIUtils.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/input/pointerRelays.h"
#include "world/player/ofPlayer.h"

DESCRIBE(CrossPanelData, ChatHeadView, ChatBubble, PublicBubble, PrivateBubble, LeftChatItemView, RightChatItemView,
         LeftVoiceChatItemView, RightVoiceChatItemView, LeftChatPrivateItemView, RightChatPrivateItemView,
         LeftVoiceChatPrivateItemView, RightVoiceChatPrivateItemView, RedEnvelopeItemView, LeftRedEnvelopeItemView,
         RightRedEnvelopeItemView)

const Color ChatHeadView::PLAYER_NAME_COLOR{167 / 255.f, 242 / 255.f, 1, 1};

//                                                     own   name bubble wider text          lower edge
const BubbleLook& LeftChatItemView::look() const {
  // The fourth number is added to the width of the text: a text 200 wide gets a picture 245 wide.
  // The last one goes into the border of the sliced sprite.
  static constexpr BubbleLook kLook{false, 0, 5, 45, {130, -55}, 35};
  return kLook;
}
const BubbleLook& RightChatItemView::look() const {
  // For an own bubble the x of the text is only a part of the sum; AdjustLayout adds the rest once
  // the width is known.
  static constexpr BubbleLook kLook{true, -5, 10, 55, {18, -50}, 35};
  return kLook;
}
const BubbleLook& LeftVoiceChatItemView::look() const {
  static constexpr BubbleLook kLook{false, 0, 5, 35, {125, -55}, 20};
  return kLook;
}
const BubbleLook& RightVoiceChatItemView::look() const {
  static constexpr BubbleLook kLook{true, -5, 10, 30, {15, -50}, 20};
  return kLook;
}
const BubbleLook& LeftChatPrivateItemView::look() const {
  static constexpr BubbleLook kLook{false, 0, -20, 35, {170, -55}, 20};
  return kLook;
}
const BubbleLook& RightChatPrivateItemView::look() const {
  static constexpr BubbleLook kLook{true, 0, -15, 30, {15, -50}, 20};
  return kLook;
}
const BubbleLook& LeftVoiceChatPrivateItemView::look() const {
  static constexpr BubbleLook kLook{false, 0, -20, 35, {170, -55}, 20};
  return kLook;
}
const BubbleLook& RightVoiceChatPrivateItemView::look() const {
  static constexpr BubbleLook kLook{true, 0, -15, 30, {15, -50}, 20};
  return kLook;
}

// ---- Head and name

void ChatHeadView::RefreshIcon() {
  SCRIPTED(RefreshIcon);
  showHead();
}

void ChatHeadView::showPublicHead() {
  constexpr int32_t kSystemIcon = 100;
  // A line of the system has no player behind it, so it leaves before a look or a head effect is
  // made.
  if (ChatInfoHelper::IsSystem(Data())) return head_->ShowIcon(kSystemIcon);
  const auto look = PlayerLook::of(*Data(), Data()->send_vocation, Data()->frame_dress_id);
  head_->Show(look);
  head_->ShowEffect(look.headDress);
}

// Where players of several servers meet, the name has that of the server or the guild in front.
void ChatHeadView::RefreshHeadTexts() {
  SCRIPTED(RefreshHeadTexts);
  constexpr int32_t kOrigin = 12042, kMysteriousName = 334001, kMysteriousServer = 334002;
  const auto& message = Data();
  const auto origin = [](const std::string& name) { return ExtensionUtil::ToLanguage(kOrigin, name); };
  // Voices in CHANNEL_ID_LITTLE_CROSS are left out and keep the bare name, while
  // CHANNEL_ID_CROSS_CAMP puts the server in front of voices too.
  const bool isFromServers = message->channel_id == public_config::CHANNEL_ID_CROSS_CAMP ||
                             (message->channel_id == public_config::CHANNEL_ID_LITTLE_CROSS &&
                              message->msg_type != public_config::CHAT_MSG_TYPE_VOICE);
  std::string name = UIUtils::AdjustName(message->send_name).str();
  // Tested first, so that neither the real name nor the real server or guild gets through. Among
  // servers both are replaced by fixed texts; elsewhere, CHANNEL_ID_CROSS included, only the
  // replaced name remains.
  if (isMysterious())
    name = (isFromServers ? origin(ExtensionUtil::ToLanguageNew(kMysteriousServer)) : "") +
           ExtensionUtil::ToLanguageNew(kMysteriousName);
  else if (isFromServers)
    name = origin(ServerListManager::GetServerName(int32_t(message->send_sever_id))) + name;
  else if (message->channel_id == public_config::CHANNEL_ID_CROSS)
    name = origin(message->extra<std::string>("alliance_name")) + name;
  // Some views may have no name label; they need nothing further.
  if (!_nameTxt) return;
  _nameTxt->text(name);
  _nameTxt->color(PLAYER_NAME_COLOR);
  if (SystemConfig::isArabicLayout()) _nameTxt->align(int(TextAlignment::UpperLeft));
}

void ChatHeadView::openMenu(int32_t context) {
  if (ofPlayer<ChatData>()->CheckIsMySelf(Data()) || ChatInfoHelper::IsSystem(Data())) return;
  // The menu is tied to the cover of the head where there is one, otherwise to the head itself.
  // listMask() is null when the view stands outside a list.
  InteractionManager::Instance()->ShowInteraction(Data(), headCover_ ? &*headCover_ : &head_.node(), listMask(),
                                                  context);
}

void ChatHeadView::openPublicMenu() {
  constexpr int32_t kNobodyTip = 33553;
  constexpr uint64_t kNobody = 1;
  // A mysterious sender gets no menu at all, since it would tell who he is.
  if (isMysterious()) return;
  // Voices skip both tests below and go straight to the menu, even when they come from another
  // server.
  const bool isVoice = Data()->msg_type == public_config::CHAT_MSG_TYPE_VOICE;
  if (!isVoice && Data()->send_dbid == kNobody) return SystemInfoManager::Instance()->Show(kNobodyTip);
  if (!isVoice && ChatInfoHelper::IsCross(Data()))
    return ExtensionUtil::Show(PanelName::CrossInteractionPanel, make<CrossPanelData>(&node(), Data()));
  openMenu(PanelName::Chat);
}

// ---- The bubble

void ChatBubble::showMessage() {
  // The order matters: the layout measures the block that AddTextBlock makes, and the background
  // needs the height that the layout stores.
  RefreshIcon();
  AddTextBlock();
  RecalculateLayout();
  InitBgImage();
}

void ChatBubble::AddTextBlock() {
  SCRIPTED(AddTextBlock);
  constexpr float kTextWidth = 320;
  _block = textOf(Data(), kTextWidth, textColor());
  place(*_block);
}

void ChatBubble::RecalculateLayout() {
  SCRIPTED(RecalculateLayout);
  constexpr float kEdges = 20;
  // A block may count no lines, so at least 1 is used to avoid a division by zero. With a height
  // of 60 in 3 lines, a line is 20 and the bubble becomes 60 + 10 + 20 = 90 high.
  const float lineHeight = float(roundDecimals(_block->Height / float(std::max(_block->LineCount(), 1)), 2));
  _layoutHeight = _block->Height + lineHeight / 2 + kEdges;
  _bgContainer.node().makeRect().setHeight(_layoutHeight);
  // The text of others has a fixed place. The own text depends on the width of the picture and
  // waits for AdjustLayout.
  if (!look().isOwn) _block->DisplayObject->makeRect().at(look().text);
  RecalculateSize();
}

// Everything in CHANNEL_ID_VICINITY takes the system's colour, whoever sent it. Voices override
// this and look at the sender alone.
Color ChatBubble::textColor() const {
  const bool isSystems = Data()->channel_id == public_config::CHANNEL_ID_VICINITY || ChatInfoHelper::IsSystem(Data());
  return isSystems ? ChatData::COLOR_SYSTEM_WORLD_CANNEL : ChatData::OTHER_PLAYER_TEXT_COLOR;
}

void ChatBubble::InitBgImage() {
  SCRIPTED(InitBgImage);
  constexpr int32_t kUsualBubble = 4061;
  const uint32_t dress = Data()->bubble_dress_id;
  // A dress of 0 means that the sender wears none, so he gets the usual bubble.
  const int32_t icon = dress ? GameData::fashion_helper::GetDressUpExtraIconId(dress, 1) : kUsualBubble;
  // The rest of the layout waits in this callback because it needs the loaded picture. If there is
  // no bubble or no image in it, the text stays without the final adjustment.
  _bgContainer->SetIconWithCallback(icon, 0, [this](eng::Node* bubble) {
    const auto images = bubble ? bubble->below<eng::Image>(true) : std::vector<eng::Image*>();
    if (images.empty()) return;
    bubble_ = bubble;
    _bgImage = images.front();
    // Sliced before it is resized, so that stretching leaves the corners as they are.
    slice(*_bgImage);
    AdjustLayout();
    onBubble(images.front()->node());
  });
}

void ChatBubble::slice(eng::Image& image) const {
  if (!image.sprite()) return;
  // The borders go onto a new sprite, because the loaded one may be shared by other images that
  // must keep theirs.
  const auto sliced = make<eng::Sprite>();
  sliced->texture = image.sprite()->texture;
  sliced->box = image.sprite()->box;
  sliced->pivot = image.sprite()->pivot;
  sliced->border = {50, look().lowerEdge, 45, 30};
  image.sprite(sliced);
  image.kind(eng::Image::Kind::Sliced);
}

// The player's own bubble is turned round, and grows to the left.
void ChatBubble::AdjustLayout() {
  SCRIPTED(AdjustLayout);
  constexpr float kGap = 10;
  eng::Rectangle &box = bubble_->makeRect(), &picture = _bgImage->node().makeRect();
  // The width of the picture is read before it is resized below; the place of the own text is
  // counted from this old value.
  const float usualWidth = picture.width(), width = _block->Width + look().padding;
  if (_nameTxt) _nameTxt.node().makeRect().at({_nameTxt.node().makeRect().at().x, look().nameY});
  if (look().isOwn) {
    box.pivot({1, 1});
    // Only the picture is mirrored. The text hangs under the view and not under the bubble, so it
    // stays readable.
    bubble_->localScale({-1, 1, 1});
  }
  picture.size({width, _layoutHeight});
  // Counted from where the box stands now, so a second call on the same own bubble would push it
  // further left. From x 300, with a text 100 wide and a padding of 55, the width is 155 and x
  // becomes 300 - 165 = 135. If the picture was 80 wide, RightChatItemView then puts its text at
  // 80 + 135 + 18 = 233.
  const float x = look().isOwn ? box.at().x - (width + kGap) : box.at().x;
  box.at({x, look().bubbleY});
  if (look().isOwn) _block->DisplayObject->makeRect().at({usualWidth + x + look().text.x, look().text.y});
}

// ---- Texts in public

void PublicBubble::showHead() {
  showPublicHead();
  RefreshHeadTexts();
}

void PublicBubble::OnPlayerInfoClick() {
  SCRIPTED(OnPlayerInfoClick);
  openPublicMenu();
}

// The switch in the configuration must be exactly "1". In English the platform must also offer its
// translate function; other languages do not ask for it.
static bool canTranslate() {
  if (SystemConfig::GetValueInCfg("IsOpenTranslate") != "1") return false;
  return SystemConfig::Language != "en" || PlatformSdkMgr::Instance->IsSurportFunc("hw_api_translateContent");
}

void LeftChatItemView::OnCreate() { _translateBtn.show(canTranslate()); }

void LeftChatItemView::showMessage() {
  PublicBubble::showMessage();
  CheckToHideTranslateBtn();
}

// When a translation arrives the row builds a new view for the same message, so this test runs
// again and the button goes away once the message counts as translated.
void LeftChatItemView::CheckToHideTranslateBtn() {
  SCRIPTED(CheckToHideTranslateBtn);
  _translateBtn.show(canTranslate() && !ChatManager::Instance()->isTranslated(Data()));
}

void LeftChatItemView::OnClickTranslate() {
  SCRIPTED(OnClickTranslate);
  ChatManager::Instance()->TranslateResult(Data());
}

// The button moves under the bubble so that it follows its width. Its left edge is pinned to the
// middle of the bubble's right edge.
void LeftChatItemView::onBubble(eng::Node& bubble) {
  if (!_translateBtn) return;
  _translateBtn.node().parent(&bubble, false);
  eng::Rectangle& rect = _translateBtn.node().makeRect();
  rect.pivot({0, 0.5f});
  rect.anchors({1, 0.5f}, {1, 0.5f});
  rect.at({});
}

// ---- Private conversations. Whoever writes to the player shows his face, and greys when he leaves.

void PrivateBubble::OnEnable() {
  // Coming and going share one handler, because showHead asks for the current state itself instead
  // of taking it from the event.
  listen(CustomerServiceEvents::ACTION_GSKF_ONLINE_RESP, &PrivateBubble::OnGskfResp);
  listen(CustomerServiceEvents::ACTION_GSKF_OFFLINE_RESP, &PrivateBubble::OnGskfResp);
  listen(ChatEvents::REFRESH_PRIVATE_CHANNEL_HEAD_ICON, &PrivateBubble::OnRefreshFriendOnlineHeadIcon);
}

// The system and the customer service have fixed icons and return early. Only an ordinary player
// gets his head dress and realm out of the extra data, and only his head follows isOffline_.
void PrivateBubble::showHead() {
  constexpr int32_t kSystemIcon = 100;
  PlayerLook look{.vocation = Data()->send_vocation, .frameDress = Data()->frame_dress_id};
  if (ChatInfoHelper::IsSystem(Data())) {
    look.icon = kSystemIcon;
    return head_->Show(look);
  }
  if (ChatInfoHelper::IsVipCustomerService(Data())) {
    look.icon = CustomerServiceData::GSKF_ICON;
    return head_->Show(look, !ofPlayer<CustomerServiceData>()->isOnlineGskf());
  }
  look.headDress = Data()->extra<uint32_t>("head_dress_id");
  look.realm = Data()->extra<int32_t>("realm");
  head_->Show(look, isOffline_);
  head_->ShowEffect(look.headDress, {54, -52}, 1.5f);
}

void PrivateBubble::OnGskfResp() {
  SCRIPTED(OnGskfResp);
  if (ChatInfoHelper::IsVipCustomerService(Data())) RefreshIcon();
}

void PrivateBubble::OnRefreshFriendOnlineHeadIcon(uint64_t playerdbId, uint32_t online) {
  SCRIPTED(OnRefreshFriendOnlineHeadIcon, playerdbId, online);
  // The event reaches every listening bubble, so each keeps to private messages sent by the player
  // it names. An online of 0 means that he has left.
  if (Data()->channel_id != public_config::CHANNEL_ID_PRIVATE || Data()->send_dbid != playerdbId) return;
  isOffline_ = online == 0;
  RefreshIcon();
}

void PrivateBubble::OnPlayerInfoClick() {
  SCRIPTED(OnPlayerInfoClick);
  // The customer service is no player, so its head opens no menu.
  if (!ChatInfoHelper::IsVipCustomerService(Data())) openMenu(PanelName::FriendPanel);
}

// ---- Voices

template<class Bubble> void Spoken<Bubble>::OnEnable() {
  Bubble::OnEnable();
  this->listen(ChatEvents::END_PLAY_VOICE, &Spoken::OnEndPlayVoice);
}
template<class Bubble> void Spoken<Bubble>::OnDisable() {
  // StopPlayVoice clears the id of the playing voice for the whole chat. Without this test, hiding
  // a silent bubble would clear it for another one that is still speaking.
  if (_isPlayingVoice) StopPlayVoice();
}
template<class Bubble> void Spoken<Bubble>::OnDestroy() {
  // A view can be destroyed before it was given a message, and then it has no block.
  if (this->_block) this->_block->OnDestroyEvent.Invoke();
}

// Taps on the words reach the bubble.
template<class Bubble> void Spoken<Bubble>::showMessage() {
  Bubble::showMessage();
  // The block exists only after the showMessage of the base, so this has to come second.
  this->_block->DisplayObject->template add<RaycastComponent>();
}

template<class Bubble> Color Spoken<Bubble>::textColor() const {
  return ChatInfoHelper::IsSystem(this->Data()) ? ChatData::COLOR_SYSTEM_WORLD_CANNEL
                                                : ChatData::OTHER_PLAYER_TEXT_COLOR;
}

template<class Bubble> void Spoken<Bubble>::PlayVoice() {
  _isPlayingVoice = true;
  playVoiceMessage(this->Data()->voice_id.str(), this->Data()->send_dbid);
}

template<class Bubble> void Spoken<Bubble>::OnEndPlayVoice(const std::string& path) {
  // The event carries a path and not an id, so the id is searched inside it: "voices/ab12.amr"
  // ends the voice "ab12".
  if (contains(path, this->Data()->voice_id.view())) StopPlayVoice();
}

// Needs the block, so it may be called only after showMessage. It is reached when the voice ends,
// when the view is switched off, and from the row when another voice starts.
template<class Bubble> void Spoken<Bubble>::StopPlayVoice() {
  ofPlayer<ChatData>()->CurPlayingVoiceId.clear();
  this->_block->VoiceAnimStopEvent.Invoke();
  _isPlayingVoice = false;
}

void SpokenInPrivate::showHead() {
  // Unlike a private text, a voice shows the VIP level and passes no offline state.
  head_->Show({.vocation = Data()->send_vocation, .frameDress = Data()->frame_dress_id});
  head_->ShowVip(int32_t(Data()->send_vip_level));
}

// ---- Red envelopes

RedEnvelopeItemView::RedEnvelopeItemView(const std::string& side)
    : _notOpenBg(envelope_, "ScaleImage_weidakaihongbao" + side, &RedEnvelopeItemView::OnClickRedEnvelope),
      _hasOpenBg(envelope_, "ScaleImage_yidakaihongbao" + side, &RedEnvelopeItemView::OnClickRedEnvelope) {}

// Taps on the words reach the envelope.
void RedEnvelopeItemView::OnCreate() { _redEnvelopeDesc->hit = _redEnvelopeTip->hit = false; }

void RedEnvelopeItemView::showHead() {
  showPublicHead();
  RefreshHeadTexts();
}

void RedEnvelopeItemView::showMessage() {
  // There is no text block to measure: the size comes from the template, and the texts are filled
  // in last.
  RefreshIcon();
  RecalculateSize();
  RefreshRedEnvelope();
}

void RedEnvelopeItemView::OnPlayerInfoClick() {
  SCRIPTED(OnPlayerInfoClick);
  openPublicMenu();
}

void RedEnvelopeItemView::RefreshRedEnvelope() {
  SCRIPTED(RefreshRedEnvelope);
  constexpr int32_t kOpen = 1;
  // The text of the message serves as the key of the envelope, here and in the request after a
  // tap. Any answer other than 1 counts as closed.
  show(callOn<int32_t>(newScriptData("RegressionDataManager"), "S_IsRedEnvelopeHasOpen", Data()->msg.str()) == kOpen);
}

void RedEnvelopeItemView::show(bool isOpen) {
  constexpr int32_t kTitle = 377173, kOpenText = 377174, kClosedText = 377178;
  _redEnvelopeDesc->text(ExtensionUtil::ToLanguageNew(kTitle));
  _redEnvelopeTip->text(ExtensionUtil::ToLanguageNew(isOpen ? kOpenText : kClosedText));
  // The two backgrounds always get opposite states, and both lead to OnClickRedEnvelope, so an
  // opened envelope can still be tapped.
  _hasOpenBg.show(isOpen);
  _notOpenBg.show(!isOpen);
}

void RedEnvelopeItemView::OnClickRedEnvelope() {
  SCRIPTED(OnClickRedEnvelope);
  // Outside the season the envelope looks open at once, without waiting for an answer. In the
  // season a tap leaves its picture alone, and the request goes out either way.
  if (!GameOfTheSeasonManager::IsInSeason()) show(true);
  callOn<int32_t>(scriptManager("LuaRegressionManager"), "S_ReqRestartTaleRedEnvelopeInfo", Data()->msg.str());
}
