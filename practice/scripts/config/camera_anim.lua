-- Shakes of the camera: a tremor that lasts, a heavy blow, and a bump that dies away.
return {
  { id = 1, priority = 1, xSwing = 0.08, xRate = 800, xDir = 1, attenuateOddsX = 1 },
  { id = 2, priority = 5, ySwing = 0.3, yRate = 600, yDir = -1, attenuateOddsY = 1 },
  { id = 3, priority = 3, ySwing = 0.2, yRate = 700, yDir = 1, attenuateOddsY = 0.7 },
}
