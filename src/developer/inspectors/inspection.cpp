/*
 * Builds the groups that inspectors show and hangs inspectors on nodes. Both forms of add end in
 * the one that takes a Value, which appends the group to the object's single list.
 */
#include "developer/inspectors/inspection.h"

#include "ui/panels/UIManager.h"

DESCRIBE(InspectingData, BeInspectedObject, BeInspectedBehaviour, InspectingTool)

std::vector<std::string> InspectingData::lines() const {
  // A single text becomes a list of one line, so readers needn't tell the two kinds of value
  // apart.
  return value.kind() == Kind::Text ? std::vector{value.to<std::string>()} : value.to<std::vector<std::string>>();
}

BeInspectedObject::Groups BeInspectedObject::GetInspectingData() {
  clear();
  return _inspectingDataList;
}

InspectingData& BeInspectedObject::add(const std::string& title, Color color, InspectingLines lines) {
  return add(title, color, Value(make<List<std::string>>(std::move(lines.all))));
}

InspectingData& BeInspectedObject::add(const std::string& title, Color color, const Value& text) {
  const auto group = make<InspectingData>();
  group->title = title;
  group->color = color;
  group->value = text;
  _inspectingDataList->items.push_back(group);
  // The list holds the group too, so the reference stays good until the next clear.
  return *group;
}

bool InspectingTool::isOn() { return UIManager::IsInEditor(); }

void InspectingTool::Inspect(const Ref<BeInspectedObject>& iObject, eng::Node* node) {
  if (isOn() && node) node->add<BeInspectedBehaviour>()->beInspectedObject = iObject;
}
