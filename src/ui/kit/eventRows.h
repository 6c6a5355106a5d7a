#pragma once
#include "script/lua/methodRows.h"
#include "ui/kit/ScriptedEvent.h"

// The row that opens an event of a widget to the scripts: event<&KButton::onPointerUp>("onPointerUp").
namespace script::kit {

template<class... A> Ref<ScriptedEvent> eventOf(Object& widget, KComponentEvent<A...>& event) {
  return make<ScriptedEventOf<A...>>(widget, event);
}
template<auto M> Ref<ScriptedEvent> eventMember(Owner<M>& widget) { return eventOf(widget, widget.*M); }
template<auto M> constexpr Method event(std::string_view name) {
  return beside<&eventMember<M>>(name, MethodForm::Getter);
}

}  // namespace script::kit

// The same for one class, in its source file: OPEN_EVENT(ArtifactInfoView, onClickStrengthBtn);
#define OPEN_EVENT(Class, name) OPEN_GETTER(Class, name, &::script::kit::eventMember<&Class::name>)
