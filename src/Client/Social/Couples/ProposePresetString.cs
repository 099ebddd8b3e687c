using Ardo.Data;

namespace Ardo.Social;

/// <summary>The prepared texts for proposals. Their titles and contents have consecutive text ids.</summary>
public static class ProposePresetString
{
    const int COUNT = 4, TITLES = 83170, WORDS = 83180;

    public static IEnumerable<int> Keys => Enumerable.Range(0, COUNT);

    public static string TitleOf(int key) => LocalizeText.Translation(TITLES + key);

    /// <summary>Returns the text of a proposal; empty for an unknown key.</summary>
    public static string GetPreset(int key, string reader, string writer) =>
        key is >= 0 and < COUNT ? LocalizeText.Translation(WORDS + key, Label.Escape(reader), Label.Escape(writer)) : "";
}
