namespace netstd ardo_msg_inventory

include "ardo_define.thrift"
include "ardo_msg_define.thrift"
include "item_meta.thrift"

enum inventory_expansion_type_e {
  _BEGIN = 0
  item = 1
  vehicle = 2
  _END = 3
}

enum making_type_e {
  _BEGIN = 0
  making = 1
  farm = 2
  seafish = 3
  pet_explore = 4
  _END = 5
}

enum costume_equip_index_e {
  _BEGIN = 0
  COSTUME_MAIN_WEAPON_INDEX_1 = 1
  COSTUME_MAIN_WEAPON_INDEX_2 = 2
  COSTUME_HELMET_INDEX = 3
  COSTUME_ARMOUR_INDEX = 4
  COSTUME_SHOES_INDEX = 5
  COSTUME_WING_INDEX = 6
  COSTUME_CHAIR_INDEX = 7
  _END = 8
}

enum costumegacha_summon_type_e {
  summon_1 = 1
  summon_10 = 2
}

struct equipInfos {
  1: optional map<i32, i64> item_db_ids
  6: optional map<i32, i64> plate_item_db_ids
}

struct Equip_Item_Info2 {
  1: required i32 item_meta_id
  2: required i32 index
}

struct Equip_Item_Info {
  1: optional i32 item_meta_id
  2: optional item_meta.EquipType_e item_equip_type
}

struct Material_Item_Info {
  1: optional i64 itemdbid
  2: optional i32 itemCount
}

struct sn_items_add {
  2: optional list<ardo_define.ItemInfo> items
  3: optional bool hide_auto_equip
  4: optional bool add_effect = true
  5: optional bool pet_effect
  6: optional ardo_msg_define.GetItemPlace_e get_itemplace_type
}

struct sn_items_update {
  2: optional list<ardo_define.ItemInfo> items
}

struct sn_items_remove {
  2: optional list<i64> items
}

struct sn_item_activated {
  1: optional i64 item_dbid
  2: optional bool is_activated
}

struct cq_items_equip {
  1: optional equipInfos equipinfos
  2: optional bool auto_change_socket
  3: optional bool auto_relocate
}

struct sa_items_equip {
  1: optional equipInfos equipinfos
}

struct cn_item_swapmainweapon {}

struct sn_item_swapmainweapon {
  2: optional i32 logicunit_instant_id
  301: optional i32 equip_weapon
  302: optional i32 equip_helmet
  303: optional i32 equip_armour
  304: optional i32 equip_shoes
  305: optional i32 equip_wing
}

struct sn_items_equip {
  2: optional i32 unit_instant_id
  301: optional i32 equip_weapon
  302: optional i32 equip_helmet
  303: optional i32 equip_armour
  304: optional i32 equip_shoes
  305: optional i32 equip_wing
}

struct cq_item_use {
  2: optional i64 itemdbid
  3: optional i32 itemmetaid
}

struct sa_item_use {
  3: optional i64 itemdbid
  4: optional i32 itemmetaid
}

struct cq_items_sell {
  3: optional list<Material_Item_Info> sell_items
}

struct sa_items_sell {}

struct cq_item_lock {
  1: optional i64 item_dbid
  2: optional bool is_lock
}

struct sa_item_lock {
  1: optional i64 item_dbid
  2: optional bool is_lock
}

struct cq_item_relocate {
  2: optional i64 target_item_dbid
  3: optional i64 material_item_dbid
}

struct sa_item_relocate {
  1: optional list<ardo_define.ItemInfo> resultItems
}

struct cq_item_detail {
  1: optional i64 item_dbid
  2: optional i32 item_meta_id
  3: optional i64 maker_pc_dbid
}

struct sa_item_detail {
  1: optional i64 item_dbid
  2: optional string maker_name
  3: optional i64 maker_pc_db_id
}

struct cq_inventory_expansion {
  1: optional inventory_expansion_type_e type
  2: optional i32 expansion_count
}

struct sa_inventory_expansion {
  1: optional inventory_expansion_type_e type
  2: optional i32 intentory_max_size
}

struct cq_autoconsume_regist {
  2: optional Equip_Item_Info auto_consume_item
  3: optional i32 slot_index
}

