namespace netstd npc_meta

enum NpcType_e {
  _BEGIN = 0
  Normal = 1
  type2 = 2
  GuildQuestMaster = 3
  type4 = 4
  type5 = 5
  type6 = 6
  Timespace = 7
  EventQuestHelper = 8
  _STORE_BEGIN = 1000
  VehicleStore = 1001
  fishingStore = 1002
  farm_store = 1003
  spa_store = 1004
  event_store = 1005
  colosseum_store = 1006
  seafishing_marina = 1007
  highmission_store = 1008
  donation_store = 1009
  field_pvp_store = 1010
  _STORE_END = 1100
  _END = 10000
}

enum TextureRect_e {
  _BEGIN = 0
  None = 1
  LEFT = 2
  RIGHT = 3
  ALL = 4
  _END = 5
}

enum TextureScale_e {
  _BEGIN = 0
  Small = 1
  Medium = 2
  Large = 3
  _END = 4
}

struct npc_data {
  1: optional i32 meta_id
  2: optional string voice
  4: optional list<i32> dialogueIds
  5: optional string ProfileData
  8: optional i32 ProfileOpenStep
  9: optional i32 unit_meta_id
  91: optional TextureRect_e texture_rect
  10: optional string ProfileImage
  11: optional NpcType_e npc_type
  12: optional string ProfileImage_simple
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, npc_data> infos
}
