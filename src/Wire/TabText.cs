namespace Ardo.Wire;

/// <summary>Reads files in which tabs separate IDs and values. Line breaks have no meaning.</summary>
public static class TabText
{
    /// <summary>
    /// Passes each ID with its value to <paramref name="take"/>. The value after an empty ID is skipped. After an invalid ID the next part is skipped if
    /// <paramref name="dropAfterBadId"/> is set, and read as an ID otherwise. <paramref name="odd"/> gets the invalid IDs.
    /// </summary>
    public static void Read(string text, bool dropAfterBadId, Action<int, string> take, Action<string>? odd = null)
    {
        int? id = null;
        bool drop = false;
        foreach (string piece in text.Split('\t'))
            if (drop)
            {
                drop = false;
            }
            else if (id is { } known)
            {
                if (!string.IsNullOrWhiteSpace(piece)) take(known, piece);
                id = null;
            }
            else if (int.TryParse(piece, out int number))
            {
                id = number;
            }
            else
            {
                drop = dropAfterBadId || string.IsNullOrWhiteSpace(piece);
                if (!string.IsNullOrWhiteSpace(piece)) odd?.Invoke(piece.Trim());
            }
    }
}
