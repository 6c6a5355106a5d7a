/*
 * Loads effects by id on first use and afterwards only switches their visibility. showOnly hides
 * the other effects of the set, then returns the known one or makes, stores and loads a new one.
 * Loading may end later, so visibility and position are kept in the object as well as in the node.
 */
#include "combat/drops/VisibleFx.h"

#include "actor/data/ACTDataVisualFX.h"
#include "actor/data/ACTRunTimeData.h"
#include "kernel/Method.h"

DESCRIBE(VisibleFx, VisibleFxSet)

void VisibleFx::load(int32_t id) {
  fxId = id;
  const Text path = GetPath(id);
  if (path.isEmpty()) return;
  _fx.load(*path, [this](eng::Node* object) {
    if (!object) return;
    // Visibility may have changed during loading, when the setter had no node to act on, so the
    // latest value is applied here.
    object->active(_visible);
    OnLoaded(object);
  });
}

Text VisibleFx::GetPath(int32_t fxId) const {
  SCRIPTED(GetPath, fxId);
  const auto record = ACTRunTimeData::GetVisualFXData(fxId);
  return record ? Text(transformPath(record->Perfabs_H_Name)) : Text();
}

std::string VisibleFx::transformPath(const std::string& srcPath) const {
  SCRIPTED(transformPath, srcPath);
  constexpr std::string_view kFolder = "Assets/Resources/";
  // Cuts 17 characters, whatever they are: Assets/Resources/Fx/a.prefab becomes Fx/a.prefab. The
  // minimum keeps substr from throwing on a shorter path, which becomes empty.
  return srcPath.substr(std::min(kFolder.size(), srcPath.size()));
}

void VisibleFx::hang(eng::Node& object, eng::Node& parent) {
  object.parent(&parent, false);
  object.localPos({});
  object.rot({});
  object.localScale(Vec3::one);
}

Handle<eng::Node> VisibleFx::fx() const {
  GETTER(fx);
  return _fx.get();
}

bool VisibleFx::visible() const {
  GETTER(visible);
  return _visible;
}

void VisibleFx::visible(bool value) {
  SETTER(visible, value);
  if (std::exchange(_visible, value) != value && _fx) _fx->active(value);
}

Vec3 VisibleFx::position() const {
  GETTER(position);
  return _position;
}

void VisibleFx::position(Vec3 value) {
  SETTER(position, value);
  if (std::exchange(_position, value) != value && _fx) _fx->pos(value);
}

Ref<VisibleFx> VisibleFxSet::showOnly(int32_t fxId) {
  for (const auto& [id, effect] : *fxDic) effect->visible(id == fxId);
  if (const Ref<VisibleFx>* known = fxDic->entries.tryGet(fxId)) return *known;
  if (fxId == 0) return nullptr;
  const Ref<VisibleFx> effect = makeFx();
  // Stored before loading, so an effect without a path stays in the set too and isn't looked up
  // again until ClearAllFx.
  fxDic->entries.add(fxId, effect);
  effect->load(fxId);
  return effect;
}

void VisibleFxSet::StopVisibleFx(int32_t fxId) {
  SCRIPTED(StopVisibleFx, fxId);
  if (const Ref<VisibleFx>* effect = fxDic->entries.tryGet(fxId)) (*effect)->visible(false);
}

void VisibleFxSet::ClearAllFx() {
  SCRIPTED(ClearAllFx);
  for (const auto& [id, effect] : *fxDic) effect->destroy();
  fxDic->entries.clear();
}
