return {
  { id = 1, show_params_in_ui = { 1, 0, 0, 0, 0, 0 } },  -- scale, place, turn
}
