using Ardo.Realm.Bots;
using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Pvp;

/// <summary>Ranks characters by their colosseum rating in a season. A character has one rating for each match type; the highest one counts.</summary>
sealed class ColosseumBoard : IRankBoard
{
    public rank_type_e Type => rank_type_e.colosseum;

    public rank_second_type_e SecondType => rank_second_type_e.RANK_POINT;

    public bool IsSeasonal => true;

    // Character level from which the colosseum is open.
    const int Opens = 20;

    public long PointsOf(Character character, Season season) =>
        BotCharacters.IsBot(character) ? character.Level < Opens ? 0 : (long)RecordOf(character, season).Points
            : (long)character.Get<ColosseumState>().Records.Values.Select(record => record.Season > season.Number ? record.Before : record)
                .Where(record => record?.Season == season.Number && record.Matches > 0).Select(record => record!.Points).DefaultIfEmpty().Max();

    /// <summary>
    /// Returns the simulated record of a bot. It has two matches a day, and a rating that reaches its final value within two weeks. Bots that fight better have
    /// a higher rating.
    /// </summary>
    public static ColosseumRecord RecordOf(Character neighbour, Season season)
    {
        const double Span = 300, Settled = 14;
        double skill = ((int)BotSpawner.DifficultyOf(neighbour) + (neighbour.Id * 7 % 11 / 11.0)) / 3;
        int matches = 2 * season.Days;
        return new()
        {
            Season = season.Number, Matches = matches, Wins = (int)(matches * (0.3 + (skill * 0.4))),
            Points = ColosseumRecord.Beginning + ((skill - 0.4) * Span * Math.Min(1, (season.Days + 2) / Settled)),
        };
    }
}
