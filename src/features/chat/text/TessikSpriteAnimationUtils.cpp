/*
 * Plays the animated faces of chat texts, whose sprites lie in atlases that are loaded on demand.
 * AddAnimation puts an empty holder into the text and notes it in a shared list of waiting
 * animations; the index of sprites then leads to the atlas, and the atlas to the image, on which a
 * SpritePlayer changes the picture. Each callback looks the holder up in the list again, since the
 * text may have gone or the animation may have started in the meantime. An animation leaves the
 * list when it starts, when its name proves unknown or when its holder is gone.
 */
#include "features/chat/text/TessikSpriteAnimationUtils.h"

#include "assets/ObjectPool.h"
#include "common/nodes/rectangleOf.h"
#include "core/Global.h"
#include "core/texts/ColorDefine.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/Engine.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/templates/Template.h"
#include "engine/time.h"
#include "engine/world/Material.h"
#include "kernel/format.h"
#include "kernel/formats/json.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "kernel/text.h"
#include "storage/SystemConfig.h"

DESCRIBE(SpritePlayer, TessikSpriteAnimationUtils)

namespace {
// An animation that waits for the index or its atlas.
struct ParamsRecord {
  // Doesn't keep the node alive: once the node is destroyed, the handle tests false and the record
  // is dropped at the next access.
  Handle<eng::Node> holder;
  std::vector<std::string> spriteNameList;
};

// Those whose holders have gone are dropped.
std::vector<ParamsRecord>& pendingAnimations() {
  auto& all = eng::single<std::vector<ParamsRecord>>();
  std::erase_if(all, [](const ParamsRecord& record) { return !record.holder; });
  return all;
}

// Empty when nothing waits for this holder.
std::vector<std::string> pendingSprites(Handle<eng::Node> holder) {
  // Returned as a copy, so callers can go on using the names after the record has been dropped.
  for (const ParamsRecord& record : pendingAnimations())
    if (record.holder == holder) return record.spriteNameList;
  return {};
}

void dropPending(Handle<eng::Node> holder) {
  std::erase_if(pendingAnimations(), [&](const ParamsRecord& record) { return record.holder == holder; });
}

Ref<SpriteIndex> readSpriteIndex(const Ref<eng::TextAsset>& file, const std::string& path) {
  Ref<SpriteIndex> index;
  try {
    // A file that didn't come and one that can't be parsed end alike: no index, one error in the
    // log.
    if (file) index = fromJson<SpriteIndex>(file->bytes);
  } catch (const Error&) {  // told below
  }
  if (!index) eng::error("The atlas index " + path + " is missing or damaged");
  ObjectPool::Instance()->ReleaseImmediate(path);
  // An empty index instead of none: a non-null index means that loading is over, and
  // LoadAtlasPrefab relies on it to give up unknown names rather than wait for ever.
  return index ? index : make<SpriteIndex>();
}
}  // namespace

void SpritePlayer::UpdateContent() {
  SCRIPTED(UpdateContent);
  if (_spriteIndex < spriteNameList.size())
    ObjectPool::Instance()->GetAtlasObject(atlasPath, spriteNameList[_spriteIndex], bind(this, &SpritePlayer::show));
}

void SpritePlayer::show(const Ref<eng::Asset>& sprite) {
  // The sprite may arrive later than it was asked for, so the image is looked up only now.
  if (eng::Image* image = node().get<eng::Image>()) image->sprite(cast<eng::Sprite>(sprite));
}

void SpritePlayer::update() {
  _curTime += eng::delta();
  if (_curTime < 0.033f) return;
  // The rest is dropped, not carried over, so a long frame moves the animation by one step and
  // skips none. At 60 frames a second every second frame makes a step: 2 * 0.0167 reaches 0.033.
  _curTime = 0;
  UpdateContent();
  // Moves on after showing. As play() has already shown the first name without moving on, the
  // first step here shows it once more.
  if (++_spriteIndex >= spriteNameList.size()) _spriteIndex = 0;
}

