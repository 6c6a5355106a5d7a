/*
 * Reads and writes a space file section by section, and builds the asset paths of the space from
 * its global and base settings. SetValuesByXMLData and SaveDataToStream do the work for single
 * fields through type reflection, and also serve the sections that keep the defaults of
 * ISpaceData. The path methods share folderBelow, which takes the map name from globalParams, so
 * Load has to come before them.
 */
#include "world/space/SpaceData.h"

#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "world/space/actionRecords.h"

DESCRIBE(SpaceData)

// ---- The file

void SpaceData::Load(const Ref<XmlElement>& xmlDoc) {
  SCRIPTED(Load, xmlDoc);
  if (!xmlDoc) return;
  // Sections are matched by name, so their order in the file doesn't matter. An unknown one is
  // skipped, and a missing one leaves its member as it was.
  for (const Ref<XmlElement>& section : std::vector(xmlDoc->children)) {
    if (section->name == SpaceDataTag::TAG_GLOBAL_PARAMS) globalParams->Load(section);
    if (section->name == SpaceDataTag::TAG_BASE_SETTINGS) baseSettings->Load(section);
    if (section->name == SpaceDataTag::TAG_ENTITIES) entities->Load(section);
    if (section->name == SpaceDataTag::TAG_TERRAIN_SETTINGS) terrainSettings->Load(section);
  }
}

void SpaceData::Save(SpaceWriter* stream) {
  SCRIPTED(Save, stream);
  stream->WriteLine("<root>");
  globalParams->Save(stream);
  baseSettings->Save(stream);
  terrainSettings->Save(stream);
  entities->Save(stream);
  stream->WriteLine("</root>");
}

// A field of another kind is left alone. An empty element sets a text to none, while for a number
// the empty text goes to parse.
static void readSpaceField(const Field& field, Object& data, const std::string& text) {
  if (field.kind == kindOf<int32_t>()) field.set(data, parse<int32_t>(text));
  if (field.kind == kindOf<float>()) field.set(data, parse<float>(text));
  if (field.kind == Kind::Text) field.set(data, text.empty() ? Value() : Value(text));
}

void SpaceData::SetValuesByXMLData(Object* data, const Ref<XmlElement>& xmlDoc) {
  SCRIPTED_STATIC(SpaceData, SetValuesByXMLData, data, xmlDoc);
  if (!xmlDoc) return;
  // Sorted by tag. Most tags differ in length, which is quickly compared.
  const auto keyOf = [](std::string_view tag) { return std::pair(tag.size(), tag); };
  const auto tagOf = [&](const Ref<XmlElement>& element) { return keyOf(element->name); };
  // Only the references are copied and sorted, so the document keeps its own order.
  std::vector<Ref<XmlElement>> elements = xmlDoc->children;
  std::ranges::sort(elements, {}, tagOf);
  // Equal tags are neighbours after the sort, so one pass finds them. This throws before any field
  // is set, even if no field has the name of the doubled tag.
  if (const auto twice = std::ranges::adjacent_find(elements, {}, tagOf); twice != elements.end())
    throwDuplicateKey((*twice)->name);
  for (const Type* level = &data->ownType(); level; level = level->base())
    for (const Field& field : level->fields) {
      // The search must use the same key as the sort. It gives the first element that isn't below
      // the key, which may have another tag, hence the comparison of names. A field without an
      // element keeps its value.
      const auto element = std::ranges::lower_bound(elements, keyOf(field.name), {}, tagOf);
      if (element != elements.end() && (*element)->name == field.name) readSpaceField(field, *data, (*element)->text);
    }
}

static std::string asElementText(const Value& value) {
  if (value.isNone()) return "";
  std::string text = value.is<float>() ? toTextG(value.to<float>()) : value.to<std::string>();
  // The ampersand has to be replaced first, or those in the entities made for the other signs
  // would be escaped a second time.
  for (const auto& [sign, entity] :
       {std::pair("&", "&amp;"), {"<", "&lt;"}, {">", "&gt;"}, {"\"", "&quot;"}, {"'", "&apos;"}})
    text = replace(text, sign, entity);
  return text;
}

