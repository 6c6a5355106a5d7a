/*
 * Creates textures to draw into and lends them out of a pool. borrow() looks for a returned
 * texture of the same size, depth and format before it creates one, and giveBack() marks it free
 * and notes the frame. At the start of frames the pool drops those that are gone or have lain
 * unused too long.
 */
#include "engine/world/RenderTexture.h"

#include "engine/Engine.h"
#include "engine/time.h"

DESCRIBE(eng::RenderTexture)

namespace eng {

namespace {
struct TexturePool {
  static constexpr int32_t kFramesKept = 60;
  struct Entry {
    Ref<RenderTexture> texture;
    // True from the start, because borrow() adds an entry just when it lends its texture.
    bool lent = true;
    int32_t returnedIn = 0;
  };
  TexturePool() {
    engine().join(Engine::Step::Begin, [this] { dropUnused(); });
  }
  // A texture returned in frame 100 stays through frame 160 and goes in 161; a lent one stays
  // however long it is out.
  void dropUnused() {
    std::erase_if(
        entries, [](const Entry& e) { return e.texture->gone() || (!e.lent && frame() - e.returnedIn > kFramesKept); });
  }
  std::vector<Entry> entries;
};
}  // namespace

Ref<RenderTexture> RenderTexture::create(int width, int height, int depthBits, Format format) {
  auto texture = make<RenderTexture>();
  texture->fill(std::max(width, 1), std::max(height, 1), {});
  texture->depthBits = depthBits;
  texture->format = format;
  return texture;
}

Ref<RenderTexture> RenderTexture::borrow(int width, int height, int depthBits, Format format) {
  auto& entries = single<TexturePool>().entries;
  for (auto& entry : entries) {
    const RenderTexture& t = *entry.texture;
    // Limits the sides as create() does; otherwise a request for width 0 would never match the
    // texture of width 1 made for it.
    const bool fits = t.width() == std::max(width, 1) && t.height() == std::max(height, 1) &&
                      t.depthBits == depthBits && t.format == format;
    if (entry.lent || !fits || t.gone()) continue;
    entry.lent = true;
    return entry.texture;
  }
  entries.push_back({create(width, height, depthBits, format)});
  return entries.back().texture;
}

void RenderTexture::giveBack(const Ref<RenderTexture>& texture) {
  for (auto& entry : single<TexturePool>().entries)
    if (entry.texture == texture) entry = {texture, false, frame()};
}

size_t RenderTexture::lentCount() {
  return std::ranges::count(single<TexturePool>().entries, true, &TexturePool::Entry::lent);
}

}  // namespace eng
