/*
 * Keeps the graphics card's copies of textures, made when first needed, and draws batches into
 * textures or the screen's own picture. A copy is found by the texture's address and renewed when
 * the revision differs. beginPicture() has to come first, because it makes the picture that stands
 * behind a null target. After that a target is aimed at, cleared and drawn into, and present()
 * finally draws the finished screen into the window. Small textures are placed in a shared sheet,
 * so that runs of them can use one texture.
 */
#include "engine/window/Gpu.h"

#include "engine/assets/pictures.h"
#include "engine/Screen.h"
#include "engine/window/gl.h"
#include "engine/world/RenderTexture.h"

namespace eng {

static constexpr std::string_view kFlatVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 tint;
uniform mat4 toClip;
out vec2 uv;
out vec4 color;
void main() {
  gl_Position = toClip * vec4(position, 1.0);
  uv = place;
  color = tint;
})";
static constexpr std::string_view kFlatFragment = R"(
uniform sampler2D picture;
in vec2 uv;
in vec4 color;
out vec4 result;
void main() { result = texture(picture, uv) * color; })";

// For the window, which must stay opaque whatever the picture's own alpha is.
static constexpr std::string_view kOpaqueFragment = R"(
uniform sampler2D picture;
in vec2 uv;
out vec4 result;
void main() { result = vec4(texture(picture, uv).rgb, 1.0); })";

Gpu::Gpu() : flat_(kFlatVertex, kFlatFragment), opaque_(kFlatVertex, kOpaqueFragment) {
  using Vertex = Batch::Vertex;
  glGenVertexArrays(1, &layout_);
  glGenBuffers(2, buffers_);
  glBindVertexArray(layout_);
  glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
  // The vertex array remembers this binding, but not the one of GL_ARRAY_BUFFER, which upload()
  // therefore repeats.
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), (void*)offsetof(Vertex, position));
  glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), (void*)offsetof(Vertex, uv));
  glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), (void*)offsetof(Vertex, color));
  for (GLuint i = 0; i < 3; i++) glEnableVertexAttribArray(i);
  // Alpha has its own factors so that it adds up as coverage: half over opaque gives 0.5 + 1 * 0.5
  // = 1, where the colour's factors would give 0.75.
  glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glDisable(GL_FRAMEBUFFER_SRGB_EXT);  // a window of this format would show all colours paler
  glGetError();                        // takes back what a driver without this switch notes
}

Gpu::~Gpu() {
  glDeleteBuffers(2, buffers_);
  glDeleteVertexArrays(1, &layout_);
}

// Erasing an entry from the map frees its objects here. OpenGL ignores the name 0, so those never
// made need no check.
Gpu::Surface::~Surface() {
  glDeleteTextures(1, &id);
  glDeleteFramebuffers(1, &frame);
  glDeleteRenderbuffers(1, &depth);
}

void Gpu::beginPicture() {
  // Sizes below 1 and those that are not a number fail the comparison and give 1, so the texture
  // has at least one pixel.
  auto side = [](float pixels) { return pixels >= 1 ? int(std::min<float>(pixels, kMaxPictureSide)) : 1; };
  const int width = side(screen().size().x), height = side(screen().size().y);
  if (!screen_ || screen_->width() != width || screen_->height() != height) screen_ = Texture::create(width, height);
  std::erase_if(surfaces_, [](auto& entry) { return !entry.second.texture; });
  sheet_.beginPicture();
}

// The address alone doesn't identify a texture, as a new one may be allocated where an old one
// was; the handle tells them apart. A changed revision drops the frame and the place in the sheet
// along with the pixels.
Gpu::Surface& Gpu::surfaceOf(Texture& texture) {
  auto known = surfaces_.find(&texture);
  if (known != surfaces_.end()) {
    if (known->second.texture == &texture && known->second.revision == texture.revision) return known->second;
    surfaces_.erase(known);
  }
  Surface& surface = surfaces_[&texture];
  surface.texture = &texture;
  surface.revision = texture.revision;
  return surface;
}

