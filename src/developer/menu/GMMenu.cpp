/*
 * Keeps developers' commands in a tree of named menus and runs them by index or by path. Adding an
 * item also loads its last input from the preferences, and running it by index stores the input
 * again under the same key.
 */
#include "developer/menu/GMMenu.h"

#include "engine/system/preferences.h"

GMMenu& GMMenu::AddChildMenuIfNeed(const std::string& name) {
  if (GMMenu* known = FindChildMenus(name)) return *known;
  return *childMenus.emplace_back(std::make_unique<GMMenu>(name));
}

GMMenu* GMMenu::FindChildMenus(const std::string& name) const {
  for (const auto& child : childMenus)
    if (child->menuName == name) return child.get();
  return nullptr;
}

void GMMenu::AddGMItem(const std::string& menuPath, const std::string& itemName, const Callback<void()>& itemFunc,
                       const std::string& defaultInput, const Callback<void()>& guiFunc) {
  const auto item = std::make_shared<GMItem>(GMItem{menuPath, itemName, "", itemFunc, guiFunc});
  // No default input means there is nothing to fill in, so the item runs as soon as it is chosen.
  if (defaultInput.empty()) item->type = GMItemType::ExecuteImmediately;
  // A remembered input wins over the default; without either, the item's name stands in the line.
  item->defaultInput = eng::preferences().getText(item->prefKey(), defaultInput.empty() ? itemName : defaultInput);
  gmItems.push_back(item);
}

void GMMenu::ExecuteGMItem(int32_t index, const std::string& input) {
  // A copy of the pointer keeps the item alive even if its function adds items and the vector
  // reallocates.
  const std::shared_ptr<GMItem> item = gmItems.at(size_t(index));
  eng::preferences().setText(item->prefKey(), input);
  item->defaultInput = input;
  item->itemFunc();
}

std::string GMMenu::ExecuteGMItem(const std::string& name) const {
  // With two items of one name, the first added is run.
  const auto item = std::ranges::find(gmItems, name, &GMItem::itemName);
  if (item != gmItems.end()) {
    std::shared_ptr(*item)->itemFunc();
    return "";
  }
  return "执行失败，" + menuName + " 中没有 " + name + " 子项";
}

std::string GMMenu::ExecuteGMItemByPath(const std::string& menuPath) const {
  // "a/b/c" looks for menu a, then b in it, then runs item c there. Nothing is created on the way.
  std::vector<std::string> names = split(menuPath, "/");
  const std::string last = names.back();
  names.pop_back();
  const GMMenu* menu = this;
  for (const std::string& name : names) {
    menu = menu->FindChildMenus(name);
    if (!menu) return "执行失败，没找到对应 GM 项目：" + menuPath;
  }
  return menu->ExecuteGMItem(last);
}
