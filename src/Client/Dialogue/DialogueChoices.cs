using System.Globalization;
using Ardo.Data;

namespace Ardo.Dialogue;

/// <summary>What each character has answered in talks, so that people can come back to it. Whoever was never asked gave the first answer.</summary>
static class DialogueChoices
{
    static string Key(int line) => string.Create(CultureInfo.InvariantCulture, $"answer_{DataManager.Instance.Player?.PcDbId ?? 0}_{line}");

    public static void Keep(int line, int answer) => Preferences.Set(Key(line), answer);

    public static int To(int line) => Preferences.GetInt(Key(line));
}