struct sa_autoconsume_regist {
  3: optional Equip_Item_Info auto_consume_item
  4: optional i32 slot_index
}

struct cq_randombox_item_open {
  1: optional i64 item_db_id
  2: optional i32 open_count
}

struct sa_randombox_item_open {
  1: optional i64 item_db_id
  2: optional i32 open_count
  3: optional list<ardo_define.RewardInfo> asset_rewards
  4: optional list<ardo_define.ItemInfo> reward_items
}

struct sa_randombox_result {
  1: optional list<ardo_define.RewardInfo> asset_rewards
  2: optional list<ardo_define.ItemInfo> reward_items
}

struct cq_use_compost_item {
  1: optional i64 compost_item_db_id
  2: optional i32 crop_instant_id
}

struct making_item {
  1: optional i64 db_id
  2: optional i32 recipe_meta_id
  3: optional i64 start_time
  4: optional i64 complete_time
  5: optional i32 spawn_pos_index
  6: optional making_type_e type = making_type_e.making
  7: optional i32 material_item_meta_id
  8: optional i64 exploring_pet_db_id
}

struct sa_use_compost_item {
  1: optional i32 crop_instant_id
  2: optional making_item item
  3: optional i32 compost_item_meta_id
}

struct cq_item_enhance {
  2: optional i64 targetitemdbid
  3: optional i64 material_item_dbid
  4: optional i64 protect_item_dbid
}

struct sa_item_enhance {
  1: optional ardo_define.ItemInfo resultItem
}

struct cq_item_transcend {
  2: optional bool use_add_probability
  3: optional i64 target_item_dbid
}

struct sa_item_transcend {
  2: optional i64 target_item_dbid
  4: optional ardo_define.ItemInfo result_item
  5: optional i32 transcend_fail_num
}

struct cq_transcend_fail_num {}

struct sa_transcend_fail_num {
  2: optional i32 transcend_fail_num
}

struct cq_transcend_capsule_make {
  2: optional i32 capsule_make_count
}

struct sa_transcend_capsule_make {}

struct cq_item_transcend_relocate {
  1: optional i64 target_item_dbid
  2: optional i64 material_item_dbid
}

struct sa_item_transcend_relocate {
  1: optional list<ardo_define.ItemInfo> resultItems
}

struct socketitem_equip_Info {
  1: optional i64 targetitemdbid
  2: optional i64 socketitemdbid
}

struct cq_socketitem_equip {
  1: optional list<socketitem_equip_Info> infos
}

struct sa_socketitem_equip {
  1: optional list<socketitem_equip_Info> infos
}

struct cq_item_growth_add_exp {
  2: optional i64 item_db_id
  4: optional list<Material_Item_Info> materials
}

struct sa_item_growth_add_exp {
  1: optional i64 item_db_id
  2: optional i32 item_meta_id
  3: optional i32 item_exp
  4: optional list<Material_Item_Info> materials
}

struct cq_item_growth {
  2: optional i64 item_db_id
}

struct sa_item_growth {
  3: optional i64 item_db_id
  4: optional i32 new_item_meta_id
  5: optional i64 material_item_db_id
  6: optional i32 remain_material_item_count
}

struct cq_item_fabricating {
  1: optional i64 item_db_id
}

struct sa_item_fabricating {
  1: optional i64 item_db_id
  2: optional i32 new_item_meta_id
  3: optional i64 material_item_db_id
  4: optional i32 remain_material_item_count
}

struct cq_socketitem_awaken {
  2: optional i64 item_db_id
  3: optional list<i64> material_item_db_ids
}

struct sa_socketitem_awaken {
  3: optional i64 item_db_id
  4: optional i32 awaken_itemset_meta_id
  5: optional list<Material_Item_Info> material_iteminfos
}

struct cq_grind {
  1: optional i64 item_db_id
  2: optional list<ardo_define.ItemGrade_e> lock_slots
}

struct sa_grind {
  1: optional i64 item_db_id
}

struct cq_grind_option {
  1: optional i64 item_db_id
  2: optional bool apply
}

struct sa_grind_option {
  1: optional i64 item_db_id
}

struct cq_plateslot_optionadd_list {}

struct sa_plateslot_optionadd_list {
  1: optional i32 pageno
  11: optional i32 platepagecount
  2: optional map<i32, ardo_msg_define.plateslot_optionadd_info> infos
}

