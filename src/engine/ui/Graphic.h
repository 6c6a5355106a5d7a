#pragma once
#include "engine/assets/assets.h"
#include "engine/Component.h"
#include "engine/ui/UiMesh.h"

namespace eng {

class Canvas;

// Something drawn inside a rectangle. Its rectangle takes hits, also when it draws nothing.
class Graphic : public Component {
  CLASS(Graphic, Component);
  static constexpr uint32_t kTraits = kIsGraphic;

  PROPERTY(Color, color, changeMesh, Color::white);
  PROPERTY(Ref<Material>, material, changeMaterial);
  FIELD(0, bool, hit, true);  // takes pointer events

  float alpha() const { return color_.a; }
  void alpha(float a) { color(color_.withAlpha(a)); }
  Canvas* canvas() const;
  virtual Vec2 naturalSize() const { return {}; }  // for layouts

  // A second colour that multiplies the first: the states of buttons. It fades in real time.
  Color tint() const { return tint_; }
  void tint(Color color, float seconds = 0);
  void showTint(Color color) { tint_ = color; }  // leaves a fade running

  // What has to be made anew before it is drawn the next time.
  virtual void changeAll();
  virtual void changeSize();  // of what it shows: layouts look again
  virtual void changeMesh() { meshOld_ = true; }
  virtual void changeMaterial() {}

  const UiMesh& mesh();                                      // built when something changed
  virtual Texture* drawnTexture() const { return nullptr; }  // what the mesh shows; none: plain colour
  static inline uint64_t meshesBuilt = 0;
  void clear();  // draws nothing until something changes

  void made() override;
  void rectChanged() override { changeMesh(); }

 protected:
  virtual void buildMesh(UiMesh& mesh);  // a plain rectangle, unless overridden

 private:
  Color tint_ = Color::white;
  UiMesh mesh_;
  bool meshOld_ = true;
};

}  // namespace eng
