namespace netstd vehicle_meta

include "ardo_define.thrift"
include "unit_meta.thrift"

struct vehicle_level {
  1: optional i32 max_exp
  2: optional i32 complete_item_meta_id
  3: optional i32 abilityMetaId
}

struct vehicle_upgrade {
  1: optional ardo_define.ItemGrade_e grade
  2: optional i32 gradeIconCount
  3: optional i32 needCount
  4: optional i32 abilityMetaId
  5: optional i32 maxLevel
}

struct vehicle_data {
  1: optional i32 meta_id
  111: optional ardo_define.Milestone milestone
  2: optional string stepName
  3: optional string description
  4: optional i32 item_meta_link
  41: optional i32 item_piece_meta_link
  5: optional i32 moveSpeed
  20: optional i32 skillMetaId
  21: optional i32 skillOpenLevel
  22: optional i32 skinMetaId
  23: optional ardo_define.ItemGrade_e skinChangeGrade
  25: optional string action_group_name
  26: optional string normal_action_group_name
  29: optional unit_meta.AniType_e player_idle
  30: optional unit_meta.AniType_e player_run
  31: optional string idle_ani_loop_sound
  32: optional string run_ani_loop_sound
  33: optional double height
  10: optional list<vehicle_level> vehicle_levels
  11: optional list<vehicle_upgrade> vehicle_upgrades
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, vehicle_data> infos
}
