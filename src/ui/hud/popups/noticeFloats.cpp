/*
 * Turns system notices into floating text, either on a band fitted to the text or as a plain line
 * about a kill. Refresh takes the language id and the parameters of a notice, replaces the names
 * among them by their displayed form, and writes the finished sentence to the label. Both views
 * start hidden.
 */
#include "ui/hud/popups/noticeFloats.h"

#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"
#include "ui/widgets/people/TessikPlayerUtils.h"

namespace ModuleMainUI {

DESCRIBE(BlackFloatView, SimpleKillTipView)

static Ref<List<Value>> withNamesAsShown(const Ref<AnyList>& parameters) {
  if (!parameters) return nullptr;
  // The result is a new list, so the notice keeps its raw names. Of a text and a number, only the
  // text is converted; the number passes through in its position.
  const auto shown = make<List<Value>>();
  for (size_t i = 0; i < parameters->size(); i++) {
    const Value parameter = parameters->at(i);
    shown->add(parameter.is<std::string>() ? TessikPlayerUtils::HandleAvatarNameByName(parameter.as<std::string>())
                                           : parameter);
  }

  return shown;
}

static std::string noticeText(int32_t languageId, const Ref<List<Value>>& parameters) {
  // A notice without parameters still hands over a list, an empty one.
  return ExtensionUtil::LuaToLanguage(languageId, parameters ? parameters : make<List<Value>>());
}

void BlackFloatView::OnCreate() {
  band_.node().makeRect().pivot({0.5f, 0.5f});
  band_.node().makeRect().at({});
  Visible(false);
}

// Show has made it visible already.
void BlackFloatView::ShowView() { SCRIPTED(ShowView); }

void BlackFloatView::HideView() {
  SCRIPTED(HideView);
  Visible(false);
}

void BlackFloatView::Refresh(const Notice& notice) {
  SCRIPTED(Refresh, notice);
  ShowContent(noticeText(notice->content, HandlePlayerName(notice->objArr)));
}

void BlackFloatView::ShowContent(const std::string& content) {
  SCRIPTED(ShowContent, content);
  constexpr float kMargins = 300;
  text_->text(content);
  // Measured after the text is set, since the width follows from it. A text of 200 gives a band of
  // 500, which reaches 250 to each side of its central pivot.
  ExtensionUtil::SetWidth(&band_.node(), text_->naturalWidth() + kMargins);
  band_.show(false);  // so that an effect on it begins again
  band_.show(true);
}

Ref<List<Value>> BlackFloatView::HandlePlayerName(const Ref<AnyList>& objArr) const {
  SCRIPTED(HandlePlayerName, objArr);
  return withNamesAsShown(objArr);
}

void SimpleKillTipView::Refresh(const Notice& notice) {
  SCRIPTED(Refresh, notice);
  text_->text(noticeText(notice->content, HandlePlayerName(notice->objArr)));
}

Ref<List<Value>> SimpleKillTipView::HandlePlayerName(const Ref<AnyList>& objArr) const {
  SCRIPTED(HandlePlayerName, objArr);
  return withNamesAsShown(objArr);
}

}  // namespace ModuleMainUI
