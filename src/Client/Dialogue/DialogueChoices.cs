using System.Globalization;
using Ardo.Data;

namespace Ardo.Dialogue;

/// <summary>
/// Stores the answers that each character has given in dialogues, so that later lines can depend on them. A question that was never asked counts as answered
/// with the first answer.
/// </summary>
static class DialogueChoices
{
    static string Key(int line) => string.Create(CultureInfo.InvariantCulture, $"answer_{DataManager.Instance.Player?.PcDbId ?? 0}_{line}");

    public static void Keep(int line, int answer) => Preferences.Set(Key(line), answer);

    public static int To(int line) => Preferences.GetInt(Key(line));
}
