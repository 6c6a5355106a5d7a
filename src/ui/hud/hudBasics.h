#pragma once
#include "ui/kit/kit.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/items/IconContainer.h"

class EntityAvatar;
class EntityCreature;

// What the views of the HUD share.
namespace hud {

// Listens to properties of one creature, until it is cleared.
class PropertyWatch {
 public:
  void add(const EntityCreature& creature, std::initializer_list<const char*> properties,
           const Callback<void()>& onChange);
  void clear();

 private:
  uint32_t entityId_ = 0;
  std::vector<std::pair<std::string, Callback<void()>>> listeners_;
};

// Listens to properties of the player for as long as the view is shown:
//   hud::watchPlayer(this, {"cur_hp", "max_hp"}, &RoleInfoView::UpdateHp);
void watchPlayer(KContainer& view, std::initializer_list<const char*> properties, const Callback<void()>& onChange);
template<class V> void watchPlayer(V* view, std::initializer_list<const char*> properties, void (V::*method)()) {
  watchPlayer(*view, properties, bind(view, method));
}

// Bars and numbers that are not in use. They stay active, parked outside the screen.
template<class Widget> class Pool {
 public:
  void give(Handle<Widget> widget) { idle_.push_back(widget); }
  Widget* pop() {
    Handle<Widget> last;
    for (; !last && !idle_.empty(); idle_.pop_back()) last = idle_.back();
    return last.get();
  }

 private:
  std::vector<Handle<Widget>> idle_;
};

int32_t chapterType();  // of the present map; 0 outside an instance
// Asks the row of the present chapter type; one without a row shows nothing:
//   hud::shows(&inst_type_operate_helper::IsShowQuitBtn)
bool shows(bool (*rule)(int32_t chapterType));

// From 0 to 1, whatever the numbers are.
inline float fraction(int64_t part, int64_t whole) {
  return whole > 0 ? clamp01(float(double(part) / double(whole))) : 0;
}
std::string hitPointsText(int64_t current, int64_t most);  // "1.2k/3k"
Ref<ImageNumberData> lookOf(const eng::Image& glyph);
void fillFromLeft(eng::Image& image);
void keepBelowMainUI(int32_t panelId);
bool isUsingWindow();          // is any window seen above the main interface?
bool isOnScreen(Vec3 pixels);  // what is behind the camera is not
// The place in a rectangle of the interface that lies under a point of the screen.
Vec2 placeIn(const eng::Node& node, Vec2 pixels);
Vec2 placeOver(const eng::Node& node, Vec3 world);  // the same for a point of another part of the interface

}  // namespace hud
