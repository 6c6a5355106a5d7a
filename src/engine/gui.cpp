/*
 * Runs Dear ImGui for the overlays and keeps its output as triangles that the window can draw. In
 * a frame, draw() passes input on, refreshes the letters, runs the overlays and copies the result
 * into the picture. The controls called by an overlay share one Tools object, which holds the
 * scale, the row and the order they stand in. The first overlay that is enabled makes that object;
 * the game's questions only look whether it is there. The library measures from the top of the
 * screen and the engine from the bottom, so places are turned over on the way.
 */
#include "engine/gui.h"

#include <imgui/imgui.h>

#include <set>

#include "engine/assets/Texture.h"
#include "engine/Engine.h"
#include "engine/Input.h"
#include "engine/Screen.h"
#include "engine/Stage.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "kernel/text.h"

DESCRIBE(eng::Overlay)

namespace eng {

namespace {

#if IMGUI_VERSION_NUM < 18700
constexpr int ImGuiKey_KeypadEnter = ImGuiKey_KeyPadEnter;
#endif

// The letters that were asked for, in each size. New ones are there from the next frame on.
class ToolLetters {
 public:
  // Starts with the printable ASCII letters, space to '~', so plain English text needs no second
  // build.
  explicit ToolLetters(ImFontAtlas& atlas) : atlas_(atlas) {
    for (char32_t c = ' '; c < 0x7f; c++) characters_.insert(c);
  }

  // Letters outside ' ' to 0xffff are passed over. A new one only clears isComplete_; the next
  // refresh() builds it, so it can't show properly in the frame that first asks for it.
  void need(std::string_view text) {
    for (size_t at = 0; at < text.size();)
      if (const char32_t c = nextChar(text, at); c >= ' ' && c <= 0xffff) isComplete_ &= !characters_.insert(c).second;
  }
  // None while it is new.
  ImFont* font(int pixels) {
    // A new size is entered as null and gets its font in the next refresh(), so callers must be
    // ready for null.
    const auto [font, isNew] = fonts_.try_emplace(pixels, nullptr);
    isComplete_ &= !isNew;
    return font->second;
  }
  // The texture with the letters; the same one while none were added.
  Ref<Texture> refresh() {
    // The flag is set again before the build. What need() and font() find later in the frame
    // clears it for the next one.
    if (std::exchange(isComplete_, true)) return texture_;
    const std::string& path = engine().options.font;
    if (file_.empty() && fileExists(path)) file_ = readFile(path);
    ranges_.clear();
    // The library reads pairs of first and last letter up to a 0, so a lone 'A' becomes 0x41,
    // 0x41.
    for (const char32_t c : characters_) ranges_.insert(ranges_.end(), {ImWchar(c), ImWchar(c)});
    ranges_.push_back(0);
    // Clearing frees the fonts, so each size is added again and its pointer replaced. A font
    // pointer must not be kept across refresh().
    atlas_.Clear();
    for (auto& [pixels, font] : fonts_) font = add(float(pixels));
    unsigned char* bytes = nullptr;
    int width = 0, height = 0;
    atlas_.GetTexDataAsRGBA32(&bytes, &width, &height);
    texture_ = Texture::create(width, height);
    std::memcpy(texture_->pixels().data(), bytes, texture_->pixels().size() * sizeof(Color32));
    return texture_;
  }

 private:
  ImFont* add(float pixels) {
    ImFontConfig config;
    // The bytes belong to file_; otherwise the atlas would free them itself.
    config.FontDataOwnedByAtlas = false;
    config.SizePixels = pixels;
    config.OversampleH = 1;
    if (file_.empty()) return atlas_.AddFontDefault(&config);
    // ranges_ is a field because the atlas keeps this pointer and reads it only when the texture
    // is built.
    return atlas_.AddFontFromMemoryTTF(file_.data(), int(file_.size()), pixels, &config, ranges_.data());
  }

  ImFontAtlas& atlas_;
  std::string file_;
  std::set<char32_t> characters_;
  std::vector<ImWchar> ranges_;
  // Size 16 is there from the start, so a window at scale 1 has its font in the first frame.
  std::map<int, ImFont*> fonts_{{16, nullptr}};
  bool isComplete_ = false;
  Ref<Texture> texture_;
};

struct Tools {
  Tools();
  ~Tools() { ImGui::DestroyContext(context); }
  void draw();
  void hear();
  void take(const PointerInput& input);
  void keepPicture();

