/*
 * Loads a template from below the interface folder, places it in this node and then hands it to
 * the caller. An Error thrown while it is placed, or by the caller's callback, is logged with the
 * path and goes no further.
 */
#include "ui/widgets/KDeferredLoadComponent.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "ui/kit/placing.h"
#include "ui/panels/PanelManager.h"

DESCRIBE(KDeferredLoadComponent)

void KDeferredLoadComponent::LoadChildPrefab(const Callback<void(eng::Node*)>& callback) {
  SCRIPTED(LoadChildPrefab, callback);
  const std::string path = fmt("{0}/{1}", PanelManager::UI_FOLDER(), childPrefabPath);
  content_.load(path, [=, this](eng::Node* arrived) {
    try {
      const Handle content = arrived;
      content->name = replace(content->name, "(Clone)", "");
      // The content is in its place and fills this node before the callback sees it.
      content->parent(&node(), false);
      fillParent(*content);
      callback.callIfAlive(arrived);
    } catch (const Error& e) {
      LoggerHelper::Error(fmt("UI:{0} 错误信息:{2} 打开失败:{1} ", path, e.stack(), e.message()));
    }
  });
}
