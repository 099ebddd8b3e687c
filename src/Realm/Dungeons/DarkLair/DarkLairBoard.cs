using Ardo.Realm.Bots;
using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>The season ranking for the highest floor reached in the Dark lair. On equal floors, the character who got there first ranks higher.</summary>
sealed class DarkLairBoard : IRankBoard
{
    // The required level, and the number of floors.
    const int Opens = 18, Top = 30;

    public rank_type_e Type => rank_type_e.specialdungeon;

    public rank_second_type_e SecondType => rank_second_type_e.JOB_ALL;

    public bool IsSeasonal => true;

    /// <summary>Returns the highest floor reached. For bots it is computed from their level.</summary>
    public long PointsOf(Character character, Season season) =>
        BotCharacters.IsBot(character) ? character.Level < Opens ? 0 : Math.Min(Top, ((character.Level - Opens + 3) * 2) - (character.Id % 5))
        : character.Get<DarkLairSeason>()[season.Number];

    /// <summary>Returns more the earlier the character got to its floor. Bots have no such time, so they rank below all players on the same floor.</summary>
    public long FinePointsOf(Character character) =>
        BotCharacters.IsBot(character) ? long.MinValue : -character.Get<DarkLairSeason>().Since.Ticks;

    /// <summary>Records a cleared floor.</summary>
    public static void Count(Character character, int floor, DateTime now)
    {
        DarkLairSeason own = character.Get<DarkLairSeason>();
        int season = Season.At(now).Number;
        if (own[season] < floor)
            (own[season], own.Since) = (floor, now);
    }
}
