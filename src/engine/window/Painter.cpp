#include "engine/window/Painter.h"

#include "engine/Engine.h"
#include "engine/gui.h"
#include "engine/Screen.h"

namespace eng {

// Letters are made twice as fine as the screen, so that they stay sharp between its pixels. When the sheet is full, it
// begins anew with just what is in sight. Icons that are still too many are drawn on their own; for the letters it
// grows, and if it can't, single fineness has to do.
void Painter::paint() {
  const Vec2 pixels = screen().size();
  const float density = std::min(pixels.x, pixels.y) / 720;
  if (std::exchange(density_, density) != density) letters_.fineness(density * 2);
  gpu_.drawCalls = 0;
  paintAll();
  const Sheet& sheet = gpu_.sheet();
  for (int attempt = 0; attempt < 3; attempt++) {
    if (!sheet.lacksRoomForLetters() && (attempt > 0 || !sheet.lacksRoomForIcons())) return;
    letters_.fineness(attempt < 2 ? density * 2 : density);
    gpu_.emptySheet(attempt == 1);
    letters_.forgetPlaces();
    paintAll();
  }
}

void Painter::paintAll() {
  const Rect all({}, screen().size());
  gpu_.beginPicture();
  world_.beginPicture();
  gpu_.aim(nullptr, all);
  gpu_.clear(Color::black);
  for (const Draw& draw : std::vector(draws())) std::visit([this](auto& one) { paint(one); }, draw);

  Mat4 fromPixels = Mat4::pose({-1, -1, 0}, {}, {2 / all.width, 2 / all.height, 0.0005f});
  gpu_.aim(nullptr, all);
  paintCanvases(nullptr, fromPixels);
  paintTools(fromPixels);
}

static Color backgroundOf(const ViewDraw& view) {
  const bool isPerspective = view.projection.position.w == 0;
  if (view.clear != Camera::Clear::Sky || !isPerspective) return view.background;
  return lighting().fog.on ? lighting().fog.color : Color(0.55f, 0.72f, 0.9f);
}

void Painter::paint(const ViewDraw& view) {
  if (view.target && view.target->gone()) return;
  gpu_.aim(view.target.get(), view.pixels);
  if (view.clear != Camera::Clear::Nothing)
    gpu_.clear(view.clear == Camera::Clear::Depth ? std::nullopt : std::optional(backgroundOf(view)));
  world_.paint(view);
  if (view.camera && !view.replacement) paintCanvases(view.camera.get(), view.projection * view.view);
}

// A shader that has no row leaves the picture as it is.
void Painter::paint(const ImageDraw& image) {
  static constexpr ShaderRow kCopy{"", ShaderRow::Image, "vec4 paint() { return texture(_MainTex, uv); }"};
  if (image.target && (image.target->gone() || image.target == image.source)) return;
  const Material* material = image.material.get();
  const ShaderRow* row =
      material && material->shader ? Shading::rowOf(material->shader->name, ShaderRow::Image) : nullptr;
  if (!row && !image.source) return;
  ShaderValues source;
  if (image.source) source.set("_MainTex", image.source);
  gpu_.aim(image.target.get(),
           {{}, image.target ? Vec2(image.target->width(), image.target->height()) : screen().size()});
  Program& program = shading_.use(row ? *row : kCopy);
  shading_.setValues(program, &source, material);
  program.set("pass", float(image.pass));
  gpu_.cover();
}

void Painter::paintCanvases(const Camera* camera, const Mat4& worldToClip) {
  for (Canvas* canvas : canvasesInOrder())
    if (canvas->root().camera() == camera) canvases_.add(*canvas, worldToClip);
  canvases_.flush();
}

void Painter::paintTools(const Mat4& pixelsToClip) {
  gui::Picture* tools = gui::picture();
  if (!tools || tools->parts.empty()) return;
  const uint32_t letters = gpu_.idOf(*tools->letters);
  const Vec2 half = screen().size() / 2;
  for (auto& [pixels, batch] : tools->parts) {
    gpu_.cutTo({pixels.x / half.x - 1, pixels.y / half.y - 1, pixels.width / half.x, pixels.height / half.y});
    batch.runs = {{letters, 0}};
    gpu_.draw(batch, pixelsToClip);
  }
}

}  // namespace eng