uint32_t Gpu::idOf(Texture& texture) {
  Surface& surface = surfaceOf(texture);
  if (surface.id) return surface.id;
  surface.id = makeGlTexture(texture.width(), texture.height(), texture.pixels().data());
  // The wrapping that follows is for ordinary pictures; a RenderTexture keeps what makeGlTexture()
  // set.
  if (cast<RenderTexture>(&texture)) return surface.id;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_REPEAT);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_REPEAT);
  return surface.id;
}

Gpu::Placed Gpu::place(Texture* texture) {
  constexpr int kLargestInSheet = 256;
  // Without a picture the rectangle has no size, so every uv lands on the sheet's white spot and
  // the tint alone shows.
  if (!texture || texture->gone() || !texture->width()) return {sheet_.id(), {sheet_.white(), {}}};
  Surface& surface = surfaceOf(*texture);
  const bool isSmall = texture->width() <= kLargestInSheet && texture->height() <= kLargestInSheet;
  // A texture that is drawn into stays out of the sheet, whose copy would not follow the drawing.
  // One that found no room isn't tried again until the sheet is emptied.
  if (isSmall && !surface.frame && !surface.inSheet && !surface.fitsNoSheet && !texture->pixels().empty()) {
    surface.inSheet = sheet_.add(Sheet::Kind::Icon, texture->width(), texture->height(), texture->pixels().data());
    surface.fitsNoSheet = !surface.inSheet;
  }
  if (surface.inSheet && !surface.frame) return {sheet_.id(), *surface.inSheet};
  // At a width of 100 the uv runs from 0.005 to 0.995.
  const Vec2 half(0.5f / texture->width(), 0.5f / texture->height());  // of a pixel: the other edge must not show
  return {idOf(*texture), {half, Vec2(1, 1) - half * 2}};
}

// Rectangles that place() gave out earlier no longer hold, so batches built with them must be
// built again.
void Gpu::emptySheet(bool grow) {
  grow ? sheet_.grow() : sheet_.empty();
  for (auto& [texture, surface] : surfaces_) {
    surface.inSheet.reset();
    surface.fitsNoSheet = false;
  }
}

uint32_t Gpu::frameOf(Texture* target) {
  Texture& texture = target ? *target : *screen_;
  Surface& surface = surfaceOf(texture);
  if (surface.frame) return surface.frame;
  glGenRenderbuffers(1, &surface.depth);
  glBindRenderbuffer(GL_RENDERBUFFER, surface.depth);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, texture.width(), texture.height());
  glGenFramebuffers(1, &surface.frame);
  glBindFramebuffer(GL_FRAMEBUFFER, surface.frame);
  // idOf() looks up the same texture with an unchanged revision, so it erases nothing and
  // `surface` stays valid.
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, idOf(texture), 0);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, surface.depth);
  return surface.frame;
}

// The clamp comes before the conversion, because turning a float beyond int's range into an int is
// undefined.
static int wholePixels(float f) { return std::isfinite(f) ? int(std::round(std::clamp(f, -16384.f, 16384.f))) : 0; }

void Gpu::aim(Texture* target, Rect pixels) {
  aimed_ = pixels;
  glBindFramebuffer(GL_FRAMEBUFFER, frameOf(target));
  glViewport(wholePixels(pixels.x), wholePixels(pixels.y), std::max(0, wholePixels(pixels.width)),
             std::max(0, wholePixels(pixels.height)));
  // glClear() heeds the scissor but not the viewport; without this a clear would reach beyond the
  // aimed part.
  cutTo({-1, -1, 2, 2});
}

