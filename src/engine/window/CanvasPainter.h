#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/InputField.h"
#include "engine/window/Gpu.h"

namespace eng {

class WorldPainter;

// Gathers the graphics of canvases into one batch, in the order of their trees, cut to their masks.
class CanvasPainter {
 public:
  // The world's painter draws the models and effects that stand among the graphics.
  explicit CanvasPainter(Gpu& gpu, WorldPainter* world = nullptr) : gpu_(gpu), world_(world) {}

  void add(Canvas& canvas, const Mat4& worldToClip);  // without the canvases in it that are sorted on their own
  void flush();                                       // draws what was gathered
  void drop() { batch_.clear(); }

 private:
  struct Edge {  // of a mask, in clip space
    Vec2 inward;
    float offset;
    Vec2 corner;
    float depthOf(const Batch::Vertex& v) const { return inward.dot(v.position.xy()) + offset; }
  };
  void walk(Node& node, const Mat4& parentToClip);
  void addMask(Rect box, const Mat4& toClip);
  void addGraphic(Graphic& graphic, const Mat4& toClip);
  void drawModel(const Node& node);
  void addCaret(const Graphic& label, const Mat4& toClip);
  void addSelection(const Graphic& label, const Mat4& toClip);
  void addMesh(const UiMesh& mesh, Gpu::Placed picture, Color tint, const Mat4& toClip, bool isLettering = false);
  void placeLetters(const UiMesh& mesh, bool isWhole);
  enum class Sight { None, Part, Whole };
  Sight sightOf(std::span<const Batch::Vertex> corners) const;
  void addCut(std::span<const uint32_t> triangles);

  Gpu& gpu_;
  WorldPainter* world_;
  Batch batch_;
  Canvas* canvas_ = nullptr;
  Mat4 worldToClip_;
  bool hasModels_ = false;           // in this canvas so far
  const Graphic* edited_ = nullptr;  // the label of the field that is written in
  int firstShown_ = 0, caret_ = 0;   // in its whole text
  InputField::Range selection_{};
  std::vector<Edge> edges_;
  std::vector<Batch::Vertex> corners_, polygon_, cut_;  // kept for their room
};

}  // namespace eng
