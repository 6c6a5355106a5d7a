/*
 * Puts sprites on holder nodes under an element and counts how many were shown from each atlas.
 * The descriptions are asked for once, on the first use; a sprite that can't be found before the
 * main one is there waits in a list. Otherwise its atlas is loaded, the sprite is taken out of it,
 * and the holder is placed by the ratio of the element to the whole picture. Since both loads
 * answer later, a holder is known by its record and the sprite name in it, and is checked again
 * after each step. The descriptions, the waiting list and the counts are shared by all calls.
 */
#include "assets/TessikAtlasUtils.h"

#include "assets/ObjectPool.h"
#include "core/Global.h"
#include "core/texts/ColorDefine.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/templates/Template.h"
#include "kernel/format.h"
#include "kernel/formats/json.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/basic/icon_item_helper.h"

using Icons = GameData::icon_item_helper;

// Where a sprite lies: in which atlas, and in which part of its whole picture, from the upper left corner.
struct TessikAtlasUtils::Sprite {
  std::string atlas;
  Vec2 corner, size, whole;
};

// On a holder: what it shows, or will show.
class ParamsRecord : public eng::Component {
  CLASS(ParamsRecord, eng::Component);
  std::string spriteName;
  // Stays 1, which is white, on a background holder; only the holder of the sprite itself gets
  // another.
  int32_t colorId = 1;
  Vec2 element;  // the size of the element
  TessikAtlasUtils::HolderAnswer callback;
};

struct TessikAtlasUtils::Descriptions {
  bool asked = false;
  Ref<BundleMap> devado, main;  // the sprites' values by name
  // Handles, not references, so a holder that is destroyed while it waits is simply passed over.
  std::vector<Handle<ParamsRecord>> waiting;
  // How many shown sprites still count for each atlas, by its path. An atlas without any has no
  // entry.
  Ref<Map<std::string, int32_t>> references = make<Map<std::string, int32_t>>();
};

DESCRIBE(TessikAtlasUtils, ParamsRecord)

TessikAtlasUtils::Descriptions& TessikAtlasUtils::descriptions() { return eng::single<Descriptions>(); }
Ref<Map<std::string, int32_t>> TessikAtlasUtils::referenceDict() {
  STATIC_GETTER(TessikAtlasUtils, referenceDict);
  return descriptions().references;
}

// ---- The descriptions

static std::string localPath(const std::string& pattern) { return fmt(pattern, SystemConfig::LocalLanguage); }

// Borrows a description for as long as it takes to read it. A missing one is none.
static void readDescription(const std::string& path, Callback<void(const Ref<BundleMap>&)> callback) {
  ObjectPool::Instance()->GetTextAsset(path, [path, callback](const Ref<eng::TextAsset>& text) {
    Ref<BundleMap> sprites;
    try {
      // Text that can't be parsed is reported and then treated like a missing file, so the
      // callback runs in both cases and the chain of loads goes on.
      if (text) sprites = fromJson<BundleMap>(text->bytes);
    } catch (const Error& e) {
      eng::error(path + ": " + e.message());
    }
    // Gives back the reference that GetTextAsset took. This comes after parsing, which reads the
    // bytes of the asset.
    ObjectPool::Instance()->ReleaseImmediate(path);
    callback(sprites);
  });
}

void TessikAtlasUtils::LoadAtlasJson() {
  SCRIPTED_STATIC(TessikAtlasUtils, LoadAtlasJson);
  // Every entry point may call this: the flag is set before the load starts, so calls made
  // meanwhile don't start another.
  if (std::exchange(descriptions().asked, true)) return;
  auto readMain = [] {
    readDescription(localPath(ATLAS_JSON_PATH), [](const Ref<BundleMap>& sprites) {
      descriptions().main = sprites;
      // The list is emptied before the walk because LoadSprite may put a record back into it, when
      // the main description couldn't be read. Adding to the list being walked would break the
      // loop.
      for (auto& record : std::exchange(descriptions().waiting, {}))
        if (record) LoadSprite(*record);
    });
  };
  if (!Global::isDevado) return readMain();
  // One after the other, so that this description is already in place when the main one sets the
  // waiting holders going.
  readDescription(localPath(DEVADO_ATLAS_JSON_PATH), [readMain](const Ref<BundleMap>& sprites) {
    descriptions().devado = sprites;
    readMain();
  });
}

