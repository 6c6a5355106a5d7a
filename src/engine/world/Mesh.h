#pragma once
#include "engine/assets/Asset.h"
#include "engine/world/Bounds.h"

namespace eng {

// Triangles. The front of one is where (b - a).cross(c - a) points; seen from there its corners run clockwise.
//
// These are always there, by name, each one metre large around its centre: cube, sphere, cylinder, cone (its tip up),
// wedge (rising along z), disc and ring (lying, facing up), quad (standing, facing -z); and plane (lying, 10 by 10).
// A file puts a mesh together from them, one line each below "mesh 1":
//   SHAPE WIDTH,HEIGHT,DEPTH [@x,y,z] [rot=x,y,z] [c=COLOUR] [bone=NUMBER] [mirror[=NUMBER]]
// "mirror" adds the same part on the other side of x = 0; with a number it adds it to that bone.
class Mesh : public Asset {
  CLASS(Mesh, Asset);
  struct Vertex {
    Vec3 pos, normal;
    Vec2 uv;
    Color32 color{255, 255, 255};
    uint8_t bone = 0;  // of a SkinnedRenderer; position and normal are in the space of that bone
  };
  static Ref<Mesh> shape(std::string_view name);  // none when there is no such shape
  static Ref<Mesh> read(std::string_view text);   // damage throws

  std::vector<Vertex> vertices;
  std::vector<uint32_t> indices;  // three to a triangle
  Bounds bounds;
  uint32_t revision = 0;

  void changed();  // after writing into it: measures the bounds and tells the window. A bad index throws.
  void addFace(std::initializer_list<Vec3> corners);  // flat, three or four corners
  void add(const Mesh& part, const Mat4& pose, Color32 color = {255, 255, 255}, uint8_t bone = 0);
};

}  // namespace eng
