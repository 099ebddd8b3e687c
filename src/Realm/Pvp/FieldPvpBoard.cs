using Ardo.Realm.Bots;
using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Pvp;

/// <summary>Ranks characters by duels won, and in a second list by duels fought. There are no rewards, since two friends can arrange any result.</summary>
sealed class FieldPvpBoard : IRankBoard
{
    // The level from which bots fight duels, and the number of duels that each further level adds.
    const int Opens = 12, EachLevel = 4;

    public rank_type_e Type => rank_type_e.fieldpvp;

    public rank_second_type_e SecondType => rank_second_type_e.COUNT_WIN;

    public bool IsSeasonal => false;

    public bool CountsRuns => true;

    /// <summary>Bots win between three and seven of ten duels.</summary>
    public long PointsOf(Character character, Season season) =>
        BotCharacters.IsBot(character) ? FinePointsOf(character) * (3 + (character.Id % 5)) / 10 : character.Get<FieldPvpRecord>().Won;

    public long FinePointsOf(Character character) =>
        BotCharacters.IsBot(character) ? Math.Max(0, character.Level - Opens + 1) * EachLevel : character.Get<FieldPvpRecord>().Fought;
}
