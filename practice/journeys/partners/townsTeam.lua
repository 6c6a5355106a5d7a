-- Eve joins the other one's team, and hears nothing of what he writes to his agent.

play("lib/fresh", "Eve")
server.set { level = 5 }
meet "he has written to his agent"
same(client.PlayerDataManager.Instance.ChatData.ChatGskfData:IsHaveGskfMsg(), false)
meet "he recruits"
stage "his call"
tap "Container_liaotian0"  -- on his link
see "You have joined the team."
meet "they are a team"
