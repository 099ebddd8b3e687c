using Ardo.Realm.Bots;
using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Who has come furthest up the stair of the Dark lair in a season; on the same floor, who was there first.</summary>
sealed class DarkLairBoard : IRankBoard
{
    // From which level on people go there, and how many floors there are.
    const int Opens = 18, Top = 30;

    public rank_type_e Type => rank_type_e.specialdungeon;

    public rank_second_type_e SecondType => rank_second_type_e.JOB_ALL;

    public bool IsSeasonal => true;

    /// <summary>The people of the coast go up now and then, some of them slowly.</summary>
    public long PointsOf(Character character, Season season) =>
        BotCharacters.IsBot(character) ? character.Level < Opens ? 0 : Math.Min(Top, ((character.Level - Opens + 3) * 2) - (character.Id % 5))
        : character.Get<DarkLairSeason>() is { } own && own.Number == season.Number ? own.Floor : 0;

    public long FinePointsOf(Character character) => -character.Get<DarkLairSeason>().Since.Ticks;

    /// <summary>Somebody has cleared a floor.</summary>
    public static void Count(Character character, int floor, DateTime now)
    {
        DarkLairSeason own = character.Get<DarkLairSeason>();
        int season = Season.At(now).Number;
        if (own.Number == season && own.Floor >= floor)
            return;
        (own.Number, own.Floor, own.Since) = (season, floor, now);
    }
}
