namespace Ardo.Wire;

/// <summary>Reads the files whose tabs part an id from its value; line breaks mean nothing.</summary>
public static class TabText
{
    /// <summary>
    /// Gives each id with its value. An empty id drops the value after it; so does an id that is no number when
    /// <paramref name="dropAfterBadId"/> is set, else the next piece counts as an id again. <paramref name="odd"/> hears of such ids.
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
