namespace netstd ardo_msg_quest

include "ardo_define.thrift"

struct StateCount {
  2: optional i32 id
  3: optional i32 count
  4: optional ardo_define.QuestCategory_e type2
  5: optional i32 max_count
}

struct QuestInfo {
  1: optional i32 questId
  2: optional list<StateCount> objectives
  3: optional i32 remainderTime
  5: optional ardo_define.QuestType_e type
  6: optional bool failed
}

struct CompletedQuestInfo {
  1: optional i32 quest_meta_id
  2: optional i16 repeat_count
}

struct LocalQuestInfo {
  1: optional i32 questMetaId
  2: optional double pos_x
  3: optional double pos_y
  4: optional double pos_z
  5: optional double angle
  6: optional i32 radius
}

struct TermQuestInfo {
  1: optional i32 questgroup_meta_id
  3: optional ardo_define.QuestTermType_e type
}

struct QuestContributeInfo {
  1: optional i32 unit_instant_id
  2: optional i32 count
}

struct sn_quest_list {
  2: optional list<QuestInfo> progressQuests
  21: optional list<QuestInfo> progressAchievements
  3: optional list<CompletedQuestInfo> completedQuests
  4: optional i32 dailymission_questgroup_meta_id
  5: optional i32 weeklymission_questgroup_meta_id
  6: optional i32 maribelquest_questgroup_meta_id
  7: optional i64 maribelquest_reset_date
  8: optional list<i32> completedQuestinfos
}

struct sn_quest_list_refresh {
  2: optional list<QuestInfo> progress_list
  3: optional ardo_define.QuestType_e type
}

struct sn_quest_local_quest_list {
  2: optional list<LocalQuestInfo> quests
}

struct sn_quest_add_local_quest {
  2: optional LocalQuestInfo quest
}

struct sn_quest_delete_local_quest {
  2: optional i32 questMetaId
}

struct sn_quest_start {
  2: optional i32 questId
  3: optional QuestInfo questInfo
  5: optional i32 warp_condition
  6: optional bool wait_levelup
}

struct sn_quest_update {
  2: optional QuestInfo questInfo
  3: optional QuestContributeInfo contribute_info
}

struct sn_quest_rewardable {
  2: optional i32 questId
  3: optional bool success
  4: optional bool show_dialogues
  5: optional bool show_result
  6: optional ardo_define.RewardGroup reward_group
  7: optional ardo_define.RewardGroup add_reward_group
  9: optional i32 warp_condition
  10: optional i32 show_notice
}

struct sn_quest_result {
  2: optional i32 questId
  3: optional bool success
  4: optional i32 repeat_count
  5: optional bool show_result_ui
}

struct cq_quest_try {
  1: optional i32 quest_meta_id
  2: optional bool ok
}

struct sa_quest_try {
  1: optional i32 quest_meta_id
  2: optional bool ok
}

struct cq_quest_giveup {
  1: optional i32 quest_meta_id
}

struct sa_quest_giveup {
  1: optional i32 quest_meta_id
}

struct cq_quest_reward {
  2: optional i32 questId
}

struct sa_quest_reward {
  3: optional i32 questId
  4: optional i32 reward_gold_tax
}

struct cq_quest_rewardall {
  1: optional list<i32> quest_meta_ids
}

struct sa_quest_rewardall {
  1: optional list<i32> quest_meta_ids
  2: optional list<ardo_define.RewardGroup> rewards
  3: optional list<i32> trouble_meta_ids
}

struct cq_quest_item_give {
  1: optional i64 give_item_db_id
  2: optional i32 give_item_count
}

struct sa_open_quest_menu {
  1: optional list<ardo_define.DailyQuestResetCount> reset_counts
}

struct cq_start_quest_at_menu {
  1: optional i32 quest_meta_id
  2: optional i32 npc_instant_id
  3: optional i32 maribel_day
}

struct sa_start_quest_at_menu {
  1: optional i32 quest_meta_id
  2: optional QuestInfo questInfo
}

struct cq_refresh_dailyrandom_quest {
  1: optional i32 zone_meta_id
}

struct sa_refresh_dailyrandom_quest {
  1: optional i32 zone_meta_id
}

struct sa_term_quest_info {
  2: optional list<TermQuestInfo> questinfos
  3: optional i32 daily_clear_value
  4: optional i32 weekly_clear_value
}

struct sn_quest_show_popup {
  1: optional i32 quest_meta_id
}

struct sn_quest_wait_alert {
  1: optional i32 quest_meta_id
}

struct cn_quest_alert {
  1: optional i32 quest_meta_id
}

struct sn_quest_give_popup {
  1: optional i32 npc_meta_id
  2: optional i32 give_item_meta_id1
  3: optional i32 give_item_count1
  4: optional i32 give_item_meta_id2
  5: optional i32 give_item_count2
}