  ImGuiContext* const context = ImGui::CreateContext();
  // Must stand after `context`: fields are made in this order, and GetIO() needs a context.
  ToolLetters letters{*ImGui::GetIO().Fonts};
  std::vector<Overlay*> overlays;
  // In units, by window id. window() compares them with the caller's place to see who moved it.
  std::map<int32_t, Rect> places;  // of the windows, as they were last
  // `covering` is filled during a frame and becomes `covered` at its end.
  std::vector<Rect> covered, covering;
  std::vector<gui::Shown> shown;
  gui::Picture picture;
  bool isReleased = false;  // pressed and released within one frame: seen to leave in the next
  float scale = 1;
  // Inside the present window or row.
  int order = 0;
  bool inRow = false, isFirst = true;
  std::string rowName;
};

Tools& tools() { return single<Tools>(); }

Tools::Tools() {
  ImGuiIO& io = ImGui::GetIO();
  io.IniFilename = io.LogFilename = nullptr;
  static constexpr std::pair<int, KeyCode> kKeys[] = {{ImGuiKey_Tab, KeyCode::Tab},
                                                      {ImGuiKey_LeftArrow, KeyCode::Left},
                                                      {ImGuiKey_RightArrow, KeyCode::Right},
                                                      {ImGuiKey_UpArrow, KeyCode::Up},
                                                      {ImGuiKey_DownArrow, KeyCode::Down},
                                                      {ImGuiKey_Home, KeyCode::Home},
                                                      {ImGuiKey_End, KeyCode::End},
                                                      {ImGuiKey_Delete, KeyCode::Delete},
                                                      {ImGuiKey_Backspace, KeyCode::Backspace},
                                                      {ImGuiKey_Enter, KeyCode::Return},
                                                      {ImGuiKey_KeypadEnter, KeyCode::KeypadEnter},
                                                      {ImGuiKey_Escape, KeyCode::Escape},
                                                      {ImGuiKey_A, KeyCode::A},
                                                      {ImGuiKey_C, KeyCode::C},
                                                      {ImGuiKey_V, KeyCode::V},
                                                      {ImGuiKey_X, KeyCode::X},
                                                      {ImGuiKey_Y, KeyCode::Y},
                                                      {ImGuiKey_Z, KeyCode::Z}};
  // Makes the game's key codes the indices into KeysDown, which hear() fills by the same codes.
  for (const auto& [key, code] : kKeys) io.KeyMap[key] = int(code);
  ImGuiStyle& style = ImGui::GetStyle();
  style.WindowRounding = 4;
  style.Colors[ImGuiCol_WindowBg].w = 0.92f;
}

// On a screen 600 high, y 100 from the bottom becomes 500 from the top, and the other way round.
ImVec2 fromTop(Vec2 pixels) { return {pixels.x, eng::screen().size().y - pixels.y}; }
// The lower edge gives the new y: from 100 to 150 below the top of a 600 high screen becomes y
// 450, height 50.
Rect fromBottom(ImVec2 min, ImVec2 max) {
  return {min.x, eng::screen().size().y - max.y, max.x - min.x, max.y - min.y};
}

// Every event moves the pointer, but only button 0 presses. A release is just noted here, and
// hear() decides when it counts.
void Tools::take(const PointerInput& input) {
  ImGuiIO& io = ImGui::GetIO();
  io.MousePos = fromTop(input.position);
  io.MouseWheel += input.wheel;
  if (input.button != 0) return;
  if (input.what == PointerInput::Down) io.MouseDown[0] = true;
  if (input.what == PointerInput::Up) isReleased = true;
}

// Runs before the frame begins, since the library looks at the state of mouse and keys once per
// frame.
void Tools::hear() {
  ImGuiIO& io = ImGui::GetIO();
  const Input& input = eng::input();
  // The release kept back from the last frame comes first, so a new press in this frame counts as
  // a new one.
  if (std::exchange(isReleased, false)) io.MouseDown[0] = false;
  const bool wasDown = io.MouseDown[0];
  for (const PointerInput& p : input.pointers()) take(p);
  // A button that was already down is let go at once. One pressed and released within this frame
  // stays down until the next, or the library would never see the click.
  if (wasDown && isReleased) io.MouseDown[0] = isReleased = false;
  // Control characters are left out; keys such as Backspace and Return go through KeysDown.
  for (const KeyEvent& key : input.typed())
    if (key.character >= ' ') io.AddInputCharacter(key.character);
  for (int code = 0; code < int(KeyCode::LeftAlt); code++)
    io.KeysDown[code] = input.key(KeyCode(code)) || input.keyDown(KeyCode(code));
  io.KeyCtrl = input.key(KeyCode::LeftControl) || input.key(KeyCode::RightControl);
  io.KeyShift = input.key(KeyCode::LeftShift) || input.key(KeyCode::RightShift);
}

void Tools::draw() {
  hear();
  const bool isAnyShown = std::ranges::any_of(overlays, [](const Overlay* o) { return o->isShown(); });
  // When the last tool goes away, one more frame still runs, as the old picture has parts. It
  // empties the picture, `shown` and `covered`; after that the work stops here.
  if (!isAnyShown && picture.parts.empty()) return;
  ImGuiIO& io = ImGui::GetIO();
  const Vec2 size = eng::screen().size();
  io.DisplaySize = {size.x, size.y};
  // The library asserts that time moves on, so a frame of length 0 counts as 0.0001 seconds.
  io.DeltaTime = std::max(rawDelta(), 0.0001f);
  // Before NewFrame, which locks the atlas against changes until the frame is over.
  picture.letters = letters.refresh();
  shown.clear();
  covering.clear();
  ImGui::NewFrame();
  // A copy, since gui() may enable or disable overlays and so change the list. The handles are
  // tested before use.
  for (const Handle<Overlay>& overlay : std::vector<Handle<Overlay>>(overlays.begin(), overlays.end())) {
    if (overlay && overlay->active() && overlay->isShown()) guarded(*overlay, "gui", [&] { overlay->gui(); });
    // Outside the guarded call, so the next overlay starts at 1 whatever this one set.
    scale = 1;
  }
  ImGui::Render();
  // Only now, so covers() answers from a whole frame even while the next one is being made.
  covered.swap(covering);
  keepPicture();
}

// Copies everything, because the library's lists are good only until its next frame. Each draw
// command becomes a part with its own clip rectangle.
void Tools::keepPicture() {
  picture.parts.clear();
  const ImDrawData& drawn = *ImGui::GetDrawData();
  for (int i = 0; i < drawn.CmdListsCount; i++) {
    const ImDrawList& list = *drawn.CmdLists[i];
    for (const ImDrawCmd& command : list.CmdBuffer) {
      auto& part = picture.parts.emplace_back();
      part.pixels = fromBottom({command.ClipRect.x, command.ClipRect.y}, {command.ClipRect.z, command.ClipRect.w});
      // Indices count from the command's VtxOffset, so the highest one tells how many vertices to
      // copy: 0, 1, 2, 0, 2, 3 needs four.
      uint32_t count = 0;
      for (uint32_t k = 0; k < command.ElemCount; k++) {
        const uint32_t index = list.IdxBuffer[int(command.IdxOffset + k)];
        part.batch.triangles.push_back(index);
        count = std::max(count, index + 1);
      }
      for (uint32_t k = 0; k < count; k++) {
        const ImDrawVert& v = list.VtxBuffer[int(command.VtxOffset + k)];
        Color32 color;
        static_assert(sizeof color == sizeof v.col);
        std::memcpy(&color, &v.col, sizeof color);
        // The y is turned over but the uv is not, since the texture has its rows in the library's
        // order.
        part.batch.vertices.push_back({{v.pos.x, eng::screen().size().y - v.pos.y, 0}, {v.uv.x, v.uv.y}, color});
      }
    }
  }
}

// What begins here ends with the scope, also when its content throws.
template<class F> struct Closing {
  // Begin and End, Push and Pop must match in the library, so they have to be closed on a throw as
  // well.
  ~Closing() { end(); }
  F end;
};
template<class F> Closing(F) -> Closing<F>;

// The next control stands beside the one before it, or below. So it does in a row that has no more room for it.
struct Place {
  // `pixels` is the width the control needs; with 0 it never leaves its line. The object must live
  // until the control is drawn, as its ID ends with it.
  explicit Place(std::string_view text, float pixels = 0) {
    Tools& t = tools();
    t.letters.need(text);
    if (t.inRow && !std::exchange(t.isFirst, false)) {
      ImGui::SameLine();
      // Measured after SameLine, so it is the room left beside the last control. With 100 left,
      // 120 goes below, while 100.5 stays: the 1 allows for rounding.
      if (pixels > ImGui::GetContentRegionAvail().x + 1) ImGui::NewLine();
    }
    // The running number keeps two controls with the same caption apart.
    ImGui::PushID(t.order++);
  }
  ~Place() { ImGui::PopID(); }
};

float pixelsOf(const std::string& text) {
  return ImGui::CalcTextSize(text.c_str()).x + ImGui::GetStyle().FramePadding.x * 2;
}

// The part of the last control that is seen.
Rect seenPart() {
  // Cuts the control's rectangle with the clip rectangle. Fully outside, width or height comes out
  // negative, and note() drops it.
  const ImDrawList& list = *ImGui::GetWindowDrawList();
  const ImVec2 from = list.GetClipRectMin(), to = list.GetClipRectMax();
  const ImVec2 min = ImGui::GetItemRectMin(), max = ImGui::GetItemRectMax();
  return fromBottom({std::max(min.x, from.x), std::max(min.y, from.y)}, {std::min(max.x, to.x), std::min(max.y, to.y)});
}

// Must follow right after its control, since it asks for the last item's rectangle. The first text
// names the row even when it is scrolled out of sight.
void note(const std::string& text) {
  Tools& t = tools();
  if (t.inRow && t.rowName.empty()) t.rowName = text;
  if (const Rect seen = seenPart(); seen.width > 0 && seen.height > 0)
    t.shown.push_back({text, t.inRow ? t.rowName + "/" + text : text, seen});
}

// Also multiplies in the style's alpha.
ImU32 packed(Color color) { return ImGui::GetColorU32({color.r, color.g, color.b, color.a}); }

// Runs the content of a window with its own order and text size.
void fillWindow(int pixels, const gui::Content& content) {
  Tools& t = tools();
  t.covering.push_back(fromBottom(ImGui::GetWindowPos(), {ImGui::GetWindowPos().x + ImGui::GetWindowWidth(),
                                                          ImGui::GetWindowPos().y + ImGui::GetWindowHeight()}));
  // Null in the first frame of a new size; the content is then drawn in the font that is already
  // set.
  ImFont* font = t.letters.font(pixels);
  if (font) ImGui::PushFont(font);
  // The captures take the old values and reset them at this point, before the content runs; the
  // end puts them back for the surrounding window.
  const Closing closing{[&, order = std::exchange(t.order, 0), inRow = std::exchange(t.inRow, false)] {
    if (font) ImGui::PopFont();
    t.order = order;
    t.inRow = inRow;
  }};
  content();
}

// The library calls this when it writes text back into the string. Resizing may move the storage,
// so the new address has to be returned in Buf.
int resize(ImGuiInputTextCallbackData* data) {
  auto& text = *static_cast<std::string*>(data->UserData);
  if (data->EventFlag != ImGuiInputTextFlags_CallbackResize) return 0;
  text.resize(size_t(data->BufTextLen));
  data->Buf = text.data();
  return 0;
}

}  // namespace

void Overlay::enable() { tools().overlays.push_back(this); }
void Overlay::disable() { std::erase(tools().overlays, this); }

namespace gui {

float scale() { return tools().scale; }
void scale(float pixels) { tools().scale = pixels; }
Vec2 screen() { return eng::screen().size() / scale(); }

// Turns units into pixels. `when` holds for the position only; the size is set in every frame.
static void placeNext(Rect place, ImGuiCond when = ImGuiCond_Always) {
  const float s = scale();
  ImGui::SetNextWindowPos({place.x * s, place.y * s}, when);
  ImGui::SetNextWindowSize({place.width * s, place.height * s});
}

// Both sides may move the window. If the player drags it from x 100 to 130, the closing step
// stores 130 in `places` and in `place`; they agree in the next frame, and the library keeps its
// position. If the caller sets 200, they differ and the window is put there.
void window(int32_t id, const std::string& title, Rect& place, const Content& content) {
  Tools& t = tools();
  t.letters.need(title);
  const auto known = t.places.find(id);
  const bool wasPut = known == t.places.end() || !(known->second == place);
  placeNext(place, wasPut ? ImGuiCond_Always : ImGuiCond_Once);
  // Reads where the window really stands, after any dragging. Being a closing step, it also runs
  // when the content throws.
  const Closing closing{[&, before = place] {
    const ImVec2 at = ImGui::GetWindowPos();
    const Rect drawn{at.x / scale(), at.y / scale(), before.width, before.height};
    t.places[id] = drawn;
    if (place == before) place = drawn;  // else the content has put it elsewhere, from the next frame on
    ImGui::End();
  }};
  // The library takes only what follows ### as the window's identity, so the title may change
  // while the window stays the same.
  const std::string name = title + "###" + std::to_string(id);
  // False when nothing of the window would be seen. End is due even then, which is why the closing
  // step stands before this.
  if (ImGui::Begin(name.c_str(), nullptr, ImGuiWindowFlags_NoResize | ImGuiWindowFlags_NoCollapse))
    fillWindow(int(16 * scale()), content);
}

void part(int32_t id, Rect place, const Content& content, float textSize) {
  placeNext(place);
  // Begin reads the padding, so it is set just around it and windows inside the content keep the
  // usual one.
  ImGui::PushStyleVar(ImGuiStyleVar_WindowPadding, {0, 0});
  ImGui::Begin(("###" + std::to_string(id)).c_str(), nullptr,
               ImGuiWindowFlags_NoDecoration | ImGuiWindowFlags_NoMove | ImGuiWindowFlags_NoBackground);
  ImGui::PopStyleVar();
  const Closing closing{[] { ImGui::End(); }};
  fillWindow(int(textSize * scale()), content);
}

void row(const Content& content) {
  Tools& t = tools();
  ImGui::PushID(t.order++);
  // Controls in the row count from 0 under the row's own ID. If the row was number 2, the next
  // control after it is 3 again.
  const Closing closing{[&, order = std::exchange(t.order, 0), inRow = std::exchange(t.inRow, true)] {
    ImGui::PopID();
    t.order = order;
    t.inRow = inRow;
  }};
  t.isFirst = true;
  t.rowName.clear();
  content();
}

void scroll(int linesBelow, const Content& content) {
  bool followsEnd = false;
  scroll(followsEnd, linesBelow, content);
}

void scroll(bool& followsEnd, int linesBelow, const Content& content) {
  Tools& t = tools();
  ImGui::PushID(t.order++);
  // A negative height leaves that much free at the bottom: 2 lines of 26 pixels each make -52.
  // With 0 the rest of the window is filled.
  ImGui::BeginChild("scroll", {0, -ImGui::GetFrameHeightWithSpacing() * float(linesBelow)});
  const Closing closing{[] {
    ImGui::EndChild();
    ImGui::PopID();
  }};
  const float at = ImGui::GetScrollY(), end = ImGui::GetScrollMaxY();
  // Kept in the library's storage for this scroll area, so the last position outlives the frame
  // without a field here.
  float& before = *ImGui::GetStateStorage()->GetFloatRef(ImGui::GetID("before"));
  // Being higher than before means that the player scrolled up, except at the very end: there the
  // content has shrunk and pulled the position along. From 300 to 270 with the end at 300 stops
  // following; 200 with the end at 200 does not.
  if (at < before && at < end) followsEnd = false;
  // Takes effect in the next frame, so the view runs one frame behind what grows.
  if (followsEnd) ImGui::SetScrollY(end);
  before = at;
  content();
}

void lines(size_t count, const std::function<void(size_t line)>& draw) {
  // The clipper works out the visible range from the height of one line, so all lines must be
  // equally high.
  ImGuiListClipper clipper;
  clipper.Begin(int(count));
  while (clipper.Step())
    for (int i = clipper.DisplayStart; i < clipper.DisplayEnd; i++) {
      // The line's own number, so its controls keep their IDs while the list is scrolled.
      tools().order = i;
      draw(size_t(i));
    }
}

void label(const std::string& text, Color color) {
  const Place place(text);
  ImGui::PushStyleColor(ImGuiCol_Text, packed(color));
  if (tools().inRow) {
    // Sets the text level with buttons and fields in the same row; it is not wrapped there.
    ImGui::AlignTextToFramePadding();
    ImGui::TextUnformatted(text.c_str());
  } else {
    // 0 wraps at the right edge of the window.
    ImGui::PushTextWrapPos(0);
    ImGui::TextUnformatted(text.c_str());
    ImGui::PopTextWrapPos();
  }
  ImGui::PopStyleColor();
  note(text);
}

void heading(const std::string& text) {
  const Place place(text);
  ImGui::Separator();
  ImGui::TextUnformatted(text.c_str());
  note(text);
}

void space(float height) { ImGui::Dummy({0, height * scale()}); }

bool button(const std::string& caption, Color color, Vec2 size) {
  const Place place(caption, size.x > 0 ? size.x * scale() : pixelsOf(caption));
  ImGui::PushStyleColor(ImGuiCol_Text, packed(color));
  // What follows ## is not shown; it gives a button without a caption an ID too.
  const bool isTapped = ImGui::Button((caption + "##button").c_str(), {size.x * scale(), size.y * scale()});
  ImGui::PopStyleColor();
  note(caption);
  return isTapped;
}

bool toggle(const std::string& caption, bool& on) {
  const Place place(caption, pixelsOf(caption) + ImGui::GetFrameHeight());
  const bool hasChanged = ImGui::Checkbox(caption.c_str(), &on);
  note(caption);
  return hasChanged;
}

bool field(const std::string& name, std::string& text, float spare) {
  constexpr float kLeast = 80;
  const Place place(text, kLeast * scale());
  // A negative width leaves that many pixels free at the right; -1 reaches practically to the
  // edge.
  ImGui::SetNextItemWidth(spare > 0 ? -spare * scale() : -1);
  // The library writes straight into the string's storage, whose size is its capacity plus the
  // closing zero. `resize` steps in when that is too small.
  const bool hasChanged = ImGui::InputText(("##" + name).c_str(), text.data(), text.capacity() + 1,
                                           ImGuiInputTextFlags_CallbackResize, &resize, &text);
  note(name);
  return hasChanged;
}

bool area(const std::string& name, std::string& text, Vec2 size, Color color) {
  const Place place(text);
  ImGui::PushStyleColor(ImGuiCol_Text, packed(color));
  const bool hasChanged = ImGui::InputTextMultiline(("##" + name).c_str(), text.data(), text.capacity() + 1,
                                                    {size.x * scale(), size.y * scale()},
                                                    ImGuiInputTextFlags_CallbackResize, &resize, &text);
  ImGui::PopStyleColor();
  note(name);
  return hasChanged;
}

// The library writes the text as it was typed back in each frame, until nothing is written in any more.
void endWriting() { ImGui::SetWindowFocus(nullptr); }

// In units and with the gap to the next control, so the widths of several buttons can be added up
// for a field's `spare`.
float widthOf(const std::string& caption) {
  tools().letters.need(caption);
  return (pixelsOf(caption) + ImGui::GetStyle().ItemSpacing.x) / scale();
}

void fill(std::span<const Fill> rectangles) {
  ImDrawList& list = *ImGui::GetForegroundDrawList();
  for (const auto& [pixels, color] : rectangles)
    list.AddRectFilled(fromTop({pixels.x, pixels.y + pixels.height}), fromTop({pixels.x + pixels.width, pixels.y}),
                       packed(color));
}

void line(Vec2 from, Vec2 to, Color color) {
  ImGui::GetBackgroundDrawList()->AddLine(fromTop(from), fromTop(to), packed(color));
}

// Without a tool there is nothing to ask.
static Tools* present() { return static_cast<Tools*>(singlePlace<Tools>().load(std::memory_order_relaxed)); }

bool covers(Vec2 pixels) {
  const Tools* t = present();
  return t && std::ranges::any_of(t->covered, [&](Rect place) { return place.contains(pixels); });
}

// WantTextInput is renewed only by a library frame. Once no tool is drawn it would keep its last
// value, so an empty picture means no.
bool isTyping() {
  const Tools* t = present();
  return t && !t->picture.parts.empty() && ImGui::GetIO().WantTextInput;
}

const std::vector<Shown>& shown() {
  static const std::vector<Shown> kNothing;
  return present() ? present()->shown : kNothing;
}

void draw() {
  if (Tools* t = present()) t->draw();
}

Picture* picture() { return present() ? &present()->picture : nullptr; }

}  // namespace gui
}  // namespace eng
