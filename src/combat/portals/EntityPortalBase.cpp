/*
 * Ties a portal's model to its stay in the world: entering the space asks for the model, and
 * leaving the world gives it up. Loading finishes through a callback, and only then does the node
 * get its name, place, collider and sign.
 */
#include "combat/portals/EntityPortalBase.h"

#include "core/log/LoggerHelper.h"

DESCRIBE(EntityPortalBase)

void EntityPortalBase::OnEnterSpace() {
  SCRIPTED(OnEnterSpace);
  Entity::OnEnterSpace();
  CreateModel();
}

void EntityPortalBase::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  Entity::OnLeaveWorld();
  DestroyModel();
}

Vec3 EntityPortalBase::GetTriggerWidth() const {
  SCRIPTED(GetTriggerWidth);
  return {3, 3, 3};
}

Found<eng::Node> EntityPortalBase::GetTransform() const {
  SCRIPTED(GetTransform);
  return model_.get();
}

Handle<eng::Node> EntityPortalBase::portalModel() const {
  GETTER(portalModel);
  return model_.get();
}

void EntityPortalBase::CreateModel() {
  SCRIPTED(CreateModel);
  // The flag is set before the paths are looked at, so a portal without a path logs its error once
  // and isn't tried again.
  if (std::exchange(_modelLoaded, true)) return;
  const auto paths = GetResourcePaths();
  if (!paths || paths->size() == 0) return LoggerHelper::Error("Portal does not have a match modelPath");
  model_.loadAll(paths->items, [this, first = (*paths)[0]](eng::Node* model) {
    if (model)
      OnModelLoaded();
    else
      LoggerHelper::Error(first + " load error! ");
  });
}

void EntityPortalBase::OnModelLoaded() {
  SCRIPTED(OnModelLoaded);
  model_->name = fmt("{0}-{1}-{2}", entityType, id, numberInName());
  FixPosition();
  AddBoxCollider();
  ShowBillboard();
}

void EntityPortalBase::DestroyModel() {
  SCRIPTED(DestroyModel);
  // The sign is shown only after a finished load, so without a model there is none to hide.
  if (model_) HideBillboard();
  model_.clear();
}
