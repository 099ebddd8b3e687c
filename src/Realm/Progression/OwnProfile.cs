namespace Ardo.Realm.Progression;

/// <summary>What a player says about his character.</summary>
public sealed class OwnProfile
{
    public string Introduction { get; set; } = "";
}
