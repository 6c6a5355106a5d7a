/*
 * Draws the walking grid of the scene over the camera's picture. While gizmos is on, gui fetches
 * the grid through readScene if nodes is empty and otherwise works from the copy it has. cells
 * turns that copy into coloured squares in the world, and gui projects each one that the camera
 * sees and draws its outline.
 */
#include "developer/gm/AstarEditor.h"

#include "combat/movement/PathManager.h"
#include "engine/Camera.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"

DESCRIBE(AstarEditor)

bool AstarEditor::readScene() {
  const Ref<Scene> scene = GameSceneManager::GetInstance()->scene();
  const Ref<PathManager> paths = scene ? scene->pathManager : nullptr;
  const auto cells = paths ? paths->GetBlockMapNodes() : nullptr;
  // Without a scene, a path manager or a grid, the fields keep what they held.
  if (!cells || paths->GetBlockMapCellXMaxNum() < 1) return false;
  nodes = cells->items;
  cell_width_num = paths->GetBlockMapCellXMaxNum();
  cell_height_num = paths->GetBlockMapCellZMaxNum();
  cell_size = paths->GetBlockMapCellSize();
  // This puts the grid's corner at the origin: 10 cells of 0.5 along x give a centre of 2.5 and a
  // span from 0 to 5.
  center = Vec3(float(cell_width_num), 0, float(cell_height_num)) * (cell_size / 2);
  return true;
}

std::vector<AstarEditor::Cell> AstarEditor::cells() const {
  // Reverses the sum in readScene, so changing center shifts the whole grid.
  const Vec3 corner = center - Vec3(float(cell_width_num), 0, float(cell_height_num)) * (cell_size / 2);
  std::vector<Cell> all;
  for (int32_t i = 0; i < cell_width_num; i++)
    for (int32_t j = 0; j < cell_height_num; j++) {
      const Vec3 middle = corner + Vec3(float(i) + 0.5f, 0, float(j) + 0.5f) * cell_size;
      if (middle.x < start_draw_gizmos_x || middle.x > end_draw_gizmos_x || middle.z < start_draw_gizmos_z ||
          middle.z > end_draw_gizmos_z)
        continue;
      // Cells are stored column after column along z: with 10 cells along z, i = 2 and j = 3 give
      // index 23.
      const size_t index = size_t(i) * size_t(cell_height_num) + size_t(j);
      // A cell beyond the end of nodes counts as 1 and is drawn red.
      const int32_t kind = index < nodes.size() ? nodes[index] : 1;
      all.push_back({middle,
                     kind == 0   ? Color(0, 1, 0)
                     : kind == 2 ? Color(1, 0.92f, 0.016f)
                                 : Color(1, 0, 0),
                     kind == 0});
    }
  return all;
}

void AstarEditor::gui() {
  if (!gizmos) return;
  if (nodes.empty()) {
    if (!readScene()) return;
    // The limits are set only right after a reading, so later changes to them last until nodes is
    // emptied.
    start_draw_gizmos_x = start_draw_gizmos_z = 0;
    end_draw_gizmos_x = float(cell_width_num);
    end_draw_gizmos_z = float(cell_height_num);
  }
  const eng::Camera* camera = eng::mainCamera();
  if (!camera) return;
  for (const Cell& cell : cells()) {
    if (!camera->sees(cell.middle, cell_size)) continue;
    const float half = cell_size / 2;
    Vec2 corners[4];
    // The corners run around the square, so neighbours in the array share an edge, and 0 with 2
    // and 1 with 3 are the diagonals that cross a free cell.
    for (int i = 0; i < 4; i++)
      corners[i] = camera->toScreen(cell.middle + Vec3(i == 0 || i == 3 ? -half : half, 0, i < 2 ? -half : half)).xy();
    for (int i = 0; i < 4; i++) eng::gui::line(corners[i], corners[(i + 1) % 4], cell.color);
    if (!cell.isFree) continue;
    eng::gui::line(corners[0], corners[2], cell.color);
    eng::gui::line(corners[1], corners[3], cell.color);
  }
}
