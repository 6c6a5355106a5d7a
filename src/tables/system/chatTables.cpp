/*
 * Lists the row types of chatTables.h for the TABLES macro, one by one.
 */
#include "tables/system/chatTables.h"

namespace GameData {
TABLES(chat_emoji, chat_restrict, chat_show, system_chat_msg, personal_ai_chat, gm, sys_mail, sys_mail_type, question,
       question_answer, activities_recommond, advance_notice)
}  // namespace GameData
