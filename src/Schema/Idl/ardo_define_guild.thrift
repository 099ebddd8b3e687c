namespace netstd ardo_define_guild

include "ardo_define.thrift"
include "money_meta.thrift"

const i32 APPLICANT_MAX = 30
const i32 BLACKLIST_MAX = 30
const i32 TERRITORY_CHALLENGER_MAX = 20
const i32 TERRITORY_WAR_ATTACK_TEAM_COUNT = 3

enum GuildMemberGrade_e {
  _BEGIN = 0
  Erzherzog = 1
  Duke = 2
  Count = 3
  VisCount = 4
  Baron = 5
  Master = 6
  SemiMaster = 7
  Normal = 8
  _END = 9
}

enum GuildGrade_e {
  _BEGIN = 0
  Baron = 1
  VisCount = 2
  Count = 3
  Duke = 4
  Erzherzog = 5
  Master = 6
  SemiMaster = 7
  Normal = 8
  _END = 9
}

enum GuildWarType_e {
  _BEGIN = 0
  HUNT = 1
  FreeForAll = 2
  Occupation = 3
  TerritoryWar = 4
  TeamDeathmatch = 5
  Dualmatch = 6
  ColosseumFreeForAll = 7
  Bot_Dualmatch = 8
  _END = 9
}

enum GuildWarStep_e {
  _BEGIN = 0
  Wait = 1
  CountDown = 2
  Started = 3
  TimeEnd = 5
  SuddenDeath = 7
  Ended = 8
  _END = 9
}

enum BattleSlotState_e {
  _BEGIN = 0
  EMPTY = 1
  Wait = 2
  Load = 3
  Game = 4
  End = 5
  _END = 6
}

enum battle_team_stat_e {
  _BEGIN = 0
  wait = 1
  game = 2
  lose = 3
  win = 4
  _END = 5
}

enum GuildEvent_e {
  JOINED = 1
  LEFT = 2
  REMOVED = 3
  DISBANDED = 5
  UPDATED_GRADE = 6
  UPDATED_GUILD_INFO = 7
  UPDATED_MONEY = 9
  CREATE = 10
  LEVEL_UP = 11
  SKILL = 12
  HANDED_OUT = 13
  ALLIANCE_JOINED = 14
  ALLIANCE_LEFT = 15
  ALLIANCE_REMOVED = 16
  ALLIANCE_GRADE = 17
  ALLIANCE_APPLIED = 18
  ALLIANCE_REJECTED = 19
  ALLIANCE_UPDATED = 20
  QUEST = 21
  BELONGS = 22
}

enum GuildItemSrc_e {
  None = -1
  GuildQuest = 0
  GuildMission = 1
  Stronghold = 2
  GuildWar = 3
  GuildRank = 4
  LordWar = 5
  MasterStore = 6
  LordWarItem = 7
}

enum GuildItemDst_e {
  GuildReward = 0
  AllianceReward = 1
}

struct GuildMemberInfo {
  1: optional i64 player_db_id
  2: optional i16 level
  3: optional i32 unit_meta_id
  4: optional string name
  5: optional GuildMemberGrade_e grade
  7: optional i64 join_date
  8: optional i64 last_login_date
  9: optional bool online
  10: optional i32 point
  11: optional i16 donation_count
  12: optional i16 donation_reset_count
  13: optional i32 cp
  14: optional i32 contribution
  15: optional i32 this_week_contribution
  16: optional i32 contribution_week_number
}

struct GuildInfo {
  1: optional i64 db_id
  2: optional i32 emblem
  3: optional string name
  4: optional i16 level
  5: optional i32 exp
  6: optional i32 guildwar_ranking
  7: optional i32 guildwar_ranking_point
  8: optional i32 guildwar_total_count
  9: optional i32 hunt_win_count
  10: optional i32 hunt_lose_count
  11: optional i32 free_for_all_win_count
  12: optional i32 free_for_all_lose_count
  121: optional i32 occupation_win_count
  122: optional i32 occupation_lose_count
  13: optional string introduce
  14: optional string notice
  15: optional bool automatic_join_approval
  16: optional i16 join_min_level
  17: optional bool guildwar_enabled
  18: optional list<GuildMemberInfo> members
  19: optional GuildMemberGrade_e guildwar_req_grade
  20: optional i16 applicant_count
  22: optional i32 guild_token
  23: optional i64 guild_money_gold
  24: optional i64 guild_money_key
  25: optional i32 storage_max_size
  26: optional i32 guild_rank
  27: optional i32 guild_rank_point
  28: optional i32 distribute_count
  29: optional i64 last_distribute_time
  30: optional i64 alliance_db_id
  31: optional i64 req_alliance_db_id
  32: optional i64 alliance_join_date
  33: optional i64 alliance_req_date
  34: optional i32 alliance_storage_max_size
  35: optional list<ardo_define.buy_limit_count_log> buy_limits
  36: optional i64 force_refresh_time
  37: optional i16 force_refresh_count
  38: optional i64 free_refresh_time
  39: optional i32 refresh_seed
  40: optional i32 total_cp
  41: optional i64 alliance_leave_date
  42: optional bool is_last_player
}

