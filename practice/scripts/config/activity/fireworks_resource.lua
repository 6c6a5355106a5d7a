-- The bubble of each thing that a firework may bring.
return {
  { id = 3, resource_link = "fx/ui/fx_ui_yanhua_gem" },
  { id = 101, resource_link = "fx/ui/fx_ui_yanhua_potion" },
  { id = 102, resource_link = "fx/ui/fx_ui_yanhua_mana" },
  { id = 104, resource_link = "fx/ui/fx_ui_yanhua_chest" },
  { id = 1201, resource_link = "fx/ui/fx_ui_yanhua_scroll" },
  { id = 4501, resource_link = "fx/ui/fx_ui_yanhua_hammer" },
  { id = 4502, resource_link = "fx/ui/fx_ui_yanhua_berries" },
}
