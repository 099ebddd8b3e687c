namespace netstd store_meta

include "ardo_define.thrift"
include "npc_meta.thrift"

enum store_category_e {
  _BEGIN = 0
  money_diamond = 1
  money_gold = 2
  equipment = 3
  material = 4
  guild_metertial = 6
  vehicle = 10
  farm = 11
  fishing = 12
  colosseum = 13
  spa = 14
  pet = 15
  event_ = 16
  costume = 17
  useitem_hpportion = 18
  useitem_energy = 19
  useitem_material = 20
  useitem_ticket = 22
  useitem_consume = 23
  useitem_growup = 24
  package_special = 25
  package_group1 = 26
  package_group2 = 27
  money_diamond_green = 28
  money_diamond_red = 29
  useitem_etc = 30
  package_growthfund = 31
  package_group3 = 32
  package_group4 = 33
  package_group5 = 34
  package_group6 = 35
  event_group1 = 36
  event_group2 = 37
  guild_metertial_master = 38
  high_mission = 39
  territory = 40
  package_growthsupply = 41
  field_pvp = 42
  package_group7 = 43
  package_group8 = 44
  _END = 45
}

struct life_store_data {
  1: optional string npc_name (text = "npc_name_localkey")
  2: optional i32 npc_name_localkey
  3: optional string npc_description (text = "npc_description_localkey")
  4: optional i32 npc_description_localkey
  5: optional string icon_name
  6: optional string bg_path
  7: optional string npc_path
  8: optional npc_meta.TextureRect_e npc_rect
  9: optional string shop_title (text = "shop_title_localkey")
  10: optional i32 shop_title_localkey
  11: optional ardo_define.DisplayUIType_e asset_type
}

struct store_data {
  1: optional i32 meta_id
  13: optional string meta_name
  14: optional string meta_note
  2: optional store_category_e type
  3: optional string category_name (text = "category_name_localkey", dropped = "true")
  4: optional i32 category_name_localkey
  41: optional i32 category_order
  5: optional bool small_slot
  7: optional list<life_store_data> store_infos
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, store_data> infos
}
