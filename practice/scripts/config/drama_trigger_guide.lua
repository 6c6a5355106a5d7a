-- No guide begins a drama here.
return {}
