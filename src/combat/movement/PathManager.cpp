/*
 * Answers where one can walk in a scene, from a block map and from a navigation mesh. OnEnter sets
 * up both sources and OnExit drops them. The block map's file is found by the name of the scene's
 * map and read in the way the data files are stored. A scene may end up without a block map, so
 * each question put to it has its own answer for that case; GetPathByNavMesh instead needs the
 * finder that OnEnter makes.
 */
#include "combat/movement/PathManager.h"

#include "combat/movement/BlockMap.h"
#include "combat/movement/FindMovePathByNavMesh.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "storage/ConstString.h"
#include "storage/packed/dataFiles.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/StringExternsions.h"
#include "world/scenes/Scene.h"
#include "world/space/SpaceData.h"

DESCRIBE(PathManager)

PathManager::PathManager(Scene* scene) : SceneManager(scene) {}
PathManager::~PathManager() = default;

void PathManager::OnEnter() {
  SCRIPTED(OnEnter);
  InitBlockInfo();
}

void PathManager::OnExit() {
  SCRIPTED(OnExit);
  _blockMap = nullptr;
  findMovePathByNavMesh = nullptr;
}

void PathManager::InitBlockInfo() {
  SCRIPTED(InitBlockInfo);
  findMovePathByNavMesh = make<FindMovePathByNavMesh>();
  _blockMap = LoadBlockMap();
}

// ---- the file

Ref<BlockMap> PathManager::LoadBlockMap() const {
  SCRIPTED(LoadBlockMap);
  const Ref<SpaceData> space = _scene ? _scene->GetSpaceData() : nullptr;
  // A scene without data or without a map name simply has no block map, and nothing is logged.
  const std::string mapName = space && space->globalParams ? space->globalParams->mapname.str() : "";
  if (mapName.empty()) return nullptr;
  // Declared outside the try so that the log can name the file. It is still empty there if fileOf
  // itself threw.
  std::string path;
  try {
    path = fileOf(mapName);
    return make<BlockMap>(readFile(mapName).view());
  } catch (const Error& error) {
    LoggerHelper::Error("path = " + path + " stack: " + error.what());
    // An Error ends here, so entering the scene goes on without a block map.
    return nullptr;
  }
}

std::string PathManager::fileOf(const std::string& mapName) {
  // Both conditions must hold for the other folder. A name that isn't a number counts as 0 in the
  // comparison.
  const bool isBranded = Global::isDevado && parseOrZero<int32_t>(mapName) >= SpaceData::kFirstMapOfOtherBrand;
  return fmt("{0}{1}{2}", isBranded ? DEVADO_DATA_BLOCK_MAPS : DATA_BLOCK_MAPS, mapName, ConstString::BM_SUFFIX);
}

Bytes PathManager::readFile(const std::string& mapName) const {
  if (dataFiles() == DataFiles::None) return {};
  // Packed files are looked up by their relative name, while loose ones go through GetPath first.
  if (dataFiles() == DataFiles::Packed) return LoadBlockMapAtAndorid(packedMode(), mapName);
  return StringExternsions::LoadByteFile(StringExternsions::GetPath(fileOf(mapName)));
}

Bytes PathManager::LoadBlockMapAtAndorid(const std::string& logTitle, const std::string& sceneName) const {
  SCRIPTED(LoadBlockMapAtAndorid, logTitle, sceneName);
  const std::string path = fileOf(sceneName);
  // Asked first, so a missing file is logged as information and gives empty Bytes.
  if (FileAccessManager::IsFileExist(path)) return FileAccessManager::LoadBytes(path);
  LoggerHelper::Info(fmt("[{0}][LoadBlockMap] 文件:{1},{2}", logTitle, path, "找不到"));
  return {};
}

// ---- questions

PathManager::Path PathManager::GetPath(const Path& pathList, float x1, float z1, float x2, float z2, bool bFly) const {
  SCRIPTED(GetPath, pathList, x1, z1, x2, z2, bFly);
  // Without a map the caller's list stays untouched and the answer is null. Otherwise the list is
  // emptied and filled, and the same object comes back, so an earlier path in it is lost.
  if (!_blockMap) return nullptr;
  pathList->items.clear();
  _blockMap->findpath(pathList, x1, z1, x2, z2, bFly);
  return pathList;
}

PathManager::Path PathManager::GetPathByNavMesh(Vec3 start, Vec3 end) const {
  SCRIPTED(GetPathByNavMesh, start, end);
  // May only be called between OnEnter and OnExit, as the finder doesn't exist outside them.
  return findMovePathByNavMesh->findpath(start, end);
}

bool PathManager::CheckCurrPointIsCanMove(float posx, float posz, bool bFly) const {
  SCRIPTED(CheckCurrPointIsCanMove, posx, posz, bFly);
  // Without a map each point counts as free, so such a scene doesn't hold anyone back.
  return !_blockMap || _blockMap->IsWay(posx, posz, bFly);
}

Vec3 PathManager::CheckPointAroundCanMove(float posx, float posz, bool bFly, bool largeRangeSearch) const {
  SCRIPTED(CheckPointAroundCanMove, posx, posz, bFly, largeRangeSearch);
  // Without a map the answer is the zero vector, not the point that was asked about.
  return _blockMap ? _blockMap->CheckPointAroundCanMove(posx, posz, bFly, largeRangeSearch) : Vec3();
}

Ref<List<Vec3>> PathManager::GetAllCanMovePointByCircleRange(float posx, float posy, float posz, float radius) const {
  SCRIPTED(GetAllCanMovePointByCircleRange, posx, posy, posz, radius);
  // An empty list rather than null, so a caller can walk through it without a test.
  // GetBlockMapData does give null.
  return _blockMap ? _blockMap->GetAllCanMovePointByCircleRange(posx, posy, posz, radius) : make<List<Vec3>>();
}

Ref<List<int32_t>> PathManager::GetBlockMapData() const {
  SCRIPTED(GetBlockMapData);
  return _blockMap ? _blockMap->GetBlockMapData() : nullptr;
}

Ref<List<int32_t>> PathManager::GetBlockMapNodes() const {
  SCRIPTED(GetBlockMapNodes);
  return GetBlockMapData();
}

int32_t PathManager::GetBlockMapCellXMaxNum() const {
  SCRIPTED(GetBlockMapCellXMaxNum);
  return _blockMap ? _blockMap->cell_x_max_num() : 0;
}

int32_t PathManager::GetBlockMapCellZMaxNum() const {
  SCRIPTED(GetBlockMapCellZMaxNum);
  return _blockMap ? _blockMap->cell_z_max_num() : 0;
}

float PathManager::GetBlockMapCellSize() const {
  SCRIPTED(GetBlockMapCellSize);
  // The size is a constant of BlockMap, yet 0 is given without a map; a caller who divides by it
  // has to test for that.
  return _blockMap ? BlockMap::cell_size : 0;
}
