using System.Globalization;
using System.Text;

namespace Ardo.Builder.Sounds;

/// <summary>What is danced to a song. Its table is written from the song itself, so that nobody has to press a beat that isn't heard.</summary>
public sealed record DanceChart(IReadOnlyDictionary<string, string> Head, IReadOnlyList<DanceNoteGroup> Groups)
{
    const string Asks = "state=Note";

    /// <summary>The rows of all dances.</summary>
    public static string Table(IEnumerable<Score> songs)
    {
        StringBuilder rows = new("meta_id  bgm\n");
        foreach (Score song in songs)
            if (song.Dance is { } dance) rows.AppendLine(dance.Row(song.Key));
        return rows.ToString();
    }

    string Row(string song)
    {
        Queue<string> arrows = new(Head.GetValueOrDefault("arrows", "").Split(',', StringSplitOptions.RemoveEmptyEntries));
        string groups = string.Join(' ', Groups.OrderBy(group => group.Start).Select(group =>
        {
            string many = group.Words.Contains(Asks, StringComparison.Ordinal) && arrows.TryDequeue(out string? next) ? $" random_amount={next}" : "";
            return string.Create(CultureInfo.InvariantCulture, $"(bgm_time={group.Start * 1000:0} {group.Words}{many})");
        }));
        return $"{Head["dance"]} \"bundle/sound/{song}\" ani_speed=1 start_anim={Head["start_anim"]} noteGroups=[{groups}]";
    }
}
