/*
 * Keeps the baked light probes apart from those that lights write into, and finds the probes near
 * a point through a grid of cubes. OnLevelStart takes or builds a grid and copies the engine's
 * probes twice. From then on PreFrame puts the baked copy back and PostFrame hands over what was
 * written in between. The grid stores indices into the engine's list, so its answers fit only
 * while that list keeps its order.
 */
#include "render/light/LightProbesManager.h"

#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/world/Bounds.h"

DESCRIBE(LightProbesSpacePartition, LightProbesSPVoxel, LightProbeMgrProxy)

bool LightProbesSpacePartition::GetLightProbes(Vec3 center, float radius, std::vector<int32_t>& result) const {
  // Asks for the cube around the sphere: radius 2 at x = 10 covers 8 to 12, so answers can be
  // farther off than the radius. A radius too small returns before the search, and result then
  // keeps its old content.
  return radius > 0.001f && GetLightProbes(center - Vec3::one * radius, center + Vec3::one * radius, result);
}

bool LightProbesSPVoxel::GenerateSP() {
  const auto& probes = eng::lighting().probes;
  if (probes.empty()) return false;
  if (!(voxelSize > 0)) {
    eng::error("The grid of the light probes needs a voxelSize above 0");
    return false;
  }
  if (_bvMin.same({}) && _bvMax.same({})) {
    eng::Bounds all{probes[0].position, {}};
    for (const eng::LightProbe& probe : probes) all.include(probe.position);
    // The margin keeps the outermost probes off the faces of the grid; without it the lowest one
    // would lie at 0 in its cube and _genVoxels would drop it.
    _bvMin = all.min() - Vec3::one * 0.49f;
    _bvMax = all.max() + Vec3::one * 0.49f;
  }
  _genVoxels();
  return true;
}

void LightProbesSPVoxel::_genVoxels() {
  eng::print("_genVoxels");
  const Vec3 cells = (_bvMax - _bvMin) / voxelSize;
  // One more than the whole cubes that fit: 12 units at voxelSize 5 give 2 + 1 = 3. A reversed box
  // still gets one cube.
  _width = std::max(int32_t(cells.x), 0) + 1;
  _height = std::max(int32_t(cells.y), 0) + 1;
  _depth = std::max(int32_t(cells.z), 0) + 1;
  _voxels.assign(size_t(_width) * _height * _depth, {});
  const auto& probes = eng::lighting().probes;
  for (size_t i = 0; i < probes.size(); i++) {
    const Cell cell = cellOf(probes[i].position);
    // cellOf clamps, so a probe outside a hand-set box lands in an edge cube; its place relative
    // to that cube then fails the test and it is left out.
    const Vec3 in = probes[i].position - (_bvMin + Vec3(cell.x, cell.y, cell.z) * voxelSize);
    if (std::min({in.x, in.y, in.z}) > 0 && std::max({in.x, in.y, in.z}) < voxelSize)
      _voxels[indexOf(cell)].push_back(i);
  }
}

LightProbesSPVoxel::Cell LightProbesSPVoxel::cellOf(Vec3 point) const {
  const Vec3 at = (point - _bvMin) / voxelSize;
  const auto within = [](float place, int32_t count) {
    // Clamped before the cast, so that a far point can't overflow the integer.
    return place > 0 ? int32_t(std::min<float>(place, count - 1)) : 0;
  };
  return {within(at.x, _width), within(at.y, _height), within(at.z, _depth)};
}

bool LightProbesSPVoxel::GetLightProbes(Vec3 aabbMin, Vec3 aabbMax, std::vector<int32_t>& result) const {
  result.clear();
  if (_voxels.empty()) return false;
  // Both corners are clamped, so a box wholly outside the grid gets the probes of the nearest edge
  // cubes. A probe is stored in one cube at most, hence no duplicates.
  const Cell lo = cellOf(aabbMin), hi = cellOf(aabbMax);
  for (int32_t z = lo.z; z <= hi.z; z++)
    for (int32_t y = lo.y; y <= hi.y; y++)
      for (int32_t x = lo.x; x <= hi.x; x++) std::ranges::copy(_voxels[indexOf({x, y, z})], std::back_inserter(result));
  return !result.empty();
}

LightProbesManager& LightProbesManager::instance() { return eng::single<LightProbesManager>(); }

bool LightProbesManager::OnLevelStart(Ref<LightProbesSPVoxel>& sp) {
  bReset = false;
  bLevelStart = !eng::lighting().probes.empty();
  if (!bLevelStart) return false;
  if (!sp) {
    sp = make<LightProbesSPVoxel>();
    sp->GenerateSP();
  }
  lightprobesSP = sp;
  probes = baked_ = eng::lighting().probes;
  return true;
}

void LightProbesManager::PreFrame() {
  // The exchange comes last, so a call that stops earlier leaves bReset alone. A second PreFrame
  // before PostFrame would otherwise wipe out what the lights have written.
  if (!bLevelStart || eng::lighting().probes.empty() || std::exchange(bReset, true)) return;
  probes = eng::lighting().probes = baked_;
}

void LightProbesManager::PostFrame() {
  if (bLevelStart && !eng::lighting().probes.empty() && std::exchange(bReset, false)) eng::lighting().probes = probes;
}

void LightProbesManager::ResetLightProbe() const {
  if (!eng::lighting().probes.empty() && !baked_.empty()) eng::lighting().probes = baked_;
}

bool LightProbesManager::CollectLightProbes(Vec3 center, float radius, std::vector<int32_t>& result) const {
  return lightprobesSP && lightprobesSP->GetLightProbes(center, radius, result);
}
