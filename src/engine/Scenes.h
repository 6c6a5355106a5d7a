#pragma once
#include "engine/Op.h"
#include "engine/Stage.h"

namespace eng {

ENUM(SceneMode, int32_t, Single, Additive);

// Scenes come and go beside the start scene, which stays for the whole run and owns all nodes made by code.
class Scenes {
 public:
  // The scene's bundle has to be open; without it a stand-in is made, or, where missing content stays missing, there is
  // an error line and no result.
  Ref<Op<Handle<Scene>>> loadAdditive(const std::string& name);
  // Ends its nodes. The result tells whether there was such a scene.
  Ref<Op<bool>> unload(const std::string& name);
  Scene* find(std::string_view name) const;  // none when it isn't loaded

  CallbackList<Scene*, SceneMode> loaded;  // its roots exist and have woken
  CallbackList<Scene*> unloaded;           // only its name is left
};
Scenes& scenes();

}  // namespace eng
