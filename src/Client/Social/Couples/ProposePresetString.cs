using Ardo.Data;

namespace Ardo.Social;

/// <summary>The letters that somebody may choose from: the titles stand from the first number on, the words after them.</summary>
public static class ProposePresetString
{
    const int COUNT = 4, TITLES = 83170, WORDS = 83180;

    public static IEnumerable<int> Keys => Enumerable.Range(0, COUNT);

    public static string TitleOf(int key) => LocalizeText.Translation(TITLES + key);

    /// <summary>Nothing for a letter that this game doesn't know.</summary>
    public static string GetPreset(int key, string reader, string writer) =>
        key is >= 0 and < COUNT ? LocalizeText.Translation(WORDS + key, Label.Escape(reader), Label.Escape(writer)) : "";
}