struct GuildInfoMinimal {
  1: optional i64 db_id
  2: optional i32 emblem
  3: optional string name
  4: optional i16 level
  6: optional i32 guild_member_count
  7: optional i32 guildwar_ranking
  71: optional i32 guildwar_ranking_point
  8: optional i32 guildwar_total_count
  9: optional i32 hunt_win_count
  91: optional i32 hunt_lose_count
  10: optional i32 free_for_all_win_count
  101: optional i32 free_for_all_lose_count
  11: optional i32 occupation_win_count
  111: optional i32 occupation_lose_count
  12: optional string guild_master_name
  13: optional bool automatic_join_approval
  14: optional i16 guild_master_level
  15: optional string introduce
  16: optional string notice
  17: optional i32 guild_token
  18: optional bool guildwar_enabled
  19: optional i32 guild_rank
  20: optional i32 guild_rank_point
  21: optional i16 join_min_level
}

struct GuildApplicantInfo {
  1: optional i64 player_db_id
  2: optional i16 level
  3: optional i32 unit_meta_id
  4: optional string name
  5: optional i64 apply_date
  6: optional i32 cp
}

struct guild_mini_info {
  6: optional i64 guild_db_id
  7: optional i32 guild_emblem
  8: optional i16 guild_level
  9: optional string guild_name
}

struct UnitGuildInfo {
  1: required i64 guild_db_id
  2: required i32 guild_emblem
  3: required string guild_name
  4: required i16 guild_level
  5: required i32 guild_point
  6: required GuildMemberGrade_e guildmember_grade
}

struct GuildStorageLog {
  1: optional bool is_input
  2: optional i64 log_date
  3: optional i32 item_meta_id
  4: optional i64 item_db_id
  5: optional i32 item_count
  6: optional GuildItemSrc_e src_type
  7: optional i32 src_meta_id
  8: optional GuildItemDst_e dst_type
  9: optional i64 dst_member_pc_db_id
  10: optional money_meta.money_type_e money_type
  11: optional i64 money_value
}

struct guild_buy_product {
  4: optional i16 guild_level
  5: optional GuildMemberGrade_e member_grade
  6: optional GuildGrade_e guild_grade
}

struct guild_command_result {
  1: optional i16 msgId
  2: optional i32 value1
  3: optional i32 value2
  4: optional string str
  5: optional GuildInfo guild_info
}

struct guild_gmcommand {
  2: optional i64 pc_db_id
  3: optional i64 guild_db_id
  4: optional i32 command
  5: optional i64 value
}

struct AllianceInfo {
  1: optional i64 db_id
  2: optional i64 master_guild_dbid
  21: optional i32 master_guild_emblem
  22: optional string master_guild_name
  3: optional i64 sub_master_guild_dbid
  4: optional i32 emblem
  5: optional bool automatic_join_approval
  6: optional i16 join_min_level
  7: optional string name
  8: optional string introduce
  9: optional string notice
  10: optional string master_pc_name
  11: optional i16 master_pc_level
  12: optional i16 alliance_member_count
  13: optional i64 alliance_total_cp
  14: optional i32 guild_count
  15: optional i32 territory_count
  16: optional GuildGrade_e territorywar_req_grade
}

struct AllianceInfoMinimal {
  1: optional i64 db_id
  2: optional i32 emblem
  3: optional string name
  4: optional i32 guild_count
  5: optional i32 territory_count
  6: optional string master_pc_name
  7: optional i16 master_pc_level
  8: optional bool automatic_join_approval
  9: optional i16 join_min_level
  10: optional string introduce
}

