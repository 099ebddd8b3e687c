namespace netstd guild_meta

include "money_meta.thrift"

enum GuildUnlockType_e {
  Nest = 0
  Alliance = 1
  Shop = 2
  Buff = 3
  Dungeon = 4
  LordWar = 5
  GuildWar = 6
  BuffTab = 7
}

enum GuildBuffGroup_e {
  Generic = 0
}

struct GuildLevelInfo {
  1: optional i32 level
  2: optional i32 need_exp
  3: optional i32 battleslot_count
  4: optional i32 max_member
  5: optional i16 donation_count
  6: optional i16 reward_count
  7: optional i16 guild_storage
}

struct GuildEmblemInfo {
  1: optional string path
  2: optional bool real_money_item
}

struct GuildRaidInfo {
  1: optional i32 dungeon_meta_id
  2: optional i32 open_level
}

struct GuildDonation {
  1: optional money_meta.money_type_e donate_type
  2: optional i32 donate_unit_amount
  4: optional i32 reward_guild_exp
  5: optional i32 reward_pc_contribution
  6: optional i32 reward_pc_point
  7: optional i32 cost_reset
  8: optional i16 reset_limit
  9: optional i32 reward_guild_gold
}

struct GuildBuff {
  1: optional i32 buff_meta_id
  3: optional GuildBuffGroup_e group
}

struct GuildUnlock {
  1: optional i32 level
  2: optional GuildUnlockType_e type
  3: optional i32 value
  4: optional string note
  5: optional i32 local_key
}

struct guild_data {
  1: optional i32 meta_id
  111: optional string meta_name
  112: optional string meta_note
  2: optional list<GuildLevelInfo> level_infos
  3: optional i32 create_gold
  4: optional i32 create_level
  5: optional i32 exp_rate
  6: optional list<GuildEmblemInfo> emblem_infos
  8: optional list<GuildRaidInfo> raid_infos
  9: optional list<GuildDonation> donations
  10: optional list<GuildBuff> buffs
  11: optional list<GuildUnlock> unlocks
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, guild_data> infos
}
