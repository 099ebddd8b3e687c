namespace netstd contentsmilestone_meta

include "ardo_define.thrift"

enum open_type_e {
  _BEGIN = 0
  character_level = 1
  total_level = 2
  quest = 3
  skill_point = 4
  _END = 5
}

enum func_type_e {
  _BEGIN = 0
  f_reinforce_set = 1
  f_prefix_set = 2
  f_item_potential_up = 3
  f_item_enhance = 4
  f_item_relocate = 5
  f_item_transcend_relocate = 6
  f_socket_equip = 7
  f_socket_grow = 8
  f_socket_grind = 9
  f_socket_awaken = 10
  f_socket_fabricating = 11
  f_plate_equip = 12
  f_plate_compose = 13
  f_plate_optionadd = 14
  f_specialization_enhance = 15
  f_specialization_deploy = 16
  f_specialization_allocate = 17
  f_unionskill = 18
  f_vehicle_enhance = 19
  f_pet_grow = 20
  f_making = 21
  f_making_skillplate = 22
  f_summon_wing = 23
  f_summon_chair = 24
  f_colosseum = 25
  f_dungeon_nest = 26
  f_dungeon_nesthell = 27
  f_skill_swap = 28
  f_skill_dashattack = 29
  f_skill_specialcounter = 30
  f_skill_wakeupattack = 31
  f_skill_airealcounter = 32
  f_mission_daily = 33
  f_mission_weekly = 34
}

struct contentsmilestone_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional ardo_define.DisplayUIType_e ui_type
  31: optional ardo_define.Milestone milestone
  4: optional open_type_e open_type
  5: optional i32 open_value
  62: optional string display_ui_path
  63: optional string display_ui_name (text = "display_ui_name_localkey")
  64: optional i32 display_ui_name_localkey
  7: optional bool is_off
  8: optional func_type_e func_type
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, contentsmilestone_data> infos
}
