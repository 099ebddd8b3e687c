namespace Ardo.Realm.Social;

/// <summary>An announcement to all players, as it is written in the file.</summary>
public sealed record Announcement
{
    public DateTimeOffset From { get; init; }

    public DateTimeOffset To { get; init; }

    /// <summary>Seconds between two displays.</summary>
    public int Every { get; init; } = 600;

    /// <summary>An announcement with a title is also sent as a mail.</summary>
    public string Title { get; init; } = "";

    /// <summary>The text by language, such as "Korean"; "Unknown" is for all other languages.</summary>
    public Dictionary<string, string> Text { get; init; } = [];
}