void SpritePlayer::FixPosition(const std::string& spriteName) {
  SCRIPTED(FixPosition, spriteName);
  // The name must be in the index with all five texts: 0 is the path of the atlas, 1 to 4 are the
  // numbers used below.
  const List<std::string>& entry = *spriteAtlasDict->entries[spriteName];
  const auto number = [&](size_t i) { return float(parse<int32_t>(entry[i])); };
  eng::Rectangle& rect = rectangleOf(node());
  rect.at({number(1), -number(2)});
  // Only the right and the lower edge move, so the upper left corner stays. From 50 by 50 to 32 by
  // 40 the right edge goes by 32 - 50 = -18, the lower one up by 50 - 40 = 10.
  rect.cornerHi(rect.cornerHi() + Vec2(number(3) - rect.width(), 0));
  rect.cornerLo(rect.cornerLo() + Vec2(0, rect.height() - number(4)));
}

std::string TessikSpriteAnimationUtils::ATLAS_JSON_PATH() {
  STATIC_GETTER(TessikSpriteAnimationUtils, ATLAS_JSON_PATH);
  return fmt("Atlas/{0}/Atlas.json", SystemConfig::LocalLanguage);
}

std::string TessikSpriteAnimationUtils::DEVADO_ATLAS_JSON_PATH() {
  STATIC_GETTER(TessikSpriteAnimationUtils, DEVADO_ATLAS_JSON_PATH);
  return fmt("devado2/Atlas/{0}/devadoatlas.json", SystemConfig::LocalLanguage);
}

void TessikSpriteAnimationUtils::AddAnimation(eng::Node* parent, const Names& spriteNameList, float width,
                                              float height) {
  SCRIPTED_STATIC(TessikSpriteAnimationUtils, AddAnimation, parent, spriteNameList, width, height);
  if (spriteNameList.empty()) return;
  // The flag is set before loading starts, so the index is requested once, however many faces are
  // added while it is on its way.
  if (!std::exchange(_isJsonStartLoad, true)) LoadAtlasJson();
  // Comes after the line above: a list that begins with an empty name still gets the index loaded,
  // but no holder.
  if (spriteNameList[0].empty()) return;
  auto holder = AddHolder(parent, width, height);
  // Must precede LoadAtlasPrefab, which takes the names from this list. If the index isn't there
  // yet, the record stays and OnAtlasJsonLoaded takes it up.
  pendingAnimations().push_back({holder, spriteNameList});
  LoadAtlasPrefab(holder);
}

Found<eng::Node> TessikSpriteAnimationUtils::AddHolder(eng::Node* parent, float width, float height) {
  SCRIPTED_STATIC(TessikSpriteAnimationUtils, AddHolder, parent, width, height);
  eng::Node* holder = eng::create(HOLDER_NAME, parent);
  holder->makeRect().hang({}, {width, height});
  holder->localPos({});
  return holder;
}

void TessikSpriteAnimationUtils::LoadAtlasJson() {
  SCRIPTED_STATIC(TessikSpriteAnimationUtils, LoadAtlasJson);
  // The two indexes are loaded one after the other: the second is requested when the first has
  // been read, even if that one failed.
  if (Global::isDevado)
    ObjectPool::Instance()->GetTextAsset(DEVADO_ATLAS_JSON_PATH(), &OnDevadoAtlasJsonLoaded);
  else
    ObjectPool::Instance()->GetTextAsset(ATLAS_JSON_PATH(), &OnAtlasJsonLoaded);
}

void TessikSpriteAnimationUtils::OnDevadoAtlasJsonLoaded(const Ref<eng::TextAsset>& file) {
  SCRIPTED_STATIC(TessikSpriteAnimationUtils, OnDevadoAtlasJsonLoaded, file);
  _devadoSpriteAtlasDict = readSpriteIndex(file, DEVADO_ATLAS_JSON_PATH());
  ObjectPool::Instance()->GetTextAsset(ATLAS_JSON_PATH(), &OnAtlasJsonLoaded);
}

void TessikSpriteAnimationUtils::OnAtlasJsonLoaded(const Ref<eng::TextAsset>& file) {
  SCRIPTED_STATIC(TessikSpriteAnimationUtils, OnAtlasJsonLoaded, file);
  if (!_devadoSpriteAtlasDict) _devadoSpriteAtlasDict = make<SpriteIndex>();
  _spriteAtlasDict = readSpriteIndex(file, ATLAS_JSON_PATH());
  // Goes through a copy, because LoadAtlasPrefab and what it calls remove records from the list,
  // which would upset a loop over the list itself.
  for (const ParamsRecord& record : std::vector(pendingAnimations())) LoadAtlasPrefab(record.holder);
}

