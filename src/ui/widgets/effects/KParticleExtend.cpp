/*
 * Loads an effect into a view and keeps what is asked of it in the meantime. Init notes the spot
 * and sends for the effect; OnLoaded puts it there, fits it into the interface, measures its
 * length and applies the kept position, picture and play state. From then on calls go through to
 * the helper on the effect. A single play ends by a timer that calls Stop, and a new play takes an
 * older timer away first.
 */
#include "ui/widgets/effects/KParticleExtend.h"

#include "assets/ObjectPool.h"
#include "common/nodes/ExtendTools.h"
#include "core/time/TimerHeap.h"
#include "engine/ChildOf.h"
#include "engine/Effect.h"
#include "kernel/Method.h"
#include "ui/panels/SortOrderedRenderAgent.h"
#include "ui/widgets/effects/KParticle.h"

DESCRIBE(KParticleHelper, KParticleExtend)

void KParticleHelper::enable() {
  if (std::exchange(isFirst_, false) || IsSortWhenEnable) SortOrderedRenderAgent::RebuildAll();
}

void KParticleHelper::SetParticleRenderer(const Ref<eng::Texture>& texture) {
  SCRIPTED(SetParticleRenderer, texture);
  const eng::Node* icon = ExtendTools::FindChildByName(&node(), "Particle_icon");
  if (!icon) return;
  icon->get<eng::Effect>()->startColor = {255, 255, 255, 255};
  renderer_ = icon->get<eng::Renderer>();
  // Without a picture the next call returns early, and the particles stay hidden until one is set.
  renderer_->enabled(false);
  SetParticleRenderer2(texture);
}

void KParticleHelper::SetParticleRenderer2(const Ref<eng::Texture>& texture) {
  SCRIPTED(SetParticleRenderer2, texture);
  if (!texture || !renderer_) return;
  renderer_->enabled(true);
  if (renderer_->own()) renderer_->own()->set("_MainTex", texture);
}

bool KParticleHelper::Visible() const {
  GETTER(Visible);
  return node().activeSelf();
}

void KParticleHelper::Visible(bool value) {
  SETTER(Visible, value);
  node().active(value);
}

Vec3 KParticleHelper::Position() const {
  GETTER(Position);
  return node().localPos();
}

void KParticleHelper::Position(Vec3 value) {
  SETTER(Position, value);
  node().localPos(value);
}

// ---- Loading

void KParticleExtend::Init(eng::Node* gameObject, const std::string& path, const std::string& parentName,
                           const std::string& name) {
  SCRIPTED(Init, gameObject, path, parentName, name);
  const Handle marker = eng::findOrGrow(*gameObject, parentName);
  parent_ = marker->parent();
  // Kept as a number: the effect goes one place after where the marker stands now.
  spotIndex_ = marker->index();
  name_ = name;
  ObjectPool::Instance()->GetUIGameObject(path, loan_.expect([this](eng::Node* effect) { OnLoaded(effect); }));
}

void KParticleExtend::SetCallBackFunc(const OnLoad& callback) {
  SCRIPTED(SetCallBackFunc, callback);
  callBack_ = callback;
}

void KParticleExtend::OnLoaded(Handle<eng::Node> effect) {
  SCRIPTED(OnLoaded, effect);
  // The view may have ended while the effect was loading.
  if (!effect || !parent_) return loan_.clear();
  loan_.take();  // it ends with the view that it lies in
  effect->name = name_;
  effect->parent(parent_.get(), false);
  effect->index(spotIndex_ + 1);
  effect->localPos(pos_);
  putOnUiLayer(*effect);
  // The sizes depend on the scale of the new parent and on the effect's own scale, just set to
  // one, so this comes after both.
  correctParticleSizes(*effect);
  measure(*effect);
  _panelName = panelIdAround(*effect);
  effect->add<SortOrderedRenderAgent>();
  particle = effect->add<KParticleHelper>();
  // If nothing was asked it loops, as isLoop_ starts out true. After an early Play(false) its time
  // counts from here.
  if (visible_)
    Play(isLoop_, true);
  else
    effect->active(false);
  if (showsIcon_) particle->SetParticleRenderer(std::exchange(texture_, nullptr));
  callBack_.callIfAlive(effect.get());
}

// Far longer than the effect is seen, on purpose: item cells play a looping glow "once".
void KParticleExtend::measure(const eng::Node& effect) {
  // A duration of 2, a delay of 0.5, a lifetime of 1 and a most of 30 give 30.5 seconds. A larger
  // lifeTime from before is kept.
  for (const eng::Effect* system : effect.below<eng::Effect>(true))
    lifeTime = std::max({lifeTime, system->duration, system->delay + system->lifetime * float(system->most)});
}

void KParticleExtend::OnDestroy() {
  SCRIPTED(OnDestroy);
  stopTimer();
  loan_.cancel();
  isPlaying_ = false;
  particle = nullptr;
  texture_ = nullptr;
}

// ---- Playing

void KParticleExtend::Play(bool isLoop, bool reset) {
  SCRIPTED(Play, isLoop, reset);
  isLoop_ = isLoop;
  // Takes back an earlier Stop, so that the effect plays once it is there.
  if (!particle) visible_ = true;
  if (!particle || (isPlaying_ && !reset)) return;
  stopTimer();
  particle->Visible(false);  // its systems begin anew
  particle->Visible(true);
  isPlaying_ = true;
  if (!isLoop) timeId_ = TimerHeap::AddTimer(low32(lifeTime * 1000), 0, bind(this, &KParticleExtend::Stop));
}

void KParticleExtend::Stop() {
  SCRIPTED(Stop);
  stopTimer();
  // Before the effect is there this does not return, so that Visible(false) is remembered and it
  // comes hidden.
  if (particle && !isPlaying_ && !particle->Visible()) return;
  isPlaying_ = false;
  Visible(false);
}

void KParticleExtend::stopTimer() { TimerHeap::DelTimer(std::exchange(timeId_, 0)); }

bool KParticleExtend::Visible() const {
  GETTER(Visible);
  return visible_;
}

void KParticleExtend::Visible(bool value) {
  SETTER(Visible, value);
  visible_ = value;
  if (particle) particle->Visible(value);
}

Vec3 KParticleExtend::Position() const {
  GETTER(Position);
  return pos_;
}

void KParticleExtend::Position(Vec3 value) {
  SETTER(Position, value);
  pos_ = value;
  if (particle) particle->Position(value);
}

void KParticleExtend::SetParticleRendererState() {
  SCRIPTED(SetParticleRendererState);
  showsIcon_ = true;
  if (particle) particle->SetParticleRenderer(texture_);
}

void KParticleExtend::SetIcon(const Ref<eng::Texture>& texture) {
  SCRIPTED(SetIcon, texture);
  // Kept for OnLoaded in case the effect is not there yet.
  texture_ = texture;
  if (particle) particle->SetParticleRenderer2(texture);
}