struct cq_plate_mod_page {
  1: optional i32 pageno
}

struct sa_plate_mod_page {
  1: optional i32 pageno
}

struct cq_plateslot_expansion {}

struct sa_plateslot_expansion {
  1: optional i32 plateslot_page
}

struct cq_plateslot_optionadd {
  1: optional i32 slot
}

struct sa_plateslot_optionadd {
  1: optional ardo_msg_define.plateslot_optionadd_info info
}

struct cq_plateslot_lock {
  1: optional i32 slot
}

struct sa_plateslot_lock {
  1: optional i32 slot
  2: optional bool is_lock
}

struct cq_plate_compose {
  1: optional list<i64> materials
}

struct sa_plate_compose {
  1: optional i32 item_meta_id
}

struct cq_plate_optionadd {
  1: optional i64 item_dbid
}

struct sa_plate_optionadd {
  1: optional i64 item_dbid
}

struct cq_making_list {
  1: optional making_type_e type = making_type_e.making
}

struct makinglevel_info {
  1: optional i32 makinglevel_meta_id
  21: optional i32 makinglevel_level
  3: optional i32 makinglevel_exp
}

struct sa_making_list {
  2: optional i32 room_count
  3: optional list<making_item> making_item_list
  4: optional double time_diamond
  5: optional i32 max_room_count
  6: optional making_type_e type = making_type_e.making
  7: optional list<makinglevel_info> makinglevel_info_list
  8: optional list<i32> farm_open_slot_list
}

struct cq_making_get {
  2: optional i64 db_id
  3: optional bool just
  4: optional making_type_e type = making_type_e.making
  5: optional i32 crops_instant_id
}

struct sa_making_get {
  2: optional i64 db_id
  3: optional bool just
  4: optional making_type_e type = making_type_e.making
  5: optional i32 crops_instant_id
  6: optional list<makinglevel_info> makinglevel_info_list
  7: optional list<ardo_define.ItemInfo> making_items
}

struct cq_making_cancel {
  2: optional i64 db_id
}

struct sa_making_cancel {
  2: optional i64 db_id
}

struct cq_making_add {
  2: optional i32 recipe_meta_id
  3: optional making_type_e type = making_type_e.making
  4: optional i32 crops_instant_id
  5: optional i64 bait_item_db_id
}

struct sa_making_add {
  2: optional making_item item
}

struct cq_making_room {
  2: optional making_type_e type = making_type_e.making
  3: optional i32 crops_instant_id
}

struct sa_making_room {
  2: optional i32 room_count
  3: optional making_type_e type = making_type_e.making
}

struct cq_making_bookmarklist {}

struct sa_making_bookmarklist {
  1: optional list<i32> bookmark_list
}

struct cq_making_add_bookmark {
  1: optional i32 recipe_meta_id
}

struct sa_making_add_bookmark {
  1: optional i32 recipe_meta_id
}

struct cq_making_del_bookmark {
  1: optional i32 recipe_meta_id
}

struct sa_making_del_bookmark {
  1: optional i32 recipe_meta_id
}

struct sn_making_add_recipe {
  1: optional i32 recipe_meta_id
}

struct cq_making_recipe {}

struct sa_making_recipe {
  1: optional list<i32> recipes
}

struct cq_collection_list {}

struct sa_collection_list {
  1: optional list<ardo_msg_define.collection_info> collections
}

struct cq_collection_recv_reward {
  1: optional i32 collection_meta_id
}

struct sa_collection_recv_reward {
  1: optional i32 collection_meta_id
}

struct sn_collection_update {
  1: optional list<ardo_msg_define.collection_info> collections
}

struct cq_collectionbook_list {}

struct sa_collectionbook_list {
  1: optional list<ardo_msg_define.collectionbook_info> collectionbooks
}

struct sa_collectionbook_recv_reward {
  1: optional i32 collection_meta_id
}

struct sn_collectionbook_update {
  1: optional list<ardo_msg_define.collection_info> collections
  2: optional i32 collectionbook_meta_id
  3: optional i32 item_meta_id
}

struct cq_collectionbook_add {
  1: optional i64 item_dbid
}

struct sa_collectionbook_add {
  1: optional i64 item_dbid
  2: optional i32 item_meta_id
}

