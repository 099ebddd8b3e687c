/*
 * Holds a user's id and password as saved data, while AccountStore fills the unsaved character
 * list from its own table.
 */
using System.Text.Json.Serialization;

namespace Ardo.Realm.Accounts;

/// <summary>A player's account with its characters.</summary>
public sealed class Account : SavedEntity
{
    public string UserId { get; set => Set(ref field, value); } = "";
    public Password Password { get; set => Set(ref field, value); } = new();

    [JsonIgnore]
    public List<Character> Characters { get; } = [];
}
