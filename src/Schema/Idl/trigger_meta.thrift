namespace netstd trigger_meta

enum ActiveType_e {
  _BEGIN = 0
  In = 1
  Out = 2
  On = 3
  OnLoop = 4
  _END = 5
}

struct trigger_data {
  1: optional i32 meta_id
  111: optional string meta_name
  112: optional string meta_note
  3: optional i32 zone_meta_id
  4: optional double x
  5: optional double y
  6: optional double z
  7: optional double radius
  61: optional double cx
  62: optional double cy
  63: optional double cz
  64: optional double angle
  79: optional i32 check_quest_meta_id
  80: optional i32 check_questInfo_meta_id
  90: optional i32 spawner_meta_id1
  91: optional i32 spawner_meta_id2
  92: optional i32 spawner_meta_id3
  93: optional string cut_scene
  94: optional i32 quest_meta_id1
  96: optional i32 quest_meta_id2
  98: optional i32 quest_meta_id3
  991: optional i32 use_count
  992: optional double out_radius
  993: optional bool use_zone_initialize = true
  500: optional bool check_direction
  200: optional i32 active_in
  300: optional i32 active_out
  400: optional i32 active_on
  600: optional i32 on_delay_time
  105: optional i32 active_condition
  106: optional i32 condition_count
  1061: optional i32 cooltime
  100: optional i32 cut_scene_condition_quest_meta
  101: optional bool individual
  102: optional i32 repeat_time
  103: optional i32 dialog_group_id
  104: optional bool use_script
}

struct WarpArea {
  1: optional double x
  11: optional double y
  2: optional double z
  3: optional double angle
  6: optional i32 zone
}

struct Activate_Info {
  1: optional ActiveType_e active_type
  2: optional i32 on_delay_time
  3: optional i32 active_meta_id
  5: optional i32 use_count
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, trigger_data> infos
}
