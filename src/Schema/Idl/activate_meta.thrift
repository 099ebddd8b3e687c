namespace netstd activate_meta

enum ActiveType_e {
  ZoneWarp = 1
  Hotspot = 2
  Gimmick = 3
  SpawnerListOn = 4
  SpawnerListOff = 5
  UnitSkillUse = 6
  BuffOn = 7
  Fishing = 8
  SeaFishing = 9
  TimeSpace = 10
  TriggerOn = 11
  TriggerOff = 12
  ShowMessage = 13
  PlaceName = 14
  ChangeMobileMeta = 16
  Bath = 17
  WarpAll = 18
  AutoMove = 19
  AutoBattleMove = 20
  race_item = 21
  race_complete = 22
  race_gaugeup = 23
  _END = 24
}

enum OutputType_e {
  _BEGIN = 0
  Unicast = 1
  Multicast = 2
}

struct activate_info {
  1: optional ActiveType_e active_type
  2: optional i32 meta_id
  3: optional i32 sub_meta_id
  4: optional i32 delay_time
  8: optional double warp_x
  9: optional double warp_y
  10: optional double warp_z
  11: optional double warp_angle
  12: optional double warp_radius
  13: optional OutputType_e output_type
  14: optional i32 completed_quest_meta_id
  15: optional bool use_team_id = false
}

struct activate_data {
  1: optional i32 meta_id
  111: optional string meta_name
  112: optional string meta_note
  30: optional list<activate_info> data
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, activate_data> infos
}
