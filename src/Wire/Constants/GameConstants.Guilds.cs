namespace Ardo.Wire;

// Constants about friends, guilds and alliances.
public abstract partial class GameConstants
{
    public sealed class Social
    {
        public int max_friend;
    }

    public sealed class GuildStorage
    {
        /// <summary>Maximum number of slots that can be bought in total.</summary>
        public int expansion_max_size;
        public int size_per_expansion;

        /// <summary>Price of each expansion in diamonds.</summary>
        public int cost_per_expansion;
    }

    public sealed class guildwar
    {
        public int system_skill_id;
        public int protect_buff_meta_id;
        public int start_day;

        /// <summary>Rating difference at which a win is ten times as likely as a defeat.</summary>
        public int default_elo;
        public int guild_contribution_winner_base;
        public int guild_contribution_loser_base;
        public int guild_contribution_acc;
        public int guild_point_winner_base;
        public int guild_point_loser_base;

        /// <summary>Largest number of additional guild points. The less likely a side was to win, the more of them it gets.</summary>
        public int guild_point_acc;
    }

    public sealed class alliance
    {
        public int create_level;
        public int create_gold;
    }
}
