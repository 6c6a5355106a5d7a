#pragma once
#include <memory>

#include "kernel/Callback.h"

// Choosing an item runs it at once, or puts its line into the input and waits for "执行".
enum class GMItemType : int32_t { ExecuteManually, ExecuteImmediately };

// A developers' command.
struct GMItem {
  std::string menuPath, itemName, defaultInput;
  Callback<void()> itemFunc;
  Callback<void()> guiFunc;  // draws controls of its own in place of the menu; may be none
  GMItemType type = GMItemType::ExecuteManually;

  std::string prefKey() const { return "GMItem_" + menuPath; }  // remembers its last input
};

// A menu of such commands, with further menus in it. Nothing ever leaves it.
class GMMenu {
 public:
  explicit GMMenu(std::string name) : menuName(std::move(name)) {}
  const std::string menuName;
  std::vector<std::shared_ptr<GMItem>> gmItems;
  std::vector<std::unique_ptr<GMMenu>> childMenus;

  GMMenu& AddChildMenuIfNeed(const std::string& name);
  GMMenu* FindChildMenus(const std::string& name) const;  // none without one
  void AddGMItem(const std::string& menuPath, const std::string& itemName, const Callback<void()>& itemFunc,
                 const std::string& defaultInput, const Callback<void()>& guiFunc);

  void ExecuteGMItem(int32_t index, const std::string& input);  // and remembers the input
  // These two answer what went wrong.
  std::string ExecuteGMItem(const std::string& name) const;
  std::string ExecuteGMItemByPath(const std::string& menuPath) const;
};
