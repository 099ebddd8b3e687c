namespace netstd territory_meta

include "ardo_define.thrift"
include "money_meta.thrift"

enum TerritoryType {
  _BEGIN = 0
  Castle = 1
  Normal = 2
}

enum FacilityUpgradeType {
  Both = 0
  Attack = 1
  Defense = 2
}

struct Facility {
  1: optional ardo_define.FacilityType type
  2: optional i16 level
  3: optional i32 unit_meta_id
  5: optional FacilityUpgradeType upgrade_type
  6: optional money_meta.money_type_e cost_type
  7: optional i32 cost_value
}

struct period_reward {
  1: optional i16 period
  2: optional i32 meta_id
  3: optional i32 mail_form_meta_id
}

struct territory_data {
  1: optional i32 meta_id
  11: optional i32 zone_meta_id
  2: optional TerritoryType territory_type
  3: optional list<Facility> m_facilities
  4: optional i64 min_bid_money
  5: optional list<i32> dungeons
  6: optional list<period_reward> storeproducts
  7: optional list<i32> buffs
  9: optional list<period_reward> item_reward_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, territory_data> infos
}
