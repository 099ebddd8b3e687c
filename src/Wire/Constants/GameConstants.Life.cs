namespace Ardo.Wire;

// Numbers of quiet pastimes: farm, fishing, baths, pets and crafts.
public abstract partial class GameConstants
{
    public sealed class Farm
    {
        /// <summary>What it costs to have one more bed.</summary>
        public int open_diamond;
        public int crops_spawn_meta_id;
    }

    public sealed class Fishing
    {
        /// <summary>Of 10,000.</summary>
        public int fishing_nomal_hooking_rate;
        public List<fishingpoint> fishingpointlist = [];

        public sealed class fishingpoint
        {
            /// <summary>Milliseconds from when the line is out.</summary>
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

        /// <summary>Tickets for another name; the first one is free.</summary>
        public int pet_name_change_need_item_count;
        public List<PetFood> pet_feed = [];

        /// <summary>What playing brings when nobody has a toy along.</summary>
        public List<PetBuff> pet_buff = [];
        public List<PetPlayItem> pet_play_item = [];
        public int petmatingcostType;
        public int petmatingcostCount;

        /// <summary>How often a day.</summary>
        public int petmatingmaxcount;
        public int petmatinglimitlevel;

        /// <summary>How long the one who is asked may think.</summary>
        public int petRequestWaitSeconds;

        /// <summary>How often there is a young one, in hundredths of a percent.</summary>
        public int petmating_baby_rate;

        /// <summary>What there is instead, of the money that it costs.</summary>
        public int petmating_consolation;

        /// <summary>Tickets for journeys that a day begins with, and how many of them keep for another day.</summary>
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
        /// <summary>Milliseconds for which the water keeps what is poured in.</summary>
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
        /// <summary>What a second of waiting costs.</summary>
        public float time_diamond;
        public int default_room_count;
        public int max_room_count;

        /// <summary>What one more room costs.</summary>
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
