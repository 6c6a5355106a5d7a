#pragma once
#include "engine/world/Material.h"
#include "engine/world/Mesh.h"

namespace eng {

// Everything that a frame draws is written down in order, with or without a window. The window carries the record out;
// tests read it.

// What a camera sees, with its settings as they were at that moment.
struct ViewDraw {
  Handle<Camera> camera;
  Ref<Texture> target;  // none: the screen
  Rect pixels;
  Mat4 view, projection;
  uint32_t layers = 0;
  Camera::Clear clear = Camera::Clear::Nothing;
  Color background;
  Ref<Shader> replacement;          // paints everything in place of the materials' own
  std::vector<Handle<Node>> apart;  // in this view they count as being on the layer "RenderSeparate"
};

// One picture over the whole of another.
struct ImageDraw {
  Ref<Texture> source;     // may be none
  Ref<Texture> target;     // none: the screen
  Ref<Material> material;  // a copy, with the source as "_MainTex"; none: a plain copy of the picture
  int pass = 0;
  Ref<Mesh> grid;  // in place of one quad
};

using Draw = std::variant<ViewDraw, ImageDraw>;

// Also of a disabled camera; it runs no hooks.
void drawView(Camera& camera, Ref<Shader> replacement = nullptr, std::vector<Handle<Node>> apart = {});
void drawImage(Ref<Texture> source, Ref<Texture> target, const Material* material = nullptr, int pass = 0,
               Ref<Mesh> grid = nullptr);

// The drawing step. For each active camera in order, on the components of its node: `preCull`, the view, `postDraw`,
// then the chain of `image` hooks, each of which gets the picture of the one before; the last draws to the camera's
// target.
void drawCameras();
// For tools that measure: called for every camera before it looks, and when it has drawn.
struct CameraCalls {
  CallbackList<> preCull, postDraw;
};
CameraCalls& cameraCalls();
Camera* drawingCamera();                    // whose hooks run now; none
Ref<Texture> drawnPicture();                // what it draws into, for `postDraw`; none: the screen
std::vector<Camera*> camerasDrawnByHand();  // by drawView, in this frame or the one before
const std::vector<Draw>& draws();  // of the last drawing step, beginning with what was drawn since the one before

}  // namespace eng
