namespace netstd hotspot_meta

include "ardo_define.thrift"

enum hotspot_type_e {
  _BEGIN = 0
  spa = 1
  trampoline = 2
  _END = 3
}

struct hotspot_skill {
  1: optional ardo_define.JobType_e job_type
  2: optional i32 skill_meta_id
  3: optional i32 buff_meta_id
  4: optional i32 add_buff_meta_id
  55: optional string hotspot_buff_note (text = "hotspot_buff_note_localkey")
  5: optional i32 hotspot_buff_note_localkey
}

struct hotspot_data {
  1: optional i32 meta_id
  111: optional string meta_name
  112: optional string meta_note
  22: optional list<i32> costume_meta_ids
  4: optional string effect_path
  5: optional list<hotspot_skill> skill_mon
  6: optional list<hotspot_skill> skill_tue
  7: optional list<hotspot_skill> skill_wed
  8: optional list<hotspot_skill> skill_thu
  9: optional list<hotspot_skill> skill_fri
  10: optional list<hotspot_skill> skill_sat
  11: optional list<hotspot_skill> skill_sun
  12: optional hotspot_type_e type
  13: optional i32 gesture_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, hotspot_data> infos
}
