namespace netstd ardo_msg_define

include "ardo_define.thrift"
include "ardo_define_guild.thrift"

enum ZoneFindType_e {
  _BEGIN = 0
  _PUBLIC_ZONE = 1
  _PRIVATE_ZONE = 2
  _END = 3
}

enum ZoneStateType_e {
  _BEGIN = 0
  Progress = 1
  REMOVEZONE = 100
  DungeonEnd = 101
  _END = 102
}

enum ProfileAge_e {
  _BEGIN = 0
  Age_Late10 = 1
  Age_Early20 = 2
  Age_Late20 = 3
  Age_Early30 = 4
  Age_Late30 = 5
  Age_Early40 = 6
  Age_Late40 = 7
  Age_Late50 = 8
  _END = 9
}

enum ProfileJob_e {
  _BEGIN = 0
  Job_Student = 1
  Job_University = 2
  Job_Employee = 3
  Job_Business = 4
  Job_Professional = 5
  Job_Jobless = 6
  _END = 7
}

enum ProfileStyle_e {
  _BEGIN = 0
  Style_Man1 = 10
  Style_Man2 = 11
  Style_Man3 = 12
  Style_Man4 = 13
  Style_Man5 = 14
  Style_Woman1 = 20
  Style_Woman2 = 21
  Style_Woman3 = 22
  Style_Woman4 = 23
  Style_Woman5 = 24
  _END = 25
}

enum GetItemPlace_e {
  _BEGIN = 0
  GetItemPlace_Dungeon = 1
  GetItemPlace_Monster = 2
  GetItemPlace_Gimmick = 3
  GetItemPlace_Store = 4
  GetItemPlace_Mail = 5
  GetItemPlace_Quest = 6
  GetItemPlace_GuildQuest = 7
  GetItemPlace_GuildMission = 8
  GetItemPlace_GuildWar = 9
  GetItemPlace_Making = 10
  GetItemPlace_Randombox = 11
  GetItemPlace_GuildRank = 12
  GetItemPlace_GrowthFund = 13
  GetItemPlace_FixedCharge = 14
  GetItemPlace_ATTENDANCE = 15
  GetItemPlace_ATTENDANCE_CONTINUE = 16
  GetItemPlace_ATTENDANCE_EVENT = 17
  GetItemPlace_COSTUME_COLLECTION = 18
  GetItemPlace_PLAYTIME = 19
  GetItemPlace_CASHSHOP_BUY = 20
  GetItemPlace_Farm = 21
  GetItemPlace_Compose = 22
  GetItemPlace_PremiumTicket = 23
  GetItemPlace_Conduct = 24
  GetItemPlace_LordWar = 25
  GetItemPlace_GuildMasterStore = 26
  GetItemPlace_LordWarItem = 27
  GetItemPlace_Maribel_quality_open = 28
  GetItemPlace_Maribel_quality_reward = 29
  GetItemPlace_GrowthSupply = 30
  GetItemPlace_Ask_out = 31
  GetItemPlace_couple_reward = 31
  GetItemPlace_Fishing = 32
  GetItemPlace_SeaFishing = 33
  GetItemPlace_PetMating = 34
  GetItemPlace_PetExploring = 35
  GetItemPlace_Colosseum = 36
  GetItemPlace_Event_Dungeon = 37
  GetItemPlace_Outbreak = 38
  _END = 39
}

enum Invitation_e {
  _BEGIN = 0
  None = 1
  Friends = 2
  All = 3
  _END = 4
}

enum bookcategory_e {
  Equipment = 1
  Plate = 2
  Treasuremap = 3
  Mine = 4
  Gather = 5
  Fish = 6
  Farm = 7
}

enum Contribution_Type {
  _BEGIN = 0
  damage = 1
}

enum language_e {
  all = 0
  korean = 1
  english = 2
  thai = 3
}

enum guild_display_type {
  guild = 0
  alliance = 1
}

enum social_relationship {
  _BEGIN = 0
  _friend = 1
  recommend_friend = 2
  recv_invitation = 3
  send_invitation = 4
  both_invitation = 5
  _END = 6
}

enum PurchaseBase_e {
  _BEGIN = 0
  TARVEL = 1
  AOS = 2
  IOS = 3
  _END = 4
}

enum grant_type_e {
  _BEGIN = 0
  AUTHORIZATION = 1
  REFRESH = 2
  _END = 3
}

