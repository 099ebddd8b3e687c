namespace netstd ardo_msg_lobby

include "ardo_define.thrift"
include "ardo_msg_inventory.thrift"

enum delete_e {
  JUST = 0
  RESERVE = 1
  CANCEL = 2
}

struct LobbyCharacterInfo {
  1: optional i64 db_id
  2: optional ardo_define.JobType_e jobType
  221: optional i32 changejob_meta_id
  3: optional string name
  4: optional i16 level
  5: optional i64 exp
  6: optional i16 hairColorIndex
  7: optional i16 skinColorIndex
  8: optional i16 eyeColorIndex
  9: optional i32 meta_id
  10: optional i32 hp
  11: optional i32 maxhp = -1
  12: optional i32 mp
  14: optional i32 cp
  15: optional i32 zone_meta_id
  16: optional i32 energy
  17: optional string logout_date
  20: optional i32 equip_pet_item_meta_id
  21: optional bool is_guild_member = false
  13: optional ardo_msg_inventory.costume_equip_Info equip_costume
  18: optional list<i32> default_equip_items
  19: optional list<ardo_msg_inventory.Equip_Item_Info2> equip_items
  23: optional list<i32> equip_unionskill_infos
  30: optional i64 delete_request_date
  31: optional bool is_return_character
  32: optional bool is_jumping_character
}

struct sa_lobby_characterlist {
  5: optional list<LobbyCharacterInfo> lobbycharacterInfoList
  6: optional i32 character_slot_count
  7: optional i32 character_slot_storeproduct_meta_id
  8: optional bool is_return_event
}

struct AddCharacter {
  1: optional ardo_define.JobType_e jobType
  2: optional string name
  3: optional i16 hairColorIndex
  4: optional i16 eyeColorIndex
  5: optional i16 skinColorIndex
  6: optional i32 meta_id
  7: optional i32 gold
  8: optional list<i32> default_equip_items
}

struct cq_lobby_add_character {
  2: optional AddCharacter addCharacterInfo
  3: optional i32 mini_game_reward_gold = 0
}

struct sa_lobby_add_character {
  5: optional LobbyCharacterInfo addLobbyCharacterInfo
  6: optional i32 mini_game_reward_gold = 0
}

struct cq_lobby_delete_character {
  2: optional i64 character_db_id
  3: optional delete_e type
}

struct sa_lobby_delete_character {
  3: optional i64 character_db_id
  4: optional delete_e type
  5: optional i64 delete_request_date
}

struct CharacterInfo {
  1: optional i64 db_id
  2: optional ardo_define.JobType_e jobType
  21: optional i32 changejob_meta_id
  3: optional string name
  4: optional i16 level
  5: optional i64 exp
  6: optional i16 hairColorIndex
  7: optional i16 skinColorIndex
  8: optional i16 eyeColorIndex
  9: optional ardo_msg_inventory.equipInfos equipInfos
  10: optional i32 meta_id
  11: optional i32 hp
  111: optional i32 maxhp = -1
  12: optional i32 mp
  13: optional i64 gold
  14: optional ardo_msg_inventory.costume_equip_Info equip_costume
  15: optional i32 cp
  16: optional i32 zone_meta_id
  17: optional i32 energy
  18: optional string logout_date
  19: optional list<i32> default_equip_items
}

struct cq_lobby_characterlist {}

struct cq_zone_to_lobby {}

struct sa_zone_to_lobby {}