Ref<SpriteIndex> TessikSpriteAnimationUtils::indexWith(const std::string& spriteName) {
  // Either index may still be null. An entry without texts counts as missing, since its first text
  // is needed as the path.
  for (const Ref<SpriteIndex>& index : {_devadoSpriteAtlasDict, _spriteAtlasDict})
    if (const auto entry = index ? index->entries.get(spriteName) : nullptr; entry && entry->size() > 0) return index;
  return nullptr;
}

void TessikSpriteAnimationUtils::LoadAtlasPrefab(Handle<eng::Node> holder) {
  SCRIPTED_STATIC(TessikSpriteAnimationUtils, LoadAtlasPrefab, holder);
  const Names names = pendingSprites(holder);
  if (names.empty()) return;
  // The first name decides the atlas for the whole animation, so all its sprites must lie in that
  // one.
  if (const Ref<SpriteIndex> index = indexWith(names[0])) {
    const std::string path = index->entries[names[0]]->items[0];
    ObjectPool::Instance()->GetObject(path, [=](const Ref<eng::Asset>&) { OnSpriteGoLoaded(path, holder); });
  } else if (_spriteAtlasDict) {
    // Reached only when the main index has come. Before that, an unknown name just keeps waiting.
    eng::error(fmt("Key {0} not found in atlas JSON {1}", names[0], ATLAS_JSON_PATH()));
    dropPending(holder);
  }
}

void TessikSpriteAnimationUtils::OnSpriteGoLoaded(const std::string& path, Handle<eng::Node> holder) {
  SCRIPTED_STATIC(TessikSpriteAnimationUtils, OnSpriteGoLoaded, path, holder);
  const Names names = pendingSprites(holder);
  if (names.empty()) return;
  ObjectPool::Instance()->GetAtlasObjects(path, "material", names[0],
                                          [=](const Ref<eng::Asset>& material, const Ref<eng::Asset>& sprite) {
                                            // A holder can be sent on its way twice, before and
                                            // after the main index comes. The first to arrive here
                                            // takes the record, and the second stops at this line.
                                            // It also stops when the holder has gone, so the
                                            // holder can be dereferenced below.
                                            if (pendingSprites(holder).empty()) return;
                                            eng::Node& node = *eng::spawn(eng::resources().load("Icon"));
                                            node.name = names[0];
                                            eng::Image& image = *node.get<eng::Image>();
                                            image.material(cast<eng::Material>(material));
                                            image.sprite(cast<eng::Sprite>(sprite));
                                            image.color(ColorDefine::GetColorById(1));
                                            play(path, *holder, node, names);
                                          });
}

void TessikSpriteAnimationUtils::OnAtlasPrefabLoaded(const std::string& path, Handle<eng::Node> holder,
                                                     eng::Node* image) {
  SCRIPTED_STATIC(TessikSpriteAnimationUtils, OnAtlasPrefabLoaded, path, holder, image);
  const Names names = pendingSprites(holder);
  if (names.empty()) return;
  play(path, *holder, *image, names);
  // Comes after play(), which has already asked for the first picture; the image stays transparent
  // until something else raises its alpha.
  if (eng::Image* picture = image->get<eng::Image>()) picture->alpha(0);
}

void TessikSpriteAnimationUtils::play(const std::string& path, eng::Node& holder, eng::Node& image,
                                      const Names& names) {
  // First of all, so that later callbacks for this holder find nothing and add no second image.
  // The names are the caller's copy and outlive the record.
  dropPending(&holder);
  image.parent(&holder, false);
  image.active(true);
  image.localScale(Vec3::one);
  image.makeRect().hang({}, holder.rect()->size());
  SpritePlayer& player = *image.add<SpritePlayer>();
  player.atlasPath = path;
  player.spriteNameList = names;
  player.spriteAtlasDict = indexWith(names[0]);
  // Needs the path and the names set above. It shows the first picture without waiting for the
  // first step.
  player.UpdateContent();
}