// Clip space runs from -1 to 1 across the aimed rectangle. If that is 200 by 100 at the origin,
// {-1, -1, 1, 2} gives the corner 0, 0 and the size 100, 100: its left half.
void Gpu::cutTo(Rect clipSpace) {
  const Vec2 corner = aimed_.centre() + clipSpace.min() * aimed_.size() / 2,
             size = clipSpace.size() * aimed_.size() / 2;
  glEnable(GL_SCISSOR_TEST);
  glScissor(wholePixels(corner.x), wholePixels(corner.y), std::max(0, wholePixels(size.x)),
            std::max(0, wholePixels(size.y)));
}

void Gpu::clear(std::optional<Color> color) {
  if (color) glClearColor(color->r, color->g, color->b, color->a);
  // draw() turns depth writing off, and glClear() would then leave the depth as it was.
  glDepthMask(GL_TRUE);
  glClear(GL_DEPTH_BUFFER_BIT | (color ? GL_COLOR_BUFFER_BIT : 0));
}

void Gpu::upload(std::span<const Batch::Vertex> vertices, std::span<const uint32_t> triangles) {
  // This must be bound before the indices are filled, since GL_ELEMENT_ARRAY_BUFFER means the
  // buffer of the bound vertex array.
  glBindVertexArray(layout_);
  glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
  glBufferData(GL_ARRAY_BUFFER, vertices.size_bytes(), vertices.data(), GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, triangles.size_bytes(), triangles.data(), GL_STREAM_DRAW);
}

void Gpu::cover() {
  // One triangle reaching to 3 covers the whole square without a seam. Its uv grows from 0 to 2
  // along the way, so it is just 1 at the clip edge 1.
  const Batch::Vertex corners[] = {{{-1, -1}, {0, 0}}, {{3, -1}, {2, 0}}, {{-1, 3}, {0, 2}}};
  upload(corners, {});
  glDisable(GL_BLEND);
  glDrawArrays(GL_TRIANGLES, 0, 3);
  drawCalls++;
}

void Gpu::draw(const Batch& batch, const Mat4& toClip) {
  if (batch.triangles.empty()) return;
  flat_.use();
  flat_.set("toClip", toClip);
  glEnable(GL_BLEND);
  glDepthMask(GL_FALSE);
  upload(batch.vertices, batch.triangles);
  for (size_t i = 0; i < batch.runs.size(); i++) {
    const size_t first = batch.runs[i].first;
    // A run ends where the next begins: with runs at 0 and 6 and 18 indices in all, they draw 6
    // and 12.
    const size_t end = i + 1 < batch.runs.size() ? batch.runs[i + 1].first : batch.triangles.size();
    glBindTexture(GL_TEXTURE_2D, batch.runs[i].texture);
    glDrawElements(GL_TRIANGLES, GLsizei(end - first), GL_UNSIGNED_INT, (void*)(first * sizeof(uint32_t)));
    drawCalls++;
  }
}

Ref<Texture> Gpu::read(Texture* target) {
  const Texture& source = target ? *target : *screen_;
  auto copy = Texture::create(source.width(), source.height());
  glBindFramebuffer(GL_FRAMEBUFFER, frameOf(target));
  if (!target) {  // nothing shows through the screen
    glDisable(GL_SCISSOR_TEST);
    // Just alpha is set to that of black; the colours are masked. The depth is cleared as well, so
    // the screen is read after its drawing is done.
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_TRUE);
    clear(Color::black);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  }
  glReadPixels(0, 0, source.width(), source.height(), GL_RGBA, GL_UNSIGNED_BYTE, copy->pixels().data());
  return copy;
}

// The picture is drawn, as nothing can be copied into a window that the driver smooths.
void Gpu::present(Rect to) {
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  // The clear has to reach the whole window, so that the bars around the picture turn black.
  glDisable(GL_SCISSOR_TEST);
  clear(Color::black);
  glViewport(int(to.x), int(to.y), int(to.width), int(to.height));
  opaque_.use();
  // The corners of cover() are already in clip space.
  opaque_.set("toClip", Mat4());
  glBindTexture(GL_TEXTURE_2D, idOf(*screen_));
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
  cover();
}

}  // namespace eng
