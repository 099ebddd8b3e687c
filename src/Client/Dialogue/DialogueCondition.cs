using System.Globalization;
using Ardo.Quests;
using Ardo.World;
using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>
/// Decides whether a line can be shown now. The conditions stand before the line's text: "[%a_LINE.ANSWER]" for the player's answer to another line,
/// "[%w_WEATHER]" for the weather, "[%d_DAY]" for the day of the week (0 is Sunday), "[%e_QUEST]" for a quest that isn't completed, "[%f_QUEST]" for a
/// completed one. "[%t_QUEST.TURN]" (TURN is 0 or 1) lets two dialogues of a repeatable quest alternate from day to day.
/// </summary>
static class DialogueCondition
{
    public static bool Fits(dialogue_data line)
    {
        string text = line.Meta_name ?? "";
        while (text.StartsWith("[%", StringComparison.Ordinal) && text.IndexOf(']') is > 3 and int end)
        {
            if (!Fits(text[2], text[4..end].Split('.'))) return false;
            text = text[(end + 1)..];
        }
        return true;
    }

    static bool Fits(char mark, string[] wanted)
    {
        if (!int.TryParse(wanted[0], CultureInfo.InvariantCulture, out int first)) return true;
        int second = int.TryParse(wanted.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out int number) ? number : 0;
        return mark switch
        {
            'a' => DialogueChoices.To(first) == second,
            'w' => EnvironmentManager.Instance?.ShownWeatherMetaId == first,
            'd' => (int)TimeManager.Today.DayOfWeek == first,
            'f' => QuestManager.IsComplete(first),
            'e' => !QuestManager.IsComplete(first),
            't' => (first + 1 + (TimeManager.Today.Ticks / TimeSpan.TicksPerDay)) % 2 == second,
            _ => true,
        };
    }
}
