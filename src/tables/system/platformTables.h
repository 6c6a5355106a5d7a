/*
 * Declares the row types that carry platform rules, notices, sharing targets, surveys and
 * submissions; there is no logic here. Each COLUMN gives a type and a name, and code reads it
 * through an accessor spelt the same way, as special_platform_helper does with row.channal().
 * Columns of one name may differ in type between the structs, so check the type before code for
 * one table is reused for another.
 */
#pragma once
#include "tables/Table.h"

// Publishing platforms, notices outside the game, sharing, surveys and submissions.
namespace GameData {

// A requirement that special_platform_helper tests by id. platform may hold several names parted
// by a bar, as in a|b. A blank game_id or channal fits any client where that column is tested; a
// blank platform does so on Android and Windows but not on iOS.
struct special_platform : LuaConfigData {
  TABLE(special_platform);
  COLUMN(int32_t, id);
  COLUMN(Text, platform);
  COLUMN(Text, channal);
  COLUMN(Text, game_id);
};

struct special_platform_serverlist : LuaConfigData {
  TABLE(special_platform_serverlist);
  COLUMN(int32_t, id);
  COLUMN(int32_t, platform_id);
  COLUMN(NInt, server_list);
};

// platform_info_change_helper keeps one row for a game_id, the first it meets. In platform, the
// entry of values at the index of a platform lists the channels that get product_info, where "0"
// stands for a client without a channel.
struct platform_info_change : LuaConfigData {
  TABLE(platform_info_change);
  COLUMN(int32_t, id);
  COLUMN(Text, game_id);
  COLUMN(N, platform);
  COLUMN(Text, product_info);
};

struct notification : LuaConfigData {
  TABLE(notification);
  COLUMN(int32_t, id);
  COLUMN(LInt, date);
  COLUMN(Text, time);
  COLUMN(int32_t, type);
  COLUMN(int32_t, tag);
  COLUMN(int32_t, titleBanner);
  COLUMN(int32_t, title);
  COLUMN(int32_t, content);
};

struct login_notic : LuaConfigData {
  TABLE(login_notic);
  COLUMN(int32_t, id);
  COLUMN(int32_t, beta);
  COLUMN(Text, notice_type);
  COLUMN(int32_t, type_tag);
  COLUMN(Text, notice_content);
  COLUMN(int32_t, newornot);
};

struct push : LuaConfigData {
  TABLE(push);
  COLUMN(int32_t, id);
  COLUMN(int32_t, title);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, content);
  COLUMN(int32_t, default_shield);
  COLUMN(int32_t, server_push);
};

// content is a Text here but a number in push and notification, and content_id is a column of its
// own.
struct phone_notice : LuaConfigData {
  TABLE(phone_notice);
  COLUMN(int32_t, id);
  COLUMN(int32_t, title);
  COLUMN(Text, content);
  COLUMN(int32_t, notice_type);
  COLUMN(LInt, date);
  COLUMN(Text, time);
  COLUMN(int32_t, daily_id);
  COLUMN(int32_t, activity_id);
  COLUMN(int32_t, time_before);
  COLUMN(LInt, exclusive_platform);
  COLUMN(LInt, ignorable_platform);
  COLUMN(int32_t, content_id);
};

struct login_push : LuaConfigData {
  TABLE(login_push);
  COLUMN(int32_t, id);
  COLUMN(int32_t, notice_day);
  COLUMN(LInt, desc);
};

struct channel : LuaConfigData {
  TABLE(channel);
  COLUMN(int32_t, id);
  COLUMN(int32_t, notice_id);
  COLUMN(int32_t, item_popupstyle);
  COLUMN(int32_t, show_cd);
  COLUMN(int32_t, desc);
};

struct share : LuaConfigData {
  TABLE(share);
  COLUMN(int32_t, id);
  COLUMN(int32_t, bg);
  COLUMN(int32_t, desc);
  COLUMN(MInt, share_to);
};

struct sns_set : LuaConfigData {
  TABLE(sns_set);
  COLUMN(int32_t, id);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, button);
  COLUMN(int32_t, button_event_type);
  COLUMN(int32_t, des);
  COLUMN(int32_t, tips);
  COLUMN(int32_t, reward);
  COLUMN(Text, link);
};

struct ios_search : LuaConfigData {
  TABLE(ios_search);
  COLUMN(int32_t, id);
  COLUMN(Text, title);
  COLUMN(Text, content);
  COLUMN(Text, iconName);
  COLUMN(Text, searchKey);
};

struct report : LuaConfigData {
  TABLE(report);
  COLUMN(int32_t, id);
  COLUMN(int32_t, event);
  COLUMN(int32_t, chinese);
};

struct vip_authentication : LuaConfigData {
  TABLE(vip_authentication);
  COLUMN(int32_t, id);
  COLUMN(int32_t, image);
  COLUMN(int32_t, des1);
  COLUMN(Text, url);
  COLUMN(int32_t, charge);
};

struct wenjuan_import : LuaConfigData {
  TABLE(wenjuan_import);
  COLUMN(int32_t, id);
  COLUMN(Text, name);
  COLUMN(Text, desc);
  COLUMN(LInt, reward);
  COLUMN(LInt, question_id);
};

struct wenjuan_question : LuaConfigData {
  TABLE(wenjuan_question);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(Text, question);
  COLUMN(Text, options);
  COLUMN(int32_t, need);
};

struct server_submit : LuaConfigData {
  TABLE(server_submit);
  COLUMN(int32_t, id);
  COLUMN(MInt, integral);
  COLUMN(int32_t, reward_type);
  COLUMN(int32_t, time);
  COLUMN(int32_t, icon);
  COLUMN(LInt, des);
  COLUMN(LInt, level);
};

// Shares id, integral and level with server_submit, but has its reward as a list where that one
// has a number, reward_type.
struct personal_submit : LuaConfigData {
  TABLE(personal_submit);
  COLUMN(int32_t, id);
  COLUMN(MInt, integral);
  COLUMN(LInt, reward);
  COLUMN(LInt, level);
  COLUMN(int32_t, show_or_not);
  COLUMN(int32_t, is_or_not);
};

}  // namespace GameData
