#pragma once
#include <functional>
#include <span>

#include "engine/Component.h"
#include "engine/window/Batch.h"

namespace eng {

// A component that draws tools over the game. While it is active, `gui` says in every frame what they show, with the
// words below; what it throws is printed, and the tools of that frame stand as far as they came. Nothing of this costs
// anything before the first one is made.
class Overlay : public Component {
  CLASS(Overlay, Component);
  virtual void gui() = 0;
  virtual bool isShown() const { return true; }  // while no tool is, a frame has none of their work
  void enable() override;
  void disable() override;
};

// The tools' interface. Places and sizes are units from the upper left corner of the screen; a unit is a pixel until
// `scale` says otherwise.
namespace gui {

using Content = std::function<void()>;

float scale();
void scale(float pixels);  // until the end of this `gui`
Vec2 screen();             // its size in units

// A window that the player moves by any free spot; `place` follows.
void window(int32_t id, const std::string& title, Rect& place, const Content& content);
// A fixed part of the screen without a frame. It takes the taps that fall on it, too.
void part(int32_t id, Rect place, const Content& content, float textSize = 16);

void row(const Content& content);  // side by side, as long as there is room
// Scrolls its content and leaves room for so many lines below.
void scroll(int linesBelow, const Content& content);
// The same; while `followsEnd` it stays at the end of what grows, until the player scrolls up.
void scroll(bool& followsEnd, int linesBelow, const Content& content);
// Draws only the lines that are seen, each by its number.
void lines(size_t count, const std::function<void(size_t line)>& draw);

void label(const std::string& text, Color color = Color::white);
void heading(const std::string& text);
void space(float height);
bool button(const std::string& caption, Color color = Color::white, Vec2 size = {});  // is it tapped?
bool toggle(const std::string& caption, bool& on);                                    // did it change?
// A text that is written in; true when it changed. `spare` is the room that it leaves in its row.
bool field(const std::string& name, std::string& text, float spare = 0);
bool area(const std::string& name, std::string& text, Vec2 size, Color color = Color::white);
void endWriting();                          // before a text that is being written in is changed
float widthOf(const std::string& caption);  // of a button

struct Fill {
  Rect pixels;  // from the lower left corner of the screen
  Color color;
};
void fill(std::span<const Fill> rectangles);  // above all windows
void line(Vec2 from, Vec2 to, Color color);   // the same places, below all windows

// For the game around the tools.
bool covers(Vec2 pixels);  // does a tap at this place of the screen belong to a tool?
bool isTyping();           // are the keys written into one of its fields?

// For tests and journeys: the controls and labels that were seen in the last frame. A field has its name.
struct Shown {
  std::string text;
  std::string path;  // in a row: with the row's first text, "position/Set"
  Rect pixels;
};
const std::vector<Shown>& shown();

// For the engine's frame and its window.
void draw();
struct Picture {
  struct Part {
    Rect pixels;  // nothing shows outside
    Batch batch;  // of pixels; all of it shows the letters, so it is one run
  };
  Ref<Texture> letters;
  std::vector<Part> parts;
};
Picture* picture();  // none without tools

}  // namespace gui
}  // namespace eng
