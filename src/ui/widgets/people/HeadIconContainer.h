#pragma once
#include "assets/CustomPicture.h"
#include "engine/ui/Image.h"
#include "ui/widgets/items/IconContainer.h"

// The portrait of a player. His address is that of a picture on the web, or an icon's id as a text; where it is blank,
// `headPicture` is the icon. 0 shows nothing.
//   head_->SetHeadIcon(role->head_url_bytes, role->head_picture);
class HeadIconContainer : public IconContainer {
  CLASS(HeadIconContainer, IconContainer);
  STATIC_FIELD(Ref<eng::Material>, material);  // of all pictures from the web

  void SetIconByVocation(int32_t vocation);
  void SetHeadIconWithHeadPicture(const std::string& headurl, int32_t headPicture, const OnPlaced& callback = nullptr,
                                  int32_t saveMode = CustomPictureSaveMode::TemporaryMemoryCache, bool gray = false);
  void SetHeadIcon(const Bytes& headurlbytes, int32_t headPicture, const OnPlaced& callback = nullptr,
                   int32_t saveMode = CustomPictureSaveMode::TemporaryMemoryCache, bool gray = false);
  void SetHeadIconByUrl(const std::string& headurl, const OnPlaced& callback = nullptr,
                        int32_t saveMode = CustomPictureSaveMode::TemporaryMemoryCache, bool gray = false);

 private:
  void dropWebPicture();
  void LoadedHeadIcon(const std::string& url, const Ref<eng::Texture>& texture);
  void AddSpriteFinish(eng::Node* holder);

  std::string wantedUrl_;
  OnPlaced callback_;
  Handle<eng::Image> image_;  // of a picture from the web
};
