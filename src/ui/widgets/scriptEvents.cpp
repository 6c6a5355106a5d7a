// The events of the widgets as the scripts see them: icon.onClickIcon:AddListener(function(object) ... end). With them,
// those events of other views that only a script hears or fires.
#include "features/chat/ChatTextBlock.h"
#include "items/bag/avatarViews.h"
#include "ui/kit/eventRows.h"
#include "ui/models/PerspectiveModelComponent.h"
#include "ui/tips/marquees.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/growing/MaterialIcon.h"
#include "ui/widgets/growing/SkillIcon.h"
#include "ui/widgets/input/holdButtons.h"
#include "ui/widgets/input/pointerRelays.h"
#include "ui/widgets/lists/DropDownList.h"
#include "ui/widgets/lists/PageableScrollView.h"
#include "ui/widgets/lists/scrollPages.h"
#include "ui/widgets/panelHelpers.h"
#include "ui/widgets/tweens/TweenProgressBar.h"

namespace script::kit {

// Each row ties an event member, given as a template argument, to the name in the string, which
// repeats the member's name. The compiler checks the member, so renaming it in its class stops the
// build here; it can't check the string, and changing that changes the name handed on to the
// scripts. A name alone doesn't tell rows apart: onClickIcon stands here for IconContainer,
// SkillIcon and MaterialIcon, and the class in the pointer makes the difference. Note onBeginDrag
// of DragableComponent beside onBegineDrag of KDragable: the two spellings belong to different
// classes and can't be swapped.
constinit Method widgetEvents[] = {
    event<&IconContainer::onClickIcon>("onClickIcon"),
    event<&SkillIcon::onClickIcon>("onClickIcon"),
    event<&MaterialIcon::onClickIcon>("onClickIcon"),
    event<&KParticle::onComplete>("onComplete"),
    event<&Countdown::onEnd>("onEnd"),
    event<&BackgroundComponent::onLoadedFinish>("onLoadedFinish"),
    event<&TweenProgressBar::onProgress>("onProgress"),
    event<&EventTriggerButton::ResponseEvent>("ResponseEvent"),
    event<&LongClickButton::onClick>("onClick"),
    event<&LongClickButton::onLongClickBegin>("onLongClickBegin"),
    event<&LongClickButton::onLongClickEnd>("onLongClickEnd"),
    event<&ClickableComponent::onClick>("onClick"),
    event<&PointerDownComponent::onPointerDown>("onPointerDown"),
    event<&PointerUpComponent::onPointerUp>("onPointerUp"),
    event<&LongClickComponent::onPointerDown>("onPointerDown"),
    event<&LongClickComponent::onPointerUp>("onPointerUp"),
    event<&MouseOverComponent::onMouseOver>("onMouseOver"),
    event<&MouseOverComponent::onMouseOut>("onMouseOut"),
    event<&DeselectButton::onDeselect>("onDeselect"),
    event<&DragableComponent::onBeginDrag>("onBeginDrag"),
    event<&DragableComponent::onDrag>("onDrag"),
    event<&DragableComponent::onEndDrag>("onEndDrag"),
    event<&KDragable::onBegineDrag>("onBegineDrag"),
    event<&KDragable::onDrag>("onDrag"),
    event<&KDragable::onEndDrag>("onEndDrag"),
    event<&PerspectiveModelComponent::onBgLoaded>("onBgLoaded"),
    event<&PageableScrollView::onRequestPage>("onRequestPage"),
    event<&PageableScrollView::onSelectedIndexChanged>("onSelectedIndexChanged"),
    event<&PageableScrollView::onSelectedIndexChangedByLua>("onSelectedIndexChangedByLua"),
    event<&PageableScrollView::onClickItem>("onClickItem"),
    event<&ScrollPageCompanion::onRequestPage>("onRequestPage"),
    event<&ScrollPageCompanion::onCurrentPageChanged>("onCurrentPageChanged"),
    event<&ListToggleGroup::onSelectedIndexChanged>("onSelectedIndexChanged"),
    event<&DropDownList::onClick>("onClick"),
    event<&DropDownList::onShowClose>("onShowClose"),
    event<&ModuleCommonUI::SpotlightView::onFinish>("onFinish"),
    event<&ModuleBag::BagAvatarModelView::onLoadedModel>("onLoadedModel"),
    event<&ChatTextBlock::VoiceAnimPlayEvent>("VoiceAnimPlayEvent"),
};

// The call is wanted for its effect while the program's globals are initialised; the constant is
// there to give it a place to run, and nothing here reads it. The table is constinit, so its rows
// are complete before such initialisers start, and this call can't meet a half-built one.
[[maybe_unused]] const bool widgetEventsListed = enlist({widgetEvents});

}  // namespace script::kit
