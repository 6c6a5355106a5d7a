/*
 * Reads gears from the XML of a space, but writes them from the node tree. Saving empties the
 * list, searches the nodes below the one named by trapname and describes those that carry a
 * script. A gear's scripts and their fields go into flat texts, with a comma after each entry and
 * a bar after each script's fields.
 */
#include "world/space/GearsData.h"

#include "engine/Node.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "world/space/EntityType.h"

DESCRIBE(GearsListData, GearInfoData, BHGearBase, GearsData)

void GearsListData::LoadSubElements(const Ref<XmlElement>& element) { SCRIPTED(LoadSubElements, element); }
void GearsListData::SaveSubElements(SpaceWriter* stream) { SCRIPTED(SaveSubElements, stream); }

void GearsListData::Save(SpaceWriter* stream) {
  SCRIPTED(Save, stream);
  saveAs(SpaceDataTag::Tar_GEAR, "        ", stream);
}

void GearsData::Load(const Ref<XmlElement>& xmlDoc) {
  SCRIPTED(Load, xmlDoc);
  if (!xmlDoc) return;
  for (const Ref<XmlElement>& element : std::vector(xmlDoc->children)) {
    if (element->name != SpaceDataTag::Tar_GEAR) continue;
    const Type* recordClass = EntityType::GetGearMap()->entries[GetGearTypeFromTAG(element)];
    const Ref<GearsListData> gear = recordClass ? cast<GearsListData>(recordClass->make()) : nullptr;
    gear->Load(element);
    gearList.push_back(gear);
  }
}

std::string GearsData::GetGearTypeFromTAG(const Ref<XmlElement>& xmlDoc) const {
  SCRIPTED(GetGearTypeFromTAG, xmlDoc);
  const Ref<XmlElement> element = xmlDoc->child("type");
  return element ? element->text : "";
}

void GearsData::Save(SpaceWriter* stream) {
  SCRIPTED(Save, stream);
  gearList.clear();
  if (trapname.isEmpty()) return;
  eng::Node* traps = eng::find(*trapname);
  // Thrown before the first line is written, so the stream gets no half-open block.
  if (!traps) throw NullReference("there is no node " + *trapname);
  FindChildInfo(traps);
  stream->WriteLine(fmt("    <{0}>", SpaceDataTag::Tar_GEARS));
  for (const Ref<GearsListData>& gear : std::vector(gearList)) gear->Save(stream);
  stream->WriteLine(fmt("    </{0}>", SpaceDataTag::Tar_GEARS));
}

static bool isOfEngine(const Type& type) { return type.name.starts_with("eng."); }

static void describeScript(const eng::Component& script, GearsListData& gear) {
  const auto append = [](Text& text, std::string_view more) { text = text.str().append(more); };
  append(gear.scritName, fmt("{0},", script.ownType().name));
  // Climbs from the script's own class to the first engine class, so its own fields come before
  // inherited ones.
  for (const Type* level = &script.ownType(); !isOfEngine(*level); level = level->base())
    for (const Field& field : level->fields) {
      const Value value = field.get(script);
      append(gear.argName, fmt("{0},", field.name));
      append(gear.argType, fmt("{0},", field.kind == Kind::Object ? field.type().name : kindName(field.kind)));
      // An absent value still gets its comma, so that the entries of argName, argType and arg stay
      // side by side.
      append(gear.arg, value.isNone() ? "," : toText(value) + ",");
    }
  // Closes the script's group in all three: int fields hp = 3 and speed = 5 would give
  // "hp,speed,|" in argName and "3,5,|" in arg. scritName gets no bar; its second name goes with
  // the second group.
  for (Text* groups : {&gear.argName, &gear.argType, &gear.arg}) append(*groups, "|");
}

void GearsData::FindChildInfo(eng::Node* tran) {
  SCRIPTED(FindChildInfo, tran);
  for (int i = 0; i < tran->childCount(); i++) {
    eng::Node* child = tran->child(i);
    const auto gear = make<GearsListData>();
    gear->gameObjectName = std::string(child->name);
    for (const eng::Component* component : child->all<eng::Component>())
      if (!isOfEngine(component->ownType())) describeScript(*component, *gear);
    // An empty scritName means that describeScript() was not called for this node. It is then left
    // out, but its children are searched all the same.
    if (!gear->scritName.isEmpty()) gearList.push_back(gear);
    FindChildInfo(child);
  }
}
