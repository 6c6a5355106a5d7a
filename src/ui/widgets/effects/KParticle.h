#pragma once
#include "engine/Node.h"
#include "ui/kit/KComponentEvent.h"

// On an effect inside a template: it is drawn between its neighbours like a picture, and can be played once.
//   View<KParticle> glow_{this, "fx_ui_glow"};
//   glow_->Play(true);
class KParticle : public eng::Component {
  CLASS(KParticle, eng::Component);
  FIELD(0, bool, IsSortWhenEnable, true);  // else only the first time
  FIELD(0, int32_t, _panelName);           // of the panel around it
  KComponentEvent<> onComplete;            // a single play has run its length
  void react(Callback<void()> onEnd) { onComplete.AddListener(onEnd); }

  void Play(bool isLoop = false, bool reset = false);  // without `reset` a playing effect is left alone
  void Stop();
  bool Visible() const;
  void Visible(bool value);  // a single play goes on while it is hidden
  Vec3 Position() const;
  void Position(Vec3 value);
  virtual int32_t Type() const;

  void wake() override;
  void enable() override;

 private:
  float lifeTime() const;
  void OnPlayEnd();

  bool isPlaying_ = false, isFirst_ = true;
};

// The steps that make an effect a part of the interface.
void putOnUiLayer(eng::Node& effect);  // and upright, in its own size; taps go through it
void correctParticleSizes(eng::Node& effect);
int32_t panelIdAround(const eng::Node& node);  // 0: none
