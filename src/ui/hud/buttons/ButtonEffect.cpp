/*
 * Borrows a looping particle effect from the object pool and switches it on or off. The pool hands
 * the node to a callback that cleans its name, hangs it below its parent and gives it its particle
 * component, which show relies on later.
 */
#include "ui/hud/buttons/ButtonEffect.h"

#include "assets/ObjectPool.h"
#include "engine/assets/Bundle.h"
#include "kernel/text.h"
#include "ui/widgets/effects/KParticle.h"

void ButtonEffect::load(std::string_view path, eng::Node& parent, Callback<void(eng::Node&)> onArrival) {
  // The parent is kept as a handle, because it may be gone by the time the effect arrives.
  const auto place = [parent = Handle<eng::Node>(&parent), onArrival](eng::Node* effect) {
    if (!effect || !parent) return;
    effect->name = replace(effect->name, "(Clone)", "");
    effect->parent(parent.get(), false);
    effect->makeRect();
    effect->add<KParticle>();
    onArrival(*effect);
  };
  ObjectPool::Instance()->GetUIGameObject(std::string(path).append(eng::kTemplateExt), effect_.expect(place));
}

void ButtonEffect::show(bool isWanted, Start start, const Callback<void()>& request) {
  if (effect_ && isWanted)
    effect_->get<KParticle>()->Play(true, start == kFromStart);
  else if (effect_)
    effect_->get<KParticle>()->Stop();
  else if (isWanted && !isLoading())
    request();
}