struct alliance_applicant_info {
  1: optional i64 guild_db_id
  2: optional string name
  3: optional i32 emblem
  4: optional string master_pc_name
  5: optional i32 total_cp
  6: optional i16 territoy_count
  7: optional i64 apply_date
}

struct alliance_guild_info {
  1: optional i64 guild_db_id
  2: optional i32 emblem
  21: optional i16 level
  3: optional string name
  4: optional i64 join_date
  5: optional GuildGrade_e grade
  51: optional i16 member_count
  6: optional i32 total_cp
  7: optional i16 territory_count
  8: optional i32 contribute
}

struct alliance_member_mini_info {
  1: optional i64 pc_db_id
  3: optional i32 unit_meta_id
  4: optional i16 level
  5: optional string name
  6: optional i64 guild_db_id
  10: optional i32 cp
  11: optional i32 territory_meta_id
  12: optional ardo_define.TwarPosition twar_pos
  13: optional ardo_define.social_status status
  14: optional i64 last_login_date
}

struct BattleSlotInfo {
  1: optional i64 battleslotinfo_db_id
  2: optional GuildWarType_e guildwar_type
  3: optional i64 start_time
  31: optional i64 end_time
  4: optional GuildInfoMinimal other_guild_info
  5: optional i32 other_guild_entry_count
  6: optional i32 our_guild_entry_count
  7: optional i32 other_guild_point
  8: optional i32 our_guild_point
  9: optional bool other_is_blue_team
  10: optional BattleSlotState_e battle_slot_state
  11: optional ardo_define.Event_Zone_Step_e guildwar_step
  12: optional i32 zone_meta_id
  13: optional bool is_win
  14: optional i32 acc_guild_point
}

struct battle_slot_guild_info {
  1: optional GuildInfoMinimal guild_info
  2: optional i32 entry_count
  3: optional i32 point
  4: optional battle_team_stat_e stat
}

struct TerritoryBattleSlotInfo {
  1: optional i64 battleslotinfo_db_id
  3: optional i64 start_time
  31: optional i64 end_time
  4: optional battle_slot_guild_info defend_guild_info
  5: optional list<battle_slot_guild_info> attack_guild_infos
  6: optional BattleSlotState_e battle_slot_state
  7: optional ardo_define.Event_Zone_Step_e guildwar_step
  8: optional i32 zone_meta_id
  9: optional i64 winner_guild_db_id
  10: optional i32 acc_guild_point
}

struct territory_info {
  1: optional i32 territory_meta_id
  2: optional i64 owner_guild_db_id
  3: optional string owner_guild_name
  4: optional i32 owner_guild_emblem
  41: optional i16 owner_guild_level
  12: optional i64 owner_alliance_db_id
  13: optional string owner_alliance_name
  14: optional i32 owner_alliance_emblem
  5: optional bool is_alliance_bidding
  6: optional i16 occupation_cycle
  7: optional i16 alliance_bid_rank
  8: optional double bid_select_rate
}

struct territory_bid_info {
  1: optional i32 territory_meta_id
  2: optional i64 bid_guild_db_id
  3: optional string bid_guild_name
  31: optional i16 bid_guild_level
  32: optional i32 bid_guild_emblem
  33: optional string bid_guild_master_name
  4: optional i16 deployment
  5: optional i64 total_cp
}

struct bid_guild_info {
  1: optional i64 guild_db_id
  2: optional string guild_name
  3: optional i32 guild_emblem
  4: optional i64 alliance_db_id
  5: optional string alliance_name
  6: optional i32 alliance_emblem
  7: optional i16 ranking
  8: optional i64 bid_money
}

struct facility_info {
  1: optional i64 guild_db_id
  2: optional i64 alliance_db_id
  3: optional i32 zone_meta_id
  4: optional ardo_define.FacilityType facility_type
  5: optional i16 level
}

struct territorywar_schedule_info {
  1: optional i64 bid_begin
  2: optional i64 bid_end
  3: optional i64 war_ready
  4: optional i64 war_begin
  5: optional i64 war_end
}

struct troops_deployment {
  1: optional i64 pc_db_id
  2: optional i32 zone_meta_id
  3: optional ardo_define.TwarPosition twar_pos
}
