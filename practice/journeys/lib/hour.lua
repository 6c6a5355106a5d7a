-- It becomes this hour of today, and his client has heard of it: play("lib/hour", 9)

local hour = ...
server.hour(hour)
expect(function()
  return (client.Global.serverTimeStampSecond // 3600 - client.Global.serverTimeZone) % 24 == hour
end, "the hour " .. hour)
