/*
 * Shows a portrait either as an icon through the inherited sprite code or as a web picture on an
 * Image of its own node. The setters for addresses all end in SetHeadIconWithHeadPicture, which
 * makes the choice. A web picture arrives later in LoadedHeadIcon, and wantedUrl_ tells whether it
 * is still the one asked for.
 */
#include "ui/widgets/people/HeadIconContainer.h"

#include "assets/ObjectPool.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/system/create_player_helper.h"

DESCRIBE(HeadIconContainer)

void HeadIconContainer::SetIconByVocation(int32_t vocation) {
  SCRIPTED(SetIconByVocation, vocation);
  dropWebPicture();
  SetIcon(GameData::create_player_helper::GetPlayerIcon(vocation));
}

void HeadIconContainer::SetHeadIconWithHeadPicture(const std::string& headurl, int32_t headPicture,
                                                   const OnPlaced& callback, int32_t saveMode, bool gray) {
  SCRIPTED(SetHeadIconWithHeadPicture, headurl, headPicture, callback, saveMode, gray);
  callback_ = callback;
  dropWebPicture();
  // Three outcomes: a blank address gives headPicture, "615" gives 615, and a web address gives
  // nullopt. A result of 0, from either source, only clears the portrait; nullopt clears it and
  // then starts the download.
  const std::optional<int32_t> iconId = trimmed(headurl).empty() ? headPicture : tryParse<int32_t>(headurl);
  if (iconId.value_or(0) != 0)
    return SetIconWithCallback(*iconId, gray, bind(this, &HeadIconContainer::AddSpriteFinish));
  RemoveSprite();
  if (iconId) return;
  wantedUrl_ = headurl;
  CustomPicture::Instance()->LoadAsyncPicture(headurl, bind(this, &HeadIconContainer::LoadedHeadIcon), saveMode);
}

void HeadIconContainer::SetHeadIcon(const Bytes& headurlbytes, int32_t headPicture, const OnPlaced& callback,
                                    int32_t saveMode, bool gray) {
  SCRIPTED(SetHeadIcon, headurlbytes, headPicture, callback, saveMode, gray);
  SetHeadIconWithHeadPicture(TessikProtoUtils::ParseByteArrToString(headurlbytes), headPicture, callback, saveMode,
                             gray);
}

void HeadIconContainer::SetHeadIconByUrl(const std::string& headurl, const OnPlaced& callback, int32_t saveMode,
                                         bool gray) {
  SCRIPTED(SetHeadIconByUrl, headurl, callback, saveMode, gray);
  SetHeadIconWithHeadPicture(headurl, 0, callback, saveMode, gray);
}

void HeadIconContainer::dropWebPicture() {
  // A running download is not cancelled. Its address no longer matches the emptied wantedUrl_, so
  // LoadedHeadIcon drops the result.
  wantedUrl_.clear();
  if (image_) image_->enabled(false);
}

void HeadIconContainer::LoadedHeadIcon(const std::string& url, const Ref<eng::Texture>& texture) {
  SCRIPTED(LoadedHeadIcon, url, texture);
  // The icon is checked too, because PlayerHead calls SetIcon directly, and that leaves wantedUrl_
  // as it was.
  if (url != wantedUrl_ || icon() != kNoIcon) return;  // it shows somebody else by now
  // Made with the first web picture and then shared by all holders, so a change to it shows on
  // every one of them.
  if (!material) {
    material = eng::Material::of(ObjectPool::Instance()->GetShader("PSD2UGUI/PSD2UGUI ImageDefault"));
    material->name = "headiconmat";
  }
  image_ = node().getOrAdd<eng::Image>();
  image_->enabled(true);
  image_->sprite(eng::Sprite::of(texture));
  image_->material(material);
  image_->color(Color::white);
  callback_.callIfAlive(&node());
}

void HeadIconContainer::AddSpriteFinish(eng::Node* holder) {
  SCRIPTED(AddSpriteFinish, holder);
  callback_.callIfAlive(holder);
}
