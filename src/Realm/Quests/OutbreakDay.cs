namespace Ardo.Realm.Quests;

/// <summary>When something has broken out last.</summary>
public sealed class OutbreakDay
{
    [Past]
    public DateTime Last { get; set; }
}
