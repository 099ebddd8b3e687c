using System.Globalization;
using Ardo.Data;
using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>What each character has answered in talks, so that people can come back to it. Whoever was never asked gave the first answer.</summary>
static class StoryAnswers
{
    const string MARK = "[%a_";

    static string Key(int line) => string.Create(CultureInfo.InvariantCulture, $"answer_{DataManager.Instance.Player?.PcDbId ?? 0}_{line}");

    public static void Keep(int line, int answer) => Preferences.Set(Key(line), answer);

    /// <summary>Whether the line is meant for somebody with the player's answers.</summary>
    public static bool Fits(dialogue_data line)
    {
        if (line.Meta_name is not { } text || !text.StartsWith(MARK, StringComparison.Ordinal)) return true;
        return text[MARK.Length..].Split(']')[0].Split('.') is not [var asked, var answer] || !int.TryParse(asked, out int id)
            || Preferences.GetInt(Key(id)).ToString(CultureInfo.InvariantCulture) == answer;
    }
}
