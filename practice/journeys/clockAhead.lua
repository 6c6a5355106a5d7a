-- His device's clock is a year ahead for one evening. That costs him nothing that he has paid for, and he waits for nothing
-- longer than else.

local TOP_UP, HUNT = 102, 114
local day, account = table.unpack(... or { 0 })
play "lib/title"
server.clock(10 + day, 12, 0, 0)
if not account then
  account = server.newAccount()
  server.prepare(account)
end
rewrite("Input_userName", account)
tap "Quick start"
play "lib/arrive"
local player, open = client.PlayerAvatar.Player, client.GameData.function_helper.OpenFunction

if day == 0 then
  server.pay(3)
  server.set { vip_right_level = 1, vip_exp = 100, vip_time_limit = client.Global.serverTimeStampSecond + 30 * 86400 }
  answered()
  restart("clockAhead", { 365, account })
elseif day == 365 then
  same(player.vip_right_level, 0)
  server.request("lottery_req", "ACTION_LOTTERY_RUN", 1, 1, 1)
  server.request("bless_action_req", "ACTION_DAILY_BLESS_OPTION_REQ", 1, 1)
  answered()
  restart("clockAhead", { 1, account })
else
  same(player.vip_right_level, 1)
  open(TOP_UP)
  see "days left: 29"
  stage "the package goes on"
  open(HUNT)
  see "Free in 00:59"
  stage "the next free draw"
end
