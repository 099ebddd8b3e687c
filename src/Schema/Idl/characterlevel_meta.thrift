namespace netstd characterlevel_meta

include "ardo_define.thrift"

struct characterlevel_data {
  1: optional i32 meta_id
  5: optional i64 MaxExp
  6: optional i32 maxEnergy
  30: optional list<ardo_define.UnitAbility> abilities
  40: optional i32 potential
  41: optional i32 combatMission
  42: optional i32 vehicle
  43: optional i32 pet
  44: optional i32 equip
  45: optional i32 skill
  46: optional i32 skillPlate
  47: optional i32 link
  48: optional i32 reinforce
  51: optional i32 Specialization
  52: optional i32 Costume
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, characterlevel_data> infos
}
