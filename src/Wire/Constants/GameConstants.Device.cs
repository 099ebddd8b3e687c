namespace Ardo.Wire;

// Constants about the player's device: when it may show notifications, and settings for slow devices.
public abstract partial class GameConstants
{
    public sealed class LocalPushTimeCbt
    {
        public string local_push_start = "";
        public string local_push_end = "";
    }

    public sealed class SettingOptimization
    {
        public List<SettingOption> setting_optimization_fever = [];
        public List<SettingOption> setting_optimization_memory = [];
    }

    public sealed class SettingOption
    {
        public int display_effect;
        public int display_shadow;
        public int frame_settings_aos;
        public int frame_settings_ios;
        public int show_other_players;
        public List<int> graphics = [];
    }
}