enum SystemLanguage {
  Afrikaans = 0
  Arabic = 1
  Basque = 2
  Belarusian = 3
  Bulgarian = 4
  Catalan = 5
  Chinese = 6
  Czech = 7
  Danish = 8
  Dutch = 9
  English = 10
  Estonian = 11
  Faroese = 12
  Finnish = 13
  French = 14
  German = 15
  Greek = 16
  Hebrew = 17
  Hungarian = 18
  Hugarian = 18
  Icelandic = 19
  Indonesian = 20
  Italian = 21
  Japanese = 22
  Korean = 23
  Latvian = 24
  Lithuanian = 25
  Norwegian = 26
  Polish = 27
  Portuguese = 28
  Romanian = 29
  Russian = 30
  SerboCroatian = 31
  Slovak = 32
  Slovenian = 33
  Spanish = 34
  Swedish = 35
  Thai = 36
  Turkish = 37
  Ukrainian = 38
  Vietnamese = 39
  ChineseSimplified = 40
  ChineseTraditional = 41
  Unknown = 42
  All = 100
}

struct room_member_info {
  11: optional i64 pc_db_id
  1: optional i16 pc_level
  2: optional i32 character_meta_id
  3: optional string pc_name
  5: optional i32 cp
  6: optional i32 rating
  7: optional string guild_name
  8: optional bool is_ready
  9: optional ardo_define.Role_e role
  10: optional bool is_master
  12: optional bool is_hide
}

struct room_info {
  1: optional i64 room_id
  2: optional i32 zone_meta_id
  3: optional i8 difficulty
  4: optional i32 avg_cp
  5: optional i64 make_time
  6: optional list<room_member_info> members
  7: optional i32 max_member_count
  8: optional bool is_public
  9: optional i32 entrance_cooltime
}

struct roomlist_info {
  1: optional i64 room_id
  2: optional i32 zone_meta_id
  3: optional i8 difficulty
  4: optional i32 avg_cp
  5: optional i32 member_count
  6: optional i32 max_member_count
  61: optional i32 match_min_player_count
  7: optional i8 role_dealer_count
  8: optional i8 role_tanker_count
  9: optional i8 role_supporter_count
}

struct timespace_record_info {
  1: optional i32 zone_meta_id
  2: optional i32 point
  3: optional i32 challenge_count
  4: optional i32 success_count
}

struct rank_info {
  1: optional i32 rank
  2: optional i64 point_64
  3: optional i32 point_reward_recv_index
}

struct versus_record {
  1: optional i16 win
  2: optional i16 battle
}

struct title_info {
  1: optional i32 title_meta_id
  2: optional ardo_define.TitleType_e title_type
  3: optional i64 get_date
  4: optional i64 expire_date
}

struct zone_event {
  1: optional i64 service_id
  2: optional i32 zone_meta_id
  3: optional ardo_define.AreaType_e zone_type
  4: optional i64 start_time
  5: optional i64 end_time
  6: optional bool hottime_flag
  7: optional bool pk_zone_flag
  8: optional i32 dungeon_meta_id
  9: optional i32 reward_loop_count
  10: optional i32 group_id
  11: optional i32 value
}

struct remove_social {
  1: optional i64 user_guid = -1
  2: required i64 actor_pc_db_id
  3: required i64 target_pc_db_id
}

struct social_list {
  1: optional i64 user_guid = -1
  2: required i64 actor_pc_db_id
  3: required i64 user_db_id
  4: required social_relationship relationship
  5: required string search_name
  6: required i16 my_level
  7: required i16 my_profile_sex
  8: required i16 recv_invitation_count
}

struct ClientOption {
  1: optional bool use_recovery_potion = true
  2: optional i32 use_recovery_gauge = 30
  3: optional bool use_ability_potion = false
  4: optional bool use_special_potion = false
  5: optional Invitation_e party_invitation = Invitation_e._BEGIN
  6: optional Invitation_e timespace_invitation = Invitation_e._BEGIN
  9: optional Invitation_e pet_mating_invitation = Invitation_e.All
  10: optional Invitation_e pet_play_invitation = Invitation_e.All
  11: optional bool auto_equip_potion = true
  12: optional Invitation_e pvp_invitation = Invitation_e.All
  13: optional guild_display_type guild_display = guild_display_type.guild
  14: optional Invitation_e guild_invitation = Invitation_e._BEGIN
}

