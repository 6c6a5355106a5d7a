-- The next such moment of the week, without what each new hour announces:
--   local setClock = play "lib/clock"   setClock(7, 2035)   is Sunday evening

for _, moment in ipairs { "Notice", "TenMinNotice", "OpenNotice" } do
  replace("Modules.Data.DailyForecastData.Check" .. moment, function() end)
end

return function(weekday, hhmm)
  local moment = server.nextTime(weekday, hhmm)
  expect(function() return client.Global.serverTimeStampSecond >= moment end, "the hour")
end
