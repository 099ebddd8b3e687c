namespace netstd ardo_msg_auction

include "ardo_define.thrift"

enum SortType_e {
  Grade = 0
  Price = 1
  Name = 2
  Count = 3
  Max = 4
}

enum SellingState_e {
  Timeout = 0
  Sold = 1
  Selling = 2
  Waiting = 3
  Cancelled = 4
  Done = 5
  WaitingSale = 6
}

enum BuyingState_e {
  None = 0
  Success = 1
  Failure = 2
  Waiting = 3
  PartialSuccess = 4
}

struct AuctionSelling {
  1: optional i64 auction_db_id
  2: optional i64 end_time
  3: optional i32 price
  4: optional ardo_define.ItemGrade_e grade
  5: optional ardo_define.ItemInfo item_info
  6: optional bool money_type_diamond
  7: optional i32 money
  8: optional i32 sold_money
  50: optional SellingState_e state
}

struct AuctionBuying {
  1: optional AuctionSelling selling
  2: optional i32 money
  50: optional BuyingState_e state
}

struct AuctionGroup {
  1: optional i32 item_meta_id
  2: optional i32 item_count
  3: optional i32 min_price
  4: optional i32 max_price
  5: optional ardo_define.ItemGrade_e grade
  6: optional string item_name
}

struct cq_auction_list {
  1: optional i32 start_index
  2: optional i32 count
  3: optional i32 item_meta_id
  6: optional bool money_type_diamond
  7: optional i32 category2
  8: optional i32 sub_category2
  101: optional bool sort_name
  102: optional bool sort_grade
  103: optional bool sort_price
  104: optional bool sort_count
  105: optional SortType_e sort_type
}

struct sa_auction_list {
  1: optional i32 total_count
  2: optional list<AuctionSelling> entries
  3: optional i32 min_price
  4: optional i32 max_price
  5: optional list<AuctionGroup> groups
}

struct sa_auction_selling_list {
  1: optional list<AuctionSelling> entries
}

struct cq_auction_sell {
  1: optional i64 item_db_id
  2: optional i32 count
  3: optional i32 price
  4: optional i32 gold
  5: optional i32 diamond
}

struct sa_auction_sell {
  1: optional i8 sell_item_count
  2: optional i8 sell_asset_count
}

struct cq_auction_cancel {
  1: optional i64 auction_db_id
}

struct sa_auction_cancel {
  1: optional i64 auction_db_id
}

struct cq_auction_buy {
  1: optional i64 auction_db_id
  2: optional i32 gold
  3: optional i32 diamond
}

struct sa_auction_buy {
  1: optional i64 auction_db_id
}

struct sn_auction_sell {
  1: optional i32 item_meta_id
  2: optional i32 gold
  3: optional i32 diamond
}

struct cq_auction_item_price {
  1: optional i32 item_meta_id
}

struct sa_auction_item_price {
  1: optional i32 item_meta_id
  2: optional i32 item_count
  3: optional i32 min_price
  4: optional i32 max_price
  5: optional i32 ave_price
  6: optional i64 total_money
}

struct cq_auction_expansion {
  1: optional bool expansion_for_moeny
}

struct sa_auction_buying_list {
  1: optional list<AuctionBuying> buying_records
}

struct cq_auction_receive {
  1: optional bool from_selling
  2: optional i64 auction_db_id
  3: optional i32 gold
  4: optional i32 diamond
}

struct sa_auction_receive {
  1: optional bool from_selling
}

struct sa_auction_money_price {
  1: optional i32 gold_count
  2: optional i32 gold_min_price
  3: optional i32 gold_max_price
  4: optional i32 gold_ave_price
  5: optional i64 gold_total
  6: optional i32 diamond_count
  7: optional i32 diamond_min_price
  8: optional i32 diamond_max_price
  9: optional i32 diamond_ave_price
  10: optional i64 diamond_total
}

struct cq_auction_selling_list {}

struct sa_auction_expansion {}

struct cq_auction_buying_list {}

struct cq_auction_money_price {}
