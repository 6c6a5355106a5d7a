#pragma once
#include <unordered_map>

#include "engine/assets/Texture.h"
#include "engine/window/Batch.h"
#include "engine/window/Program.h"
#include "engine/window/Sheet.h"

namespace eng {

// The textures and targets of the graphics card. A target is a texture that is drawn into; none is the screen, which is
// drawn aside as well and shown when it is complete.
class Gpu {
 public:
  Gpu();
  ~Gpu();

  void beginPicture();  // lets go of what belonged to textures that are gone
  void aim(Texture* target, Rect pixels);
  void clear(std::optional<Color> color);  // the depth, too; only the pixels that are aimed at
  void draw(const Batch& batch, const Mat4& toClip = {});
  void cover();                // all that is aimed at, with the program in use
  void cutTo(Rect clipSpace);  // draws only there, until it is told another part
  Ref<Texture> read(Texture* target);
  void present(Rect inWindow);

  uint32_t idOf(Texture& texture);
  // Small pictures are drawn from the sheet; `uv` is where the texture's own 0..1 lies.
  struct Placed {
    uint32_t id;
    Rect uv;
  };
  Placed place(Texture* texture);
  Sheet& sheet() { return sheet_; }
  void emptySheet(bool grow);

  int drawCalls = 0;

 private:
  struct Surface {
    Handle<Texture> texture;
    uint32_t revision = 0, id = 0, frame = 0, depth = 0;
    std::optional<Rect> inSheet;
    bool fitsNoSheet = false;  // until the sheet is emptied
    ~Surface();
  };
  Surface& surfaceOf(Texture& texture);
  uint32_t frameOf(Texture* target);
  void upload(std::span<const Batch::Vertex> vertices, std::span<const uint32_t> triangles);

  Sheet sheet_;
  Program flat_, opaque_;
  uint32_t layout_ = 0, buffers_[2] = {};
  Ref<Texture> screen_;
  Rect aimed_;
  std::unordered_map<const Texture*, Surface> surfaces_;
};

}  // namespace eng
