/*
 * Declares the row types of the chat, mail, question and notice tables. A COLUMN is read through a
 * method of its name, as in row->level(), and TABLE gives the struct the static table through
 * which helpers look rows up by id. The chat and mail helpers build on chat_restrict and sys_mail,
 * so renaming a column there means changing its callers too.
 */
#pragma once
#include "tables/Table.h"

// Chat, system mails, questions and notices of activities.
namespace GameData {

struct chat_emoji : LuaConfigData {
  TABLE(chat_emoji);
  COLUMN(int32_t, id);
  COLUMN(Text, name);
  COLUMN(LInt, frames);
  COLUMN(int32_t, order);
};

struct chat_restrict : LuaConfigData {
  TABLE(chat_restrict);
  COLUMN(int32_t, id);
  // Two bounds, tested with isWithin against the player's level.
  COLUMN(LInt, level);
  COLUMN(MInt, restrict_rate);
  // Bounds for ten times the player's total charge, not for the charge itself.
  COLUMN(LInt, diamond_require);
  // Takes the place of restrict_rate when the share of replies does not exceed the global rate.
  COLUMN(MInt, few_reply_rate);
};

struct chat_show : LuaConfigData {
  TABLE(chat_show);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, order);
  COLUMN(LInt, channel_limit);
};

struct system_chat_msg : LuaConfigData {
  TABLE(system_chat_msg);
  COLUMN(int32_t, id);
  COLUMN(Text, desc);
  COLUMN(int32_t, type);
  COLUMN(LInt, lvl_limit);
  COLUMN(LInt, date);
  COLUMN(LInt, time);
};

struct personal_ai_chat : LuaConfigData {
  TABLE(personal_ai_chat);
  COLUMN(int32_t, id);
  COLUMN(int32_t, time_type);
  COLUMN(LInt, time);
  COLUMN(int32_t, order);
  COLUMN(int32_t, ai);
  COLUMN(int32_t, content);
  COLUMN(int32_t, group);
  COLUMN(int32_t, season);
};

struct gm : LuaConfigData {
  TABLE(gm);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(Text, type_name);
  COLUMN(Text, desc);
  COLUMN(Text, cmd);
};

struct sys_mail : LuaConfigData {
  TABLE(sys_mail);
  COLUMN(int32_t, id);
  COLUMN(Text, from);
  COLUMN(Text, title);
  COLUMN(Text, txt);
  COLUMN(int32_t, effective_time);
  // GetMailType gives this number, or 1 for a mail without a row.
  COLUMN(int32_t, classify);
};

struct sys_mail_type : LuaConfigData {
  TABLE(sys_mail_type);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, chinese);
};

struct question : LuaConfigData {
  TABLE(question);
  COLUMN(int32_t, id);
  // The underscore is needed because C++ does not let a member function bear the name of its own
  // struct, which is kept for constructors.
  COLUMN(Text, question_);
};

struct question_answer : LuaConfigData {
  TABLE(question_answer);
  COLUMN(int32_t, id);
  COLUMN(int32_t, time);
};

struct activities_recommond : LuaConfigData {
  TABLE(activities_recommond);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
};

struct advance_notice : LuaConfigData {
  TABLE(advance_notice);
  COLUMN(int32_t, id);
  COLUMN(Text, name);
  COLUMN(Text, des);
  COLUMN(int32_t, icon);
  COLUMN(K, time);
  COLUMN(int32_t, activity_open_limit_time);
  COLUMN(int32_t, time_type);
  COLUMN(int32_t, is_forever);
  COLUMN(int32_t, is_time_hide);
};

}  // namespace GameData
