/*
 * Plays voice messages from the chat text and moves the loudspeaker beside them. Panels register
 * template nodes in the pool by id; a loudspeaker element takes its size from the template, has
 * the pool make a named copy, and hangs that under its fragment. From then on the name is the link
 * between them: the text block's play and stop events reach the element, which passes its name to
 * the pool, which finds the copy's player. A tap on the words or the icon goes the other way,
 * through playVoiceMessage, which only triggers an event.
 */
#include "features/chat/text/voiceElements.h"

#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "events/ChatEvents.h"
#include "features/chat/ChatData.h"
#include "features/chat/chatMarkup.h"
#include "features/chat/ChatTextBlock.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "ui/kit/KDummyButton.h"
#include "world/player/ofPlayer.h"

DESCRIBE(ModuleChat::ChatVoiceAnimPlayer, Modules::Data::ChatVoiceAnimPlayer, ChatVoiceAnimPlayPool, ChatVoiceElement,
         ChatLoudspeakerElement)

void playVoiceMessage(const std::string& voiceId, uint64_t sendDbid) {
  // A second tap on the message that is playing is ignored, so it doesn't start over.
  if (voiceId.empty() || voiceId == ofPlayer<ChatData>()->CurPlayingVoiceId) return;
  EventDispatcher::TriggerEvent(
      SystemConfig::IsXunfei ? ChatEvents::PLAY_VOICE : ChatEvents::GVOICE_DOWNLOAD_RECORDED_FILE, voiceId, sendDbid);
}

// ---- The pictures

namespace ModuleChat {

// Collects the pictures by the number in their names, not by their order as children: with
// children "b2" and "b1", number 1 finds "b1" first, then 2 finds "b2". A number that no name
// contains is passed over.
void ChatVoiceAnimPlayer::wake() {
  KContainer::wake();
  for (int32_t number = 1; number <= node().childCount(); number++)
    for (int32_t i = 0; i < node().childCount(); i++) {
      if (!contains(node().child(i)->name, toText(number))) continue;
      images_.push_back(node().child(i)->get<eng::Image>());
      break;
    }
  // The loops below use each picture without a check, so children that have no image must not stay
  // in the list.
  std::erase(images_, nullptr);
  // Sets the resting look. The call is virtual, so the subclass for scripts starts with its last
  // picture only.
  StopPlay();
}

void ChatVoiceAnimPlayer::StartPlay() {
  SCRIPTED(StartPlay);
  isPlaying_ = true;
  next_ = 0;
}

void ChatVoiceAnimPlayer::StopPlay() {
  SCRIPTED(StopPlay);
  isPlaying_ = false;
  // Points at the last picture, which the subclass's StopPlay then shows. The check for an empty
  // list is needed because size() - 1 would wrap round to a huge index.
  next_ = images_.empty() ? 0 : images_.size() - 1;
  for (const auto& image : images_) image->node().active(true);
}

void ChatVoiceAnimPlayer::update() {
  constexpr float kStep = 0.4f;
  // Time adds up only during play, as the first test ends the condition otherwise. What exceeds
  // the step is dropped: frames of 0.3 s and 0.2 s make 0.5, one step is taken, and counting
  // restarts from 0, not 0.1.
  if (!isPlaying_ || (sinceStep_ += eng::delta()) <= kStep) return;
  PlayAnimation();
  sinceStep_ = 0;
}

void ChatVoiceAnimPlayer::PlayAnimation() {
  SCRIPTED(PlayAnimation);
  for (size_t i = 0; i < images_.size(); i++) images_[i]->node().active(i == next_);
  // Keeps next_ a valid index while there are pictures: with three of them it runs 0, 1, 2, 0.
  if (++next_ >= images_.size()) next_ = 0;
}

}  // namespace ModuleChat

void Modules::Data::ChatVoiceAnimPlayer::StopPlay() {
  SCRIPTED(StopPlay);
  // The base must come first: it turns all pictures on and sets next_ to the last. PlayAnimation
  // then leaves just that one visible, and next_ wraps to 0.
  ModuleChat::ChatVoiceAnimPlayer::StopPlay();
  PlayAnimation();
}

// ---- Their copies

bool ChatVoiceAnimPlayPool::AddVoiceAnimTemplate(int32_t id, Handle<eng::Node> go) {
  SCRIPTED(AddVoiceAnimTemplate, id, go);
  // The first template under an id stays until Clear; a later one is refused, not swapped in.
  if (!go || GetAnimTemplateGo(id)) return false;
  templates_.set(id, go);
  return true;
}

Found<eng::Node> ChatVoiceAnimPlayPool::GetAnimTemplateGo(int32_t id) const {
  SCRIPTED(GetAnimTemplateGo, id);
  return templates_.get(id).get();
}

