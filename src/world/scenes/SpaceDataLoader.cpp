/*
 * Turns the id of a map into the description of its space. LoadById finds the name of the space
 * and gives out the one shared object under it, or has Load build it; Load takes the parsed
 * document from the cache or reads the file, and fills a new SpaceData from it. Both caches go by
 * the name of the space, not by the map.
 */
#include "world/scenes/SpaceDataLoader.h"

#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "storage/packed/dataFiles.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/StringExternsions.h"
#include "storage/xml/XMLParser.h"
#include "tables/instance/ChapterType.h"
#include "tables/instance/map_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/loading/SceneLoader.h"
#include "world/scenes/loading/SceneLoadManager.h"
#include "world/scenes/Scene.h"

DESCRIBE(SpaceDataLoader)

namespace {
struct KnownSpaces {  // by name
  OrderedMap<std::string, Ref<XmlElement>> _cacheSpaceData;
  OrderedMap<std::string, Ref<SpaceData>> _spaceDataDict;
};
KnownSpaces& knownSpaces() { return eng::single<KnownSpaces>(); }

std::string readSpaceFile(const std::string& name) {
  if (dataFiles() == DataFiles::None) return "";
  if (dataFiles() == DataFiles::Packed) return SpaceDataLoader::LoadSpaceDataAtAndorid(packedMode(), name).str();
  // With isDevado set, the space "x" is looked for as data/devado2/spaces/x.xml first and as
  // data/spaces/x.xml after that.
  const std::string branded = StringExternsions::GetPath(SpaceDataLoader::DEVADO_DATA_SPACES + name + ".xml");
  if (Global::isDevado && eng::fileExists(branded)) return StringExternsions::LoadFile(branded);
  return StringExternsions::LoadFile(StringExternsions::GetPath(SpaceDataLoader::DATA_SPACES + name + ".xml"));
}
}  // namespace

Ref<SpaceData> SpaceDataLoader::LoadById(int32_t mapId, bool isSyncEnterPos) {
  SCRIPTED_STATIC(SpaceDataLoader, LoadById, mapId, isSyncEnterPos);
  // Comes before the lookup, so the position is synced even if the map turns out to have no space
  // and the call throws.
  if (isSyncEnterPos) GameSceneManager::GetInstance()->SyncEnterPos();
  const Text name = GetSpaceName(mapId);
  if (!name) throw MissingKey(fmt("map {0} has no space", mapId));
  // Maps with the same space name get the same object, so a change made through one is seen by the
  // others.
  if (const Ref<SpaceData> known = knownSpaces()._spaceDataDict.get(*name)) return known;
  // Load runs before the entry is set: if it throws, nothing is kept and the next call tries
  // again.
  return knownSpaces()._spaceDataDict.set(*name, Load(*name));
}

Ref<SpaceData> SpaceDataLoader::Load(const std::string& spaceName) {
  SCRIPTED_STATIC(SpaceDataLoader, Load, spaceName);
  Ref<XmlElement> document = GetCacheSpaceData(spaceName);
  if (!document) document = XMLParser::LoadXML(readSpaceFile(spaceName));
  if (!document) throw FileError("the file of the space " + spaceName + " is missing or damaged");
  const Ref<SpaceData> space = CreateEmptySpaceData();
  space->Load(document);
  // Kept only once the space has been filled from it, so a document that makes space->Load throw
  // is not cached.
  CacheSpaceData(spaceName, document);
  ResetLoadingAmbientLight(&*space);
  return space;
}

Text SpaceDataLoader::GetSpaceName(int32_t mapId) {
  SCRIPTED_STATIC(SpaceDataLoader, GetSpaceName, mapId);
  const auto row = GameData::map::table[mapId];
  if (!row) {
    LoggerHelper::Error(fmt("GameData.XMLManager.map.ContainsKey - error by key :{0}", mapId));
    return {};
  }
  // Here the name depends on the last map as well, so one mapId can give different spaces at
  // different times. Without a mirrored name the map's own row decides.
  if (GameData::map_helper::GetMapType(mapId) == GameData::ChapterType::MirroringCopy) {
    const std::string mirrored = GameData::global_params_helper::GetChallengeFieldMapToSpace(Scene::lastMapId());
    if (!mirrored.empty()) return mirrored;
  }
  return row->space_name();
}

Ref<SpaceData> SpaceDataLoader::CreateEmptySpaceData() {
  SCRIPTED_STATIC(SpaceDataLoader, CreateEmptySpaceData);
  return make<SpaceData>();
}

void SpaceDataLoader::ResetLoadingAmbientLight(SpaceData* spaceData) {
  SCRIPTED_STATIC(SpaceDataLoader, ResetLoadingAmbientLight, spaceData);
  // A setting that gives no colour leaves the earlier default in place.
  if (const auto light = SceneLoader::colorOf(spaceData->baseSettings->ambient_light_l))
    SceneLoadManager::defaultAmbientLight = *light;
}

Text SpaceDataLoader::LoadSpaceDataAtAndorid(const std::string& logTitle, const std::string& spaceName) {
  SCRIPTED_STATIC(SpaceDataLoader, LoadSpaceDataAtAndorid, logTitle, spaceName);
  const std::string branded = DEVADO_DATA_SPACES + spaceName + ".xml", usual = DATA_SPACES + spaceName + ".xml";
  if (Global::isDevado && FileAccessManager::IsFileExist(branded)) return FileAccessManager::LoadText(branded);
  if (FileAccessManager::IsFileExist(usual)) return FileAccessManager::LoadText(usual);
  return {};
}

Ref<XmlElement> SpaceDataLoader::GetCacheSpaceData(const std::string& spaceName) {
  SCRIPTED_STATIC(SpaceDataLoader, GetCacheSpaceData, spaceName);
  return knownSpaces()._cacheSpaceData.get(spaceName);
}
void SpaceDataLoader::CacheSpaceData(const std::string& spaceName, const Ref<XmlElement>& document) {
  SCRIPTED_STATIC(SpaceDataLoader, CacheSpaceData, spaceName, document);
  knownSpaces()._cacheSpaceData.set(spaceName, document);
}
// Drops the documents only. Objects in _spaceDataDict stay, so LoadById goes on giving them out
// without reading their files again.
void SpaceDataLoader::ClearCacheData() {
  SCRIPTED_STATIC(SpaceDataLoader, ClearCacheData);
  knownSpaces()._cacheSpaceData.clear();
}
