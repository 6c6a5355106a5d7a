return {
  { id = 1, show_params_in_ui = { 0.4, 0, 160, 0, 0, 0 } },  -- scale, place, turn
}
