namespace Ardo.Wire;

// Constants about equipment, costumes, the inventory and the shop.
public abstract partial class GameConstants
{
    public sealed class EnhanceValue
    {
        public float addexp_value;
        public float need_exp_value;
        public int gold;
        public float decrase_ratio;
    }

    public sealed class GradeValue
    {
        public float gradevalue_normal;
        public float gradevalue_magic;
        public float gradevalue_rare;
        public float gradevalue_epic;
        public float gradevalue_unique;
        public float gradevalue_legend;
    }

    public sealed class TranscendValue
    {
        /// <summary>Item ID of the capsules for transcendence experience.</summary>
        public int transcendequip_equip_exp_item_meta_id;

        /// <summary>Transcendence experience that a capsule or an attempt to transcend an item costs. A character earns 1,000 per level.</summary>
        public int transcendequip_equip_exp_item_need_exp;
    }

    public sealed class CostumeValue
    {
        public int costumegacha_ticket_storeproduct_ID;
        public int costumegacha_ticket_Wing_storeproduct_ID;
        public int costumegacha_ticket_Chair_storeproduct_ID;
        public List<Buff> buff = [];

        public sealed class Buff
        {
            public int count;
            public int buff_meta_id;
        }
    }

    public sealed class HeroCardCollectionReward
    {
        public List<RewardInfo> reward = [];

        public sealed class RewardInfo
        {
            public int RewardSection;
            public int RewardCaptialType;
            public int RewardCaptialCount;
        }
    }

    public sealed class Potential
    {
        public int goldvalue;
    }

    public sealed class inventory
    {
        public int max_inventory;
        public int base_inventory_item;
        public int base_inventory_vehicle;

        /// <summary>Number of slots in each expansion of the inventory.</summary>
        public int expansion_inventory;

        /// <summary>Price of each expansion in diamonds.</summary>
        public int cost_add_inventory;

        /// <summary>Maximum number of pets that a character can have.</summary>
        public int max_inventory_pet;
    }

    public sealed class CharacterDefaultEquips
    {
        public int character_meta_id;
        public List<EquipIndex> equips = [];

        public sealed class EquipIndex
        {
            public int index_0;
            public int index_1;
            public int index_2;
            public int index_3;
            public int index_4;
        }
    }

    public sealed class Plate
    {
        public int plateslot_count_in_page;

        /// <summary>Chance in percent that composing three plates gives a special one.</summary>
        public int special_plate_default_per;

        /// <summary>By how many percentage points each special plate among the three raises this chance.</summary>
        public int special_plate_per;
        public int plateslot_rate_meta_id_slot_1;
        public int plateslot_rate_meta_id_slot_2;
        public int plateslot_rate_meta_id_slot_3;
        public int plateslot_rate_meta_id_slot_4;
        public int plateslot_rate_meta_id_slot_5;
        public int plateslot_rate_meta_id_slot_6;

        /// <summary>Prices of further plate pages, beginning with the second one.</summary>
        public List<PlatePageCost> listPageCost = [];
    }

    public sealed class PlatePageCost
    {
        public int cost_add_page;
    }

    public sealed class FixedCharge
    {
        public int FixedCharge_storeproduct_meta_ID;
        public int FixedCharge_first_mailForm_meta_ID;
        public int FixedCharge_first_reward_meta_ID;
        public int FixedCharge_mailForm_meta_ID;
        public int FixedCharge_reward_meta_ID;
    }
}
