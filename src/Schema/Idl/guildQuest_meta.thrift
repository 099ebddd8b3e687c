namespace netstd guildQuest_meta

include "ardo_define.thrift"

struct Step {
  1: optional ardo_define.QuestCategory_e condition_type
  2: optional i32 condition_count
  3: optional i32 condition_id
  5: optional i32 reward_meta_id
}

struct guildQuest_data {
  1: optional i32 meta_id
  2: optional string title (text = "title_localkey", dropped = "true")
  21: optional i32 title_localkey
  3: optional string contents (text = "contents_localkey", dropped = "true")
  31: optional i32 contents_localkey
  4: optional ardo_define.QuestType_e type
  5: optional i32 min_level
  6: optional i32 max_level
  7: optional list<Step> steps
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, guildQuest_data> infos
}
