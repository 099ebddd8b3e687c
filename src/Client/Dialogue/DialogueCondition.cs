using System.Globalization;
using Ardo.Quests;
using Ardo.World;
using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>
/// Whether a line is said now. What it waits for stands before its words: "[%a_LINE.ANSWER]" what the player has answered,
/// "[%w_WEATHER]" the weather, "[%d_DAY]" the day of the week from Sunday, 0, "[%e_QUEST]" and "[%f_QUEST]" that this quest isn't done
/// yet, or is, and "[%t_QUEST.TURN]" whose turn it is, when two talks about a quest that comes again take turns from day to day.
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
