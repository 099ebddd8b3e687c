using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Who has learned the most. Of the same level, who is further on the way to the next one stands first.</summary>
sealed class LevelBoard(GameServer server) : PermanentBoard(server)
{
    public override rank_type_e Type => rank_type_e.level;

    public override long PointsOf(Character character, Season season) => character.Level;

    public override long FinePointsOf(Character character) => character.Exp;
}
