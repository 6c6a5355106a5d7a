/*
 * Swaps the controller of the animator on the same node for one from a pooled bundle.
 * SetController notes the wish and its callback, LoadController fetches the bundle, arrived takes
 * it into use and asks for the controller, and LoadedCallback tells those who wait. The proxy
 * holds one pool reference for the bundle in use, until another replaces it or the node goes.
 */
#include "assets/AnimatorProxy.h"

#include "assets/ObjectPool.h"
#include "engine/world/Animator.h"
#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(AnimatorProxy)

void AnimatorProxy::made() { node().onGone.add(bind(this, &AnimatorProxy::gone)); }

void AnimatorProxy::SetController(const std::string& path, VoidDelegate cb) {
  SCRIPTED(SetController, path, cb);
  GetControllerPath(path);
  if (cb) _loadedCallback.add(std::move(cb));
  LoadController();
}

void AnimatorProxy::GetControllerPath(const std::string& path) {
  SCRIPTED(GetControllerPath, path);
  const auto parts = splitNonEmpty(path, "|");
  if (parts.size() != 2) return;
  _lastControllerPath = parts[0];
  _lastAssetName = parts[1];
}

void AnimatorProxy::LoadController() {
  SCRIPTED(LoadController);
  // The wish is not lost: arrived compares it with what was loaded.
  if (_isLoading) return;
  if (_lastControllerPath == _curControllerPath && _lastAssetName == _curAssetName) return LoadedCallback();
  _isLoading = true;
  ObjectPool::Instance()->GetObject(
      _lastControllerPath, [self = Handle<AnimatorProxy>(this), path = _lastControllerPath](const Ref<eng::Asset>&) {
        if (self)
          self->arrived(path);
        else
          ObjectPool::Instance()->Release(path);
      });
}

void AnimatorProxy::arrived(const std::string& path) {
  _isLoading = false;
  // If b was wished for while a loaded, a goes back to the pool and b is fetched. The loading flag
  // must be down by then, or LoadController would return at once.
  if (path != _lastControllerPath) {
    ReleaseController(path, "");
    return LoadController();
  }
  // If only the name has changed, this gives back the older of two references to the same bundle.
  ReleaseController(_curControllerPath, _curAssetName);
  _curControllerPath = path;
  _curAssetName = _lastAssetName;
  ObjectPool::Instance()->GetAnimatorController(
      path, _curAssetName,
      [self = Handle<AnimatorProxy>(this), path, name = _curAssetName](const Ref<eng::Asset>& object) {
        if (!self) return;
        auto animator = self->node().get<eng::Animator>();
        // A later wish may have been taken into use meanwhile; an outdated controller must not
        // replace it.
        const bool inUse = path == self->_curControllerPath && name == self->_curAssetName;
        if (animator && object && inUse) animator->controller = cast<eng::AnimationController>(object);
        self->LoadedCallback();
      });
}

void AnimatorProxy::LoadedCallback() {
  SCRIPTED(LoadedCallback);
  // The list is emptied before it runs, so a callback that calls SetController adds to a fresh
  // one.
  std::exchange(_loadedCallback, {}).run();
}
void AnimatorProxy::ReleaseController(const std::string& path, const std::string& assetName) {
  SCRIPTED(ReleaseController, path, assetName);
  if (!path.empty()) ObjectPool::Instance()->Release(path);
}
