/*
 * Opens and closes the chat window with a short slide. OnShow starts listening for the close and
 * mask events, begins the slide in and hands the data to the content view. A close event and a tap
 * beside the window both lead to CloseChatPanel, which closes the pickers and slides the window
 * down; ClosePanel follows when that tween ends. The slide's state lives in a component on the
 * window's own node.
 */
#include "features/chat/window/ChatPanel.h"

#include "core/ExtensionUtil.h"
#include "engine/ui/Presses.h"
#include "events/ChatEvents.h"
#include "features/chat/text/voiceElements.h"
#include "kernel/Method.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"

namespace ModuleChat {

DESCRIBE(ChatPanelFadeIn, ChatPanel)

// ---- The slide

constexpr float kSlideSeconds = 0.2f;

// The component is added once and found again later, so _isFadingIn carries over between calls on
// the same node.
Found<ChatPanelFadeIn> ChatPanelFadeIn::BeginShow(eng::Node* go) {
  SCRIPTED_STATIC(ChatPanelFadeIn, BeginShow, go);
  const Handle slide = go->getOrAdd<ChatPanelFadeIn>();
  slide->FadeIn();
  return slide.get();
}
Found<ChatPanelFadeIn> ChatPanelFadeIn::BeginHide(eng::Node* go) {
  SCRIPTED_STATIC(ChatPanelFadeIn, BeginHide, go);
  const Handle slide = go->getOrAdd<ChatPanelFadeIn>();
  slide->FadeOut();
  return slide.get();
}

void ChatPanelFadeIn::FadeIn() {
  SCRIPTED(FadeIn);
  // A second call during the slide would throw the window back to its start. An inactive node gets
  // no slide, and so no OPEN_CHAT_PANEL from here.
  if (_isFadingIn || !node().activeInTree()) return;
  _isFadingIn = true;
  eng::Rectangle& rect = node().makeRect();
  // Starts one full height lower: a window 600 high goes from y -600 to 0, and x stays.
  rect.at({rect.at().x, -rect.height()});
  eng::tweenAt(node(), {rect.at().x, 0}, kSlideSeconds,
               {.ease = eng::Ease::In, .ended = bind(this, &ChatPanelFadeIn::onShown)});
}

void ChatPanelFadeIn::onShown(eng::Tween*) {
  _isFadingIn = false;
  EventDispatcher::TriggerEvent(ChatEvents::OPEN_CHAT_PANEL);
}

// The arrow slides away from under his finger: the second of a double tap is for nothing that lay below.
void ChatPanelFadeIn::FadeOut() {
  SCRIPTED(FadeOut);
  // A request to hide during the slide in is dropped, not kept for later.
  if (_isFadingIn) return;
  eng::presses().markFinal(false);
  eng::Rectangle& rect = node().makeRect();
  eng::tweenAt(node(), {rect.at().x, -rect.height()}, kSlideSeconds, {.ease = eng::Ease::Out, .ended = [](eng::Tween*) {
                 UIManager::Instance()->ClosePanel(PanelName::Chat);
               }});
}

// ---- The window

void ChatPanel::OnCreate() {
  ChatVoiceAnimPlayPool::Instance()->AddVoiceAnimTemplate(VoiceAnimTemplateId::LoudSpeaker, loudspeaker_.get());
}

void ChatPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(ChatEvents::CLOSE_CHAT_PANEL, &ChatPanel::CloseChatPanel);
  listen(ChatEvents::OPEN_TRANSLATE_MASK, &ChatPanel::OpenTranslateMask);
  listen(ChatEvents::CLOSE_TRANSLATE_MASK, &ChatPanel::CloseTranslateMask);
  ChatPanelFadeIn::BeginShow(&node());
  SetData(data);
  CloseTranslateMask();
  BasePanel::OnShow(data);
}

void ChatPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  _chatContentView->SetData(data);
  BasePanel::SetData(data);
}

void ChatPanel::CloseChatPanel() {
  SCRIPTED(CloseChatPanel);
  for (const int32_t picker : {PanelName::ChatBag, PanelName::ChatEmoji})
    if (PanelManager::Instance()->IsPanelShowing(picker)) ExtensionUtil::Close(picker);
  ChatPanelFadeIn::BeginHide(&node());
}

// He has seen all along what he taps next: the window has hidden nothing there.
void ChatPanel::closeFromBeside() {
  // The order matters: FadeOut marks the press as final, and forget must come after that mark.
  CloseChatPanel();
  eng::presses().forget();
}

void ChatPanel::OpenTranslateMask() {
  SCRIPTED(OpenTranslateMask);
  _tanslateMask.show(true);
}
void ChatPanel::CloseTranslateMask() {
  SCRIPTED(CloseTranslateMask);
  _tanslateMask.show(false);
}

}  // namespace ModuleChat
