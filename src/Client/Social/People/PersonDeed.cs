using Ardo.Data;
using unit_meta;

namespace Ardo.Social;

/// <summary>Something to do with a person: the words on its button, and what a press does.</summary>
/// <param name="Text">0 leaves the place of the button empty.</param>
/// <param name="IsOpen">False shows the button, but grey: the other one is away.</param>
public readonly record struct PersonDeed(int Text, Action<Person>? Do, bool IsOpen = true)
{
    const int WHISPER = 21001, ASK = 21002;

    public static PersonDeed None => default;

    /// <summary>Only who is there can hear it.</summary>
    public static PersonDeed Whisper(Person person) =>
        new(WHISPER, who => ChatUI.Whisper(who.Name, 0, who.Level, Faces.OfUnit(MetaTable.Instance.Get<unit_data>(who.UnitMetaId))), person.IsOnline);

    public static PersonDeed Befriend() => new(ASK, who => CommunityManager.Instance.SendRequestFriend(who.DbId, 0, who.Name));
}