struct sn_quest_gesture_dialog {
  2: optional i32 quest_meta_id
  3: optional i32 npc_meta_id
  4: optional i32 gesture_meta_id
}

struct sn_quest_leave_warning {
  2: optional i32 questId
}

struct sn_join_wave_quest {
  1: optional string pc_name
}

struct sn_npc_metting {
  1: optional i32 unit_insant_id
}

struct GuideButtons {
  1: optional bool dpad
  2: optional bool attack
  3: optional bool skill_active
  4: optional bool skill_relateactive
  5: optional bool skill_speical
  6: optional bool dodge
}

struct GuideGimmick {
  1: optional bool create
  2: optional double x
  3: optional double y
  4: optional double z
}

struct sn_guide {
  1: optional i32 dialogue_group
  2: optional i32 local_dialogue_group
  3: optional string cutscene
  4: optional GuideGimmick gimmick
  5: optional string tutorial_guide
  6: optional GuideButtons buttons
  7: optional i32 spirit
  8: optional bool pause
  9: optional i32 target_camera_instant_id
  10: optional bool reset_cooltime
  11: optional string quest_text
  12: optional string intro_cutscene
  13: optional string notice
  14: optional bool fake_death
  15: optional bool hide_guide_effect
  16: optional bool guide_quest_start
  17: optional bool guide_quest_end
  18: optional i32 quest_text_id
  19: optional i32 dialogue_meta_id
  20: optional string cutscene3
  21: optional i32 camera_mode
}

struct cn_guide_input {
  1: optional bool spawn_ani_completed
  2: optional bool skip_guide
  3: optional bool pet_completed
  4: optional bool cutscene3_end
}

struct cq_start_guide_quest {
  1: optional i32 quest_meta_id
}

struct sa_start_guide_quest {
  1: optional i32 quest_meta_id
}

struct cq_complete_guide_quest {
  1: optional i32 quest_meta_id
}

struct sa_complete_guide_quest {
  1: optional i32 quest_meta_id
  2: optional bool not_found
}

struct cq_mission_info {}

struct sa_mission_info {
  2: optional list<ardo_define.QuestStepInfo> quests
}

struct cq_mission_reward {
  2: optional i32 meta_id
}

struct sa_mission_reward {
  2: optional ardo_define.QuestStepInfo quest_info
}

struct sn_mission_rewardable {
  2: optional i32 meta_id
  3: optional i32 step
}

struct cq_guild_quest_list {}

struct sa_guild_quest_list {
  2: optional list<ardo_define.QuestStepInfo> proceeding_quest
}

struct cq_guild_quest_accept {
  2: optional i32 meta_id
}

struct sa_guild_quest_accept {
  2: optional ardo_define.QuestStepInfo accept_quest_info
}

struct cq_guild_quest_reward {
  2: optional i32 meta_id
}

struct sa_guild_quest_reward {
  2: optional ardo_define.QuestStepInfo quest_info
}

struct cq_guild_mission_reward {
  2: optional i32 meta_id
}

struct sa_guild_mission_reward {
  2: optional ardo_define.QuestStepInfo quest_info
}

struct sn_guild_quest_rewardable {
  2: optional i32 meta_id
  3: optional i32 step
}

struct sn_guild_mission_rewardable {
  2: optional i32 meta_id
  3: optional i32 step
}

struct cq_achievement_info {
  2: optional i32 show_notice
}

struct cq_maribel_quality_open {}

struct sa_maribel_quality_open {
  2: optional ardo_define.RewardGroup reward_group
}

struct cq_maribel_quality_list {}

struct sa_maribel_quality_list {
  1: optional list<ardo_define.maribel_quality_info> quality_list
}

struct cq_quality_reward {
  1: optional i32 quest_meta_id
}

struct sa_quality_reward {
  2: optional list<ardo_define.RewardGroup> rewards
}

struct cq_quality_rewardall {
  1: optional list<i32> quest_meta_ids
}

struct sa_quality_rewardall {
  1: optional list<i32> quest_meta_ids
  2: optional list<ardo_define.RewardGroup> rewards
  3: optional list<i32> trouble_meta_ids
}

struct sn_reputation_list {
  1: optional list<ardo_define.ReputationInfo> reputation_infos
}

struct sn_reputation_update {
  1: optional ardo_define.ReputationInfo reputation_info
}

struct sn_story_receive_reward {
  2: optional i32 meta_id
  3: optional i32 step
}

struct sn_quest_list_at_menu {}

struct sa_quest_item_give {}

struct cq_open_quest_menu {}

struct cq_refresh_event_quest {}

struct sa_refresh_event_quest {}

struct cq_term_quest_info {}