struct PcProfile {
  1: optional i32 title
  2: optional i16 sex
  3: optional string area
  4: optional ProfileAge_e age
  5: optional ProfileJob_e job
  6: optional ProfileStyle_e style
  7: optional ProfileStyle_e ideal_type
  8: optional string introduce
}

struct growth_point {
  1: optional i32 potential
  2: optional i32 combatMission
  3: optional i32 vehicle
  4: optional i32 pet
  5: optional i32 equip
  6: optional i32 skill
  7: optional i32 skillPlate
  8: optional i32 links
  9: optional i32 reinforce
  10: optional i32 title
  11: optional i32 specialization
  12: optional i32 costume
}

struct pc_records {
  1: optional map<string, rank_info> rank_points
  2: optional ardo_define.season_rank_info season_info
}

struct ServerNetInfo {
  2: optional string ip
  3: optional i32 port
}

struct ArdoMessageHeader2 {
  1: optional i64 user_guid = -1
}

struct couple_info {
  1: optional i64 couple_db_id
  2: optional i64 couple_pc_db_id
  3: optional ardo_define.propose_state couple_state
  4: optional i64 state_change_date
  5: optional i64 next_recv_reward_date
  6: optional i8 is_online
  7: optional i32 propose_meta_id
}

struct npc_like {
  1: optional i32 meta_id
  2: optional i32 favor_value
  3: optional i32 artworkflag
}

struct match_member_info {
  1: optional i64 pc_db_id
  2: optional i32 character_meta_id
  3: optional string name
  4: optional i32 level
  5: optional i32 job
  6: optional double win_rate
  7: optional i64 guild_db_id
  8: optional string guild_name
  9: optional i32 guild_emblem
  10: optional i64 team_id
  11: optional i32 ranking_point
  12: optional i32 win_count
  13: optional ardo_define.Role_e role
  14: optional i32 matching_point
  15: optional i64 user_guid
  16: optional bool is_bot = false
}

struct colosseum_record {
  11: optional ardo_define_guild.GuildWarType_e colosseum_type
  1: optional i32 win
  2: optional i32 battle
  3: optional i16 best_straight_win
  4: optional i16 best_straight_lose
  5: optional i16 curr_straight
  6: optional bool last_record
  7: optional map<ardo_define.JobType_e, versus_record> vs_records
  8: optional i32 matching_point
  9: optional i16 diff_day_last_use
  10: optional i32 season_id
}

struct add_social {
  1: optional i64 user_guid = -1
  2: required i64 actor_pc_db_id
  3: required i64 target_pc_db_id
  4: required string target_pc_name
}

struct accept_social {
  1: optional i64 user_guid = -1
  2: required i64 actor_pc_db_id
  3: required i64 target_pc_db_id
}

struct collection_info {
  1: optional i32 collection_meta_id
  2: optional list<i32> collections
  3: optional bool is_recv_reward
  4: optional bool is_complete
}

struct collectionbook_info {
  1: optional bookcategory_e category
  2: optional collection_info normal
  3: optional list<collection_info> sets
}

struct DungeonCountInfo {
  1: optional i32 meta_id
  2: optional i32 max_count
  3: optional i32 use_count
  4: optional i32 full_party_count
  5: optional i32 received_reward_count
}

struct conduct_reward {
  1: optional i32 conduct_meta_id
  2: optional ardo_define.ConductReward_e type
  3: optional i32 step
}

struct deploy_info {
  1: optional i64 pc_db_id
  2: optional i32 unit_meta_id
  3: optional i32 deploy_level
  4: optional i16 level_variation
}

struct deploy_simpleinfo {
  1: optional i64 pc_db_id
  2: optional i32 level
  3: optional string name
  4: optional i32 guild_emblem
  5: optional string guild_name
}

struct outbreak_contribute_info {
  1: optional string name
  2: optional i32 instant_id
  3: optional i32 ranking
  4: optional i32 prev_ranking
  5: optional i32 contribute
}

struct plateslot_optionadd_info {
  1: optional i32 slot
  2: optional i32 option_meta_id
  3: optional bool is_lock
}

struct potential_info {
  1: optional i32 potential_meta_id
  2: optional i32 level
}

struct TermQuestInfo {
  1: optional string reset_date
  2: optional i32 quest_group_meta_id
}

struct costumegacha_info {
  1: optional i32 costumegacha_meta_id
  2: optional i32 costumegacha_summon_count
  3: optional bool reward_complete
}
