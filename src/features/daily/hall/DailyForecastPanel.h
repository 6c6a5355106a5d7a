/*
 * Declares the panel that shows one notice at a time and the free function that closes it from
 * outside. Three bodies share the picture and the title, and the type in _wrapper chooses between
 * them; their confirm buttons differ in the step they take before the next notice is looked for.
 */
#pragma once
#include "features/daily/DailyForecastData.h"
#include "ui/kit/kit.h"
#include "ui/kit/KToggle.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleDailyActivity {

// One notice of the day's programme: what begins later, soon, or now. The next one follows when it closes.
class DailyForecastPanel : public BasePanel {
  CLASS(DailyForecastPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshContent();
  void onBackKey() override { closeAfter(nullptr); }
  void closeIfAbout(int32_t dailyId);

 private:
  void closeAfter(const Callback<void()>& step);
  // Runs on a timer, and closes only when the wrapper says that it is too late.
  void closeWhenTooLate();
  // Hands the notice to AddTenMinWrapper if the toggle is on, else just closes.
  void remind();
  void go();

  // Null when the panel was given something else; the methods test for it before reading cfgData.
  Ref<DailyForecastWrapper> _wrapper;
  Child<eng::Node> body_{this, "Container_wanfayugao"};
  View<IconContainer> picture_{body_, "Container_xuanchuantu"};
  Caption title_{body_, "Container_title/Label_txtTitle", 53831};
  Child<KButton> close_{body_, "Button_close", [this] { closeAfter(nullptr); }};

  Child<eng::Node> later_{body_, "Container_content"};
  Child<KButton> laterConfirm_{later_, "Button_queding", &DailyForecastPanel::remind};
  Caption laterConfirmCaption_{laterConfirm_, "label", 53834};
  Child<eng::Text> laterName_{later_, "Label_txtXianshiwanfa"};
  Child<eng::Text> laterHours_{later_, "Label_txtKaiqishijian"};
  Caption reminderCaption_{later_, "Label_txtKaiqitixing", 53835};
  Child<KToggle> reminder_{later_, "Toggle_kaiqitixing"};

  Child<eng::Node> soon_{body_, "Container_shifenzhongcontent"};
  Child<KButton> soonConfirm_{soon_, "Button_queding", [this] { closeAfter(nullptr); }};
  Caption soonConfirmCaption_{soonConfirm_, "label", 53838};
  Child<eng::Text> soonName_{soon_, "Label_txtWanfamingzi"};
  Caption soonCaption_{soon_, "Label_txtKaiqi", 53837};

  Child<eng::Node> now_{body_, "Container_kaiqi"};
  // Leads on to the activity: go returns to the main UI first and then follows it.
  Child<KButton> nowConfirm_{now_, "Button_queding", &DailyForecastPanel::go};
  Caption nowConfirmCaption_{nowConfirm_, "label", 53840};
  Child<eng::Text> nowName_{now_, "Label_txtXianshiwanfa"};
  Child<eng::Text> nowDescription_{now_, "Label_txtWanfamiaoshu"};
};

// Closes the notice if it is about this activity.
void closeNoticeOf(int32_t dailyId);

}  // namespace ModuleDailyActivity
