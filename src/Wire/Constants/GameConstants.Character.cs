namespace Ardo.Wire;

// Constants about characters: skills, revival, titles, dungeons and duels.
public abstract partial class GameConstants
{
    public sealed class Revive
    {
        public int free_cnt;
        public int NormalReviveItemID;
        public int WyrmholdXReviveItemID;
        public int RevivalRemainingNum;
        public int NeedRevivalStoneNum;
        public int NeedWyrmholdRevivalStoneNum;
        public int DefaultWarpPointID;

        /// <summary>Price in diamonds for being revived without a revival item.</summary>
        public int ReviveCost;
        public int ReviveCost_Wyrmhold;
        public int ReviveDescriptionKey;
        public int ReviveDescriptionKey_Wyrmhold;
    }

    public sealed class SlotOpenLevel_Skill
    {
        public List<SlotOpenLevelList> list = [];

        public sealed class SlotOpenLevelList
        {
            public int openLevel;
        }
    }

    public sealed class Spirit
    {
        public float Max_Size;
        public float Decrease;
    }

    public sealed class Field_Pvp
    {
        /// <summary>Metres from the centre of the duel. A character who goes further away has lost.</summary>
        public int radius;
        public int ask_distance;

        /// <summary>Duration of the fight in seconds.</summary>
        public int match_time;

        /// <summary>Duration of the countdown in seconds.</summary>
        public int countdown_time;
    }

    public sealed class title
    {
        public List<rewardinfo> acquireReward = [];

        public sealed class rewardinfo
        {
            public int count;
            public int reward_id;
            public int reward_value;
        }
    }

    public sealed class SkillAddAbility
    {
        public List<SkillAdd> Active = [];
        public List<SkillAdd> RelateActive = [];
        public List<SkillAdd> Special = [];
    }

    public sealed class SkillAdd
    {
        public int accumulate_point;
        public int combat_power;
    }

    public sealed class Guide_Condition
    {
        public List<ContentsType> list = [];

        public sealed class ContentsType
        {
            public string condition = "";
        }
    }

    public sealed class Dugeon
    {
        public int complete_1st_addDP;
    }

    public sealed class player
    {
        public int revival_protect_skill;
        public int revival_protect_buff;
        public int duration_time;
        public int invite_deny_time;
    }

    public sealed class initialization
    {
        public int Abyss_initialization_num;
        public int Abyss_initialization_price;
        public int SpecialDungeon_initialization_num;
        public int SpecialDungeon_initialization_price;
        public int darklair_initialization_num;
        public int darklair_initialization_price;
    }

    public sealed class chagejob
    {
        public int changejob_need_skill_point;
        public int changejob_need_level;
        public int rechangejob_need_price_type;
        public int rechangejob_need_prive_value;
    }

    public sealed class specialization
    {
        /// <summary>Hours after which the materials can be changed free of charge.</summary>
        public int enhance_material_reset_hour;

        /// <summary>
        /// Price in diamonds for changing the materials before the next free change. It is multiplied by the number of such changes, up to
        /// enhance_material_reset_count_max.
        /// </summary>
        public int enhance_material_reset_diamond;
        public int deploy_level_keepcost;
        public int enhance_material_reset_count_max;
        public int allocate_reset_diamond;

        /// <summary>
        /// Row ID of the levels that the deployed friends reach together. The rows with the levels of the single slots have the following IDs.
        /// </summary>
        public int specialization_level_metaid;
    }
}
