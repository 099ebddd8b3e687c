namespace Ardo.Realm.Social;

/// <summary>A notice to everybody, as it stands in the file.</summary>
public sealed record Announcement
{
    public DateTimeOffset From { get; init; }

    public DateTimeOffset To { get; init; }

    /// <summary>Seconds from one time to the next.</summary>
    public int Every { get; init; } = 600;

    /// <summary>With a title it is also a letter.</summary>
    public string Title { get; init; } = "";

    /// <summary>By languages, such as "Korean"; "Unknown" is for all others.</summary>
    public Dictionary<string, string> Text { get; init; } = [];
}