Found<eng::Node> ChatVoiceAnimPlayPool::AddAnimationGo(int32_t id) {
  SCRIPTED(AddAnimationGo, id);
  constexpr uint32_t kLastId = 900000;
  const auto source = GetAnimTemplateGo(id);
  if (!source) return nullptr;
  // One counter serves all templates. The first loudspeaker copy is "3Anim_1"; after number 900000
  // comes 0.
  lastId_ = lastId_ >= kLastId ? 0 : lastId_ + 1;
  const std::string name = fmt("{0}Anim_{1}", id, lastId_);
  // Once the counter has wrapped, a name may still belong to a copy that wasn't removed. The
  // caller then gets none, and the next call tries the next number.
  if (copies_.get(name)) {
    LoggerHelper::Error("AddAnimationGo voice anim dict has exsit this name key !!!", false);
    return nullptr;
  }
  eng::Node* copy = eng::spawn(source);
  copy->name = name;
  copy->active(true);
  copy->add<ModuleChat::ChatVoiceAnimPlayer>();
  copies_.set(name, copy);
  return copy;
}

// Gives null for a name that is unknown or already removed, so PlayAnim and StopPlay do nothing
// for it.
ModuleChat::ChatVoiceAnimPlayer* ChatVoiceAnimPlayPool::playerOf(const std::string& name) const {
  const auto copy = copies_.get(name);
  return copy ? copy->get<ModuleChat::ChatVoiceAnimPlayer>() : nullptr;
}
void ChatVoiceAnimPlayPool::PlayAnim(const std::string& name) {
  SCRIPTED(PlayAnim, name);
  if (const auto player = playerOf(name)) player->StartPlay();
}
void ChatVoiceAnimPlayPool::StopPlay(const std::string& name) {
  SCRIPTED(StopPlay, name);
  if (const auto player = playerOf(name)) player->StopPlay();
}
void ChatVoiceAnimPlayPool::RemoveAnimGo(const std::string& name) {
  SCRIPTED(RemoveAnimGo, name);
  // Only the pool's entry goes; nothing here destroys the node itself.
  copies_.remove(name);
}
void ChatVoiceAnimPlayPool::Clear() {
  SCRIPTED(Clear);
  copies_.clear();
  templates_.clear();
}

// ---- In the text

ChatVoiceElement::ChatVoiceElement(const std::string& token) : ChatLinkElement(chatMarkup::linkTextOf(token)) {}

void ChatVoiceElement::OnContentClick() {
  SCRIPTED(OnContentClick);
  // The id is read from the block at the time of the tap. The block has to be a ChatTextBlock, as
  // only that carries VoiceId and SendDbid.
  const auto block = cast<ChatTextBlock>(TextBlock.get());
  playVoiceMessage(block->VoiceId, block->SendDbid);
}

Vec2 ChatLoudspeakerElement::GetFragmentSize() const {
  SCRIPTED(GetFragmentSize);
  const auto source = ChatVoiceAnimPlayPool::Instance()->GetAnimTemplateGo(VoiceAnimTemplateId::LoudSpeaker);
  // Leaves 4 units of room beside the icon: a template of 30 by 20 takes up 34 by 20. Without a
  // template a token size of 1 by 1 remains.
  return source ? source->makeRect().size() + Vec2(4, 0) : Vec2(1, 1);
}

void ChatLoudspeakerElement::AddFragmentComponent(eng::Node& fragment) {
  SCRIPTED(AddFragmentComponent, fragment);
  const auto icon = ChatVoiceAnimPlayPool::Instance()->AddAnimationGo(VoiceAnimTemplateId::LoudSpeaker);
  if (!icon) return;
  // The name is the element's only key to its copy, so it is stored before any listener that uses
  // it is added.
  name_ = icon->name;
  icon->parent(&fragment, false);
  icon->localScale({1, 1, 1});
  icon->localPos({});
  const auto block = cast<ChatTextBlock>(TextBlock.get());
  block->VoiceAnimPlayEvent.AddListener(bind(this, &ChatLoudspeakerElement::OnPlayVoiceAnim));
  block->VoiceAnimStopEvent.AddListener(bind(this, &ChatLoudspeakerElement::OnStopVoiceAnim));
  block->OnDestroyEvent.AddListener(bind(this, &ChatLoudspeakerElement::OnBlockDestroy));
  Ref(icon->add<KDummyButton>())->clicked.add(bind(this, &ChatLoudspeakerElement::OnClickPlayVoiceBtn));
}

void ChatLoudspeakerElement::OnPlayVoiceAnim() {
  SCRIPTED(OnPlayVoiceAnim);
  ChatVoiceAnimPlayPool::Instance()->PlayAnim(name_);
}
void ChatLoudspeakerElement::OnStopVoiceAnim() {
  SCRIPTED(OnStopVoiceAnim);
  ChatVoiceAnimPlayPool::Instance()->StopPlay(name_);
}
void ChatLoudspeakerElement::OnBlockDestroy() {
  // Without this the pool would keep an entry for every loudspeaker whose block is gone.
  SCRIPTED(OnBlockDestroy);
  ChatVoiceAnimPlayPool::Instance()->RemoveAnimGo(name_);
}
void ChatLoudspeakerElement::OnClickPlayVoiceBtn() {
  SCRIPTED(OnClickPlayVoiceBtn);
  const auto block = cast<ChatTextBlock>(TextBlock.get());
  playVoiceMessage(block->VoiceId, block->SendDbid);
}
