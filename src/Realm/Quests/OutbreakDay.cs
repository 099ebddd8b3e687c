namespace Ardo.Realm.Quests;

/// <summary>When something has broken out last.</summary>
public sealed class OutbreakDay
{
    public DateTime Last { get; set; }
}
