using System.Globalization;
using System.Text;

namespace Ardo.Builder.Sounds;

/// <summary>
/// The note chart of a song for the dance game funkyfunky. It is generated from the song's score, so that the notes match the beats of the music.
/// </summary>
public sealed record DanceChart(IReadOnlyDictionary<string, string> Head, IReadOnlyList<DanceNoteGroup> Groups)
{
    const string Asks = "state=Note";

    /// <summary>Returns the rows of the funkyfunky table for all songs with a chart.</summary>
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
