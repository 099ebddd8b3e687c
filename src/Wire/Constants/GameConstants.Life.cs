namespace Ardo.Wire;

// Constants about farming, fishing, hot spots, pets and crafting.
public abstract partial class GameConstants
{
    public sealed class Farm
    {
        /// <summary>Price in diamonds for one more garden bed.</summary>
        public int open_diamond;
        public int crops_spawn_meta_id;
    }

    public sealed class Fishing
    {
        /// <summary>Chance of catching a fish without pulling the line, in hundredths of a percent.</summary>
        public int fishing_nomal_hooking_rate;
        public List<fishingpoint> fishingpointlist = [];

        public sealed class fishingpoint
        {
            /// <summary>When the fish begins to bite, in milliseconds after the line was cast.</summary>
            public int occurrenceTime;
            public int weighRate;
        }
    }

    public sealed class HotSpot
    {
        public int hotspot_meta_id;
        public int buff_group_meta_id;
        public List<bathtime> list = [];
    }

    public sealed class bathtime
    {
        public int stay_time_sec;
    }

    public sealed class Pet
    {
        public int pet_name_change_item;

        /// <summary>Number of tickets that renaming a pet costs. Giving a pet its first name is free.</summary>
        public int pet_name_change_need_item_count;
        public List<PetFood> pet_feed = [];

        /// <summary>Buffs that a character can get from playing with a pet without a toy.</summary>
        public List<PetBuff> pet_buff = [];
        public List<PetPlayItem> pet_play_item = [];
        public int petmatingcostType;
        public int petmatingcostCount;

        /// <summary>Maximum number of matings a day.</summary>
        public int petmatingmaxcount;
        public int petmatinglimitlevel;

        /// <summary>Seconds in which the other player can answer a request to let two pets mate or play together.</summary>
        public int petRequestWaitSeconds;

        /// <summary>Chance of a baby pet, in hundredths of a percent.</summary>
        public int petmating_baby_rate;

        /// <summary>Amount that players get if a mating brings no baby pet, in the currency of the mating's price.</summary>
        public int petmating_consolation;

        /// <summary>At the start of a day, a character's exploration tickets are filled up to this number.</summary>
        public int explore_tickets_a_day;
    }

    public sealed class PetFood
    {
        public int index;
        public int item_meta_id;
    }

    public sealed class PetBuff
    {
        public int buff_meta_id;
        public int rate;
    }

    public sealed class PetPlayItem
    {
        public int index;
        public int item_meta_id;
        public int play_need_item_count;
        public int expected_buff;
        public int expected_buff_desc;
    }

    public sealed class VehicleCoolTime
    {
        public int normal;
        public int pvp;
    }

    public sealed class Bath
    {
        /// <summary>Milliseconds for which the buff of a bath item stays in a pool.</summary>
        public int bathitem_duration;
        public int bathitem_durationMin;
        public int buff_group_meta_id;
        public List<bathtime> list = [];
        public int hotspot_trigger_max_count;
        public List<BathBuffBoardIcon> bath_buff_board_icon = [];
    }

    public sealed class BathBuffBoardIcon
    {
        public int buff_meta_id;
        public string board_icon = "";
    }

    public sealed class warp_point
    {
        public int farm_warp_point_ID;
        public int fishing_warp_point_ID;
        public int hotspot_warp_point_ID;
    }

    public sealed class Making
    {
        /// <summary>Price in diamonds for each second of crafting time that is skipped.</summary>
        public float time_diamond;
        public int default_room_count;
        public int max_room_count;

        /// <summary>Price in diamonds for one more crafting room.</summary>
        public int room_diamond;
    }

    public sealed class Sound
    {
        public string Cultivation_Sound_Seed_progress = "";
        public string Cultivation_Sound_Seed_complete = "";
        public string Cultivation_Sound_Compost_progress = "";
        public string Cultivation_Sound_Compost_complete = "";
    }
}