std::optional<TessikAtlasUtils::Sprite> TessikAtlasUtils::find(const std::string& name) {
  // The first description wins. An entry with fewer than seven values or an empty whole picture is
  // passed over, so the main description can still supply that name.
  for (const Ref<BundleMap>& sprites : {descriptions().devado, descriptions().main}) {
    const Ref<List<std::string>>* values = sprites ? sprites->entries.tryGet(name) : nullptr;
    if (!values || !*values || (*values)->size() < 7) continue;
    auto number = [&](size_t i) { return parseOrZero<float>((**values)[i]); };
    const Sprite sprite{(**values)[0], {number(1), number(2)}, {number(3), number(4)}, {number(5), number(6)}};
    // show divides by both sides. A number that can't be parsed counts as zero and is turned away
    // here too.
    if (sprite.whole.x > 0 && sprite.whole.y > 0) return sprite;
  }
  return std::nullopt;
}

std::string TessikAtlasUtils::GetAtlasPrefabPath(const std::string& spriteName) {
  SCRIPTED_STATIC(TessikAtlasUtils, GetAtlasPrefabPath, spriteName);
  // Only starts the load and doesn't wait for it, so a caller that gets "" may ask again later.
  LoadAtlasJson();
  auto sprite = find(spriteName);
  return sprite ? sprite->atlas : "";
}

// ---- Showing

void TessikAtlasUtils::AddSprite(eng::Node* parent, const std::string& spriteName) {
  SCRIPTED_STATIC(TessikAtlasUtils, AddSprite, parent, spriteName);
  AddSpriteWithColorId(parent, spriteName, "", 1, nullptr);
}
void TessikAtlasUtils::AddSpriteWithCallback(eng::Node* parent, const std::string& spriteName, HolderAnswer callback) {
  SCRIPTED_STATIC(TessikAtlasUtils, AddSpriteWithCallback, parent, spriteName, callback);
  AddSpriteWithColorId(parent, spriteName, "", 1, std::move(callback));
}
void TessikAtlasUtils::AddIcon(eng::Node* parent, int32_t iconId, int32_t grey, HolderAnswer callback) {
  SCRIPTED_STATIC(TessikAtlasUtils, AddIcon, parent, iconId, grey, callback);
  AddSpriteWithColorId(parent, Icons::GetIcon(iconId, grey), Icons::GetIconBg(iconId, grey),
                       Icons::GetIconColor(iconId), std::move(callback));
}

void TessikAtlasUtils::AddSpriteWithColorId(eng::Node* parent, const std::string& spriteName,
                                            const std::string& bgSpriteName, int32_t colorId, HolderAnswer callback) {
  SCRIPTED_STATIC(TessikAtlasUtils, AddSpriteWithColorId, parent, spriteName, bgSpriteName, colorId, callback);
  LoadAtlasJson();
  // Hides both holders first, so that an old background doesn't stay behind a sprite that has
  // none. An empty name adds no holder, which makes it a way to clear the element.
  RemoveSprite(parent);
  const Vec2 size = parent->rect() ? parent->rect()->size() : Vec2();
  auto add = [&](const std::string& holder, const std::string& sprite) {
    ParamsRecord* record = sprite.empty() ? nullptr : AddHolder(parent, holder);
    if (!record) return;
    // The record has to be filled before LoadSprite, which finds the sprite by this name and later
    // tells by it whether the holder still wants it.
    record->spriteName = sprite;
    record->element = {std::ceil(size.x), std::ceil(size.y)};
    record->callback = callback;
    if (holder == HOLDER_NAME) {
      record->colorId = colorId;
      record->node().last();
    } else {
      record->node().first();
    }
    LoadSprite(*record);
  };
  add(BG_HOLDER_NAME, bgSpriteName);
  add(HOLDER_NAME, spriteName);
}