void SpaceData::SaveDataToStream(Object* data, SpaceWriter* stream, const std::string& space) {
  SCRIPTED_STATIC(SpaceData, SaveDataToStream, data, stream, space);
  // A value of none is written as an empty element, which readSpaceField turns back into none for
  // a text.
  for (const Type* level = &data->ownType(); level; level = level->base())
    for (const Field& field : level->fields)
      if (field.kind != Kind::Object && !field.list)
        stream->WriteLine(fmt("{0}<{1}>{2}</{1}>", space, field.name, asElementText(field.get(*data))));
}

// ---- Paths

std::string SpaceData::folderBelow(std::string_view top) const {
  const std::string_view map = globalParams->mapname.view();
  // The other folder needs both that build and a fitting map: there, map 90012 below "scenes"
  // gives "devado2/scenes/90012/", and in the usual build "scenes/90012/". A map name that isn't a
  // number counts as 0 in the comparison.
  const bool isOfOtherBrand = SpaceDataConfig::isDevado() && (contains(map, "10000_choosescene") ||
                                                              parseOrZero<int32_t>(map) >= kFirstMapOfOtherBrand);
  return fmt("{0}{1}/{2}/", isOfOtherBrand ? "devado2/" : "", top, map);
}

// The same map object is cleared and refilled at each call, so a result kept from an earlier call
// changes too. For map 10010, the assets "a,b" give "scenes/10010/a.unity3d" for a and likewise
// for b; without assets the map's own name is the single scene.
Ref<Map<std::string, std::string>> SpaceData::AssetsInfo() {
  GETTER(AssetsInfo);
  const std::string folder = folderBelow("scenes");
  const Text& assets = globalParams->assets;
  temp->entries.clear();
  for (const std::string& name : assets.isEmpty() ? std::vector{globalParams->mapname.str()} : split(*assets, ","))
    temp->entries.add(folder + name + ".unity3d", name);
  return temp;
}

std::string SpaceData::TrapPath() const {
  GETTER(TrapPath);
  return folderBelow("Scenes") + globalParams->trapname.str() + ".prefab";
}

Text SpaceData::LightProbesPath() const {
  GETTER(LightProbesPath);
  if (baseSettings->light_probes.isEmpty()) return {};
  return folderBelow("Scenes") + *baseSettings->light_probes;
}

// The folder is put before each name: for map 10010, "a,b" becomes "Scenes/10010/a" and
// "Scenes/10010/b".
SpaceData::Paths SpaceData::TransformPath(const Text& source) const {
  SCRIPTED(TransformPath, source);
  const std::string folder = folderBelow("Scenes");
  if (source.isEmpty()) return nullptr;
  const Paths paths = make<List<std::string>>(split(*source, ","));
  for (std::string& path : *paths) path.insert(0, folder);
  return paths;
}

Ref<Groups<std::string>> SpaceData::LightmapPaths() {
  GETTER(LightmapPaths);
  // Built at the first call and kept, so that call must come after Load; later changes to the
  // settings don't show.
  if (_lightmapPaths) return _lightmapPaths;
  const auto byTime = make<Groups<std::string>>();
  byTime->entries.add(SceneTimeType::NONE, TransformPath(baseSettings->lightmaps_l));
  byTime->entries.add(SceneTimeType::DAY, TransformPath(baseSettings->day_lightmaps_l));
  byTime->entries.add(SceneTimeType::NIGHT, TransformPath(baseSettings->night_lightmaps_l));
  return _lightmapPaths = byTime;
}

std::string SpaceData::GetMonsterIds(int32_t filedcopyRefreshId) const {
  SCRIPTED(GetMonsterIds, filedcopyRefreshId);
  // The first spawn record with this refresh id decides, even if its own list is empty.
  for (const auto& spawn : entities->all<EntitySpawnMonsterActionData>())
    if (spawn->filedcopy_refresh_id_i == filedcopyRefreshId) return spawn->monster_ids_l.str();
  return "";
}
