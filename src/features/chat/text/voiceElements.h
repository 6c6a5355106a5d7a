#pragma once
#include "core/Singleton.h"
#include "engine/ui/Image.h"
#include "features/chat/text/chatLinkElements.h"
#include "ui/kit/KContainer.h"

CONSTANTS(VoiceAnimTemplateId, LeftVoice = 1, RightVoice = 2, LoudSpeaker = 3);

// Asks for a voice message to be played; nothing when it plays already. The input bar does it.
void playVoiceMessage(const std::string& voiceId, uint64_t sendDbid);

namespace ModuleChat {

// Shows its numbered pictures in turn while a voice plays, and all of them at rest.
class ChatVoiceAnimPlayer : public KContainer {
  CLASS(ChatVoiceAnimPlayer, KContainer);
  void StartPlay();
  virtual void StopPlay();
  void wake() override;
  void update() override;

 protected:
  void PlayAnimation();
  std::vector<Handle<eng::Image>> images_;
  size_t next_ = 0;

 private:
  bool isPlaying_ = false;
  float sinceStep_ = 0;
};

}  // namespace ModuleChat

namespace Modules::Data {

// The same, with only the last picture at rest. For scripts.
class ChatVoiceAnimPlayer : public ModuleChat::ChatVoiceAnimPlayer {
  CLASS(ChatVoiceAnimPlayer, ModuleChat::ChatVoiceAnimPlayer);
  void StopPlay() override;
};

}  // namespace Modules::Data

// Copies the loudspeaker and its like from templates that the panels register, and plays them by name.
class ChatVoiceAnimPlayPool : public Object, public Singleton<ChatVoiceAnimPlayPool> {
  CLASS(ChatVoiceAnimPlayPool, Object);
  bool AddVoiceAnimTemplate(int32_t id, Handle<eng::Node> go);  // false: there is one already, or none was given
  Found<eng::Node> GetAnimTemplateGo(int32_t id) const;
  Found<eng::Node> AddAnimationGo(int32_t id);  // none without a template
  void PlayAnim(const std::string& name);
  void StopPlay(const std::string& name);
  void RemoveAnimGo(const std::string& name);
  void Clear();

 private:
  ModuleChat::ChatVoiceAnimPlayer* playerOf(const std::string& name) const;
  OrderedMap<std::string, Handle<eng::Node>> copies_;
  OrderedMap<int32_t, Handle<eng::Node>> templates_;
  uint32_t lastId_ = 0;
};

// The words of a voice message. A tap plays it.
class ChatVoiceElement : public ChatLinkElement {
  CLASS(ChatVoiceElement, ChatLinkElement);
  explicit ChatVoiceElement(const std::string& token);
  void OnContentClick() override;
};

// The loudspeaker beside them, which moves while the voice plays.
class ChatLoudspeakerElement : public GraphicElement {
  CLASS(ChatLoudspeakerElement, GraphicElement);
  using GraphicElement::GraphicElement;
  Vec2 GetFragmentSize() const override;
  void AddFragmentComponent(eng::Node& fragment) override;

 private:
  void OnPlayVoiceAnim();
  void OnStopVoiceAnim();
  void OnBlockDestroy();
  void OnClickPlayVoiceBtn();
  std::string name_;
};
