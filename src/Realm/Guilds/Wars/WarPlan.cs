namespace Ardo.Realm.Guilds;

/// <summary>All wars that are to come, and those whose result may still be seen.</summary>
public sealed class WarPlan
{
    public List<War> Wars { get; set; } = [];
}
