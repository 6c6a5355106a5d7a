-- Row 2 is the ride: the server names its first stage 201.
return {
  { id = 2, type = 2, name = { { 1 }, { 6221 } }, model = { { 1 }, { 501 } }, box = { 100, 160, 200 },
    fx_height = 80, fx_scale = 1.5, show_params_in_ui = { 1, 0, 0, 0, 135, 0 } },
}
