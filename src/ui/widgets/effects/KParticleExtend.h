#pragma once
#include "assets/Loan.h"
#include "engine/assets/Texture.h"
#include "engine/world/Renderer.h"

// On the effect that a KParticleExtend has loaded.
class KParticleHelper : public eng::Component {
  CLASS(KParticleHelper, eng::Component);
  FIELD(0, bool, IsSortWhenEnable, true);

  // The particles of its child "Particle_icon" show a picture. The first of the two finds that child.
  void SetParticleRenderer(const Ref<eng::Texture>& texture);
  void SetParticleRenderer2(const Ref<eng::Texture>& texture);
  bool Visible() const;
  void Visible(bool value);
  Vec3 Position() const;
  void Position(Vec3 value);

  void enable() override;

 private:
  Handle<eng::Renderer> renderer_;
  bool isFirst_ = true;
};

// An effect that is loaded into a view, behind one of its children. What it is asked before it is there holds when it
// comes; unless it was stopped or hidden, it plays then.
//   glow_ = make<KParticleExtend>();
//   glow_->Init(&node(), "Fx/UI/fx_ui_glow.prefab", "Container_icon", "glow");
class KParticleExtend : public Object {
  CLASS(KParticleExtend, Object);
  using OnLoad = Callback<void(eng::Node*)>;
  FIELD(0, Handle<KParticleHelper>, particle);  // none until it is there
  FIELD(0, float, lifeTime);                    // of a single play, in seconds
  FIELD(0, int32_t, _panelName);

  void Init(eng::Node* gameObject, const std::string& path, const std::string& parentName, const std::string& name);
  void SetCallBackFunc(const OnLoad& callback);
  void Play(bool isLoop = false, bool reset = false);
  void Stop();
  bool Visible() const;
  void Visible(bool value);
  Vec3 Position() const;
  void Position(Vec3 value);
  void SetParticleRendererState();  // it will show a picture
  void SetIcon(const Ref<eng::Texture>& texture);
  void OnDestroy();  // it does nothing from now on; ending the object does the same

 private:
  void OnLoaded(Handle<eng::Node> effect);
  void measure(const eng::Node& effect);
  void stopTimer();

  Loan<eng::Node> loan_;
  Handle<eng::Node> parent_;
  int32_t spotIndex_ = 0;
  std::string name_;
  OnLoad callBack_;
  Ref<eng::Texture> texture_;
  Vec3 pos_;
  uint32_t timeId_ = 0;
  bool visible_ = true, isPlaying_ = false, isLoop_ = true, showsIcon_ = false;
};
