local function goal(id, diamonds, reward)
  return { id = id, diamond_value = diamonds, reward = { { 9999 }, { reward } }, fx = { 1 } }
end
return { goal(1, 60, 4512), goal(2, 300, 4511), goal(3, 1000, 4513) }
