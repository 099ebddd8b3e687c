namespace Ardo.Realm.Guilds;

/// <summary>All wars that are to come, and those whose result may still be seen.</summary>
[StoredAs("WarPlan")]
public sealed class GuildWarState
{
    public List<GuildWar> Wars { get; set; } = [];
}
