-- The days of a character: what he may do so many times a day begins anew on each.
--   on.newDay(player, lastDay)   he plays for the first time today, also when that begins at midnight; on his first day
--                                there is no last one
--   on.midnight(player)          the same at midnight alone: his client hears of what it doesn't ask for by itself

function beginDay(player)
  local lastDay = player.character.day
  if lastDay == serverDay() then return false end
  player.character.day = serverDay()
  fire("newDay", player, lastDay and math.min(lastDay, serverDay()))  -- in another time zone it may still be yesterday
  return true
end

function on.start()
  every(1, function()
    for _, player in ipairs(playing()) do
      if beginDay(player) then
        player:call("ZeroClockResp")
        fire("midnight", player)
      end
    end
  end)
end

-- For journeys: his day, or so many of them, ends within a second, whatever the clock says.
function command.endDay(player, days) player.character.day = player.character.day - (days or 1) end