// Fills the element; nothing is to be seen yet.
Found<ParamsRecord> TessikAtlasUtils::AddHolder(eng::Node* parent, const std::string& name) {
  SCRIPTED_STATIC(TessikAtlasUtils, AddHolder, parent, name);
  // A holder hidden by RemoveSprite is found again here and reused, so everything a former sprite
  // may have changed is set anew below.
  eng::Node* holder = parent->find(name);
  if (!holder) {
    holder = eng::spawn(eng::resources().load("Icon"), parent);
    holder->name = name;
  }
  holder->active(true);
  holder->localRot({});
  holder->localScale(Vec3::one);
  eng::Rectangle& rect = holder->makeRect();
  rect.anchors({0, 0}, {1, 1});
  // With the pivot in the upper left corner, show can place the holder by the sprite's distance
  // from that corner.
  rect.pivot({0, 1});
  rect.at({});
  rect.extra({});
  holder->getOrAdd<eng::Image>()->alpha(0);
  return holder->getOrAdd<ParamsRecord>();
}

void TessikAtlasUtils::LoadSprite(ParamsRecord& record) {
  SCRIPTED_STATIC(TessikAtlasUtils, LoadSprite, record);
  const auto sprite = find(record.spriteName);
  if (!sprite && !descriptions().main) {
    auto& waiting = descriptions().waiting;
    // A reused holder can come here twice while the description loads; it is listed once and shows
    // the name it has by then.
    if (std::find(waiting.begin(), waiting.end(), &record) == waiting.end()) waiting.push_back(&record);
  } else if (!sprite) {
    // The holder stays invisible and its callback isn't called.
    eng::error(fmt("Key [{0}] not found in atlas JSON {1}", record.spriteName, localPath(ATLAS_JSON_PATH)));
  } else {
    // The holder may end or get another sprite while the atlas loads, and while the sprite is taken out.
    auto isWanted = [holder = Handle<ParamsRecord>(&record), name = record.spriteName] {
      return holder && holder->spriteName == name ? holder.get() : nullptr;
    };
    ObjectPool::Instance()->GetObject(sprite->atlas, [isWanted, atlas = sprite->atlas](const Ref<eng::Asset>&) {
      if (ParamsRecord* holder = isWanted())
        ObjectPool::Instance()->GetAtlasObject(atlas, holder->spriteName, [isWanted](const Ref<eng::Asset>& object) {
          if (ParamsRecord* holder = isWanted()) show(*holder, object);
        });
    });
  }
}

void TessikAtlasUtils::show(ParamsRecord& record, const Ref<eng::Asset>& object) {
  // Found once already in LoadSprite under the same name, and a description isn't replaced after
  // it was read, so there is a value here.
  const auto sprite = find(record.spriteName);
  if (!mat) {
    mat = make<eng::Material>();
    mat->shader = ObjectPool::Instance()->GetShader("PSD2UGUI/PSD2UGUI ImageDefault");
    mat->set("_MainTex", eng::Texture::create(128, 128));
  }
  auto image = record.node().getOrAdd<eng::Image>();
  image->material(mat);
  image->sprite(cast<eng::Sprite>(object));
  image->color(record.colorId <= 1 ? Color::white : ColorDefine::GetColorById(record.colorId));

  // For an element of 100 by 50 and a whole picture of 200 by 100 both scales are 0.5. A sprite of
  // 61 by 30 at corner (20, 10) then lies at (10, -5) and is 31 by 15 large. y is negated because
  // it is stored downwards from the top.
  const Vec2 scale(record.element.x / sprite->whole.x, record.element.y / sprite->whole.y);
  record.node().rect()->at({scale.x * sprite->corner.x, -scale.y * sprite->corner.y});
  record.node().rect()->size({std::ceil(scale.x * sprite->size.x), std::ceil(scale.y * sprite->size.y)});
  IncreaseReference(sprite->atlas);
  record.callback.callIfAlive(&record.node());
}

