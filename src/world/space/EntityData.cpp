/*
 * Reads the records of a space from XML, keeps them in file order and by id, and writes them back.
 * The type text of an element picks the class to make, through the map of EntityType. Positions
 * are held as scaled integers and turned into real ones on request.
 */
#include "world/space/EntityData.h"

#include "engine/Node.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "world/space/EntityType.h"

DESCRIBE(EntityData, EntitiesData)

void EntityData::LoadSubElements(const Ref<XmlElement>& element) { SCRIPTED(LoadSubElements, element); }
void EntityData::SaveSubElements(SpaceWriter* stream) { SCRIPTED(SaveSubElements, stream); }

void EntityData::Save(SpaceWriter* stream) {
  SCRIPTED(Save, stream);
  saveAs(SpaceDataTag::TAG_ENTITY, "        ", stream);
}

void EntityData::ResetPos() {
  SCRIPTED(ResetPos);
  // Without a node the position stays as it was loaded.
  if (!editorObj) return;
  const Vec3 at = editorObj->pos();
  pos_x_i = SpaceDataConfig::RealToScale(at.x);
  pos_y_i = SpaceDataConfig::RealToScale(at.y);
  pos_z_i = SpaceDataConfig::RealToScale(at.z);
}

Ref<EntityData> EntityData::Clone() const {
  SCRIPTED(Clone);
  // Made from the run-time class, so a derived record is copied as what it is. The loop then
  // climbs through the base classes, because the fields are held per class.
  const Ref<EntityData> copy = cast<EntityData>(ownType().make());
  for (const Type* level = &ownType(); level; level = level->base())
    for (const Field& field : level->fields) field.copy(*copy, *this);
  return copy;
}

Vec3 EntityData::position() const {
  const auto real = &SpaceDataConfig::ScaleToReal;
  return {real(pos_x_i), real(pos_y_i), real(pos_z_i)};
}

Vec3 EntityData::positionInWholeMetres() const {
  // The division comes before the cast, which is what drops the fraction: at a scale of 100, 250
  // would give 2 and -250 would give -2.
  const auto metres = [](int32_t scaled) { return float(scaled / SpaceDataConfig::POS_SCALE); };
  return {metres(pos_x_i), metres(pos_y_i), metres(pos_z_i)};
}

std::string EntityData::objectName() const { return fmt("{0}({1})", type.view(), id_i); }

void EntitiesData::Load(const Ref<XmlElement>& xmlDoc) {
  SCRIPTED(Load, xmlDoc);
  if (!xmlDoc) return;
  for (const Ref<XmlElement>& element : std::vector(xmlDoc->children)) {
    if (element->name != SpaceDataTag::TAG_ENTITY) continue;
    const Type* recordClass = EntityType::GetEntityTypeMap()->entries[GetEntityTypeFromTAG(element)];
    const Ref<EntityData> record = recordClass ? cast<EntityData>(recordClass->make()) : nullptr;
    // Has to come before the add below, which takes id_i from the loaded record.
    record->Load(element);
    entityList.push_back(record);
    entityDic->entries.add(record->id_i, record);
  }
}

void EntitiesData::Save(SpaceWriter* stream) {
  SCRIPTED(Save, stream);
  stream->WriteLine(fmt("    <{0}>", SpaceDataTag::TAG_ENTITIES));
  for (const Ref<EntityData>& record : std::vector(entityList)) {
    // Brings in a move of the node since loading; without it the old place would be written.
    record->ResetPos();
    record->Save(stream);
  }
  stream->WriteLine(fmt("    </{0}>", SpaceDataTag::TAG_ENTITIES));
}

std::string EntitiesData::GetEntityTypeFromTAG(const Ref<XmlElement>& xmlDoc) const {
  SCRIPTED(GetEntityTypeFromTAG, xmlDoc);
  const Ref<XmlElement> element = xmlDoc->child("type");
  return element ? element->text : "";
}
