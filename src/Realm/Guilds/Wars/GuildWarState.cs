namespace Ardo.Realm.Guilds;

/// <summary>Scheduled and running guild wars, and finished ones whose result can still be viewed.</summary>
[StoredAs("WarPlan")]
public sealed class GuildWarState
{
    public List<GuildWar> Wars { get; set; } = [];
}
