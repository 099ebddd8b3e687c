namespace netstd recipe_meta

include "ardo_define.thrift"

enum recipe_type_e {
  _BEGIN = 0
  equip = 1
  accessory = 2
  skillplate = 3
  potion = 4
  food = 5
  crops = 6
  _END = 7
}

enum filter_type_e {
  _BEGIN = 0
  weapon = 1
  armor = 2
  accessory = 3
  potential = 4
  gift = 5
  skillplate_atk = 6
  skillplate_def = 7
  skillplate_pvp = 8
  seed = 9
  spore = 10
  fish = 11
  fruit = 12
  ore = 13
  essence = 14
  etc = 15
  heal = 16
  add_atk = 17
  add_def = 18
  add_maxhp = 19
  add_crit = 20
  red_damage_dn = 21
  red_time_stun = 22
  red_time_shock = 23
  red_time_freeze = 24
  red_time_slow = 25
  red_time_silence = 26
  exp_vehicle = 27
  exp_pet = 28
  plate = 29
  special_plate = 30
  dragonjewel_evolutionstone = 31
  add_pen = 32
  add_cridam = 33
  _END = 34
}

enum filter_type2_e {
  _BEGIN = 0
  greatsword = 1
  axe = 2
  longbow = 3
  crossbow = 4
  cannon = 5
  cabala = 6
  mace = 7
  wand = 8
  helmet = 9
  armor = 10
  shoes = 11
  necklace = 12
  ring = 13
  earring = 14
  weapon = 15
  accessory = 19
  gift = 20
  sp_destruction = 21
  sp_critical = 22
  sp_limit = 23
  sp_infiltration = 24
  sp_fortress = 25
  sp_life = 26
  sp_luck = 27
  sp_gut = 28
  sp_patience = 29
  sp_rage = 30
  sp_survival = 31
  sp_will = 32
  sp_ironwill = 33
  sp_endurance = 34
  sp_tolerance = 35
  sp_overcome = 36
  dualblade = 37
  flyingsword = 38
  orb = 39
  book = 40
  scimitar = 41
  dagger = 42
  slot_01 = 43
  slot_02 = 44
  slot_03 = 45
  slot_04 = 46
  slot_05 = 47
  slot_06 = 48
  common = 49
  _END = 50
}

struct need_item {
  1: optional i32 item_meta_id
  2: optional i32 count
}

struct recipe_data {
  1: optional i32 meta_id
  13: optional ardo_define.Milestone milestone
  11: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  110: optional i32 meta_name_localkey
  111: optional string meta_note (text = "meta_note_localkey", dropped = "true")
  112: optional i32 meta_note_localkey
  2: optional bool unlock = true
  3: optional i32 complete_item_meta_id
  31: optional i32 complete_item_num = 1
  32: optional i32 Reward_meta_id
  33: optional string Reward_Icon
  24: optional ardo_define.ItemGrade_e Reward_Grade
  4: optional i32 making_time
  5: optional i32 need_gold
  51: optional i32 needEnergyPoint
  6: optional list<need_item> need_item_list
  7: optional recipe_type_e type
  71: optional filter_type_e type2
  711: optional string type2_name (text = "type2_name_localkey", dropped = "true")
  712: optional i32 type2_name_localkey
  72: optional filter_type2_e type3
  721: optional string type3_name (text = "type3_name_localkey", dropped = "true")
  722: optional i32 type3_name_localkey
  8: optional ardo_define.JobType_e job
  9: optional i32 making_level
  10: optional i32 making_acc_exp
  12: optional i32 use_limit_level
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, recipe_data> infos
}