template<class F> static void eachHolder(eng::Node* parent, F change) {
  // Backwards, because DestroySprite removes children on the way and only the places after i may
  // shift.
  for (int i = parent->childCount(); i-- > 0;)
    if (const std::string& name = parent->child(i)->name;
        name == TessikAtlasUtils::HOLDER_NAME || name == TessikAtlasUtils::BG_HOLDER_NAME)
      change(parent->child(i));
}
void TessikAtlasUtils::RemoveSprite(eng::Node* parent) {
  SCRIPTED_STATIC(TessikAtlasUtils, RemoveSprite, parent);
  // Keeps the holder for AddHolder. Neither this nor DestroySprite lowers the atlas count; that
  // takes a call of DecreaseReference.
  eachHolder(parent, [](eng::Node* holder) { holder->active(false); });
}
void TessikAtlasUtils::DestroySprite(eng::Node* parent) {
  SCRIPTED_STATIC(TessikAtlasUtils, DestroySprite, parent);
  eachHolder(parent, [](eng::Node* holder) { eng::destroyNow(holder); });
}

// ---- References on atlases

void TessikAtlasUtils::IncreaseReference(const std::string& atlasPath) {
  SCRIPTED_STATIC(TessikAtlasUtils, IncreaseReference, atlasPath);
  // Only the first sprite of an atlas takes a reference from the pool. Three shown sprites make a
  // count of 3 here but one there, which goes back with the third DecreaseReference.
  if (descriptions().references->entries.getOrAdd(atlasPath)++ == 0)
    ObjectPool::Instance()->IncreaseAssetReference(atlasPath);
}
void TessikAtlasUtils::DecreaseReference(const std::string& spriteName, int32_t iconId, int32_t grey) {
  SCRIPTED_STATIC(TessikAtlasUtils, DecreaseReference, spriteName, iconId, grey);
  // An icon may have put two sprites on the element, its own and a background, so both names are
  // counted down. A sprite name, if given, goes before the icon.
  const bool isIcon = spriteName.empty() && iconId >= 1;
  for (const std::string& name :
       {isIcon ? Icons::GetIcon(iconId, grey) : spriteName, isIcon ? Icons::GetIconBg(iconId, grey) : std::string()}) {
    const auto sprite = find(name);
    int32_t* references = sprite ? descriptions().references->entries.tryGet(sprite->atlas) : nullptr;
    // Goes on to the next name if the atlas isn't counted at all or other sprites still use it.
    if (!references || --*references) continue;
    descriptions().references->entries.remove(sprite->atlas);
    ObjectPool::Instance()->ReleaseImmediate(sprite->atlas);
  }
}

Ref<eng::Texture> TessikAtlasUtils::MergeImage(const std::vector<Ref<eng::Texture>>& tex) {
  SCRIPTED(MergeImage, tex);
  if (tex.empty()) return nullptr;
  int width = 0, height = 0;
  for (auto& one : tex) {
    width += one->width();
    height = std::max(height, one->height());
  }
  auto merged = eng::Texture::create(width, height, {0, 0, 0, 0});
  int left = 0;
  for (auto& one : tex) {
    // Textures line up at row 0, and what a lower one doesn't fill stays transparent. A 10 by 20
    // and a 30 by 5 texture give 40 by 20: the second starts at column 10 and fills rows 0 to 4.
    for (int y = 0; y < one->height(); y++) std::copy_n(&one->at(0, y), one->width(), &merged->at(left, y));
    left += one->width();
  }
  return merged;
}
