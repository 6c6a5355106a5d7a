#pragma once
#include "kernel/List.h"
#include "kernel/maths.h"
#include "world/scenes/SceneManager.h"

class BlockMap;
class FindMovePathByNavMesh;

// The ways of one scene: its block map, and the navigation mesh. The game asks through GameSceneManager. On a map
// without a block map one can walk everywhere, and nothing is found.
class PathManager : public SceneManager {
  CLASS(PathManager, SceneManager);
  TEXT_CONSTANT(DATA_BLOCK_MAPS, "data/block_maps/s");
  TEXT_CONSTANT(DEVADO_DATA_BLOCK_MAPS, "data/devado2/block_maps/s");
  FIELD(0, Ref<BlockMap>, _blockMap);  // may be none
  using Path = Ref<List<float>>;       // x, z, x, z ...

  explicit PathManager(Scene* scene);
  ~PathManager() override;
  void OnEnter() override;
  void OnExit() override;
  void InitBlockInfo();
  Ref<BlockMap> LoadBlockMap() const;  // what goes wrong is logged
  Bytes LoadBlockMapAtAndorid(const std::string& logTitle, const std::string& sceneName) const;

  Path GetPath(const Path& pathList, float x1, float z1, float x2, float z2, bool bFly) const;  // fills the list anew
  Path GetPathByNavMesh(Vec3 start, Vec3 end) const;
  bool CheckCurrPointIsCanMove(float posx, float posz, bool bFly) const;
  Vec3 CheckPointAroundCanMove(float posx, float posz, bool bFly, bool largeRangeSearch) const;
  Ref<List<Vec3>> GetAllCanMovePointByCircleRange(float posx, float posy, float posz, float radius) const;

  // For developers' tools.
  Ref<List<int32_t>> GetBlockMapData() const;
  Ref<List<int32_t>> GetBlockMapNodes() const;
  int32_t GetBlockMapCellXMaxNum() const;
  int32_t GetBlockMapCellZMaxNum() const;
  float GetBlockMapCellSize() const;

 private:
  static std::string fileOf(const std::string& mapName);
  Bytes readFile(const std::string& mapName) const;

  Ref<FindMovePathByNavMesh> findMovePathByNavMesh;
};
