namespace netstd abilitygroup_meta

struct abilitygroup_data {
  1: optional i32 meta_id
  2: optional string meta_name
  24: optional i16 level
  4: optional string icon (dropped = "true")
  5: optional i32 attackpower = 100
  6: optional i32 defense = 500
  7: optional i32 maxhp = 500
  8: optional i32 pvphp
  9: optional i32 critical
  10: optional i32 critical_damage = 50
  12: optional i32 hpregen = 1
  13: optional i32 melee_damagedown
  14: optional i32 range_damagedown
  15: optional i32 pvp_damagedown_rate
  16: optional i32 pvp_damagedown = 100
  17: optional i32 stun_resist
  18: optional i32 silence_resist
  19: optional i32 slow_resist
  20: optional i32 freezing_resist
  21: optional i32 shock_resist
  22: optional i32 critical_resist
  23: optional i32 penetration
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, abilitygroup_data> infos
}
