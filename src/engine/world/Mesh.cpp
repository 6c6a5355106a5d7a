/*
 * Builds meshes out of a few basic shapes. The shapes come from two tools, addTurned() for round
 * ones and addFace() for flat ones, and a table finds them by name. read() makes one part from
 * each line of text and merges it into the mesh through add(), which moves the vertices and shifts
 * the indices. Both shape() and read() finish with changed(), which checks the indices and
 * measures the bounds.
 */
#include "engine/world/Mesh.h"

#include "engine/templates/fieldText.h"
#include "engine/templates/wordLines.h"
#include "kernel/Error.h"
#include "kernel/formats/failAt.h"
#include "kernel/numbers.h"

DESCRIBE(eng::Mesh)

namespace eng {

namespace {
// A point of an outline that is turned about the y axis: x is its distance from the axis.
struct Rim {
  // The normal has x away from the axis and y up. It needs no unit length, as addTurned()
  // normalises it.
  Vec2 at, normal;
};

// The outline runs from the top down, or from the inside out.
void addTurned(Mesh& mesh, const std::vector<Rim>& outline, uint32_t sides = 12) {
  // Each rim gets one vertex more than it has sides, the last at the place of the first, so that
  // the index at + 1 needs no wrapping: 12 sides take 13 vertices.
  const auto first = uint32_t(mesh.vertices.size()), row = sides + 1;
  for (const Rim& rim : outline)
    for (uint32_t i = 0; i <= sides; i++) {
      const float angle = 2 * kPi * float(i) / float(sides);
      const Vec3 outward(std::sin(angle), 0, std::cos(angle)), pos = outward * rim.at.x + Vec3::up * rim.at.y;
      // The texture is projected from above: x and z from -0.5 to 0.5 become 0 to 1.
      mesh.vertices.push_back(
          {pos, normalise(outward * rim.normal.x + Vec3::up * rim.normal.y), {pos.x + 0.5f, pos.z + 0.5f}});
    }
  // The direction of the outline decides the front: from the top down it faces outward, from the
  // inside out it faces up, and from the outside in, as in addBase(), it faces down.
  for (uint32_t r = 0; r + 1 < outline.size(); r++)
    for (uint32_t at = first + r * row; at < first + r * row + sides; at++)
      mesh.indices.insert(mesh.indices.end(), {at, at + row, at + row + 1, at, at + row + 1, at + 1});
}

void addBase(Mesh& mesh) { addTurned(mesh, {{{0.5f, -0.5f}, {0, -1}}, {{0, -0.5f}, {0, -1}}}); }

// right and up reach from the centre to the edges, so they are half the sides. The front is where
// up.cross(right) points.
void addSquare(Mesh& mesh, Vec3 centre, Vec3 right, Vec3 up) {
  mesh.addFace({centre - right - up, centre - right + up, centre + right + up, centre + right - up});
}

void makeCube(Mesh& mesh) {
  const Vec3 axes[] = {{0.5f, 0, 0}, {0, 0.5f, 0}, {0, 0, 0.5f}};
  // Taking the other two axes in turn keeps up.cross(right) along the axis: for x, up is y and
  // right is z. The opposite side swaps them, which turns its front around.
  for (int i = 0; i < 3; i++) {
    addSquare(mesh, axes[i], axes[(i + 2) % 3], axes[(i + 1) % 3]);
    addSquare(mesh, -axes[i], axes[(i + 1) % 3], axes[(i + 2) % 3]);
  }
}

void makeSphere(Mesh& mesh) {
  constexpr int kRows = 8;
  std::vector<Rim> outline;
  for (int i = 0; i <= kRows; i++) {
    const Vec2 normal(std::sin(kPi * float(i) / kRows), std::cos(kPi * float(i) / kRows));
    outline.push_back({normal / 2, normal});
  }
  addTurned(mesh, outline);
}

void makeCylinder(Mesh& mesh) {
  // Top and side are turned separately, so their shared edge has vertices with two different
  // normals and stays sharp.
  addTurned(mesh, {{{0, 0.5f}, {0, 1}}, {{0.5f, 0.5f}, {0, 1}}});
  addTurned(mesh, {{{0.5f, 0.5f}, {1, 0}}, {{0.5f, -0.5f}, {1, 0}}});
  addBase(mesh);
}

void makeCone(Mesh& mesh) {
  // The side runs 0.5 outward while it falls by 1, and (2, 1) is at right angles to that.
  addTurned(mesh, {{{0, 0.5f}, {2, 1}}, {{0.5f, -0.5f}, {2, 1}}});
  addBase(mesh);
}

void makeWedge(Mesh& mesh) {
  const Vec3 foot(-0.5f, -0.5f, -0.5f), heel(-0.5f, -0.5f, 0.5f), top(-0.5f, 0.5f, 0.5f), across = Vec3::right;
  mesh.addFace({foot, top, top + across, foot + across});
  mesh.addFace({heel, heel + across, top + across, top});
  mesh.addFace({foot, foot + across, heel + across, heel});
  mesh.addFace({foot, heel, top});
  mesh.addFace({foot + across, top + across, heel + across});
}

constexpr std::pair<std::string_view, void (*)(Mesh&)> kShapes[] = {
    {"cube", makeCube},
    {"sphere", makeSphere},
    {"cylinder", makeCylinder},
    {"cone", makeCone},
    {"wedge", makeWedge},
    {"disc",
     [](Mesh& m) {
       addTurned(m, {{{0, 0}, {0, 1}}, {{0.5f, 0}, {0, 1}}}, 32);
     }},
    {"ring",
     [](Mesh& m) {
       addTurned(m, {{{0.42f, 0}, {0, 1}}, {{0.5f, 0}, {0, 1}}}, 32);
     }},
    {"quad", [](Mesh& m) { addSquare(m, {}, Vec3::right / 2, Vec3::up / 2); }},
    {"plane", [](Mesh& m) { addSquare(m, {}, Vec3::right * 5, Vec3::forward * 5); }}};

Vec3 tripleIn(std::string_view text) {
  const auto f = floatsFromText(text, 3);
  return {f[0], f[1], f[2]};
}

// Words with a key may come in any order; of those without one, "@" marks the position and the
// rest is the size. "mirror" has to be tested before these, or it would be read as three numbers.
void addPart(Mesh& mesh, const WordLine& line) {
  const Ref<Mesh> shape = Mesh::shape(line.name);
  if (!shape) throw FormatError("there is no shape " + line.name);
  Vec3 size = Vec3::one, at, turn;
  Color32 color(255, 255, 255);
  uint8_t bone = 0;
  const Word* mirror = nullptr;
  for (const Word& word : line.words) {
    if (word.key == "rot")
      turn = tripleIn(word.value);
    else if (word.key == "c")
      color = Color32(colorFromText(word.value));
    else if (word.key == "bone")
      bone = parse<uint8_t>(word.value);
    else if (word.key == "mirror" || word.value == "mirror")
      mirror = &word;
    else if (word.value.starts_with('@'))
      at = tripleIn(word.value.substr(1));
    else
      size = tripleIn(word.value);
  }
  mesh.add(*shape, Mat4::pose(at, Quat::euler(turn), size), color, bone);
  if (!mirror) return;
  // A reflection at x = 0 negates x of the position and the turns about y and z: @3,0,0 with
  // rot=0,30,0 gives -3,0,0 and 0,-30,0. The size stays positive, so the triangles keep their
  // front; this works because each shape is symmetric in x.
  const Mat4 opposite = Mat4::pose(at * Vec3(-1, 1, 1), Quat::euler(turn * Vec3(1, -1, -1)), size);
  mesh.add(*shape, opposite, color, mirror->key.empty() ? bone : parse<uint8_t>(mirror->value));
}
}  // namespace

Ref<Mesh> Mesh::shape(std::string_view name) {
  const auto known = std::ranges::find(kShapes, name, [](auto& shape) { return shape.first; });
  if (known == std::end(kShapes)) return nullptr;
  auto mesh = make<Mesh>();
  mesh->name = name;
  known->second(*mesh);
  mesh->changed();
  return mesh;
}

Ref<Mesh> Mesh::read(std::string_view text) {
  auto mesh = make<Mesh>();
  for (const WordLine& line : readWordLines(text)) {
    try {
      addPart(*mesh, line);
    } catch (const Error& e) {
      failAt(text, line.at, e.message());
    }
  }
  mesh->changed();
  return mesh;
}

void Mesh::changed() {
  if (indices.size() % 3 || std::ranges::any_of(indices, [&](uint32_t i) { return i >= vertices.size(); })) {
    // The indices are emptied before the throw, so that nobody who catches it is left with
    // triangles that point past the vertices.
    indices.clear();
    throw IndexError("the triangles of the mesh " + name + " don't fit its vertices");
  }
  // Starts at a vertex, since starting at zero would stretch the bounds of an off-centre mesh to
  // the origin.
  bounds = {vertices.empty() ? Vec3() : vertices[0].pos, {}};
  for (const Vertex& vertex : vertices)
    if (!bounds.contains(vertex.pos)) bounds.include(vertex.pos);
  revision++;
}

// Needs at least three corners, and the first three give the normal. The triangles fan out from
// the first corner: 0, 1, 2 and then 0, 2, 3. Faces share no vertices, which keeps their edges
// sharp.
void Mesh::addFace(std::initializer_list<Vec3> corners) {
  constexpr Vec2 kUv[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
  const Vec3* c = corners.begin();
  const Vec3 normal = normalise((c[1] - c[0]).cross(c[2] - c[0]));
  const auto first = uint32_t(vertices.size());
  for (uint32_t i = 0; i < corners.size(); i++) {
    vertices.push_back({c[i], normal, kUv[i % 4]});
    if (i >= 2) indices.insert(indices.end(), {first, first + i - 1, first + i});
  }
}

void Mesh::add(const Mesh& part, const Mat4& pose, Color32 color, uint8_t bone) {
  // Must come before the vertices are added, while their number is still the offset: after 24
  // vertices, index 0 of the part becomes 24.
  for (uint32_t index : part.indices) indices.push_back(uint32_t(vertices.size()) + index);
  const Mat4 back = pose.inverse();  // normals follow its transpose, so that they stay upright on a squashed shape
  for (const Vertex& v : part.vertices) {
    const Vec3 normal(back.right.xyz().dot(v.normal), back.up.xyz().dot(v.normal), back.forward.xyz().dot(v.normal));
    vertices.push_back({pose.point(v.pos), normal / std::max(normal.length(), 1e-20f), v.uv, color, bone});
  }
}

}  // namespace eng
