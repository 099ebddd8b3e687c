namespace netstd quest_meta

include "ardo_define.thrift"

enum ExType_e {
  _BEGIN = 0
  Type1 = 1
  Type2 = 2
  Type3 = 3
  Quest_Nest = 5
  Quest_Colloseum = 6
  Quest_Making = 7
  Ontime = 8
  Quest_Challenge = 9
  HighMission = 10
  Quest_Jumping = 11
}

enum AcceptType_e {
  _BEGIN = 0
  Item = 1
  Quest = 2
  NpcLike = 3
  CombatPower = 4
  Title = 5
}

enum RetryType_e {
  _BEGIN = 0
  Retry_and_popup = 1
  Retry = 2
}

struct QuestObjective {
  2: optional i32 objective_meta_id
  3: optional i32 objective_condition
  4: optional string objective_string
}

struct quest_data {
  1: optional i32 meta_id
  3: optional ardo_define.Milestone milestone
  111: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  1110: optional i32 meta_name_localkey
  112: optional string meta_note
  114: optional i32 order
  2001: optional string sname (text = "sname_localkey", dropped = "true")
  20010: optional i32 sname_localkey
  2: optional ardo_define.QuestType_e type
  10: optional ardo_define.QuestTermType_e term_type
  57: optional ExType_e ex_type
  2006: optional i32 zone_meta_id
  5: optional i32 quest_meta_next
  6: optional i32 quest_meta_prior
  7: optional i16 min_level
  8: optional i16 max_level
  800: optional AcceptType_e accept_type
  801: optional i32 accept_meta_id
  802: optional i32 accept_need_count
  803: optional bool hide_list
  9: optional bool use_phase
  11: optional bool prologue
  151: optional bool fail_alert
  12: optional bool use_script
  121: optional bool use_movenpc_spawn
  13: optional i32 Time_limit
  14: optional i32 protect_target_unit_meta_id
  141: optional i32 activate_meta_id
  401: optional list<i32> spawners
  404: optional ardo_define.QuestCategory_e objective_type1
  405: optional i32 objective_meta_id1
  406: optional i32 objective_count1
  4200: optional string objective_string1 (text = "objective_string1_localkey", dropped = "true")
  42: optional i32 objective_string1_localkey
  4300: optional list<QuestObjective> objective_list1
  407: optional ardo_define.QuestCategory_e objective_type2
  408: optional i32 objective_meta_id2
  409: optional i32 objective_count2
  4201: optional string objective_string2 (text = "objective_string2_localkey", dropped = "true")
  4211: optional i32 objective_string2_localkey
  4301: optional list<QuestObjective> objective_list2
  4093: optional i32 begin_dialog_group
  4094: optional i32 end_dialog_group
  4108: optional i32 reward_meta_id_basic
  4110: optional i32 reward_meta_id_quality
  27: optional i32 questextension_meta_id
  28: optional bool reward_warp
  29: optional bool accept_warp
  30: optional string reward_cut_scene
  301: optional string pre_reward_cut_scene
  302: optional string reward_start_cut_scene
  31: optional string accept_cut_scene
  32: optional ardo_define.DisplayUIType_e display_ui_type
  33: optional string display_ui_path
  34: optional string display_ui_name (text = "display_ui_name_localkey", dropped = "true")
  340: optional i32 display_ui_name_localkey
  56: optional RetryType_e retry_type
  561: optional bool repeat
  571: optional bool party_play
  36: optional i32 quest_start_recommended
  37: optional string quest_start_faceimage
  38: optional i32 npclike_meta_id
  39: optional i32 give_npc_meta_id
  50: optional i32 startPos_X
  51: optional i32 startPos_Y
  52: optional i32 startPos_Z
  53: optional i32 startZone
  54: optional i32 unit_meta_id
  55: optional string quest_with_faceimage
  551: optional bool auto_play = true
  552: optional string quest_bgm_path
  553: optional i32 clear_time_start
  554: optional i32 clear_time_end
  600: optional i32 reputation_zone
  601: optional i32 recommend_level
  602: optional bool Hide_acceptButton = false
  603: optional bool store_shortcut
  610: optional i32 reference_meta_id
  64: optional bool start_completed
}

struct SpawnPattern {
  2: optional i32 spawner_id
  4: optional i32 line_num
  6: optional i16 delay_time
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, quest_data> infos
}
