namespace Ardo.Builder.Texts;

/// <summary>Ids of the texts that stand in table rows: always the same for the same row and field, far above the written ones.</summary>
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
