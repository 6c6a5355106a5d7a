#pragma once
#include "engine/Input.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/Text.h"

namespace eng {

// A text that the player writes. It takes keys while it is the selected node. A drag, Shift and Ctrl+A select; Ctrl+C,
// Ctrl+X and Ctrl+V copy, cut and paste. What is too long for a field of one line scrolls with the caret.
class InputField : public Selectable {
  CLASS(InputField, Selectable);
  NESTED_ENUM(Content, int32_t, Any, Integer, Decimal, Alphanumeric, Name, Email, Password, Pin);
  NESTED_ENUM(Lines, int32_t, Single, MultiSubmit, Multi);  // whether Return writes a line end or submits

  // Takes the text, a place in it and a new character, in 16-bit units; answers the character to write, 0 for none.
  using Filter = Callback<char16_t(const std::string&, int32_t, char16_t)>;
  Filter filter;
  CallbackList<const std::string&> changed;  // on every change, also by code
  CallbackList<const std::string&> submitted;
  CallbackList<const std::string&> ended;  // the player went on to something else

  PROPERTY(Handle<Text>, label, show);           // shows the text
  PROPERTY(Handle<Graphic>, placeholder, show);  // seen while there is none
  PROPERTY(Content, content, show, Content::Any);
  FIELD(0, Lines, lines, Lines::Single);
  FIELD(0, int32_t, limit);  // of 16-bit units; 0: none
  FIELD(0, bool, readOnly);

  const std::string& text() const { return text_; }
  void text(std::string value);
  bool editing() const { return editing_; }
  void edit();  // as if the player had touched it
  void endEditing();
  int caret() const { return caret_; }
  void caret(int place);
  void selectAll();
  struct Range {
    int from, to;
  };
  Range selection() const { return {std::min(caret_, anchor_), std::max(caret_, anchor_)}; }
  int firstShown() const { return firstShown_; }  // the unit with which the label begins
  bool isWholeShown() const { return isWholeShown_; }

  void enable() override;
  void disable() override;
  void pointerDown(PointerEvent& event) override;
  void drag(PointerEvent& event) override;
  void select(PointerEvent* cause) override;
  void deselect(PointerEvent* cause) override;
  void submit() override;
  void typeKey(const KeyEvent& key) override;
  virtual void openKeyboard() {}  // devices without keys show one

 private:
  bool isHidden() const { return content() == Content::Password || content() == Content::Pin; }
  std::u16string allowed(char32_t character, const std::u16string& before, int place) const;
  char16_t allowed(char16_t added, const std::string& before, int place) const;
  void take(const KeyEvent& key);
  void copy() const;
  void write(std::string_view added);
  void erase(Range range);
  void moveCaret(int place, bool selects = false);
  void set(std::u16string units);
  void show();
  std::u16string fit(const std::u16string& units);
  int placeAt(const PointerEvent& event) const;

  bool editing_ = false;
  int caret_ = 0, anchor_ = 0;  // what lies between them is selected
  int firstShown_ = 0;
  bool isWholeShown_ = true;

 public:
  SET_FIELD(std::string, text);
};

}  // namespace eng
