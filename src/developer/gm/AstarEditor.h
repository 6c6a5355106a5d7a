#pragma once
#include "engine/gui.h"

// Draws where one can walk on the map: green cells are free, yellow ones walls, red ones blocked.
class AstarEditor : public eng::Overlay {
  CLASS(AstarEditor, eng::Overlay);
  FIELD(0, int32_t, cell_width_num);   // along x
  FIELD(0, int32_t, cell_height_num);  // along z
  FIELD(0, float, cell_size);
  FIELD(0, Vec3, center);
  // Only cells whose middle lies between these are drawn.
  FIELD(0, float, start_draw_gizmos_x);
  FIELD(0, float, end_draw_gizmos_x);
  FIELD(0, float, start_draw_gizmos_z);
  FIELD(0, float, end_draw_gizmos_z);
  FIELD(0, bool, gizmos);
  FIELD(0, std::vector<int32_t>, nodes);  // all cells of x = 0 first
  FIELD(0, std::string, config_name);

  struct Cell {
    Vec3 middle;
    Color color;
    bool isFree;
  };
  bool readScene();                 // false without a grid
  std::vector<Cell> cells() const;  // those that are drawn
  void gui() override;
};
