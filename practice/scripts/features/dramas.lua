-- No drama moves until the server has sent the trigger counts, and only the scripts ask for them.

client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("EntityEvents_ON_ENTER_WORLD", function(arguments)
  local player = client.PlayerAvatar.Player
  if player and player.id == arguments[1] then client.DramaManager.GetInstance():GetTriggerCountDict() end
end)

-- A dungeon's result ends the mission for the music and for the dramas, too.
local keepResult
keepResult = replace("Modules.Data.CopyData.pbMissionReward.set", function(dungeons, result)
  keepResult(dungeons, result)
  local scenes = client.GameSceneManager.GetInstance()
  if result and scenes.curInstanceID == result.mission_id then scenes:NoticeMissionEnd() end
end)

-- The music of the end is that of a victory. Who has lost goes on hearing the dungeon's.
local playVictory
playVictory = replace("PlayerMusicManager.PlayerCombatFinishMusic", function(music)
  if client.PlayerDataManager.Instance.CopyData.pbMissionReward.is_win == 1 then playVictory(music) end
end)
