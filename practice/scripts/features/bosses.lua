-- Who has used up his rewarded hunts fights all the same, or he would stand still beside a boss until it has slain him.
-- The server counts only the rewards.
replace("TargetFilter.CanNotAttackWorldBoss", function() return false end)
