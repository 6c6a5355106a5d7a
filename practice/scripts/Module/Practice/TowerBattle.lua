-- What the client shows beside the HUD on a floor of the challenge tower. The scripts own it; here it is one line.

TowerBattle = {}

function TowerBattle.Create(node)
  client.KComponentUtil.GetChildComponent(node, "Label_txtGoal", "eng.Text").text = "Clear this floor"
  return {}
end
