/*
 * Flattens the graphics of canvases into triangles in clip space and hands them to the Gpu. add()
 * notes the state of the edited field and the masks above the canvas, then walks the tree;
 * addMesh() places each mesh, tests it against edges_ and has it cut where needed. edges_ works as
 * a stack that grows on the way down and shrinks on the way back. The triangles stay in batch_
 * until flush() or drop(), but a model among the graphics forces a flush, so that the order of
 * drawing holds.
 */
#include "engine/window/CanvasPainter.h"

#include "engine/Rectangle.h"
#include "engine/time.h"
#include "engine/Typeface.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Mask.h"
#include "engine/window/WorldPainter.h"

namespace eng {

// Takes the point at z 0, which is why the third column of the matrix is missing. Dividing by w
// here lets masks and cuts work in plain 2D, where the screen runs from -1 to 1.
static Vec2 flatInClip(const Mat4& toClip, Vec2 p) {
  const float w = toClip.right.w * p.x + toClip.up.w * p.y + toClip.position.w;
  return {(toClip.right.x * p.x + toClip.up.x * p.y + toClip.position.x) / w,
          (toClip.right.y * p.x + toClip.up.y * p.y + toClip.position.y) / w};
}

static bool masks(const Component& c) { return c.type().traits & kLetsHit && c.active() && cast<const Mask>(&c); }

void CanvasPainter::add(Canvas& canvas, const Mat4& worldToClip) {
  const InputField* field = selected() ? selected()->get<InputField>() : nullptr;
  edited_ = field && field->editing() ? field->label().get() : nullptr;
  firstShown_ = field ? field->firstShown() : 0;
  caret_ = field ? field->caret() : 0;
  selection_ = field ? field->selection() : InputField::Range{};
  canvas_ = &canvas;
  worldToClip_ = worldToClip;
  hasModels_ = false;

  edges_.clear();
  const Node* parent = canvas.node().parent();
  for (const Node* above = parent; above; above = above->parent())
    for (auto& c : above->components()) {
      // A canvas above that is switched off hides this one, too.
      if (c->type().traits & kIsCanvas && !c->active()) return;
      if (masks(*c) && above->rect()) addMask(above->rect()->box(), worldToClip * above->matrix());
    }
  // walk() applies the pose of the canvas itself, so it starts from the matrix of the parent.
  walk(canvas.node(), parent ? worldToClip * parent->matrix() : worldToClip);
}

void CanvasPainter::flush() {
  gpu_.draw(batch_);
  batch_.clear();
}

// Reading a place may let a layout work and hooks run, so nothing is walked by iterator.
void CanvasPainter::walk(Node& node, const Mat4& parentToClip) {
  if (!node.activeSelf()) return;
  // A nested canvas that is off or sorts on its own is left out with all that is below it. The
  // canvas being added is exempt, or one with its own sorting would never be drawn.
  for (auto& c : node.components())
    if (c->type().traits & kIsCanvas && c.get() != canvas_ && (!c->active() || static_cast<Canvas&>(*c).ownSorting))
      return;
  const Mat4 toClip = parentToClip * Mat4::pose(node.localPos(), node.localRot(), node.localScale());
  // Masks found on this node are put behind this mark and dropped at the end, so they hold for its
  // children but not for its siblings.
  const size_t edgesAbove = edges_.size();
  for (size_t i = 0; i < node.components().size(); i++) {
    Component& c = *node.components()[i];
    if (c.type().traits & kIsGraphic && c.active()) addGraphic(static_cast<Graphic&>(c), toClip);
    // The order of components counts: a graphic before the mask on the same node is not cut by it,
    // one behind it is.
    if (masks(c) && node.rect()) addMask(node.rect()->box(), toClip);
  }
  if (world_ && world_->standsInPanel(node)) drawModel(node);
  for (int i = 0; i < node.childCount(); i++) walk(*node.child(i), toClip);
  edges_.resize(edgesAbove);
}

void CanvasPainter::addMask(Rect box, const Mat4& toClip) {
  const Vec2 corners[] = {flatInClip(toClip, box.min()), flatInClip(toClip, {box.max().x, box.y}),
                          flatInClip(toClip, box.max()), flatInClip(toClip, {box.x, box.max().y})};
  const Vec2 right = corners[1] - corners[0], up = corners[3] - corners[0];
  const float area = right.x * up.y - right.y * up.x;  // below 0 when it is mirrored
  // A mask without area shows nothing: with no direction and an offset of -1, every point has the
  // depth -1. There must still be four edges, since drawModel() steps by four; their equal corners
  // make its box empty.
  if (area == 0 || box.width < 0 || box.height < 0) return edges_.resize(edges_.size() + 4, {{}, -1, {}});
  for (int i = 0; i < 4; i++) {
    // A quarter turn to the left points inward when the corners run counter-clockwise: the lower
    // edge (1, 0) gives (0, 1). Mirrored corners run the other way, so the sign is turned.
    const Vec2 along = corners[(i + 1) % 4] - corners[i], inward = Vec2(-along.y, along.x) * (area > 0 ? 1 : -1);
    // The offset makes the depth 0 on the edge itself. Depths grow with the length of the edge, so
    // only their signs and ratios mean something.
    edges_.push_back({inward, -inward.dot(corners[i]), corners[i]});
  }
}

// Models are cut to the upright boxes around their masks, and hide one another only within one canvas.
void CanvasPainter::drawModel(const Node& node) {
  // What was gathered so far belongs below the model and must be drawn first.
  flush();
  if (!std::exchange(hasModels_, true)) gpu_.clear(std::nullopt);
  Vec2 lo(-1, -1), hi(1, 1);
  // The boxes of all masks are intersected, beginning with the whole screen.
  for (size_t i = 0; i < edges_.size(); i += 4) {
    const Vec2 a = edges_[i].corner, b = edges_[i + 1].corner, c = edges_[i + 2].corner, d = edges_[i + 3].corner;
    lo = {std::max(lo.x, std::min({a.x, b.x, c.x, d.x})), std::max(lo.y, std::min({a.y, b.y, c.y, d.y}))};
    hi = {std::min(hi.x, std::max({a.x, b.x, c.x, d.x})), std::min(hi.y, std::max({a.y, b.y, c.y, d.y}))};
  }
  gpu_.cutTo({lo, hi - lo});
  world_->paintInPanel(node, canvas_->root().camera().get(), worldToClip_);
  // Without this, the graphics that follow would be cut to the box of the model.
  gpu_.cutTo({-1, -1, 2, 2});
}

void CanvasPainter::addGraphic(Graphic& graphic, const Mat4& toClip) {
  if (graphic.alpha() * graphic.tint().a <= 0) return;
  Texture* texture = graphic.drawnTexture();
  if (!Typeface::current && !texture && cast<Text>(&graphic)) return;
  // Letters are told by their texture. Their uv holds the number of a glyph, and placeLetters()
  // finds the place in the sheet later, so addMesh() gets the whole sheet for them.
  const bool isLettering = Typeface::current && texture == Typeface::current->texture();
  const UiMesh& mesh = graphic.mesh();
  // The selection is added before the letters and lies below them; the caret comes after and lies
  // above.
  if (&graphic == edited_ && selection_.from < selection_.to) addSelection(graphic, toClip);
  addMesh(mesh, isLettering ? Gpu::Placed{gpu_.sheet().id(), {0, 0, 1, 1}} : gpu_.place(texture), graphic.tint(),
          toClip, isLettering);
  if (&graphic == edited_) addCaret(graphic, toClip);
}

void CanvasPainter::addSelection(const Graphic& label, const Mat4& toClip) {
  auto& text = static_cast<const Text&>(label);
  UiMesh marks;
  const auto cursors = layOutText(text.text(), text.settings()).cursors;
  // Selection places count in the whole text, cursors only in the shown part. With firstShown_ at
  // 10, a selection from 8 to 14 marks the cursors 0 to 3.
  const auto shown = [&](int place) { return std::clamp(place - firstShown_, 0, int(cursors.size())); };
  for (int i = shown(selection_.from); i < shown(selection_.to); i++)
    marks.addQuad({cursors[i].x, cursors[i].y - text.size() * 1.15f, cursors[i].width, text.size() * 1.1f}, {},
                  Color32(Color(0.3f, 0.5f, 1, 0.6f)));
  addMesh(marks, gpu_.place(nullptr), Color::white, toClip);
}

void CanvasPainter::addCaret(const Graphic& label, const Mat4& toClip) {
  // The caret blinks: it is seen for the first 0.6 of each second.
  if (std::fmod(frameRealTimeD(), 1) > 0.6) return;
  auto& text = static_cast<const Text&>(label);
  const auto cursors = layOutText(text.text(), text.settings()).cursors;
  const TextCursor at = cursors[std::min<size_t>(caret_ - firstShown_, cursors.size() - 1)];
  UiMesh line;
  line.addQuad({at.x, at.y - text.size() * 1.15f, 2, text.size() * 1.1f}, {}, Color32(text.color()));
  addMesh(line, gpu_.place(nullptr), Color::white, toClip);
}

// How much of the box around the corners the screen and the masks show.
CanvasPainter::Sight CanvasPainter::sightOf(std::span<const Batch::Vertex> corners) const {
  // The box starts inside out, so the first corner sets both ends. Without corners it stays so and
  // counts as out of sight.
  Vec2 lo(INFINITY, INFINITY), hi = -lo;
  for (const Batch::Vertex& corner : corners) {
    lo = {std::min(lo.x, corner.position.x), std::min(lo.y, corner.position.y)};
    hi = {std::max(hi.x, corner.position.x), std::max(hi.y, corner.position.y)};
  }
  if (hi.x < -1 || hi.y < -1 || lo.x > 1 || lo.y > 1) return Sight::None;
  Sight sight = Sight::Whole;
  for (const Edge& edge : edges_) {
    const float middle = edge.inward.dot((lo + hi) / 2) + edge.offset;
    // The most by which the depth of a corner of the box differs from that of its middle. A middle
    // of 0.2 and a reach of 0.5 span -0.3 to 0.7, so the edge cuts the box.
    const float reach = Vec2(std::abs(edge.inward.x), std::abs(edge.inward.y)).dot((hi - lo) / 2);
    if (middle + reach < 0) return Sight::None;
    if (middle - reach < 0) sight = Sight::Part;
  }
  return sight;
}

// Letters out of sight take no room in the sheet. Each has four corners.
void CanvasPainter::placeLetters(const UiMesh& mesh, bool isWhole) {
  for (size_t i = 0; i + 4 <= corners_.size(); i += 4) {
    const auto letter = std::span(corners_).subspan(i, 4);
    // A skipped letter keeps a useless uv, which does no harm, as addCut() removes it entirely.
    if (!isWhole && sightOf(letter) == Sight::None) continue;
    // The first corner must lie at the left side of the glyph, as its uv.x is taken as the number.
    // For glyph 37, corners at 37 and 38 become 0 and 1 across its place.
    const float glyph = mesh.vertices[i].uv.x;
    const Rect place = Typeface::current->place(size_t(glyph));
    for (size_t c = 0; c < 4; c++)
      letter[c].uv = place.min() + (mesh.vertices[i + c].uv - Vec2(glyph, 0)) * place.size();
  }
}

void CanvasPainter::addMesh(const UiMesh& mesh, Gpu::Placed picture, Color tint, const Mat4& toClip, bool isLettering) {
  if (mesh.triangles.empty()) return;
  const bool isTinted = !tint.same(Color::white);
  corners_.resize(mesh.vertices.size());
  for (size_t i = 0; i < corners_.size(); i++) {
    const UiMesh::Vertex& v = mesh.vertices[i];
    // The picture may be only a part of a larger texture, so a uv beyond 0 to 1 would show its
    // neighbours.
    const Vec2 at = flatInClip(toClip, v.position), uv(clamp01(v.uv.x), clamp01(v.uv.y));
    corners_[i] = {Vec3(at), picture.uv.min() + uv * picture.uv.size(),
                   isTinted ? Color32(Color(v.color) * tint) : v.color};
  }
  const Sight sight = sightOf(corners_);
  if (sight == Sight::None) return;
  if (isLettering) placeLetters(mesh, sight == Sight::Whole);
  // This must come before the triangles are added, since a new run begins at their present count.
  batch_.show(picture.id);
  if (sight == Sight::Part) return addCut(mesh.triangles);
  const auto first = uint32_t(batch_.vertices.size());
  batch_.vertices.insert(batch_.vertices.end(), corners_.begin(), corners_.end());
  batch_.triangles.insert(batch_.triangles.end(), mesh.triangles.begin(), mesh.triangles.end());
  // The mesh counts from its own first vertex: with 8 vertices in the batch before it, 0, 1, 2
  // become 8, 9, 10.
  for (uint32_t& corner : std::span(batch_.triangles).last(mesh.triangles.size())) corner += first;
}

// Each triangle loses what lies beyond each edge.
void CanvasPainter::addCut(std::span<const uint32_t> triangles) {
  for (size_t t = 0; t + 2 < triangles.size(); t += 3) {
    polygon_ = {corners_[triangles[t]], corners_[triangles[t + 1]], corners_[triangles[t + 2]]};
    // Each edge works on what the one before has left. The polygon stays convex, as addFan() needs
    // it; once it is empty, the inner loop does nothing.
    for (const Edge& edge : edges_) {
      cut_.clear();
      for (size_t i = 0; i < polygon_.size(); i++) {
        const Batch::Vertex &a = polygon_[i], &b = polygon_[(i + 1) % polygon_.size()];
        const float depthA = edge.depthOf(a), depthB = edge.depthOf(b);
        if (depthA >= 0) cut_.push_back(a);
        if ((depthA >= 0) == (depthB >= 0)) continue;
        // The share of the way from a to b at which the depth is 0: depths of 1 and -3 give 0.25.
        // The two lie on different sides here, so the divisor is not 0.
        const float part = depthA / (depthA - depthB);
        const Color32 color = a.color == b.color ? a.color : Color32(lerp(Color(a.color), Color(b.color), part));
        cut_.push_back({lerp(a.position, b.position, part), lerp(a.uv, b.uv, part), color});
      }
      polygon_.swap(cut_);
    }
    batch_.addFan(polygon_);
  }
}

}  // namespace eng
