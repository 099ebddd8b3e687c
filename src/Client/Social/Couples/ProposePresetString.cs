using Ardo.Data;

namespace Ardo.Social;

/// <summary>The prepared texts for proposals, which the configuration lists. The first line of each text is its title.</summary>
public static class ProposePresetString
{
    static List<int> Presets => ConfigManager.Instance.config.propose_presets;

    public static IEnumerable<int> Keys => Enumerable.Range(0, Presets.Count);

    public static string TitleOf(int key) => Read(key, "", "")[0];

    /// <summary>Returns the text of a proposal; empty for an unknown key.</summary>
    public static string GetPreset(int key, string reader, string writer) =>
        key >= 0 && key < Presets.Count ? Read(key, Label.Escape(reader), Label.Escape(writer))[^1] : "";

    static string[] Read(int key, string reader, string writer) => LocalizeText.Translation(Presets[key], reader, writer).Split('\n', 2);
}
