#pragma once
#include "engine/Component.h"
#include "engine/world/lighting.h"

// Finds the light probes near a place; they are known by their position in the world's list.
class LightProbesSpacePartition : public Object {
  CLASS(LightProbesSpacePartition, Object);
  virtual bool GenerateSP() = 0;
  virtual bool GetLightProbes(Vec3 aabbMin, Vec3 aabbMax, std::vector<int32_t>& result) const = 0;  // false: none
  bool GetLightProbes(Vec3 center, float radius, std::vector<int32_t>& result) const;
};

// A grid of cubes. The answers are all probes of the cubes that are touched; one on the face of a cube is in none.
class LightProbesSPVoxel : public LightProbesSpacePartition {
  CLASS(LightProbesSPVoxel, LightProbesSpacePartition);
  FIELD(0, float, voxelSize, 5);
  FIELD(0, Vec3, _bvMin);  // both zero: around all probes
  FIELD(0, Vec3, _bvMax);

  using LightProbesSpacePartition::GetLightProbes;
  bool GenerateSP() override;
  bool GetLightProbes(Vec3 aabbMin, Vec3 aabbMax, std::vector<int32_t>& result) const override;

 private:
  struct Cell {
    int32_t x, y, z;
  };
  Cell cellOf(Vec3 point) const;  // the nearest
  size_t indexOf(Cell cell) const { return cell.x + _width * (cell.y + _height * cell.z); }
  void _genVoxels();

  int32_t _width = 0, _height = 0, _depth = 0;
  std::vector<std::vector<int32_t>> _voxels;
};

// Lets lights add to the map's probes. In each frame PreFrame starts from the baked light, the lights write into
// `probes`, and PostFrame hands those to the engine; only the first call of each counts.
class LightProbesManager {
 public:
  static LightProbesManager& instance();

  std::vector<eng::LightProbe> probes;
  bool bLevelStart = false;  // the map has probes

  bool OnLevelStart(Ref<LightProbesSPVoxel>& sp);  // a missing grid is built
  void PreFrame();
  void PostFrame();
  void ResetLightProbe() const;
  bool CollectLightProbes(Vec3 center, float radius, std::vector<int32_t>& result) const;

 private:
  std::vector<eng::LightProbe> baked_;
  Ref<LightProbesSpacePartition> lightprobesSP;
  bool bReset = false;
};

// In a map: starts the manager with its probes.
class LightProbeMgrProxy : public eng::Component {
  CLASS(LightProbeMgrProxy, eng::Component);
  FIELD(0, Ref<LightProbesSPVoxel>, sp);

  void GenerateData() { LightProbesManager::instance().OnLevelStart(sp); }
  void start() override { GenerateData(); }
  void destroy() override { LightProbesManager::instance().ResetLightProbe(); }
};
