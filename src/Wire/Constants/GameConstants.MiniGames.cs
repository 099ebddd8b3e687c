namespace Ardo.Wire;

// Constants and sounds of the mini games.
public abstract partial class GameConstants
{
    public sealed class Minigame
    {
        public int Main_lock_Quest;
        public Racing racing = new();
        public HideAndSeek hideandseek = new();
        public CrazyDuck crazy_duck = new();
        public Delivery delivery = new();
        public FunkyFunky funkyfunky = new();
        public Minigame_Sound minigame_sound = new();
    }

    public sealed class Racing
    {
        /// <summary>Milliseconds between the use of an attack item and its hit.</summary>
        public int attackitem_apply_delay;

        /// <summary>ID of the debuff that a hit causes.</summary>
        public int hit_debuff_meta_id;

        /// <summary>Milliseconds that the other racers have left after the first one has finished.</summary>
        public int complete_count_down;
        public Boost boost = new();
        public List<RacingItem> item = [];
        public string use_shield_item = "";
        public string use_missile_item = "";
        public string missile_warning = "";
        public string missile_hit = "";
        public string get_item = "";
        public string get_boost_item = "";
        public string use_boost = "";
        public string use_boost_potion = "";
        public string goal = "";
        public string race_potion = "";
        public List<int> target_rate = [];

        /// <summary>Coordinates of the track's centre line, from before the start to the finish: x, y, z of the first point, and so on.</summary>
        public List<double> track = [];
    }

    public sealed class Boost
    {
        public float max_size;
        public float default_size;

        /// <summary>Decrease of the boost gauge per second while the boost is in use.</summary>
        public float decrease;

        /// <summary>Increase of the boost gauge per second while the boost isn't in use.</summary>
        public float increase;
        public float gaugeup_size;
        public int speedup_buff_meta_id;
        public int speeddown_buff_meta_id;
    }

    public sealed class RacingItem
    {
        public int meta_id;
        public int weight;
        public string icon_path = "";
    }

    public sealed class HideAndSeek
    {
        public string hide_seek_transfer = "";
        public string hide_seek_non_transfer = "";

        /// <summary>Milliseconds for which a player stays transformed into an object.</summary>
        public int hide_seek_transfer_auto_cooltime;

        /// <summary>Milliseconds from one transformation until the next one is possible.</summary>
        public int hide_seek_transfer_cooltime;

        /// <summary>Milliseconds for which the seekers have to count before they may search.</summary>
        public int hide_seek_start_wait_time;
        public int hide_seek_start_half_wait_time;

        /// <summary>Milliseconds between two hints that the seekers get about the hiders' positions.</summary>
        public int hide_seek_runner_alarm_time;
        public string hide_seek_transfer_sound_progress = "";
    }

    public sealed class CrazyDuck
    {
        public int buff_meta_id_1;
        public int buff_meta_id_2;
        public int approach_distance;
    }

    public sealed class Delivery
    {
        public int casting_meta_id;
    }

    public sealed class FunkyFunky
    {
        public int funky_pos_move_time;
        public string funky_fail_ani = "";
        public string funky_great_sound = "";
        public string funky_good_sound = "";
        public string funky_bad_sound = "";
        public string funky_note_success_sound = "";
        public string funky_note_fail_sound = "";
        public string funky_timing_bar_sound = "";
    }

    public sealed class Minigame_Sound
    {
        public string count_number = "";
        public string count_start = "";
        public string result_success = "";
        public string result_fail = "";
    }
}
