/*
 * Declares a row for a guild member and the view that lists such rows. A row carries two full sets
 * of labels, one for members who are online and one for the others, and Refresh fills and shows
 * the one that fits. The view ties its paged list to the member request of GuildManager.
 */
#pragma once
#include "features/guild/guildParts.h"
#include "ui/widgets/lists/Pressed.h"

namespace ModuleGuild {

// A member. A tap on another one opens the menu of what can be done with him.
class GuildMemberItem : public ItemOf<Ref<PbAllianceMemberData>> {
  CLASS(GuildMemberItem, KListItemBase);
  // In seconds. The year has 360 days: 360 * 86400 = 31104000.
  static constexpr int32_t ONE_DAY = 86400, ONE_YEAR = 31104000;
  void Refresh() override;
  void ShowSelected(bool selected) override { frame_.show(selected); }
  void Show() override;  // scripts may supply these
  void Hide() override;
  void Dispose() override;
  void OnCreate() override { pressed_.watch(node()); }
  void OnPointerClick(eng::PointerEvent* event) override;
  std::string FormatOfflineTime(uint32_t lineTime);  // "3 hours ago"

 private:
  // The row looks otherwise while he is away.
  struct Look {
    Look(ChildOrigin from, std::string_view path) : node(from, path) {}
    void show(const PbAllianceMemberData& member, const std::string& time) const;
    // Must stay the first member: the labels below are looked up in it, and members are
    // initialised in the order of their declaration.
    Child<eng::Node> node;
    // Both looks use the same label names, which works because each look searches under its own
    // node.
    Child<eng::Text> name{node, "Label_txtmingzi"}, level{node, "Label_txtdengji"}, post{node, "Label_txtzhiwei"};
    Child<eng::Text> contribution{node, "Label_txtgongxian"}, force{node, "Label_txtzhanli"},
        time{node, "Label_txtshijian"};
  };
  Look online_{this, "Container_zaixian"}, offline_{this, "Container_lixian"};
  Child<eng::Image> frame_{this, "Image_xuanzhong"};
  // The row's record can change, so the lambda asks for it when called instead of keeping the one
  // from construction.
  Pressed<Ref<PbAllianceMemberData>> pressed_{[this] { return record(); }};
};

class GuildMemberView : public KContainer {
  CLASS(GuildMemberView, KContainer);
  void OnEnable() override;
  void AllianceMembersReq();
  void RefreshContent();
  void OnAllianceGrantPostResp();  // scripts may supply these two
  void OnAllianceTransPostResp();
  void OnClickQuitGuildBtn();

 private:
  Caption nameCaption_{this, "Label_txtmingzi", 20750}, levelCaption_{this, "Label_txtdengji", 10024};
  Caption postCaption_{this, "Label_txtzhiwei", 20751}, contributionCaption_{this, "Label_txtgongxian", 20752};
  Caption forceCaption_{this, "Label_txtzhanli", 20753}, timeCaption_{this, "Label_txtshijian", 20754};
  PagedList members_{this, "ScrollView_chengyuan", &GuildManager::AllianceMembersReq};
  Caption tips_{this, "Label_txttishi", 20850};
  Child<KButton> leave_{this, "Button_tuichu", &GuildMemberView::OnClickQuitGuildBtn};
  Caption leaveLabel_{leave_, "label", 20741};
};

}  // namespace ModuleGuild
