-- The steps of a run through a dungeon that are the same in all of them:  local run = play "lib/run"

local run = {}

-- run.music is the piece that was asked for last.
local playMusic
playMusic = replace("Music.Play", function(music, path, volume)
  run.music = path
  playMusic(music, path, volume)
end)

local function player() return client.PlayerAvatar.Player end
local function isDead() return player().stateManager:InState(0) end

-- Among enemies: the next bite is too much for him. He goes on tapping his second skill, which must not pay for a revival.
function run.die()
  local skill = placeOf "Container_jinengda2"
  client.TessikWorld.SynEntityAttr(player(), "cur_hp", 1)
  repeat tap(skill) until isDead()
  for _ = 1, 10 do tap(skill) end
  see "Back at the entrance in"
  see "Wolf was stronger."
  stage "dead"
end

-- "Right here" or "At the entrance".
function run.revive(where)
  tap(where)
  expect(function() return not isDead() and player().cur_hp > 1 end, "his revival")
  gone "Container_RevivePanel"
end

-- Without a number, any stars will do.
function run.seeVictory(stars)
  see "Victory"
  if stars then same(client.PlayerDataManager.Instance.CopyData.pbMissionReward.star, stars) end
  wait(0.5)
  stage "the result"
  tap "Container_tiaozhanchenggong/Button_queding2"
  gone "Victory"
end

function run.leave()
  tap "Button_tuichu"
  tap "Container_MessageBox/Container_middleCenter/Button_queding"
  cameHome()
  player().fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
  stage "back in the field"
end

return run
