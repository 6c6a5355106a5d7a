#pragma once
#include "features/guild/guildParts.h"
#include "ui/dialogs/hostPanels.h"

namespace ModuleGuild {

// The tab of an activity. Selecting it opens the activity's page, and puts out the red dot that its opening has lit.
class GuildActivityItem : public LazyItemOf<GameData::function> {
  CLASS(GuildActivityItem, KListItemBase);
  void OnCreate() override { selectedLook_.show(false); }
  void OnEnable() override;
  void OnDisable() override;
  void Refresh() override;
  void ShowSelected(bool selected) override;
  void RefreshNewNotice(int32_t functionId);
  void RefreshFlag();
  void Navigate();

 private:
  void listenTo(int32_t functionId);

  Child<KButton> usualLook_{this, "Button_weixuanzhong", &GuildActivityItem::Navigate};
  Child<eng::Text> usualLabel_{usualLook_, "label"};
  Child<KButton> selectedLook_{this, "Button_xuanzhong"};
  Child<eng::Text> selectedLabel_{selectedLook_, "label"};
  Child<eng::Image> dot_{this, "Image_sharedtishi"};
  int32_t listenedFunction_ = 0;
};

// The strip of the guild's activities above the page of the selected one.
class GuildActivityPanel : public BasePanel {
  CLASS(GuildActivityPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  View<ContainerTopView> bar_{this, "Container_top"};
  FunctionStrip strip_{this, "ScrollView_biaoqian"};
  FunctionStrip::Tabs tabs_;
};

// Whether the activity runs now: on the day, on the weekday and at the hour of its row. Otherwise the player is told.
bool isActivityRunning(int32_t dailyId);

// From the activity's own page. The notice that calls the player there closes.
void enterActivity(int32_t dailyId, int32_t instanceId);

}  // namespace ModuleGuild
