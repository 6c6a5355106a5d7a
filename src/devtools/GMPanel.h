#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// The developers' console: commands in menus, and what the last one answered.
class GMPanel : public Object {
  CLASS(GMPanel, Object);
  STATIC_FIELD(Ref<GMPanel>, instance);  // none in releases

  using Action = Callback<void()>;
  struct Item {
    std::string menuPath;  // menus with "/" between them, the item's name last
    Action executeFunc;
    std::string defaultInput;
    Action guiFunc;
  };
  void AddGMItem(const std::string& menuPath, const Action& executeFunc, const std::string& defaultInput,
                 const Action& guiFunc);
  void SetCurResult(const std::string& text);  // numbered; an empty one clears the field

  std::vector<Item> items;
  FIELD(0, std::string, curResult);

 private:
  int32_t results_ = 0;
};
