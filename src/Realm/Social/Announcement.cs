namespace Ardo.Realm.Social;

/// <summary>An announcement to all players, with the fields of the file "notices.json".</summary>
public sealed record Announcement
{
    public DateTimeOffset From { get; init; }

    public DateTimeOffset To { get; init; }

    /// <summary>Seconds between two displays.</summary>
    public int Every { get; init; } = 600;

    /// <summary>Title of the mail with this announcement. Without a title, no mail is sent.</summary>
    public string Title { get; init; } = "";

    /// <summary>Translations of the title by language, such as "Korean".</summary>
    public Dictionary<string, string> Titles { get; init; } = [];

    /// <summary>ID of a reward in the table "reward" that is attached to the mail; 0 for none.</summary>
    public int Reward { get; init; }

    /// <summary>The text by language, such as "Korean". The entry "Unknown" is for all languages without an entry.</summary>
    public Dictionary<string, string> Text { get; init; } = [];
}
