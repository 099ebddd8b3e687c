namespace Ardo.Builder.Texts;

/// <summary>Computes the ids of texts from table rows. The same row and field always give the same id, far above the ids of the text files.</summary>
public static class TextId
{
    public const int First = 1_000_000_000;

    public static int Of(string table, int row, string field)
    {
        uint hash = 2166136261;
        foreach (char c in $"{table}.{row}.{field}".ToLowerInvariant()) hash = (hash ^ c) * 16777619;
        return First + (int)(hash % First);
    }
}
