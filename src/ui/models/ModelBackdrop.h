#pragma once
#include "assets/Loan.h"
#include "engine/assets/Texture.h"

// The one picture behind all perspective models: a plane far from the world, which only UIModelBgCamera sees. The
// picture that was asked for last is shown. The plane ends with the scene, and the next request makes it anew.
class ModelBackdrop {
 public:
  static ModelBackdrop& shared() { return eng::single<ModelBackdrop>(); }
  void show(const std::string& path, const Callback<void()>& onShown);  // told also when the picture can't be had
  void hide();
  bool isWanted() const { return !path_.empty(); }

 private:
  void makePlane();
  void onLoaded(eng::Texture* picture);

  Handle<eng::Node> plane_;
  std::string path_;
  Loan<eng::Texture> picture_;
  Callback<void()> onShown_;
};
