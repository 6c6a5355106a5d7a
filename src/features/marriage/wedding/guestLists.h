#pragma once
#include "features/marriage/marryParts.h"
#include "protocol/avatars.h"
#include "protocol/guild.h"
#include "ui/widgets/lists/PageableScrollView.h"
#include "ui/widgets/lists/Pressed.h"

// The lists of those who could come to the player's wedding.
namespace ModuleMarry {

// Somebody who may come. The name has one look for those in the game, and one for the others.
class GuestRow : public KListItemBase {
  CLASS(GuestRow, KListItemBase);

 protected:
  virtual uint64_t dbid() const = 0;
  void show(const std::string& name, bool isOnline);
  void answer(int32_t result);  // a WeddingInviteResult
  Pressed<uint64_t> pressed_{[this] { return dbid(); }};

 private:
  Child<eng::Node> online_{this, "Container_zaixian"}, offline_{this, "Container_buzaixian"};
  Child<eng::Text> onlineName_{online_, "Label_txtwanjiamingzi"}, offlineName_{offline_, "Label_txtwanjiamingzi"};
};

// Somebody whom the player can invite.
class InviteeRow : public GuestRow {
  CLASS(InviteeRow, GuestRow);
  void OnCreate() override { pressed_.watch(invite_.node()); }

 private:
  Child<KButton> invite_{this, "Button_yaoqing", [this] { answer(WeddingInviteResult::AgreeInvite); }};
  Caption inviteLabel_{invite_, "label", 40070};
};

class FriendItem : public InviteeRow {
  CLASS(FriendItem, InviteeRow);
  void Refresh() override;

 private:
  uint64_t dbid() const override;
};

class GuildMemberItem : public InviteeRow {
  CLASS(GuildMemberItem, InviteeRow);
  void Refresh() override;

 private:
  uint64_t dbid() const override;
};

// Somebody who wants to come.
class ApplyInfoItem : public GuestRow {
  CLASS(ApplyInfoItem, GuestRow);
  void OnCreate() override;
  void Refresh() override;

 private:
  uint64_t dbid() const override;
  Child<KButton> _btnReject{this, "Button_jujue", [this] { answer(WeddingInviteResult::RejectInvite); }};
  Child<KButton> _btnAgree{this, "Button_yunxu", [this] { answer(WeddingInviteResult::AgreeInvite); }};
  Caption reject_{_btnReject, "label", 40072}, agree_{_btnAgree, "label", 40071};
};

// The lists lie on their scroll views. An empty one stays, or it would not hear of those who come.
class GuestListView : public KContainer {
  CLASS(GuestListView, KContainer);
  virtual void RefreshList() = 0;

 protected:
  View<PageableScrollView> list_{this, "", {.columns = 1, .items = 20}};
};

class FriendListView : public GuestListView {
  CLASS(FriendListView, GuestListView);
  void OnEnable() override;
  void RefreshList() override;

 private:
  void onFriendsTold(uint64_t list);
};

// They come in pages.
class GuildMembersView : public GuestListView {
  CLASS(GuildMembersView, GuestListView);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshList() override;

 private:
  void askForMore();
  Child<KScrollView> scroll_{this, ""};
};

class ApplyListView : public GuestListView {
  CLASS(ApplyListView, GuestListView);
  void OnEnable() override;
  void RefreshList() override;
};

}  // namespace ModuleMarry
