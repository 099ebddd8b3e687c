namespace netstd outbreak_meta

struct quest_info {
  1: optional i32 person_min
  2: optional i32 person_max
  3: optional i32 conditions_probability
  4: optional i32 Quest_meta_id
  5: optional i32 outbreakreward_meta_id
  6: optional i32 trigger_meta_id
}

struct outbreak_data {
  1: optional i32 meta_id
  3: optional i32 cooltime_min
  4: optional i32 cooltime_max
  5: optional list<quest_info> Quests
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, outbreak_data> infos
}