struct sn_collectionbook_stepup {
  1: optional i32 collectionbook_meta_id
  2: optional i32 step
}

struct cq_collectionbook_recv_reward {
  1: optional i32 collection_meta_id
}

struct cq_costume_list {}

struct sa_costume_list {
  31: optional map<i32, i32> costumes
  4: optional bool costume_gacha_flag
}

struct sn_costume_add {
  1: optional list<i32> add_costume_meta_ids
}

struct costume_equip_Info {
  1: optional map<i32, i32> costume_equips
  2: optional i32 system_costume_meta_id
  3: optional bool disabled_helmet
  4: optional bool disabled_all_costume
}

struct cq_costume_equip {
  2: optional costume_equip_Info equip_info
}

struct sa_costume_equip {
  3: optional costume_equip_Info equip_info
}

struct cq_costume_chair_sit {
  1: optional i32 costume_chair_meta_id
}

struct sa_costume_chair_sit {
  1: optional i32 costume_chair_meta_id
}

struct sn_costume_chair_sit {
  2: optional i32 unitInstanceId
  3: optional i32 costume_chair_meta_id
}

struct costume_extraction_info {
  1: optional i32 costume_extraction_meta_id
  2: optional costume_equip_index_e slot_idx
  3: optional i32 list_idx
  4: optional i32 ability_meta_id
  5: optional bool is_apply
}

struct sn_costume_extraction_list {
  1: optional list<costume_extraction_info> infos
}

struct cq_costume_extraction {
  2: optional i32 costume_meta_id
}

struct costume_extraction_decide_info {
  1: optional i32 extraction_costume_meta_id
  2: optional costume_equip_index_e extraction_slot_idx = costume_equip_index_e._BEGIN
  3: optional list<i32> extraction_abilitys
}

struct sn_costume_extraction {
  1: optional costume_extraction_decide_info info
}

struct cq_costume_extraction_decide {
  1: optional bool decide
  2: optional i32 no
}

struct sa_costume_extraction_decide {}

struct costumegacha_product_info {
  1: optional i32 costumegacha_meta_id
  2: optional i32 costumegacha_summon_count
  3: optional bool reward_complete
  4: optional i64 start_date
  5: optional i64 end_date
}

struct cq_costumegacha_product_list {}

struct sa_costumegacha_product_list {
  1: optional list<costumegacha_product_info> costumegacha_product_infos
}

struct cq_costumegacha_summon {
  1: optional i32 costumegacha_meta_id
  2: optional costumegacha_summon_type_e summon_type
}

struct sa_costumegacha_summon {
  1: optional i32 costumegacha_meta_id
  2: optional i32 costumegacha_summon_count
  3: optional list<i32> costumes
}

struct cq_costumegacha_reward {
  1: optional i32 costumegacha_meta_id
}

struct sa_costumegacha_reward {
  1: optional i32 costumegacha_meta_id
  2: optional bool reward_complete
  3: optional list<i32> costumes
}

struct cq_costumegacha_disassemble {
  1: optional map<i32, i32> disassemble_costumes
}

struct sa_costumegacha_disassemble {
  1: optional map<i32, i32> disassemble_costumes
}

struct cq_costumegacha_buy_list {}

struct sa_costumegacha_buy_list {
  1: optional list<i32> costumes
}

struct cq_costumegacha_buy {
  1: optional list<i32> costumes
}

struct sa_costumegacha_buy {
  1: optional list<i32> costumes
}

struct free_gacha_info {
  1: optional i32 store_product_meta_id
  2: optional i64 free_buy_time
}

struct sn_free_gacha_info {
  1: optional list<free_gacha_info> infos
}

struct cq_pet_naming {
  1: optional i64 pet_item_db_id
  2: optional string item_sub_name
}

struct sa_pet_naming {
  1: optional ardo_define.ItemInfo pet_item_info
}

struct cq_pet_equip {
  1: optional i64 pet_item_db_id
}

struct sa_pet_equip {
  1: optional i64 pet_item_db_id
}

struct cq_pet_grow {
  1: optional i64 pet_item_db_id
  2: optional list<Material_Item_Info> materials
}

struct sa_pet_grow {
  1: optional ardo_define.ItemInfo pet_item_info
  2: optional list<Material_Item_Info> materials
}

