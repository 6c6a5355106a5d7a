-- Who plays past midnight hears of the new day's activities, too.

play("lib/fresh", 14, 23, 59, 30)
for _ = 1, 60 do
  if client.TessikTimeUtil.GetServerDateTime():format("HH:mm") == "00:00" then break end
  wait(1)
end
server.clock(15, 20, 0, 1)
see "Container_DailyForecastPanel"
stage "what opens on the next evening"
