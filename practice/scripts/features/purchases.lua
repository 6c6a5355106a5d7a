-- What costs something each time, such as a purchase or a draw, is asked for once until the server has answered: a second
-- tap pays nothing. Steps of growing, such as strengthening, follow one another as fast as the player likes.

local purchases = {
  "ACTION_MISSION_BUY_INSPIRE", "ACTION_MISSION_TYPE_BUY_TIMES", "ACTION_EQUIP_SUT_REQ", "ACTION_MARKET_BUY",
  "ACTION_LOTTERY_RUN", "ACTION_FIREWORK_BUY_REQ", "ACTION_ACTIVITY_EXPLORE_MAP_REQ",
  "ACTION_ACTIVITY_AWARD_LUCK_LOTTERY_REQ", "ACTION_ACTIVITY_FRESH_LUCK_EGG_REQ",
  "ACTION_ACTIVITY_BUY_EXCHANGE_REQ", "ACTION_ACTIVITY_BUY_COLLECT_REQ", "ACTION_ACTIVITY_BUY_LUCKY_SHOP_REQ",
  "ACTION_ACTIVITY_BUY_FLASH_SALE_REQ", "ACTION_RUNE_EXCHANGE_REQ", "ACTION_DAILY_BLESS_OPTION_REQ",
  "ACTION_TRADE_WISH_ADD", "ACTION_RED_ENVELOPE_MANL_REQ", "ACTION_MARRIAGE_BUY_BOX",
  "ACTION_MARRIAGE_WEDDING_ADD_EXT_INVITE", "ACTION_CLOUD_BUY_REQ", "ACTION_COMBINE_ITEM_REQ", "ACTION_ENCHANT_COMMON_REQ",
  "ACTION_VOCATION_CHANGE_MASTER_ROLE_REQ",
}

client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("EntityEvents_ON_ENTER_WORLD", function(arguments)
  local player = client.PlayerAvatar.Player
  if not player or player.id ~= arguments[1] then return end
  for _, action in ipairs(purchases) do client.ExtensionUtil.Register(client.action_config[action]) end
end)
