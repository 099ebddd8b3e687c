namespace netstd questgroup_meta

include "ardo_define.thrift"

enum kind_e {
  _BEGIN = 0
  Daily = 1
  Weekly = 2
  Achievement = 3
  DailyRandom = 5
  NPCNormal = 6
  MaribelQuest = 7
  Event = 8
  _END = 9
}

struct QuestRotate {
  2: optional i32 quest_meta_id
  3: optional i32 day
}

struct questgroup_data {
  1: optional i32 meta_id
  111: optional string meta_name
  112: optional string meta_note
  20: optional list<QuestRotate> quests
  3: optional ardo_define.JobType_e job_type
  4: optional i32 min_level
  5: optional i32 max_level
  7: optional kind_e kind
  8: optional i32 zone_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, questgroup_data> infos
}
