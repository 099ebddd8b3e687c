namespace Ardo.Realm.Accounts;

/// <summary>A player's account with its characters.</summary>
public sealed class Account
{
    public long Id { get; set; }
    public string UserId { get; set; } = "";
    public Password Password { get; set; } = new();
    public List<Character> Characters { get; set; } = [];
}
