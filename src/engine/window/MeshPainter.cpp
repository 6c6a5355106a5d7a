/*
 * Draws the meshes of renderers from buffers that are filled once and reused. For each renderer
 * the buffers are fetched, a program is chosen, and the sight, the pose and the material's values
 * are set before the blending, culling and depth switches. Buffers are made again when a mesh's
 * revision changes, and those of gone meshes are dropped on request. The program and the switches
 * are shared with other painters, so each draw sets what it depends on.
 */
#include "engine/window/MeshPainter.h"

#include "engine/layers.h"
#include "engine/window/gl.h"

namespace eng {

MeshPainter::Buffers::~Buffers() {
  glDeleteBuffers(2, ids);
  glDeleteVertexArrays(1, &layout);
}

void MeshPainter::forgetGoneMeshes() {
  std::erase_if(buffers_, [](auto& entry) { return !entry.second.mesh; });
}

// The handle is compared too, because a new mesh may lie at the address of a deleted one.
const MeshPainter::Buffers& MeshPainter::buffersOf(const Mesh& mesh) {
  auto known = buffers_.find(&mesh);
  if (known != buffers_.end() && known->second.mesh == &mesh && known->second.revision == mesh.revision)
    return known->second;
  // This frees the old buffers through their destructor, and does nothing if there were none.
  buffers_.erase(&mesh);
  Buffers& made = buffers_[&mesh];
  made.mesh = &mesh;
  made.revision = mesh.revision;
  made.count = mesh.indices.size();
  glGenVertexArrays(1, &made.layout);
  glGenBuffers(2, made.ids);
  glBindVertexArray(made.layout);
  glBindBuffer(GL_ARRAY_BUFFER, made.ids[0]);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, made.ids[1]);
  glBufferData(GL_ARRAY_BUFFER, std::span(mesh.vertices).size_bytes(), mesh.vertices.data(), GL_STATIC_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, std::span(mesh.indices).size_bytes(), mesh.indices.data(), GL_STATIC_DRAW);
  using Vertex = Mesh::Vertex;
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), (void*)offsetof(Vertex, pos));
  glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), (void*)offsetof(Vertex, uv));
  glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), (void*)offsetof(Vertex, color));
  glVertexAttribPointer(3, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), (void*)offsetof(Vertex, normal));
  // Not normalised, unlike the colour: bone 7 arrives in the shader as 7.0, while a colour byte of
  // 255 arrives as 1.0.
  glVertexAttribPointer(4, 1, GL_UNSIGNED_BYTE, GL_FALSE, sizeof(Vertex), (void*)offsetof(Vertex, bone));
  for (GLuint i = 0; i < 5; i++) glEnableVertexAttribArray(i);
  return made;
}

Mesh* MeshPainter::meshOf(const Renderer& renderer) {
  auto plain = cast<const MeshRenderer>(&renderer);
  auto skinned = plain ? nullptr : cast<const SkinnedRenderer>(&renderer);
  Mesh* mesh = plain ? plain->mesh.get() : skinned ? skinned->mesh.get() : nullptr;
  return mesh && !mesh->gone() ? mesh : nullptr;
}

// The material's shader decides if it has a surface row, otherwise the node's layer does. The rows
// "Ground", "Water" and "Lit" must exist, as the result is used without a check.
static const ShaderRow& surfaceRowOf(const Renderer& renderer) {
  const Material* material = renderer.shown();
  if (material && material->shader)
    if (const ShaderRow* row = Shading::rowOf(material->shader->name, ShaderRow::Surface)) return *row;
  const std::string_view layer = layerName(renderer.node().layer);
  return *Shading::rowOf(layer == "Terrain" ? "Ground" : layer == "Water" ? "Water" : "Lit", ShaderRow::Surface);
}

// Call it only for renderers for which meshOf() gives a mesh.
void MeshPainter::draw(const Renderer& renderer, const Sight& sight) {
  const Buffers& buffers = buffersOf(*meshOf(renderer));
  const Material* material = renderer.shown();
  const Mat4 pose = renderer.node().matrix();
  Program& program = shading_.use(sight.replacement ? *sight.replacement : surfaceRowOf(renderer));
  setSight(program, sight);
  setPose(program, renderer, pose);
  shading_.setValues(program, &renderer.overrides, material);
  const Rect tiling = material ? material->tiling("_MainTex") : Rect(0, 0, 1, 1);
  program.set("tiling", Vec4(tiling.x, tiling.y, tiling.width, tiling.height));

  // What is seen through shows both sides, and wins against the ground that it lies on.
  // A model in a panel has the queue of the interface, and is as solid as its colour.
  const bool isSolidInPanel = material && renderer.node().layer == layerOf("UI") &&
                              (!material->has("_Color") || material->color("_Color").a >= 1);
  const bool blends = material && material->queue >= Material::kSeeThrough && !isSolidInPanel;
  // Right cross up points along forward in an ordinary pose, giving a positive product. Scaling
  // one axis by -1 makes it negative and reverses the winding of the triangles, so the front face
  // must change with it.
  const bool isMirrored = pose.right.xyz().cross(pose.up.xyz()).dot(pose.forward.xyz()) < 0;
  switchGl(GL_BLEND, blends);
  switchGl(GL_POLYGON_OFFSET_FILL, blends);
  switchGl(GL_CULL_FACE, !blends);
  // Negative offsets pull the surface towards the eye; they count only while the switch above is
  // on.
  glPolygonOffset(-2, -8);
  glFrontFace(isMirrored ? GL_CCW : GL_CW);
  // What is seen through leaves no depth, so it can't hide things that are drawn behind it later.
  glDepthMask(!blends);
  glBindVertexArray(buffers.layout);
  glDrawElements(GL_TRIANGLES, GLsizei(buffers.count), GL_UNSIGNED_INT, nullptr);
  // The flat drawing in Gpu doesn't set culling itself; left on, it could drop triangles such as
  // the one of cover().
  glDisable(GL_CULL_FACE);
  gpu_.drawCalls++;
}

void MeshPainter::setSight(Program& program, const Sight& sight) {
  const Fog& fog = sight.fog;
  program.set("toClip", sight.toClip);
  program.set("eye", Vec4(sight.eye, 1));
  program.set("sunDirection", Vec4(sight.sunDirection, 0));
  program.set("sunColor", sight.sun);
  program.set("ambient", sight.ambient);
  program.set("hasFarFog", float(sight.hasFarFog));
  program.set("fogColor", fog.color);
  // The first number is 0 when the fog is off, otherwise its mode.
  program.set("fog", Vec4(fog.on ? float(fog.mode) : 0, fog.start, fog.end, fog.density));
}

void MeshPainter::setPose(Program& program, const Renderer& renderer, const Mat4& pose) {
  auto skinned = cast<const SkinnedRenderer>(&renderer);
  // Bones beyond kMostBones are left out, and a plain mesh has none.
  std::vector<Mat4> bones(skinned ? std::min(skinned->bones.size(), kMostBones) : 0);
  for (size_t i = 0; i < bones.size(); i++) bones[i] = skinned->boneToWorld(i);
  program.set("pose", pose);
  // Set for plain meshes as well, because a program keeps its uniforms and would still have the
  // count of the skinned mesh before.
  program.set("boneCount", float(bones.size()));
  if (!bones.empty()) program.set("bones[0]", bones);
}

}  // namespace eng
