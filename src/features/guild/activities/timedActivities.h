#pragma once
#include "features/guild/guildParts.h"
#include "tables/activity/dailyTables.h"
#include "ui/dialogs/hostPanels.h"

namespace ModuleGuild {

// The page of an activity that runs at certain hours: when, from which level, what it is about, and the way in.
class TimedActivityPage : public HostedPage {
  CLASS(TimedActivityPage, HostedPage);
  void RefreshInfo();
  std::string GetOpenDesc(int32_t dailyId) const;  // "Monday, Wednesday and Friday, 20:00-20:30"
  virtual std::string GetOpenAndEndTimeDesc(int32_t dailyId) const = 0;
  void SetOpenLevelDesc();
  void Enter();

 protected:
  virtual int32_t dailyId() const = 0;
  virtual int32_t instanceId() const = 0;
  virtual std::string description() const = 0;
  static std::string hoursOf(const GameData::daily& activity, size_t window);

  Child<eng::Node> body_{this, "Container_huodong"};
  Caption title_{body_, "Label_txtbiaoti", 54053};
  Child<eng::Text> time_{body_, "Label_txtshijian"}, level_{body_, "Label_txtdengji"},
      about_{body_, "Label_txtmiaoshu"};
  Child<KButton> enter_{body_, "Button_jinru", &TimedActivityPage::Enter};
  Caption enterLabel_{enter_, "label", 54052};
};

// The guild's defence against waves of monsters.
class GuildDefensePanel : public TimedActivityPage {
  CLASS(GuildDefensePanel, TimedActivityPage);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshEnterBtnStatus();
  std::string GetOpenAndEndTimeDesc(int32_t dailyId) const override;

 protected:
  int32_t dailyId() const override;
  int32_t instanceId() const override;
  std::string description() const override;
};

// The evening dinner, where lucky bags lie about. Its function's first argument is the activity.
class GuildEveningDinnerPanel : public TimedActivityPage {
  CLASS(GuildEveningDinnerPanel, TimedActivityPage);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  std::string GetOpenAndEndTimeDesc(int32_t dailyId) const override;

 protected:
  int32_t dailyId() const override { return dailyId_; }
  int32_t instanceId() const override;
  std::string description() const override;

 private:
  int32_t dailyId_ = 0;
};

}  // namespace ModuleGuild
