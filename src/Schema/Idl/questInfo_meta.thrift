namespace netstd questInfo_meta

include "ardo_define.thrift"

enum zonetype_e {
  _BEGIN = 0
  Main = 1
  Local = 2
  NPC = 3
  DailyRandom = 4
  Maribel = 5
  _END = 6
}

struct reward_list {
  1: optional i32 complete_count
  2: optional i32 reward_meta_id
  3: optional i32 mailForm_meta_id
}

struct quest_list {
  1: optional i32 quest_meta_id
  2: optional string npc_image
  3: optional string npc_script (text = "npc_script_localkey")
  31: optional i32 npc_script_localkey
  4: optional string description (text = "description_localkey")
  41: optional i32 description_localkey
}

struct questInfo_data {
  1: optional i32 meta_id
  42: optional ardo_define.Milestone milestone
  2: optional zonetype_e zone_type
  3: optional i32 group_num
  4: optional string group_name (text = "group_name_localkey", dropped = "true")
  41: optional i32 group_name_localkey
  5: optional i32 chapter_num
  6: optional string chapter_name (text = "chapter_name_localkey", dropped = "true")
  61: optional i32 chapter_name_localkey
  7: optional string chapter_story (text = "chapter_story_localkey", dropped = "true")
  71: optional i32 chapter_story_localkey
  8: optional list<reward_list> reward_lists
  9: optional list<quest_list> quest_lists
  10: optional i32 end_quest_meta_id
  11: optional i32 end_quest_reward_meta_id
  12: optional i32 rewardstep_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, questInfo_data> infos
}