struct cq_pet_upgrade {
  1: optional i64 petbaby_item_db_id
}

struct sa_pet_upgrade {
  1: optional ardo_define.ItemInfo pet_item_info
}

struct cq_pet_gesture {
  1: optional i32 gesture_index
}

struct sa_pet_gesture {}

struct sn_pet_gesture {
  11: optional i32 pc_instant_id
  2: optional i32 gesture_index
}

struct cq_pet_explore_list {}

struct sa_pet_explore_list {
  1: optional list<making_item> making_item_list
  2: optional double time_diamond
}

struct cq_pet_explore_add {
  1: optional i64 pet_db_id
  2: optional i32 zone_meta_id
}

struct sa_pet_explore_add {
  1: optional making_item item
}

struct cq_pet_explore_get {
  1: optional i64 explore_db_id
  2: optional bool just
}

struct sa_pet_explore_get {
  1: optional i64 explore_db_id
  2: optional bool just
  3: optional list<ardo_define.ItemInfo> making_items
}

struct cq_target_equip_pet_info {
  2: optional i32 target_instant_id
}

struct sa_target_equip_pet_info {
  1: optional ardo_define.ItemInfo target_equip_pet_info
  2: optional i32 pet_buff_meta_id
  3: optional i32 pet_mating_count
}

struct cq_pet_mating_ask {
  2: optional i32 target_instant_id
}

struct sa_pet_mating_ask {}

struct sn_pet_mating_ask {
  2: optional i32 ask_instant_id
}

struct cq_pet_mating_response {
  1: optional bool accept
}

struct sa_pet_mating_response {}

struct sn_pet_mating_response {
  1: optional bool accept
}

struct sn_pet_mating_result {
  1: optional ardo_define.ItemInfo petbaby_item_info
  2: optional i32 interaction_reward_cost
}

struct cq_pet_mating_ask_cancel {}

struct sa_pet_mating_ask_cancel {}

struct sn_pet_mating_ask_cancel {
  2: optional i32 ask_instant_id
}

struct cq_pet_play_ask {
  2: optional i32 target_instant_id
  3: optional i64 pet_play_item_db_id
}

struct sa_pet_play_ask {}

struct sn_pet_play_ask {
  2: optional i32 ask_instant_id
}

struct cq_pet_play_response {
  1: optional bool accept
}

struct sa_pet_play_response {}

struct sn_pet_play_response {
  1: optional bool accept
}

struct sn_pet_play_result {
  1: optional i32 buff_meta_id
}

struct cq_pet_play_ask_cancel {}

struct sa_pet_play_ask_cancel {}

struct sn_pet_play_ask_cancel {
  2: optional i32 ask_instant_id
}

struct cq_vehicle_change {
  2: optional i64 vehicle_item_dbid
}

struct sa_vehicle_change {
  3: optional i64 vehicle_item_dbid
}

struct cq_vehicle_enhance {
  2: optional i64 targetitemdbid
  4: optional list<Material_Item_Info> materials
}

struct sa_vehicle_enhance {
  3: optional ardo_define.ItemInfo resultItem
  4: optional bool isdoubleRate
  6: optional list<Material_Item_Info> materials
}

struct cq_vehicle_summon {
  1: optional i64 vehicle_piece_item_db_id
}

struct sa_vehicle_summon {
  1: optional ardo_define.ItemInfo vehicle_item_info
}

struct cq_vehicle_upgrade {
  1: optional i64 vehicle_item_db_id
}

struct sa_vehicle_upgrade {
  1: optional ardo_define.ItemInfo vehicle_item_info
}

struct cq_vehicle_universal_piece_use {
  1: optional i64 vehicle_item_db_id
  2: optional i32 use_piece_count
  3: optional i32 vehicle_meta_id
}

struct sa_vehicle_universal_piece_use {
  1: optional ardo_define.ItemInfo vehicle_item_info
}

struct sa_vehicle_skin_change {
  1: optional ardo_define.ItemInfo vehicle_item_info
}

struct vehicle_active_stat {
  1: optional ardo_define.StatType_e statTypes
  2: optional i32 statValue
  3: optional i64 vehicle_item_dbid
  4: optional bool isChange
  5: optional i32 oldStatValue
}
