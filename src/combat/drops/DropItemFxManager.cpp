/*
 * Shows marks on the model of one drop. PlayVisibleFx has the base set show a single effect,
 * makeFx binds its mark to the current owner, and OnLoaded hangs the loaded object on the drop's
 * model. Reuse has to come first, since a new mark takes its drop from the owner set there.
 */
#include "combat/drops/DropItemFxManager.h"

#include "combat/drops/EntityDropItemBase.h"

DESCRIBE(DropItemVisibleFx, DropItemFxManager)

DropItemVisibleFx::DropItemVisibleFx(Handle<EntityDropItemBase> drop) : drop_(drop) {}

Vec3 DropItemVisibleFx::localPosition() const {
  GETTER(localPosition);
  return _localPosition;
}

void DropItemVisibleFx::localPosition(Vec3 value) {
  SETTER(localPosition, value);
  // The offset is stored even while there is no object to move; an unchanged one isn't applied
  // again.
  if (std::exchange(_localPosition, value) != value && fx()) fx()->localPos(value);
}

void DropItemVisibleFx::OnLoaded(eng::Node* object) {
  SCRIPTED(OnLoaded, object);
  // The drop or its model may have gone while the effect was loading; the mark then destroys
  // itself.
  if (eng::Node* model = drop_ ? drop_->GetTransform() : nullptr)
    hang(*object, *model);
  else
    destroy();
}

void DropItemFxManager::Reuse(EntityDropItemBase* owner) {
  SCRIPTED(Reuse, owner);
  this->owner = owner;
  ClearAllFx();
}

Ref<VisibleFx> DropItemFxManager::makeFx() { return make<DropItemVisibleFx>(owner); }

Ref<DropItemVisibleFx> DropItemFxManager::PlayVisibleFx(int32_t fxId) {
  SCRIPTED(PlayVisibleFx, fxId);
  const auto mark = cast<DropItemVisibleFx>(showOnly(fxId));
  if (mark) mark->localPosition({});
  return mark;
}

void DropItemFxManager::OnExit() {
  SCRIPTED(OnExit);
  Release();
}

void DropItemFxManager::Release() {
  SCRIPTED(Release);
  ClearAllFx();
  ClearData();
}

void DropItemFxManager::OnEnter() { SCRIPTED(OnEnter); }
void DropItemFxManager::ClearData() { SCRIPTED(ClearData); }
